import type { Callback } from '../time/Handler';

/** Seconds in which a sound that is stopped, or that goes on in its middle, fades. */
const FADE = 0.3;

/** One sound from its request to its end. */
export class PlayingSound {
  private source: AudioBufferSourceNode | null = null;
  private volume: GainNode | null = null;
  private over = false;
  /** Told at the natural end. */
  complete: Callback | null = null;
  /** When the file's beginning was played, or would have been, by the output's clock. */
  private began = 0;

  /** `loops` 0 never ends by itself. `ended` is not called after `stop`. */
  constructor(
    readonly path: string,
    public loops: number,
    private readonly ended: (sound: PlayingSound) => void,
  ) {}

  /** `from`: seconds of the file that are left out. */
  start(buffer: AudioBuffer, output: AudioNode, rate: number, from = 0): void {
    if (this.over) return;
    const { context } = output;
    const source = context.createBufferSource();
    const volume = context.createGain();
    source.buffer = buffer;
    source.loop = this.loops === 0;
    source.playbackRate.value = rate;
    source.connect(volume);
    volume.connect(output);
    source.onended = () => {
      source.disconnect();
      volume.disconnect();
      if (this.loops <= 1) {
        this.finish();
        return;
      }
      this.loops--;
      this.start(buffer, output, source.playbackRate.value);
    };
    source.start(0, from);
    this.began = context.currentTime - from;
    this.source = source;
    this.volume = volume;
    if (from === 0) return;
    volume.gain.value = 0;
    this.fade(1);
  }

  /** Seconds from the beginning of the file to what is heard now, at the usual rate. */
  get place(): number {
    const { source } = this;
    return source?.buffer ? (source.context.currentTime - this.began) % source.buffer.duration : 0;
  }

  setRate(rate: number): void {
    if (this.source) this.source.playbackRate.value = rate;
  }

  finish(): void {
    if (this.over) return;
    this.over = true;
    this.ended(this);
  }

  stop(): void {
    if (this.over) return;
    this.over = true;
    const { source } = this;
    if (!source) return;
    this.fade(0);
    // What is stopped while the output rests would be heard with all others when it wakes.
    const { state, currentTime } = source.context;
    source.stop(state === 'running' ? currentTime + FADE : 0);
  }

  /** Comes as near to the wanted volume as an ear can tell. */
  private fade(to: number): void {
    this.volume?.gain.setTargetAtTime(to, this.volume.context.currentTime, FADE / 5);
  }
}
