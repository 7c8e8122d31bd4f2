/** Writes the client's binary files: big-endian numbers one after another. */
export class Writer {
  /**
   * Joined only in bytes(), so the order of the calls is the order in the file.
   */
  private readonly parts: Buffer[] = [];

  /** Each format begins with its four letters and its version. */
  constructor(tag: string, version = 1) {
    this.parts.push(Buffer.from(tag, 'ascii'));
    this.short(version);
  }

  int(...values: readonly number[]): this {
    return this.add(4, values, (buffer, value, at) => buffer.writeInt32BE(value, at));
  }

  short(...values: readonly number[]): this {
    return this.add(2, values, (buffer, value, at) => buffer.writeInt16BE(value, at));
  }

  text(value: string): this {
    const bytes = Buffer.from(value);
    // The length counts UTF-8 bytes, not characters: "灯" is written as 3 and then its three bytes.
    // More than 32767 bytes make the write throw.
    this.short(bytes.length);
    this.parts.push(bytes);
    return this;
  }

  bytes(): Uint8Array {
    return Buffer.concat(this.parts);
  }

  private add(
    size: number,
    values: readonly number[],
    write: (buffer: Buffer, value: number, at: number) => void,
  ): this {
    const buffer = Buffer.alloc(size * values.length);
    values.forEach((value, i) => {
      // Fractions are rounded first, so 2.5 is stored as 3. For int(1, 2) the values land at
      // offsets 0 and 4.
      write(buffer, Math.round(value), i * size);
    });
    this.parts.push(buffer);
    return this;
  }
}
