/**
 * Collects a file byte by byte in one list and copies it into an array at the end. Calls must come
 * in the order in which the file is read, since nothing marks where a value begins.
 */
const encoder = new TextEncoder();

/** Writes what `ByteReader` reads. The client itself writes no files. */
export class ByteWriter {
  private readonly data: number[] = [];

  writeInt(value: number): this {
    return this.write(value, 4);
  }

  writeShort(value: number): this {
    return this.write(value, 2);
  }

  writeString(text: string): this {
    const bytes = encoder.encode(text);
    // The length counts bytes, not characters; above 32767 it throws before any of the text is
    // stored.
    this.writeShort(bytes.length);
    this.data.push(...bytes);
    return this;
  }

  writeHead(tag: string, version = 1): this {
    this.data.push(...encoder.encode(tag));
    return this.writeShort(version);
  }

  bytes(): Uint8Array<ArrayBuffer> {
    return Uint8Array.from(this.data);
  }

  private write(value: number, size: number): this {
    // Two bytes give 32768 here, so -32768 to 32767 fit; -2 becomes 255, 254.
    const limit = 2 ** (size * 8 - 1);
    if (!Number.isInteger(value) || value < -limit || value >= limit) {
      throw new RangeError(`${value} does not fit into ${size} bytes`);
    }
    for (let shift = (size - 1) * 8; shift >= 0; shift -= 8) this.data.push((value >> shift) & 0xff);
    return this;
  }
}
