import { gunzipSync } from 'fflate';

/** The last eight bytes of a gzip file: checksum and length of its content. */
const TRAILER = 8;
const POLYNOMIAL = 0xed_b8_83_20;

const TABLE = Uint32Array.from({ length: 256 }, (_, byte) => {
  let value = byte;
  for (let bit = 0; bit < 8; bit++) value = value & 1 ? (value >>> 1) ^ POLYNOMIAL : value >>> 1;
  return value;
});

/** The checksum that a gzip file holds of its content. */
function crc32(bytes: Uint8Array): number {
  let value = 0xff_ff_ff_ff;
  for (const byte of bytes) value = TABLE[(value ^ byte) & 255]! ^ (value >>> 8);
  return ~value >>> 0;
}

/** The text of a gzip file; none when the file is damaged. */
export function unpackNow(file: ArrayBuffer | Uint8Array): string | null {
  try {
    const packed = new Uint8Array(file);
    const bytes = gunzipSync(packed);
    const checksum = new DataView(packed.buffer).getUint32(packed.length - TRAILER, true);
    return crc32(bytes) === checksum ? new TextDecoder().decode(bytes) : null;
  } catch {
    return null;
  }
}

/** The same by the browser's own means, where it has them: they take a tenth of the time. */
export function unpack(file: ArrayBuffer, done: (text: string | null) => void): void {
  if (typeof DecompressionStream !== 'function') {
    done(unpackNow(file));
    return;
  }
  const text = new Response(new Blob([file]).stream().pipeThrough(new DecompressionStream('gzip'))).text();
  text.catch(() => null).then(done);
}
