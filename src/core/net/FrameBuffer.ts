const HEAD_LENGTH = 4;
const LONGEST_BODY = 16 * 1024 * 1024;
const START_CAPACITY = 4096;

/** Joins received bytes to frames, however the transport split them: a length in 4 bytes, then the body. */
export class FrameBuffer {
  private bytes = new Uint8Array(START_CAPACITY);
  private start = 0;
  private end = 0;
  private badLength = false;

  /** No frame can be that long or short: what follows cannot be read any more. */
  get broken(): boolean {
    return this.badLength;
  }

  get storeLen(): number {
    return this.end - this.start;
  }

  add(data: Uint8Array): void {
    this.reserve(data.length);
    this.bytes.set(data, this.end);
    this.end += data.length;
  }

  /** The body of the next frame that is complete. */
  take(): Uint8Array | null {
    if (this.storeLen <= HEAD_LENGTH) return null;
    const length = new DataView(this.bytes.buffer, this.start).getInt32(0);
    this.badLength = length < 0 || length > LONGEST_BODY;
    const bodyStart = this.start + HEAD_LENGTH;
    if (this.badLength || bodyStart + length > this.end) return null;
    this.start = bodyStart + length;
    // A copy: decoded messages keep parts of it, and the buffer is used again.
    return this.bytes.slice(bodyStart, this.start);
  }

  /** Moves what is left to the front, once for each message from the network. */
  private reserve(length: number): void {
    const left = this.storeLen;
    const target = left + length > this.bytes.length ? new Uint8Array(2 * (left + length)) : this.bytes;
    target.set(this.bytes.subarray(this.start, this.end));
    this.bytes = target;
    this.start = 0;
    this.end = left;
  }
}
