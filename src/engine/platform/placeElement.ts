import type { Rect } from '../display/geometry';

/** Lays an element of the page over the canvas. */
export function placeElement(element: HTMLElement, { x, y, width, height }: Rect): void {
  Object.assign(element.style, {
    position: 'absolute',
    left: `${x}px`,
    top: `${y}px`,
    width: `${width}px`,
    height: `${height}px`,
  });
}
