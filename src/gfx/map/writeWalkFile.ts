/*
 * Writes a walk file: head, map size, the cells packed as runs of equal values, then the items.
 * The columns and rows of the grid are not written.
 */
import { ByteWriter } from '../file/ByteWriter';
import { WALK_TAG, type WalkFile } from './WalkFile';

export function writeWalkFile({ width, height, cells, items }: WalkFile): Uint8Array<ArrayBuffer> {
  const runs = runsOf(cells);
  const writer = new ByteWriter().writeHead(WALK_TAG).writeInt(width).writeInt(height).writeInt(runs.length);
  for (const { length, value } of runs) writer.writeInt(length).writeShort(value);
  writer.writeInt(items.length);
  for (const { effId, id, type, x, y } of items) for (const part of [effId, id, type, x, y]) writer.writeInt(part);
  return writer.bytes();
}

/**
 * Order is kept, so 1, 1, 0, 0, 3, 3 becomes three runs of length 2; no cells give no runs.
 */
function runsOf(cells: Int16Array): { length: number; value: number }[] {
  const runs: { length: number; value: number }[] = [];
  for (const value of cells) {
    const last = runs.at(-1);
    if (last?.value === value) last.length++;
    else runs.push({ length: 1, value });
  }
  return runs;
}
