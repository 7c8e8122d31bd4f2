/** One sound from its request to its end. */
export class PlayingSound {
  private source: AudioBufferSourceNode | null = null;
  private over = false;

  /** `loops` 0 never ends by itself. `ended` is not called after `stop`. */
  constructor(
    readonly path: string,
    private loops: number,
    private readonly ended: (sound: PlayingSound) => void,
  ) {}

  start(buffer: AudioBuffer, output: AudioNode, rate: number): void {
    if (this.over) return;
    const source = output.context.createBufferSource();
    source.buffer = buffer;
    source.loop = this.loops === 0;
    source.playbackRate.value = rate;
    source.connect(output);
    source.onended = () => {
      source.disconnect();
      if (this.loops <= 1) {
        this.finish();
        return;
      }
      this.loops--;
      this.start(buffer, output, source.playbackRate.value);
    };
    source.start();
    this.source = source;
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
    this.over = true;
    this.source?.stop();
  }
}
