import type { ByteReader } from '../file/ByteReader';
import type { AstarItem } from './AstarItem';
import { readMapSize } from './MapFile';

export const WALK_TAG = 'MAST';
/** Points of a square cell's side. */
export const WALK_CELL = 26;

/** The square cells on which figures find their way, and what stands on the map. */
export interface WalkFile {
  width: number;
  height: number;
  /** Values row by row. */
  cells: Int16Array;
  items: readonly AstarItem[];
}

export function walkGridSize(width: number, height: number): { columns: number; rows: number } {
  return { columns: Math.ceil(width / WALK_CELL), rows: Math.ceil(height / WALK_CELL) };
}

/** Throws when anything in the file is wrong. */
export function readWalkFile(reader: ByteReader): WalkFile {
  reader.readHead(WALK_TAG);
  const { width, height } = readMapSize(reader);
  const { columns, rows } = walkGridSize(width, height);
  const cells = new Int16Array(columns * rows);
  let at = 0;
  for (let runs = reader.readIntCount(); runs > 0; runs--) {
    const length = reader.readIntCount();
    if (at + length > cells.length) throw new RangeError(`more than ${columns} x ${rows} cells`);
    cells.fill(reader.readShort(), at, at + length);
    at += length;
  }
  if (at !== cells.length) throw new RangeError(`${at} of ${columns} x ${rows} cells`);
  const items = reader.readList(reader.readIntCount(), () => readItem(reader));
  reader.readEnd();
  return { width, height, cells, items };
}

function readItem(reader: ByteReader): AstarItem {
  const [effId, id, type] = [reader.readInt(), reader.readInt(), reader.readInt()];
  return { effId, id, type, x: reader.readInt(), y: reader.readInt() };
}
