const decoder = new TextDecoder();
/** No UTF-8 character holds a larger byte. */
const LARGEST_BYTE = 247;

/** Reads binary files: signed numbers, the highest byte first. Reading past the end throws. */
export class ByteReader {
  pos = 0;
  private readonly view: DataView;

  constructor(data: ArrayBuffer | Uint8Array) {
    this.view =
      data instanceof Uint8Array ? new DataView(data.buffer, data.byteOffset, data.byteLength) : new DataView(data);
  }

  readInt(): number {
    const value = this.view.getInt32(this.pos);
    this.pos += 4;
    return value;
  }

  readShort(): number {
    const value = this.view.getInt16(this.pos);
    this.pos += 2;
    return value;
  }

  /** A text behind its number of bytes; a zero byte ends it early. */
  readString(): string {
    const length = this.readCount();
    const bytes = new Uint8Array(this.view.buffer, this.view.byteOffset, this.view.byteLength).subarray(this.pos);
    if (length > bytes.length) throw new RangeError(`text of ${length} bytes, ${bytes.length} there`);
    this.pos += length;
    const zero = bytes.subarray(0, length).indexOf(0);
    const text = bytes.subarray(0, zero < 0 ? length : zero);
    if (text.some((byte) => byte > LARGEST_BYTE)) throw new Error('error');
    return decoder.decode(text);
  }

  readCount(): number {
    return countOf(this.readShort());
  }

  readIntCount(): number {
    return countOf(this.readInt());
  }

  readList<T>(count: number, read: () => T): T[] {
    const list: T[] = [];
    for (let i = 0; i < count; i++) list.push(read());
    return list;
  }

  /** The four letters of the format and its version. */
  readHead(tag: string, version = 1): void {
    const letters = Array.from(tag, () => this.view.getUint8(this.pos++));
    if (String.fromCharCode(...letters) !== tag) throw new Error(`no ${tag} file`);
    const found = this.readShort();
    if (found !== version) throw new Error(`${tag} version ${found}`);
  }

  /** Files hold nothing behind their last record. */
  readEnd(): void {
    const left = this.view.byteLength - this.pos;
    if (left !== 0) throw new Error(`${left} bytes left over`);
  }
}

function countOf(value: number): number {
  if (value < 0) throw new RangeError(`count ${value}`);
  return value;
}
