/**
 * Keeps bytes in an array that may be larger than its content: `end` marks where the content
 * stops, `place` where the next access begins, and 0 <= `place` <= `end` <= capacity. Reads get
 * their start from `take`, which refuses to pass `end`; writes get theirs from `make`, which moves
 * `end` along when needed. `data` and `view` must lie over the same memory, so they are replaced
 * together.
 */
const decoder = new TextDecoder();
const encoder = new TextEncoder();
const START_CAPACITY = 64;
const LONGEST_TEXT = 0xffff;

/** Growable bytes, read and written at `pos`; big-endian unless told otherwise. */
export class ByteBuffer {
  littleEndian = false;
  private data: Uint8Array;
  private view: DataView;
  private end: number;
  private place = 0;

  /** The given bytes are taken over, not copied. */
  constructor(data?: ArrayBuffer | Uint8Array) {
    const given = data ?? new ArrayBuffer(START_CAPACITY);
    this.data = given instanceof Uint8Array ? given : new Uint8Array(given);
    // The offset matters for a part of larger data: with `subarray(1, 5)`, index 0 here is byte 1
    // of the buffer beneath.
    this.view = new DataView(this.data.buffer, this.data.byteOffset, this.data.byteLength);
    // Given bytes are content at once, while the start capacity is mere room.
    this.end = data ? this.data.byteLength : 0;
  }

  get pos(): number {
    return this.place;
  }

  set pos(value: number) {
    // A place outside the content is moved to its nearer end, not refused.
    this.place = Math.min(Math.max(value, 0), this.end);
  }

  get length(): number {
    return this.end;
  }

  /** Cuts the bytes off or adds zeros. */
  set length(value: number) {
    const length = Math.max(value, 0);
    this.reserve(length);
    // The room behind `end` may hold bytes from before a cut or `clear`. When 3 bytes were cut to
    // 1, going back to 3 wipes indices 1 and 2.
    if (length > this.end) this.data.fill(0, this.end, length);
    this.end = length;
    this.place = Math.min(this.place, length);
  }

  get bytesLeft(): number {
    return this.end - this.place;
  }

  clear(): void {
    this.end = 0;
    this.place = 0;
  }

  /** A copy of all bytes. */
  bytes(): Uint8Array<ArrayBuffer> {
    return new Uint8Array(this.data.subarray(0, this.end));
  }

  readInt8(): number {
    return this.view.getInt8(this.take(1));
  }

  readUint8(): number {
    return this.view.getUint8(this.take(1));
  }

  readInt16(): number {
    return this.view.getInt16(this.take(2), this.littleEndian);
  }

  readUint16(): number {
    return this.view.getUint16(this.take(2), this.littleEndian);
  }

  readInt32(): number {
    return this.view.getInt32(this.take(4), this.littleEndian);
  }

  readUint32(): number {
    return this.view.getUint32(this.take(4), this.littleEndian);
  }

  readFloat32(): number {
    return this.view.getFloat32(this.take(4), this.littleEndian);
  }

  readFloat64(): number {
    return this.view.getFloat64(this.take(8), this.littleEndian);
  }

  /** A copy, so that it outlives further writing. */
  readBytes(length: number): Uint8Array<ArrayBuffer> {
    const start = this.take(length);
    return new Uint8Array(this.data.subarray(start, start + length));
  }

  /** A text in UTF-8 behind its length in 16 bits. */
  readUtf(): string {
    // If fewer bytes follow than the length says, `take` throws and `pos` stays behind the length.
    // Malformed UTF-8 doesn't throw but yields replacement characters.
    const length = this.readUint16();
    const start = this.take(length);
    return decoder.decode(this.data.subarray(start, start + length));
  }

  writeInt8(value: number): void {
    this.view.setInt8(this.make(1), value);
  }

  writeUint8(value: number): void {
    this.view.setUint8(this.make(1), value);
  }

  writeInt16(value: number): void {
    this.view.setInt16(this.make(2), value, this.littleEndian);
  }

  writeUint16(value: number): void {
    this.view.setUint16(this.make(2), value, this.littleEndian);
  }

  writeInt32(value: number): void {
    this.view.setInt32(this.make(4), value, this.littleEndian);
  }

  writeUint32(value: number): void {
    this.view.setUint32(this.make(4), value, this.littleEndian);
  }

  writeFloat32(value: number): void {
    this.view.setFloat32(this.make(4), value, this.littleEndian);
  }

  writeFloat64(value: number): void {
    this.view.setFloat64(this.make(8), value, this.littleEndian);
  }

  writeBytes(bytes: Uint8Array): void {
    const start = this.make(bytes.length);
    // `data` is looked up after `make`, which may have put a larger array in its place.
    this.data.set(bytes, start);
  }

  writeUtf(text: string): void {
    const bytes = encoder.encode(text);
    // Comes before any writing, so a refused text leaves the buffer as it was. Unchecked, 90,000
    // would be stored as 24,464, its remainder by 65,536.
    if (bytes.length > LONGEST_TEXT) throw new RangeError(`text of ${bytes.length} bytes is too long`);
    this.writeUint16(bytes.length);
    this.writeBytes(bytes);
  }

  /** Moves over bytes to read and gives their start. */
  private take(length: number): number {
    const start = this.place;
    // The negated form refuses NaN too, since its comparisons are false. Nothing has moved yet, so
    // `pos` stays where it was.
    if (!(length >= 0 && length <= this.end - start)) {
      throw new RangeError(`${length} bytes wanted at ${start}, ${this.end} there`);
    }
    this.place += length;
    return start;
  }

  /** Makes room at `pos` and moves behind it; gives the start. */
  private make(length: number): number {
    const start = this.place;
    this.reserve(start + length);
    this.place += length;
    // Writing within the content overwrites it: of 10 bytes, 4 written at 2 leave the length at
    // 10, while 4 written at 8 raise it to 12.
    this.end = Math.max(this.end, this.place);
    return start;
  }

  private reserve(length: number): void {
    if (length <= this.data.length) return;
    // Doubling saves a copy at each small growth: from 64, a need of 70 gives 128, but one of 247
    // gives just 247.
    const larger = new Uint8Array(Math.max(length, this.data.length * 2));
    larger.set(this.data.subarray(0, this.end));
    // From here on an array given to the constructor is no longer written to.
    this.data = larger;
    this.view = new DataView(larger.buffer);
  }
}
