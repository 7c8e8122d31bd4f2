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

type Start = (buffer: AudioBuffer, outputs: Outputs) => void;

/**
 * One piece of music and any number of effects, from files that the loader holds. `complete` runs at the natural end, and
 * also when a sound can't be played; not after a stop.
 */
export class SoundPlayer {
  private outputs: Outputs | null = null;
  private music: PlayingSound | null = null;
  /** The next piece, while it is decoded; the present one plays on so long. */
  private nextMusic: PlayingSound | null = null;
  /** Where pieces were left, in seconds: they go on there. */
  private readonly places = new Map<string, number>();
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

  /** Speed of all effects. Music would change its pitch. */
  get rate(): 1 | 1.25 | 1.55 {
    return this.speed;
  }

  set rate(value: 1 | 1.25 | 1.55) {
    this.speed = value;
    for (const effect of this.effects) effect.setRate(value);
  }

  /** Replaces the present music, if it is another one, as soon as it can; `loops` 0 plays without end and without a gap. */
  playMusic(path: string, loops = 0, complete: Callback | null = null): void {
    this.nextMusic?.stop();
    this.nextMusic = null;
    if (this.music?.path === path && this.music.loops === loops) {
      this.music.complete = complete;
      return;
    }
    const music = new PlayingSound(path, loops, () => {
      if (this.music === music) this.music = null;
      this.places.delete(path);
      this.answer(music.complete);
    });
    music.complete = complete;
    this.nextMusic = music;
    this.decode(music, this.fileOf(path), (buffer, outputs) => this.beginMusic(music, buffer, outputs));
  }

  stopMusic(): void {
    this.nextMusic?.stop();
    this.nextMusic = null;
    this.leaveMusic();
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

  private leaveMusic(): void {
    if (!this.music) return;
    this.places.set(this.music.path, this.music.place);
    this.music.stop();
    this.music = null;
  }

  private beginMusic(music: PlayingSound, buffer: AudioBuffer, outputs: Outputs): void {
    if (music !== this.nextMusic) return;
    this.nextMusic = null;
    this.leaveMusic();
    this.music = music;
    music.start(buffer, outputs.music, 1, this.places.get(music.path));
  }

  private playEffect(path: string, file: Blob | null, loops: number, complete: Callback | null): void {
    const effect = new PlayingSound(path, loops, () => {
      this.effects.delete(effect);
      this.answer(complete);
    });
    this.effects.add(effect);
    // Effects that wait for the first touch would all sound at once with it.
    const heard = this.output()?.context.state === 'running';
    this.decode(effect, heard ? file : null, (buffer, outputs) => {
      if (file) this.decoded.set(file, buffer);
      effect.start(buffer, outputs.effects, this.speed);
    });
  }

  private end(effect: PlayingSound): void {
    effect.stop();
    this.effects.delete(effect);
  }

  private fileOf(path: string): Blob | null {
    const file = loader.get(path);
    return file instanceof Blob ? file : null;
  }

  /** A sound that can't be heard is over at once. */
  private decode(sound: PlayingSound, file: Blob | null, start: Start): void {
    const outputs = this.output();
    if (!outputs || !file || file.size === 0) {
      sound.finish();
      return;
    }
    const known = this.decoded.get(file);
    if (known) {
      // The frame that shows what is heard has enough to do.
      clock.afterFrames(1, sound, start, [known, outputs]);
      return;
    }
    // Decoding takes the bytes away. A blob copies them beside the script, which a long piece of music would hold up.
    file
      .arrayBuffer()
      .then((bytes) => outputs.context.decodeAudioData(bytes))
      .then(
        (buffer) => start(buffer, outputs),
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
