/*
 * Checks the binary formats by writing content, reading it back and comparing. The first tests
 * cover single numbers and texts, the later ones whole effect and skeleton files built from two
 * small valid samples. Those samples are also the base for damaged files: either their bytes are
 * cut and altered, or one field is replaced before writing.
 */
import { describe, expect, it } from 'vitest';
import { readEffectFile } from '../effect/EffectFile';
import { writeEffectFile } from '../effect/writeEffectFile';
import { readSkeletonFile, type SkeletonFile } from '../skeleton/SkeletonFile';
import { writeSkeletonFile } from '../skeleton/writeSkeletonFile';
import { ByteReader } from './ByteReader';
import { ByteWriter } from './ByteWriter';

describe('ByteReader', () => {
  it('reads what the writer wrote', () => {
    const bytes = new ByteWriter()
      .writeInt(-70_000)
      .writeShort(-2)
      .writeString('侠客 a')
      .writeInt(2 ** 31 - 1)
      .bytes();
    const reader = new ByteReader(bytes);
    expect([reader.readInt(), reader.readShort(), reader.readString(), reader.readInt()]).toEqual([
      ...[-70_000, -2, '侠客 a', 2 ** 31 - 1],
    ]);
    // The first number takes bytes 0 to 3, so the short begins at 4; setting `pos` is enough to
    // read again.
    reader.pos = 4;
    expect(reader.readShort()).toBe(-2);
    expect(() => new ByteWriter().writeShort(32_768)).toThrow(RangeError);
  });

  it('a zero byte ends a text early, a byte above 247 is an error', () => {
    // The first text claims four bytes: 65, 0, 255, 66. Only 65 lies before the zero, so the 255
    // is not looked at, yet all four are skipped and the 7 comes next.
    const reader = new ByteReader(Uint8Array.of(0, 4, 65, 0, 255, 66, 0, 7, 0, 1, 248));
    expect([reader.readString(), reader.readShort()]).toEqual(['A', 7]);
    expect(() => reader.readString()).toThrow('error');
    // Nine bytes are announced and one is there.
    expect(() => new ByteReader(Uint8Array.of(0, 9, 65)).readString()).toThrow(RangeError);
  });
});

const rect = { x: 1, y: 2, width: 3, height: 4 };
const effect = {
  framesPerSecond: 12,
  images: [{ ...rect, offX: -5, offY: -6 }],
  actions: [
    { way: 0, front: 2, images: [0, 0] },
    { way: 4, front: 1, images: [] },
  ],
};
const key = (time: number) => ({ time, x: 1, y: -2, degrees: 90, scaleX: 1.5, scaleY: -1, alpha: 0.25 });
const skeleton: SkeletonFile = {
  parts: [
    { ...rect, parent: -1, pivotX: 1, pivotY: 2 },
    { ...rect, parent: 0, pivotX: 0, pivotY: 0 },
  ],
  animations: [{ name: '站', length: 1000, keys: [[key(0), key(500)], []] }],
};

describe.each([
  { name: 'effect', bytes: writeEffectFile(effect), read: readEffectFile, content: effect },
  { name: 'skeleton', bytes: writeSkeletonFile(skeleton), read: readSkeletonFile, content: skeleton },
])('$name files', ({ bytes, read, content }) => {
  it('come back as they were written', () => {
    expect(read(new ByteReader(bytes))).toEqual(content);
  });

  it('throw when they are cut anywhere, go on too long or begin wrongly', () => {
    // Each shorter length must throw, which also needs the reader to keep to the bounds of the
    // subarray and not of the buffer behind it.
    for (let length = 0; length < bytes.length; length++) {
      expect(() => read(new ByteReader(bytes.subarray(0, length)))).toThrow();
    }
    expect(() => read(new ByteReader(Uint8Array.of(...bytes, 0)))).toThrow('left over');
    expect(() => read(new ByteReader(bytes.map((byte, at) => (at === 0 ? 0 : byte))))).toThrow('file');
    // The letters take bytes 0 to 3 and the version 4 and 5, the higher byte first, so a 2 at byte
    // 5 makes it version 2.
    expect(() => read(new ByteReader(bytes.map((byte, at) => (at === 5 ? 2 : byte))))).toThrow('version 2');
  });
});

// Each fault replaces one field of the valid effect. With its single image only the index 0
// exists, so 1 points past the end.
it.each([
  ['no frame rate', { framesPerSecond: 0 }],
  ['no action', { actions: [] }],
  ['an action without frames', { actions: [{ way: 0, front: 0, images: [] }] }],
  ['an image that is not there', { actions: [{ way: 0, front: 0, images: [1] }] }],
])('an effect with %s is refused', (_, fault) => {
  expect(() => readEffectFile(new ByteReader(writeEffectFile({ ...effect, ...fault })))).toThrow();
});

it.each([
  ['no animation', { animations: [] }],
  ['a part on a later one', { parts: [{ ...skeleton.parts[0]!, parent: 1 }, skeleton.parts[1]!] }],
  ['key times that stand still', { animations: [{ ...skeleton.animations[0]!, keys: [[key(5), key(5)], []] }] }],
])('a skeleton with %s is refused', (_, fault) => {
  // Writing happens inside the callback too, so a throw from the writer would also pass.
  expect(() => readSkeletonFile(new ByteReader(writeSkeletonFile({ ...skeleton, ...fault })))).toThrow();
});
