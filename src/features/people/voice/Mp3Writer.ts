import { createMp3Encoder } from 'wasm-media-encoders';

type Encoder = Awaited<ReturnType<typeof createMp3Encoder>>;
type Settings = Parameters<Encoder['configure']>[0];

/** Turns sound into the pieces of an MP3 file, one file after another. */
export class Mp3Writer {
  private chunks: Uint8Array[] = [];

  private constructor(
    private readonly encoder: Encoder,
    private readonly settings: Settings,
  ) {
    encoder.configure(settings);
  }

  /** `bitRate` counts kilobits in a second. */
  static async create(sampleRate = 44_100, bitRate = 128): Promise<Mp3Writer> {
    const settings = { sampleRate, channels: 1, bitrate: bitRate } as Settings;
    return new Mp3Writer(await createMp3Encoder(), settings);
  }

  /** Adds samples from -1 to 1; louder ones are cut. */
  encode(samples: Float32Array): void {
    const cut = samples.map((sample) => Math.max(-1, Math.min(1, sample)));
    // The encoder's answer lies in its own memory and changes with the next call.
    this.chunks.push(this.encoder.encode([cut]).slice());
  }

  /** The whole file. What comes after it belongs to the next one. */
  finish(): Uint8Array[] {
    const file = [...this.chunks, this.encoder.finalize().slice()];
    this.chunks = [];
    this.encoder.configure(this.settings);
    return file;
  }
}
