/*
 * Pins down how `ByteBuffer` lays out numbers, texts and raw bytes, and what it does at its
 * limits. Writing and reading share one `pos`, so the tests set it back by hand before they read
 * again.
 */
import { expect, it } from 'vitest';
import { ByteBuffer } from './ByteBuffer';

it.each([false, true])('reads back what it wrote, little-endian %s', (littleEndian) => {
  const buffer = new ByteBuffer();
  buffer.littleEndian = littleEndian;
  buffer.writeInt8(-2);
  buffer.writeUint8(254);
  buffer.writeInt16(-300);
  buffer.writeUint16(65000);
  buffer.writeInt32(-70000);
  buffer.writeUint32(4_000_000_000);
  buffer.writeFloat32(0.5);
  buffer.writeFloat64(Math.PI);
  buffer.writeUtf('九驿灯 lamp 🏮');
  // 26 bytes of numbers and 21 of text stand before these 200. The 247 together outgrow the first
  // 64, so what was written earlier has to survive the move to a larger array.
  buffer.writeBytes(new Uint8Array(200).fill(7));
  buffer.pos = 0;
  expect([buffer.readInt8(), buffer.readUint8(), buffer.readInt16(), buffer.readUint16()]).toEqual([
    -2, 254, -300, 65000,
  ]);
  expect([buffer.readInt32(), buffer.readUint32()]).toEqual([-70000, 4_000_000_000]);
  expect([buffer.readFloat32(), buffer.readFloat64()]).toEqual([0.5, Math.PI]);
  expect(buffer.readUtf()).toBe('九驿灯 lamp 🏮');
  expect(buffer.readBytes(200)).toEqual(new Uint8Array(200).fill(7));
  expect(buffer.bytesLeft).toBe(0);
});

it('writes big-endian by default', () => {
  const buffer = new ByteBuffer();
  buffer.writeInt32(0x01020304);
  expect([...buffer.bytes()]).toEqual([1, 2, 3, 4]);
});

it('reads a part of larger data and copies what it gives out', () => {
  const source = new Uint8Array([9, 0, 2, 104, 105, 9]);
  const buffer = new ByteBuffer(source.subarray(1, 5));
  expect(buffer.readUtf()).toBe('hi');
  // Behind the two length bytes, to take the same "hi" once more as raw bytes.
  buffer.pos = 2;
  const taken = buffer.readBytes(2);
  source.fill(0);
  expect([...taken]).toEqual([104, 105]);
});

it('refuses to read behind the end, also when a length lies', () => {
  const buffer = new ByteBuffer(new Uint8Array([0, 200, 65]));
  expect(() => buffer.readUtf()).toThrow(RangeError);
  // The refused text has already moved `pos` over its two length bytes.
  buffer.pos = 0;
  expect(() => buffer.readInt32()).toThrow(RangeError);
  expect(() => buffer.readBytes(-1)).toThrow(RangeError);
  expect(buffer.pos).toBe(0);
  // The character takes 3 bytes in UTF-8, which makes 90,000, more than a 16-bit length can tell.
  expect(() => buffer.writeUtf('灯'.repeat(30000))).toThrow(RangeError);
});

it('shows no old bytes after it was cut and lengthened', () => {
  const buffer = new ByteBuffer(new Uint8Array([1, 2, 3]));
  buffer.length = 1;
  buffer.length = 3;
  expect([...buffer.bytes()]).toEqual([1, 0, 0]);
  buffer.clear();
  expect([buffer.length, buffer.pos]).toEqual([0, 0]);
});
