import type { ByteReader } from '../file/ByteReader';
import type { AstarItem } from './AstarItem';
import { readMapSize } from './MapFile';

export interface GridCell {
  column: number;
  row: number;
  value: number;
}

/** A map of hexagons or diamonds. Cells that are not listed have the value 0. */
export interface GridFile {
  width: number;
  height: number;
  columns: number;
  rows: number;
  offX: number;
  offY: number;
  cells: readonly GridCell[];
  /** `x` and `y` are column and row. */
  items: readonly AstarItem[];
}

/** Throws when anything in the file is wrong. */
export function readGridFile(reader: ByteReader): GridFile {
  const { width, height } = readMapSize(reader);
  const [columns, rows] = [reader.readCount(), reader.readCount()];
  const [offX, offY] = [reader.readShort(), reader.readShort()];
  const cells = reader.readList(reader.readCount(), () => readCell(reader));
  const outside = cells.find(({ column, row }) => column < 1 || column > columns || row < 1 || row > rows);
  if (outside) throw new RangeError(`cell ${outside.column}, ${outside.row} of ${columns} x ${rows}`);
  // The files hold a second grid that no map needs.
  reader.readList(reader.readCount(), () => readCell(reader));
  const items = reader.readList(reader.readCount(), () => readItem(reader));
  reader.readEnd();
  return { width, height, columns, rows, offX, offY, cells, items };
}

function readCell(reader: ByteReader): GridCell {
  return { column: reader.readShort(), row: reader.readShort(), value: reader.readInt() };
}

function readItem(reader: ByteReader): AstarItem {
  return { effId: 0, id: reader.readInt(), type: reader.readShort(), x: reader.readShort(), y: reader.readShort() };
}
