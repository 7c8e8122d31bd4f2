import type { Rect } from '../../../../engine';

/** The side of the cell in the middle of which a piece lies. */
export const CELL = 180;
/** A dropped piece may lie so far beside its place. */
const TOLERANCE = 30;

/** A piece that lies somewhere; `order` is its number among the dealt ones. */
export interface Piece {
  readonly id: number;
  readonly order: number;
}

/** A place of a piece: in the picture, or in the tray. Only pieces of the same shape fit. */
export interface Place {
  readonly shape: number;
  piece: Piece | undefined;
}

export interface Slot extends Place, Rect {
  /** Where the picture of a piece is transparent, from its upper left corner on. */
  readonly holes: readonly Rect[];
}

const numbers = (text: string): number[] => text.split('_').map(Number);

/** Reads "x_y,w_h;…". */
export function readHoles(text: string): Rect[] {
  return text
    .split(';')
    .filter(Boolean)
    .map((hole) => {
      const [[x = 0, y = 0] = [], [width = 0, height = 0] = []] = hole.split(',').map(numbers);
      return { x, y, width, height };
    });
}

const isIn = ({ x, y, width, height }: Rect, left: number, top: number): boolean =>
  left >= x && left <= x + width && top >= y && top <= y + height;

/** The slot whose piece is touched. */
export function slotUnder(slots: readonly Slot[], x: number, y: number): Slot | undefined {
  return slots.find((slot) => {
    const isHole = slot.holes.some((hole) => isIn(hole, x - slot.x, y - slot.y));
    return slot.piece !== undefined && isIn(slot, x, y) && !isHole;
  });
}

/** The upper left corner of the cell in the middle of a slot. */
export const cellOf = ({ x, y, width, height }: Rect) => ({ x: x + (width - CELL) / 2, y: y + (height - CELL) / 2 });

/** The slot on which a piece is dropped, by the corner of its cell. */
export function slotFor(slots: readonly Slot[], shape: number, x: number, y: number): Slot | undefined {
  return slots.find((slot) => {
    const cell = cellOf(slot);
    return slot.shape === shape && Math.abs(x - cell.x) <= TOLERANCE && Math.abs(y - cell.y) <= TOLERANCE;
  });
}

/** What lay on the target goes where the piece came from. */
export function swap(source: Place, target: Place): void {
  [source.piece, target.piece] = [target.piece, source.piece];
}

/** The whole board as the server reads it. */
export const boardText = (slots: readonly Slot[]): string => slots.map(({ piece }) => piece?.order ?? '').join('_');
