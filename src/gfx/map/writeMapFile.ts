/*
 * Writes a map file as a head followed by ints, with each list preceded by its length so that a
 * reader knows where it ends.
 */
import { ByteWriter } from '../file/ByteWriter';
import { MAP_TAG, type MapFile } from './MapFile';

export function writeMapFile({ width, height, cities, routes }: MapFile): Uint8Array<ArrayBuffer> {
  const writer = new ByteWriter().writeHead(MAP_TAG).writeInt(width).writeInt(height).writeInt(cities.length);
  for (const { id, x, y } of cities) writer.writeInt(id).writeInt(x).writeInt(y);
  writer.writeInt(routes.length);
  for (const { from, to, points } of routes) {
    // Routes differ in length, so each carries its own count of points.
    writer.writeInt(from).writeInt(to).writeInt(points.length);
    for (const [x, y] of points) writer.writeInt(x).writeInt(y);
  }
  return writer.bytes();
}
