import { type Callback, clock, Frame, loader, runCallback } from '../../engine';
import { ByteReader } from '../file/ByteReader';
import { fitsPicture } from '../file/fitsPicture';
import { readSkeletonFile, type SkeletonFile } from './SkeletonFile';

/** The files of one skeleton, shared by its players. */
export class SkeletonTemplate {
  /** None until the files are there. */
  file: SkeletonFile | null = null;
  /** The pictures of the parts. */
  frames: readonly Frame[] = [];
  readonly loadList: readonly [file: string, picture: string];
  private loading = false;
  private waiters: Callback[] = [];

  /** `path` is that of both files without their extensions. */
  constructor(path: string) {
    this.loadList = [`${path}.sk`, `${path}.png`];
  }

  get ready(): boolean {
    return !this.loading && this.file !== null;
  }

  /** Loads what is not there; `done` runs also when a file is missing. */
  load(done: Callback | null = null, priority = 2): void {
    const [file, picture] = this.loadList;
    if (this.ready && loader.get(picture) !== undefined) {
      runCallback(done);
      return;
    }
    if (done) this.waiters.push(done);
    const isAsked = this.loading;
    this.loading = true;
    // Who asks once more may need it sooner.
    loader.load([{ url: file, type: 'binary' }, picture], isAsked ? null : () => this.arrived(), priority);
  }

  private arrived(): void {
    const [, picture] = this.loadList;
    this.loading = false;
    const file = this.file ?? this.read();
    this.file = file && fitsPicture(picture, file.parts) ? file : null;
    // What is broken is fetched anew when it is asked for again.
    if (!this.file) for (const path of this.loadList) loader.release(path);
    this.frames = (this.file?.parts ?? []).map((part) => new Frame(picture, part, -part.pivotX, -part.pivotY));
    const { waiters } = this;
    this.waiters = [];
    for (const done of waiters) {
      try {
        runCallback(done);
      } catch (error) {
        clock.onError(error);
      }
    }
  }

  private read(): SkeletonFile | null {
    const [path] = this.loadList;
    const data = loader.get(path);
    if (!(data instanceof ArrayBuffer)) return null;
    try {
      return readSkeletonFile(new ByteReader(data));
    } catch (error) {
      console.warn(`${path} is broken`, error);
      return null;
    }
  }
}
