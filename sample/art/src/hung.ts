/** Pictures that hang on a window's paper have its notched corners. */

import { alpha, notched, type Pen, stroke } from './canvas';
import { GOLD, NIGHT, SCREEN } from './palette';

/** Wider ones lie behind their window. */
const EDGE = 20;

/** Keeps what is drawn next inside the frame, until the pen is restored. */
export function insideFrame(pen: Pen, width: number, height: number): void {
  notched(pen, 2, 2, width - 4, height - 4, 14);
  pen.clip();
}

export function pictureFrame(pen: Pen, width: number, height: number, colour: string = NIGHT.raised): void {
  notched(pen, 2, 2, width - 4, height - 4, 14);
  stroke(pen, colour, 4);
  notched(pen, 9, 9, width - 18, height - 18, 12);
  stroke(pen, alpha(GOLD.light, 0.8), 1.5);
}

/** A picture in its frame. */
export function hung(pen: Pen, width: number, height: number, draw: () => void): void {
  pen.save();
  insideFrame(pen, width, height);
  draw();
  pen.restore();
  pictureFrame(pen, width, height);
}

/** A place fills a window, or hangs in it on the paper. */
export function placeOrHung(pen: Pen, width: number, height: number, draw: () => void): void {
  if (width >= SCREEN.width - 2 * EDGE) draw();
  else hung(pen, width, height, draw);
}
