/** All frames of an action in one picture, cut close and packed close. */

import { ACTIONS, type ActionName, drawFigure, groundCovered, type Way } from './actions';
import type { CanvasFactory, Pen, Picture } from './canvas';
import type { Person } from './person';

export const FRAMES_A_SECOND = 12;

export interface Frame {
  /** Where the frame lies on the sheet. */
  x: number;
  y: number;
  width: number;
  height: number;
  /** From the feet to the frame's upper left corner. */
  offsetX: number;
  offsetY: number;
}

export interface ActionSheet {
  picture: Picture;
  frames: Frame[];
  loops: boolean;
  seconds: number;
  /** Points a figure in side view moves on while the action runs once: at this speed planted feet do not slide. */
  travel: number;
}

export interface SheetOptions {
  known?: Partial<Person>;
  mirrored?: boolean;
}

/** Frames are measured on a small first drawing, which is quicker to read than the final one. */
const MEASURE = 1 / 4;
const GAP = 1;
/** Points finer than the small drawing can show, such as the tip of a sword. */
const MARGIN = 2;

type Box = Pick<Frame, 'offsetX' | 'offsetY' | 'width' | 'height'>;
type DrawFrame = (pen: Pen, frame: number) => void;

export function actionSheet(
  factory: CanvasFactory,
  id: string,
  action: ActionName,
  way: Way,
  height: number,
  options: SheetOptions = {},
): ActionSheet {
  const { seconds, loops } = ACTIONS[action];
  const count = Math.max(1, Math.round(seconds * FRAMES_A_SECOND));
  // A loop ends one frame before its start; an action played once shows its last pose.
  const moments = Array.from({ length: count }, (_, i) => i / (loops ? count : Math.max(1, count - 1)));
  const draw: DrawFrame = (pen, frame) =>
    drawFigure(pen, { id, action, way, height, progress: moments[frame] as number, shadow: false, ...options });
  const frames = pack(inkBoxes(factory, count, height, draw));
  const width = Math.max(...frames.map((frame) => frame.x + frame.width));
  const depth = Math.max(...frames.map((frame) => frame.y + frame.height));
  const picture = factory.canvas(width, depth);
  const pen = context(picture);
  frames.forEach((frame, i) => {
    pen.save();
    pen.translate(frame.x - frame.offsetX, frame.y - frame.offsetY);
    draw(pen, i);
    pen.restore();
  });
  return { picture, frames, loops, seconds, travel: groundCovered(action, height) };
}

function context(picture: Picture, forReading = false): Pen {
  const pen = picture.getContext('2d', { willReadFrequently: forReading });
  if (!pen) throw new Error('This canvas has no 2D context');
  return pen;
}

/** Draws all frames small in one row and reads once where there is ink. */
function inkBoxes(factory: CanvasFactory, count: number, height: number, draw: DrawFrame): Box[] {
  // Room for a leap with a raised spear on every side of the feet.
  const room = { left: height * 1.15, up: height * 1.95, width: height * 2.3, height: height * 2.2 };
  const [cellWidth, cellHeight] = [Math.ceil(room.width * MEASURE), Math.ceil(room.height * MEASURE)];
  const picture = factory.canvas(cellWidth * count, cellHeight);
  const pen = context(picture, true);
  for (let i = 0; i < count; i++) {
    pen.save();
    pen.beginPath();
    pen.rect(i * cellWidth, 0, cellWidth, cellHeight);
    pen.clip();
    pen.translate(i * cellWidth + room.left * MEASURE, room.up * MEASURE);
    pen.scale(MEASURE, MEASURE);
    draw(pen, i);
    pen.restore();
  }
  const { data } = pen.getImageData(0, 0, picture.width, cellHeight);
  return Array.from({ length: count }, (_, i) => {
    const ink = inkIn(data, picture.width, i * cellWidth, cellWidth, cellHeight);
    return {
      offsetX: Math.floor(ink.left / MEASURE - room.left) - MARGIN,
      offsetY: Math.floor(ink.top / MEASURE - room.up) - MARGIN,
      width: Math.ceil((ink.right - ink.left) / MEASURE) + MARGIN * 2,
      height: Math.ceil((ink.bottom - ink.top) / MEASURE) + MARGIN * 2,
    };
  });
}

function inkIn(data: Uint8ClampedArray, rowLength: number, from: number, width: number, height: number) {
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (data[(y * rowLength + from + x) * 4 + 3] === 0) continue;
      if (x < left) left = x;
      if (x >= right) right = x + 1;
      if (y < top) top = y;
      bottom = y + 1;
    }
  }
  return { left, top, right, bottom };
}

/** Shelves from the highest frame to the lowest, about as wide as they are high. */
function pack(boxes: readonly Box[]): Frame[] {
  const area = boxes.reduce((sum, box) => sum + (box.width + GAP) * (box.height + GAP), 0);
  const limit = Math.max(Math.sqrt(area) * 1.15, ...boxes.map((box) => box.width));
  const frames: Frame[] = boxes.map((box) => ({ ...box, x: 0, y: 0 }));
  let [x, y, shelf] = [0, 0, 0];
  for (const frame of [...frames].sort((a, b) => b.height - a.height)) {
    if (x > 0 && x + frame.width > limit) {
      x = 0;
      y += shelf + GAP;
      shelf = 0;
    }
    frame.x = x;
    frame.y = y;
    x += frame.width + GAP;
    shelf = Math.max(shelf, frame.height);
  }
  return frames;
}
