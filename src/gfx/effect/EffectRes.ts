import { SafeHandler } from '../../core/time/SafeHandler';
import {
  askAgain,
  type Callback,
  clock,
  type DataCallback,
  Frame,
  loader,
  type Method,
  runCallback,
} from '../../engine';
import { ByteReader } from '../file/ByteReader';
import { fitsPicture } from '../file/fitsPicture';
import { type EffectFile, readEffectFile } from './EffectFile';

const USUAL_PRIORITY = 2;
const BLANK = -1;

interface FrameRun {
  readonly way: number;
  /** Image numbers; -1 for blank frames. */
  readonly images: readonly number[];
}

/** The files of one effect or of one action of a model, shared by everything that shows them. */
export class EffectRes {
  static readonly STATE_NONE = 0;
  static readonly STATE_LOADING = 1;
  static readonly STATE_CONFIG_OK = 2;
  static readonly STATE_TEXTURE_LOADING = 3;
  static readonly STATE_TEXTURE_OK = 4;

  /** When it was last shown. */
  lastDraw = clock.now;
  /** Sprites that live and show it. */
  users = 0;

  private step = EffectRes.STATE_NONE;
  /** How often a file hasn't come since both were there. */
  private failures = 0;
  private file: EffectFile | null = null;
  private runs: readonly FrameRun[] = [];
  private frames: readonly Frame[] = [];
  private fileWaiters: (DataCallback<EffectRes> | null)[] = [];
  private imageWaiters: Callback[] = [];

  /** `url` is the path of both files without their extensions. */
  constructor(readonly url: string) {}

  get state(): number {
    // The cache may have let the picture go.
    const isGone = this.step === EffectRes.STATE_TEXTURE_OK && loader.get(this.imagePath) === undefined;
    return isGone ? EffectRes.STATE_CONFIG_OK : this.step;
  }

  /** Both files have arrived or are known to be missing. */
  get settled(): boolean {
    return this.step !== EffectRes.STATE_LOADING && this.step !== EffectRes.STATE_TEXTURE_LOADING;
  }

  get hasPicture(): boolean {
    return this.step === EffectRes.STATE_TEXTURE_OK;
  }

  get hasFile(): boolean {
    return this.file !== null;
  }

  private get imagePath(): string {
    return `${this.url}.png`;
  }

  private get filePath(): string {
    return `${this.url}.cfg`;
  }

  /** Loads the description of the frames; `done` runs also when it is missing. */
  load(done: DataCallback<EffectRes> | null, priority = USUAL_PRIORITY): void {
    if (this.file) {
      runCallback(done, this);
      return;
    }
    this.fileWaiters.push(done);
    const isAsked = this.step === EffectRes.STATE_LOADING;
    this.step = EffectRes.STATE_LOADING;
    // Who asks once more may need it sooner.
    loader.load({ url: this.filePath, type: 'binary' }, isAsked ? null : () => this.fileArrived(), priority);
  }

  /** Loads the image when only the description is there; completes at once when there is nothing to load. */
  preLoadPng(caller: object | null, completion: Method | null, _cutAll = true, priority = USUAL_PRIORITY): void {
    const done = SafeHandler.create(caller, completion);
    const { state } = this;
    if (state !== EffectRes.STATE_CONFIG_OK && state !== EffectRes.STATE_TEXTURE_LOADING) {
      done.run();
      return;
    }
    this.imageWaiters.push(done);
    this.step = EffectRes.STATE_TEXTURE_LOADING;
    const isAsked = state === EffectRes.STATE_TEXTURE_LOADING;
    loader.load(this.imagePath, isAsked ? null : (loaded) => this.imageArrived(loaded), priority);
  }

  /** Loads both files side by side. */
  request(priority = USUAL_PRIORITY): void {
    if (this.state === EffectRes.STATE_TEXTURE_OK) return;
    loader.load(this.imagePath, null, priority);
    this.load(() => this.preLoadPng(null, null, true, priority), priority);
  }

  /** The image numbers of the run that is drawn for a way. */
  imagesOf(way: number): readonly number[] {
    return (this.runs.find((run) => run.way === way) ?? this.runs[0])?.images ?? [];
  }

  /** Milliseconds that so many frames take by themselves. */
  timeOf(frameCount: number): number {
    return (frameCount * 1000) / (this.file?.framesPerSecond ?? 1);
  }

  /** The frame of an image; none for a blank one and without a picture. */
  frameOf(image: number): Frame | null {
    return this.hasPicture ? (this.frames[image] ?? null) : null;
  }

  retain(): void {
    this.users++;
  }

  release(): void {
    this.users--;
    this.lastDraw = clock.now;
  }

  /** Lets the picture go; the description stays. */
  free(): void {
    loader.release(this.imagePath);
    if (this.hasPicture) this.step = EffectRes.STATE_CONFIG_OK;
  }

  /** Files that do not belong together are fetched anew when they are asked for again. */
  private forget(): void {
    this.free();
    loader.release(this.filePath);
    this.file = null;
    this.step = EffectRes.STATE_NONE;
  }

  private fileArrived(): void {
    this.file = this.readFile();
    this.step = this.file ? EffectRes.STATE_CONFIG_OK : EffectRes.STATE_NONE;
    if (!this.file) this.waitForLine(this.filePath);
    this.runs = (this.file?.actions ?? []).map(({ way, front, images }) => ({
      way,
      images: [...new Array<number>(front).fill(BLANK), ...images],
    }));
    this.frames = (this.file?.images ?? []).map((image) => new Frame(this.imagePath, image, image.offX, image.offY));
    const waiters = this.fileWaiters;
    this.fileWaiters = [];
    for (const done of waiters) runSafely(done, this);
  }

  private waitForLine(path: string): void {
    this.failures++;
    askAgain(path, this.failures, this, this.requestForUsers);
  }

  private requestForUsers(): void {
    if (this.users > 0) this.request();
  }

  private readFile(): EffectFile | null {
    const data = loader.get(this.filePath);
    if (!(data instanceof ArrayBuffer)) return null;
    try {
      return readEffectFile(new ByteReader(data));
    } catch (error) {
      console.warn(`${this.filePath} is broken`, error);
      loader.release(this.filePath);
      return null;
    }
  }

  private imageArrived(loaded: boolean): void {
    this.step = loaded ? EffectRes.STATE_TEXTURE_OK : EffectRes.STATE_CONFIG_OK;
    if (loaded) this.failures = 0;
    else this.waitForLine(this.imagePath);
    if (loaded && !fitsPicture(this.imagePath, this.file?.images ?? [])) this.forget();
    this.lastDraw = clock.now;
    const waiters = this.imageWaiters;
    this.imageWaiters = [];
    for (const done of waiters) runSafely(done);
  }
}

/** One failing callback does not keep the others from running. */
function runSafely(callback: Callback | DataCallback<EffectRes> | null, data?: EffectRes): void {
  try {
    runCallback(callback, data);
  } catch (error) {
    clock.onError(error);
  }
}
