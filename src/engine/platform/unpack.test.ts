/*
 * Runs `unpack` and `unpackNow` over the same files, as both must give the same text or null.
 */
import { gzipSync, strToU8 } from 'fflate';
import { describe, expect, it } from 'vitest';
import { unpack, unpackNow } from './unpack';

/** Checksum and length end a gzip file. */
const TRAILER = 8;
const whole = gzipSync(strToU8('铁剑'));
/**
 * Changes one bit of the stored checksum and leaves the packed content whole, so only comparing
 * checksums finds the damage.
 */
const flipped = whole.map((byte, at) => (at === whole.length - TRAILER ? byte ^ 1 : byte));

describe.each([
  ['whole', whole, '铁剑'],
  ['cut short', whole.slice(0, -9), null],
  ['with a wrong bit', flipped, null],
  ['a sign-in page', strToU8('<html>请登录</html>'), null],
])('a file that is %s', (_name, bytes, text) => {
  // The copy has a buffer of exactly its own length, and `unpackNow` looks for the checksum from
  // the end.
  const file = bytes.slice().buffer as ArrayBuffer;

  it('is read alike by browsers of all ages', async () => {
    expect(unpackNow(file)).toBe(text);
    expect(await new Promise((done) => unpack(file, done))).toBe(text);
  });
});
