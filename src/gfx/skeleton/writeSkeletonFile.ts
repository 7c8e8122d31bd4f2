/*
 * Turns a skeleton into the bytes that readSkeletonFile takes, so the order of fields here and
 * there must stay the same.
 */
import { ByteWriter } from '../file/ByteWriter';
import { HUNDRED, SKELETON_TAG, type SkeletonFile, type SkeletonKey } from './SkeletonFile';

/** The ".sk" file of a skeleton. */
export function writeSkeletonFile({ parts, animations }: SkeletonFile): Uint8Array<ArrayBuffer> {
  const writer = new ByteWriter().writeHead(SKELETON_TAG).writeShort(parts.length);
  for (const { parent, x, y, width, height, pivotX, pivotY } of parts) {
    for (const value of [parent, x, y, width, height, pivotX, pivotY]) writer.writeShort(value);
  }
  writer.writeShort(animations.length);
  for (const { name, length, keys } of animations) {
    writer.writeString(name).writeInt(length);
    // No count of lists is written: the reader expects one for each part, so a part without keys
    // needs an empty list.
    for (const list of keys) {
      writer.writeShort(list.length);
      for (const key of list) writeKey(writer, key);
    }
  }
  return writer.bytes();
}

function writeKey(writer: ByteWriter, { time, x, y, degrees, scaleX, scaleY, alpha }: SkeletonKey): void {
  writer.writeInt(time).writeShort(x).writeShort(y).writeShort(degrees);
  // Keeps two decimals: 0.125 is stored as 13 and read back as 0.13.
  for (const part of [scaleX, scaleY, alpha]) writer.writeShort(Math.round(part * HUNDRED));
}
