/*
 * Adds a callback, standing still, reverse play and held frames to the frame player. `start`
 * requests the files and begins the run; after that the frame loop drives `move`, which leads to
 * `runEnded` once a run that does not repeat is over. The moment of a stop replaces the clock both
 * in `move` and in `time`, so that every drawing agrees on it.
 */
import { type Callback, clock, runCallback } from '../../engine';
import { EffectResMng } from './EffectResMng';
import { FramePlayer } from './FramePlayer';

const NONE = -1;

export interface EffectPlay {
  readonly time: number;
  readonly loop: boolean;
  readonly complete: Callback | null;
  readonly priority: number;
  /** The run is played once and its last frame stays. */
  readonly stopOnLast: boolean;
  readonly frames: readonly number[] | null;
}

/** The path of both files without their extensions. */
export const effectPath = (id: number | string): string => `resself/model/magic/atlas/${id}`;

/** A frame effect that plays. */
export class EffectSprite extends FramePlayer {
  private complete: Callback | null = null;
  private loop = false;
  private stopOnLast = false;
  private isReverse = false;
  private heldFrame = NONE;
  private stoppedAt: number | null = null;

  constructor(readonly resID: number | string) {
    super();
  }

  /** Loads both files ahead. */
  static preloadRes(id: number | string, priority = 2): void {
    if (Number(id) !== 0) EffectResMng.request(effectPath(id), priority);
  }

  get px(): number {
    return this.x;
  }
  set px(value: number) {
    this.x = value;
  }

  get py(): number {
    return this.y;
  }
  set py(value: number) {
    this.y = value;
  }

  get sx(): number {
    return this.scaleX;
  }
  set sx(value: number) {
    this.scaleX = value;
  }

  get sy(): number {
    return this.scaleY;
  }
  set sy(value: number) {
    this.scaleY = value;
  }

  /** The frames run from the last to the first. */
  get reverse(): boolean {
    return this.isReverse;
  }
  set reverse(value: boolean) {
    this.isReverse = value;
    this.redraw();
  }

  /** Holds a frame still; -1 plays. */
  get stopIndex(): number {
    return this.heldFrame;
  }
  set stopIndex(value: number) {
    this.heldFrame = value;
    this.redraw();
  }

  start({ time, loop, complete, priority, stopOnLast, frames }: EffectPlay): void {
    this.complete = complete;
    this.loop = loop;
    this.stopOnLast = stopOnLast;
    const res = Number(this.resID) === 0 ? null : EffectResMng.request(effectPath(this.resID), priority);
    // A loop that stops on its last frame runs only once, but still counts as a loop for the
    // callback and is not disposed at its end.
    this.play(res, { time, repeats: loop && !stopOnLast, frames });
  }

  /** Runs again, from the given frame. */
  startTimer(frame = 0): void {
    // Cleared first, since restarting draws at `time`, which would otherwise still be the stopped
    // moment.
    this.stoppedAt = null;
    this.restart(frame);
  }

  /** Stands still; what waits for the end goes on waiting. */
  stopTimer(): void {
    // A second stop keeps the first moment; otherwise the time between the two would count as
    // played.
    this.stoppedAt ??= clock.now;
  }

  resumeTimer(): void {
    if (this.stoppedAt === null) return;
    // Stopped at 250 and resumed at 1250, the start moves by 1000, so the run goes on where it
    // stood.
    const stood = clock.now - this.stoppedAt;
    this.stoppedAt = null;
    this.postpone(stood);
  }

  dispose(): void {
    this.destroy();
  }

  override move(now: number): void {
    if (this.loop && this.complete && this.settled) this.callBack();
    super.move(this.stoppedAt ?? now);
  }

  protected override get time(): number {
    return this.stoppedAt ?? super.time;
  }

  override destroy(): void {
    this.complete = null;
    super.destroy();
  }

  protected override frameAt(step: number, count: number): number {
    // A held frame is taken as it is, also in reverse, and cut to the last one there is.
    if (this.heldFrame !== NONE) return Math.min(this.heldFrame, count - 1);
    const frame = super.frameAt(step, count);
    return this.isReverse ? count - 1 - frame : frame;
  }

  protected override runEnded(): void {
    if (this.loop || this.stoppedAt !== null) return;
    try {
      this.callBack();
    } finally {
      // The effect goes even when the callback throws; the error still reaches the caller.
      if (!this.stopOnLast) this.dispose();
    }
  }

  private callBack(): void {
    const { complete } = this;
    // Cleared before the call, so the callback runs once at most and may start this effect again
    // with a new one.
    this.complete = null;
    runCallback(complete);
  }
}
