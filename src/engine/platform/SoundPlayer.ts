import { loader } from '../load/loader';
import { clock } from '../time/Clock';
import { type Callback, runCallback } from '../time/Handler';
import { platform } from './current';
import { PlayingSound } from './PlayingSound';

interface Outputs {
  readonly context: AudioContext;
  readonly music: GainNode;
  readonly effects: GainNode;
}

/**
 * One piece of music and any number of effects, from files that the loader holds. `complete` runs at the natural end, and
 * also when a sound can't be played; not after a stop.
 */
export class SoundPlayer {
  private outputs: Outputs | null = null;
  private music: PlayingSound | null = null;
  private readonly effects = new Set<PlayingSound>();
  /** Decoded effects, for as long as the loader keeps their files. Music is too large to be kept. */
  private readonly decoded = new WeakMap<Blob, AudioBuffer>();
  private musicLevel = 1;
  private effectLevel = 1;
  private speed: 1 | 1.25 | 1.55 = 1;
  private silent = false;

  get musicVolume(): number {
    return this.musicLevel;
  }

  set musicVolume(value: number) {
    this.musicLevel = value;
    this.applyVolumes();
  }

  get soundVolume(): number {
    return this.effectLevel;
  }

  set soundVolume(value: number) {
    this.effectLevel = value;
    this.applyVolumes();
  }

  get muted(): boolean {
    return this.silent;
  }

  set muted(value: boolean) {
    this.silent = value;
    this.applyVolumes();
  }

  /** Speed of all sounds. */
  get rate(): 1 | 1.25 | 1.55 {
    return this.speed;
  }

  set rate(value: 1 | 1.25 | 1.55) {
    this.speed = value;
    this.music?.setRate(value);
    for (const effect of this.effects) effect.setRate(value);
  }

  /** Replaces the present music; `loops` 0 plays without end and without a gap. */
  playMusic(path: string, loops = 0, complete: Callback | null = null): void {
    this.stopMusic();
    const music = new PlayingSound(path, loops, () => {
      if (this.music === music) this.music = null;
      this.answer(complete);
    });
    this.music = music;
    this.play(music, this.fileOf(path), 'music');
  }

  stopMusic(): void {
    this.music?.stop();
    this.music = null;
  }

  playSound(path: string, loops = 1, complete: Callback | null = null): void {
    this.playEffect(path, this.fileOf(path), loops, complete);
  }

  /** Plays a sound file that does not come from the loader, once. */
  playBytes(bytes: ArrayBuffer | Uint8Array, complete: Callback | null = null): void {
    this.playEffect('', new Blob([new Uint8Array(bytes)]), 1, complete);
  }

  stopSound(path: string): void {
    for (const effect of this.effects) if (effect.path === path) this.end(effect);
  }

  stopAllSound(): void {
    for (const effect of this.effects) this.end(effect);
  }

  private playEffect(path: string, file: Blob | null, loops: number, complete: Callback | null): void {
    const effect = new PlayingSound(path, loops, () => {
      this.effects.delete(effect);
      this.answer(complete);
    });
    this.effects.add(effect);
    // Effects that wait for the first touch would all sound at once with it.
    const heard = this.output()?.context.state === 'running';
    this.play(effect, heard ? file : null, 'effects');
  }

  private end(effect: PlayingSound): void {
    effect.stop();
    this.effects.delete(effect);
  }

  private fileOf(path: string): Blob | null {
    const file = loader.get(path);
    return file instanceof Blob ? file : null;
  }

  private play(sound: PlayingSound, file: Blob | null, kind: 'music' | 'effects'): void {
    const outputs = this.output();
    if (!outputs || !file || file.size === 0) {
      sound.finish();
      return;
    }
    const known = this.decoded.get(file);
    if (known) {
      // The frame that shows what is heard has enough to do.
      clock.afterFrames(1, sound, sound.start, [known, outputs[kind], this.speed]);
      return;
    }
    // Decoding takes the bytes away. A blob copies them beside the script, which a long piece of music would hold up.
    file
      .arrayBuffer()
      .then((bytes) => outputs.context.decodeAudioData(bytes))
      .then(
        (buffer) => {
          if (kind === 'effects') this.decoded.set(file, buffer);
          sound.start(buffer, outputs[kind], this.speed);
        },
        () => {
          console.warn(`sound "${sound.path}" is broken`);
          sound.finish();
        },
      );
  }

  private answer(complete: Callback | null): void {
    if (complete) clock.atFrameEnd(this, runCallback, [complete]);
  }

  private output(): Outputs | null {
    if (this.outputs) return this.outputs;
    const context = platform.audio();
    if (!context) return null;
    const music = context.createGain();
    const effects = context.createGain();
    music.connect(context.destination);
    effects.connect(context.destination);
    this.outputs = { context, music, effects };
    this.applyVolumes();
    return this.outputs;
  }

  private applyVolumes(): void {
    if (!this.outputs) return;
    this.outputs.music.gain.value = this.silent ? 0 : this.musicLevel;
    this.outputs.effects.gain.value = this.silent ? 0 : this.effectLevel;
  }
}
