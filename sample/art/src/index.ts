/** The game's pictures, drawn from their paths. The same path always gives the same picture. */

import { ACTIONS, type ActionName, type Way } from './actions';
import { canvasFactory, type Picture, paint } from './canvas';
import { effectOf, effectSheet } from './effects';
import { KINDS, type Kind, readPath, type SliceGrid, sizeOf } from './kinds';
import { type ActionSheet, actionSheet } from './sheets';

export { type CanvasFactory, type Picture, useCanvasFactory } from './canvas';
export type { SliceGrid } from './kinds';
export { type Person, usePeople } from './person';

/** A small figure on maps and in fights, from the feet to the top of the head. */
const FIGURE_HEIGHT = 190;

export interface PictureOptions {
  /** Size of one state in points; without it the picture has its natural size. */
  width?: number;
  height?: number;
  /** Button skins show 1 to 3 states one below the other: normal, pressed or chosen, disabled. */
  states?: number;
  /** Pixels per point. */
  scale?: number;
  /** What the game calls the thing: it chooses the object and stands on labels. */
  title?: string;
}

let titleOf: (path: string) => string | undefined = () => undefined;

/** The game may tell once how it names the things behind its picture paths, so that each icon fits its name. */
export function useTitles(lookup: (path: string) => string | undefined): void {
  titleOf = lookup;
}

export function drawPicture(path: string, options: PictureOptions = {}): Picture {
  const read = readPath(path, options.width, options.height);
  const [naturalWidth, naturalHeight] = sizeOf(read);
  // A single given side keeps the natural proportions.
  const width = options.width ?? (options.height ? (options.height * naturalWidth) / naturalHeight : naturalWidth);
  const height = options.height ?? (options.width ? (options.width * naturalHeight) / naturalWidth : naturalHeight);
  const states = Math.max(1, options.states ?? 1);
  const title = options.title ?? titleOf(path) ?? '';
  const kind: Kind = KINDS[read.kind];
  return paint(width, height * states, options.scale ?? 1, (pen) => {
    for (let state = 0; state < states; state++) {
      pen.save();
      pen.translate(0, height * state);
      pen.beginPath();
      pen.rect(0, 0, width, height);
      pen.clip();
      kind.draw(pen, { ...read, title, words: title || read.words, width, height, state, states });
      pen.restore();
    }
  });
}

export function naturalSize(path: string): { width: number; height: number } {
  const [width, height] = sizeOf(readPath(path));
  return { width, height };
}

/** How many states the picture behind a path shows, one below the other. */
export function stateCount(path: string): number {
  const kind: Kind = KINDS[readPath(path).kind];
  return kind.states ?? 1;
}

/** The edges that must not stretch, or nothing for pictures that are never stretched. */
export function sliceGrid(path: string): SliceGrid | undefined {
  const kind: Kind = KINDS[readPath(path).kind];
  return kind.slice;
}

/** The frames of an effect, by its id. */
export function drawEffect(id: string): ActionSheet {
  const { kind, size, colour } = effectOf(id);
  const { picture, frames, columns, framesPerSecond, loop } = effectSheet(kind, size, id, colour);
  return {
    picture,
    frames: Array.from({ length: frames }, (_, i) => ({
      x: (i % columns) * size,
      y: Math.floor(i / columns) * size,
      width: size,
      height: size,
      offsetX: -size / 2,
      offsetY: -size / 2,
    })),
    loops: loop,
    seconds: frames / framesPerSecond,
    travel: 0,
  };
}

/** The frames of a person's action, seen from one side; an unknown action stands. */
export function drawAction(id: string, action: string, way: Way = 2, height = FIGURE_HEIGHT): ActionSheet {
  return actionSheet(canvasFactory(), id, action in ACTIONS ? (action as ActionName) : nearAction(action), way, height);
}

/** Some actions have other names in one game mode or another. */
function nearAction(action: string): ActionName {
  if (action.startsWith('walk')) return 'walk';
  if (action.startsWith('stab') || action.startsWith('att')) return 'att2';
  if (action.startsWith('fly')) return 'fly1';
  if (action.startsWith('rest')) return 'rest';
  return action === 'preview' ? 'win' : 'stand';
}
