import { clock, FrameImage, type Point } from '../../engine';
import { frameLoop, type Moving } from '../FrameLoop';
import type { EffectRes } from './EffectRes';

/** This time, like none, asks for the length of the file itself. A missing file has it as its length. */
const OWN_TIME = 6000;
const BLANK = -1;
/** A frame is due although the division of the time may fall a hair short of it. */
const ROUNDING = 1e-6;
const NO_IMAGES: readonly number[] = [];

export interface FrameRun {
  /** Milliseconds from the first frame to the last. */
  readonly time: number;
  readonly repeats: boolean;
  /** The frames to play instead of all, by their numbers; -1 is a blank one. */
  readonly frames?: readonly number[] | null;
}

/**
 * A picture that runs through the frames of a resource. The time counts from the start, whether the files are there or
 * not, so that nobody waits in vain for the end of a run.
 */
export abstract class FramePlayer extends FrameImage implements Moving {
  private res: EffectRes | null = null;
  private run: FrameRun = { time: OWN_TIME, repeats: true };
  private startTime = 0;
  private runTime = OWN_TIME;
  /** The frame with which the run begins. */
  private firstStep = 0;
  private shownWay = 0;
  /** Image numbers in playing order; none until the file is there. */
  private images = NO_IMAGES;
  private over = false;
  /** When the picture changes next. */
  private due = Number.POSITIVE_INFINITY;

  constructor() {
    super();
    frameLoop.add(this);
  }

  get active(): boolean {
    return !this.destroyed;
  }

  move(now: number): void {
    if (now < this.due) return;
    const wasOver = this.over;
    this.draw(now);
    if (this.over && !wasOver) this.runEnded();
  }

  override destroy(): void {
    this.res?.release();
    this.res = null;
    super.destroy();
  }

  /** The picture is hit where it is seen. */
  override covers({ x, y }: Point): boolean {
    return super.covers({ x: x - (this.frame?.offsetX ?? 0), y: y - (this.frame?.offsetY ?? 0) });
  }

  /** The moment that is shown. */
  protected get time(): number {
    return clock.now;
  }

  /** Both files have arrived or are known to be missing. */
  protected get settled(): boolean {
    return this.res === null || this.res.settled;
  }

  /** Starts a run. Until its files are there, the picture of the last one stays. */
  protected play(res: EffectRes | null, run: FrameRun): void {
    if (this.destroyed) return;
    res?.retain();
    this.res?.release();
    this.res = res;
    this.run = run;
    this.runTime = run.time > 0 ? run.time : OWN_TIME;
    this.images = NO_IMAGES;
    this.restart();
  }

  /** Runs from a frame on; the picture is there at once if the files are. */
  protected restart(firstStep = 0): void {
    this.startTime = clock.now;
    this.firstStep = firstStep;
    this.redraw();
  }

  /** Takes a stand-still out of the time. */
  protected postpone(ms: number): void {
    this.startTime += ms;
    this.redraw();
  }

  /** Chooses the picture anew. The end of the run is left to the frame loop, so that nobody is called back in here. */
  protected redraw(): void {
    this.draw(this.time);
    this.over = false;
    this.due = 0;
  }

  /** Models that turn have frames of their own for each way. */
  protected showWay(way: number): void {
    if (way === this.shownWay) return;
    this.shownWay = way;
    if (this.images !== NO_IMAGES && this.res) this.images = this.choose(this.res.imagesOf(way));
    this.redraw();
  }

  /** How much of the run has passed, from 0 to 1. */
  protected get passed(): number {
    const runs = (this.time - this.startTime) / this.runTime + this.firstStep / Math.max(1, this.images.length);
    return this.run.repeats ? runs % 1 : Math.min(1, runs);
  }

  /** Hook: the frame at a step of the run. */
  protected frameAt(step: number, count: number): number {
    return this.run.repeats ? step % count : Math.min(step, count - 1);
  }

  /** Hook: a run that does not repeat is over. */
  protected runEnded(): void {}

  private draw(now: number): void {
    if (this.images === NO_IMAGES && this.res?.hasFile) this.takeFile(this.res);
    const count = this.images.length;
    const runs = (now - this.startTime) / this.runTime;
    const step = this.firstStep + Math.floor(runs * count + ROUNDING);
    this.over = !this.run.repeats && (count > 0 ? step >= count : runs >= 1);
    if (!this.settled) {
      this.due = now;
      return;
    }
    this.show(count > 0 ? this.images[this.frameAt(step, count)]! : BLANK);
    const next = count > 0 ? (step + 1 - this.firstStep) / count : 1;
    const isLast = this.over && this.res?.hasPicture !== false;
    this.due = isLast ? Number.POSITIVE_INFINITY : this.startTime + next * this.runTime;
  }

  private takeFile(res: EffectRes): void {
    const all = res.imagesOf(this.shownWay);
    this.images = this.choose(all);
    if (this.run.time <= 0 || this.run.time === OWN_TIME) this.runTime = res.timeOf(all.length);
  }

  private choose(all: readonly number[]): readonly number[] {
    const { frames } = this.run;
    if (!frames?.length) return all;
    return frames.map((frame) => (frame < 0 ? BLANK : all[Math.min(frame, all.length - 1)]!));
  }

  private show(image: number): void {
    const frame = this.res?.frameOf(image) ?? null;
    if (frame === this.frame) return;
    if (frame?.texture === null) {
      // The cache has let the picture go; the last frame stays until it is back.
      this.res?.request();
      return;
    }
    this.frame = frame;
  }
}
