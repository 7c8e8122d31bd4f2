import type { ByteReader } from '../file/ByteReader';

export const SKELETON_TAG = 'SKEL';
/** Scales and alpha are stored in hundredths. */
export const HUNDRED = 100;

/** A part of the picture. It turns about its pivot, which lies at the origin of the part. */
export interface SkeletonPart {
  /** The number of an earlier part that this one hangs on; -1 for none. */
  parent: number;
  x: number;
  y: number;
  width: number;
  height: number;
  pivotX: number;
  pivotY: number;
}

/** Where a part stands at a moment, seen from its parent. */
export interface SkeletonKey {
  time: number;
  x: number;
  y: number;
  degrees: number;
  scaleX: number;
  scaleY: number;
  alpha: number;
}

export interface SkeletonAnimation {
  name: string;
  /** Milliseconds. */
  length: number;
  /** The keys of each part. */
  keys: readonly (readonly SkeletonKey[])[];
}

export interface SkeletonFile {
  parts: readonly SkeletonPart[];
  animations: readonly SkeletonAnimation[];
}

/** Throws when anything in the file is wrong. */
export function readSkeletonFile(reader: ByteReader): SkeletonFile {
  reader.readHead(SKELETON_TAG);
  const parts: SkeletonPart[] = [];
  const partCount = reader.readCount();
  while (parts.length < partCount) parts.push(readPart(reader, parts.length));
  const animations = reader.readList(reader.readCount(), () => readAnimation(reader, partCount));
  if (animations.length === 0) throw new Error('no animation');
  reader.readEnd();
  return { parts, animations };
}

function readPart(reader: ByteReader, number: number): SkeletonPart {
  const parent = reader.readShort();
  if (parent < -1 || parent >= number) throw new Error(`part ${number} hangs on part ${parent}`);
  const [x, y, width, height] = [reader.readShort(), reader.readShort(), reader.readShort(), reader.readShort()];
  return { parent, x, y, width, height, pivotX: reader.readShort(), pivotY: reader.readShort() };
}

function readAnimation(reader: ByteReader, partCount: number): SkeletonAnimation {
  const name = reader.readString();
  const length = reader.readIntCount();
  const keys = reader.readList(partCount, () => reader.readList(reader.readCount(), () => readKey(reader)));
  for (const list of keys) {
    if (list.some((key, i) => i > 0 && key.time <= list[i - 1]!.time)) throw new Error('key times do not rise');
  }
  return { name, length, keys };
}

function readKey(reader: ByteReader): SkeletonKey {
  return {
    time: reader.readInt(),
    x: reader.readShort(),
    y: reader.readShort(),
    degrees: reader.readShort(),
    scaleX: reader.readShort() / HUNDRED,
    scaleY: reader.readShort() / HUNDRED,
    alpha: reader.readShort() / HUNDRED,
  };
}
