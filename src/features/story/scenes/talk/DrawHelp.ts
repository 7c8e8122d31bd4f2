import { ColorFilter, type Node, Sprite } from '../../../../engine';

const darkFilters = new Map<number, ColorFilter>();

/** One filter for each factor, so that all darkened nodes share it. */
function darkFilter(factor: number): ColorFilter {
  const known = darkFilters.get(factor);
  if (known) return known;
  const filter = new ColorFilter([factor, 0, 0, 0, 0, 0, factor, 0, 0, 0, 0, 0, factor, 0, 0, 0, 0, 0, 1, 0]);
  darkFilters.set(factor, filter);
  return filter;
}

/** Small additions to finished nodes. */
export class DrawHelp {
  /** Strikes a label through; the result is the line. */
  static drawDeleteTextLine(label: Node & { color: string }, color?: string, width = 2): Sprite {
    const line = new Sprite();
    line.graphics.drawLine(0, label.height / 2, label.width, label.height / 2, color || label.color, width);
    return label.addChild(line);
  }

  static spriteAddBlack(sprite: Node, on: boolean, factor = 0.5): void {
    sprite.filters = on ? [darkFilter(factor)] : null;
  }
}
