import type { Point } from '../../../engine';

/** The whole numbers of a text such as "(120,-40)". */
export function parseNumbers(text: string): number[] {
  return text
    .replace(/[()]/g, '')
    .split(',')
    .map((number) => Number.parseInt(number, 10) || 0);
}

/** The point of a text such as "(120,-40)". */
export function parsePoint(text: string): Point {
  const [x = 0, y = 0] = parseNumbers(text);
  return { x, y };
}
