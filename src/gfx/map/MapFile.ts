/*
 * Turns the bytes of a map file into its size, its cities and its routes. The reads stand in the
 * order in which the file holds the values, so they can't be swapped, and the size is checked
 * before the lists are read.
 */
import type { ByteReader } from '../file/ByteReader';

export const MAP_TAG = 'MCFG';
const LARGEST_SIDE = 32767;

type Place = readonly [x: number, y: number];

/** The numbered points of a map and the routes between them. */
export interface MapFile {
  width: number;
  height: number;
  cities: readonly { id: number; x: number; y: number }[];
  routes: readonly { from: number; to: number; points: readonly Place[] }[];
}

/** Throws when anything in the file is wrong. */
export function readMapFile(reader: ByteReader): MapFile {
  reader.readHead(MAP_TAG);
  const { width, height } = readMapSize(reader);
  const cities = reader.readList(reader.readIntCount(), () => {
    return { id: reader.readInt(), x: reader.readInt(), y: reader.readInt() };
  });
  const routes = reader.readList(reader.readIntCount(), () => {
    // An array literal is evaluated from left to right, so `from` is read before `to`.
    const [from, to] = [reader.readInt(), reader.readInt()];
    return {
      from,
      to,
      points: reader.readList(reader.readIntCount(), (): Place => [reader.readInt(), reader.readInt()]),
    };
  });
  reader.readEnd();
  return { width, height, cities, routes };
}

export function readMapSize(reader: ByteReader): { width: number; height: number } {
  const [width, height] = [reader.readInt(), reader.readInt()];
  // Both ends of the range are allowed: 1 x 32767 passes, while 0 x 50 or 32768 x 50 throws.
  const isRight = [width, height].every((side) => side >= 1 && side <= LARGEST_SIDE);
  if (!isRight) throw new RangeError(`map of ${width} x ${height}`);
  return { width, height };
}
