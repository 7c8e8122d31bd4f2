/*
 * Reads the description of an effect's image: the tag, the speed, the list of picture areas, then
 * the actions that refer to these by index. The reader moves forward with each call, so the order
 * of the reads is the file's format.
 */
import type { ByteReader } from '../file/ByteReader';
import type { EffectAction } from './EffectAction';
import type { EffectImgInfo } from './EffectImgInfo';

export const EFFECT_TAG = 'EFFC';

/** What a ".cfg" file says about the image beside it. */
export interface EffectFile {
  framesPerSecond: number;
  images: readonly EffectImgInfo[];
  actions: readonly EffectAction[];
}

/** Throws when anything in the file is wrong. */
export function readEffectFile(reader: ByteReader): EffectFile {
  reader.readHead(EFFECT_TAG);
  const framesPerSecond = reader.readShort();
  if (framesPerSecond <= 0) throw new Error(`${framesPerSecond} frames per second`);
  const images = reader.readList(reader.readCount(), () => readImage(reader));
  // Images must be read first, because their number is the limit for the indices in the actions.
  const actions = reader.readList(reader.readCount(), () => readAction(reader, images.length));
  if (actions.length === 0) throw new Error('no action');
  reader.readEnd();
  return { framesPerSecond, images, actions };
}

function readImage(reader: ByteReader): EffectImgInfo {
  const [x, y, width, height] = [reader.readShort(), reader.readShort(), reader.readShort(), reader.readShort()];
  // Properties are evaluated as written, so swapping `offX` and `offY` here would swap their
  // values.
  return { x, y, width, height, offX: reader.readShort(), offY: reader.readShort() };
}

function readAction(reader: ByteReader, imageCount: number): EffectAction {
  const way = reader.readShort();
  const front = reader.readCount();
  const images = reader.readList(reader.readCount(), () => reader.readShort());
  // Blank frames alone are enough: a `front` of 3 without images passes.
  if (front + images.length === 0) throw new Error('an action without frames');
  // Indices start at 0, so with 4 images 3 is the last valid one.
  const missing = images.find((image) => image < 0 || image >= imageCount);
  if (missing !== undefined) throw new Error(`image ${missing} of ${imageCount}`);
  return { way, front, images };
}
