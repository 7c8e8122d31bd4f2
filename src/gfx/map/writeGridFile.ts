/*
 * Writes a grid file, which has no head: map size and cell values as ints, grid size, offsets,
 * counts and positions as shorts.
 */
import { ByteWriter } from '../file/ByteWriter';
import type { GridFile } from './GridFile';

export function writeGridFile(file: GridFile): Uint8Array<ArrayBuffer> {
  const { width, height, columns, rows, offX, offY, cells, items } = file;
  const writer = new ByteWriter().writeInt(width).writeInt(height);
  for (const part of [columns, rows, offX, offY, cells.length]) writer.writeShort(part);
  for (const { column, row, value } of cells) writer.writeShort(column).writeShort(row).writeInt(value);
  // The second grid is empty.
  writer.writeShort(0).writeShort(items.length);
  // The effId of an item is not written; it is read back as 0.
  for (const { id, type, x, y } of items) writer.writeInt(id).writeShort(type).writeShort(x).writeShort(y);
  return writer.bytes();
}
