/*
 * Keeps the running tweens and moves them once a frame in the tween phase of the clock, which
 * loading this module hooks up. A new tween goes into a frame list, which gives the order of
 * moving, and into an index by target, which finds those to clear. Ending one unlinks it from the
 * index and empties its target; the list drops it on its next pass.
 */
import { clock } from './Clock';
import { type Ease, ease as eases } from './ease';
import { FrameList } from './FrameList';
import { type Callback, runCallback } from './Handler';
import { isGone } from './isGone';
import { OwnerIndex } from './OwnerIndex';
import { Tween, type TweenRun } from './Tween';

/** Moves numeric properties of any object over time, on the clock. */
export class Tweens {
  private readonly running = new FrameList<Tween>();
  private readonly targets = new OwnerIndex<Tween>();
  /**
   * Counted apart, since the list still holds ended tweens until its next pass.
   */
  private total = 0;

  get count(): number {
    return this.total;
  }

  /** Moves to the given values. `replace` ends the other tweens of the target. */
  to(
    target: object,
    props: Record<string, number>,
    ms: number,
    ease?: Ease | null,
    complete?: Callback | null,
    delay = 0,
    replace = false,
  ): TweenRun {
    return this.add(target, props, false, ms, ease, complete, delay, replace);
  }

  /** Moves from the given values to the present ones. */
  from(
    target: object,
    props: Record<string, number>,
    ms: number,
    ease?: Ease | null,
    complete?: Callback | null,
    delay = 0,
    replace = false,
  ): TweenRun {
    return this.add(target, props, true, ms, ease, complete, delay, replace);
  }

  /** Ends all tweens of the target where they are; their `complete` does not run. */
  clearAll(target: object): void {
    // `end` unlinks the head, so asking for the first again reaches the next one.
    for (let tween = this.targets.first(target); tween; tween = this.targets.first(target)) this.end(tween);
  }

  /** One frame; the clock calls it. */
  update(): void {
    this.running.run(this.visit);
  }

  private add(
    target: object,
    props: Record<string, number>,
    backwards: boolean,
    ms: number,
    ease: Ease | null | undefined,
    complete: Callback | null | undefined,
    delay: number,
    replace: boolean,
  ): TweenRun {
    if (replace) this.clearAll(target);
    const wait = Math.max(delay || 0, 0);
    const tween = new Tween(
      this.end,
      target,
      props,
      backwards,
      clock.now + wait,
      ms,
      ease ?? eases.linear,
      complete ?? null,
      clock.frame,
    );
    // Without a delay `from` sets its start values at once, not a frame later; a delayed tween
    // begins in `visit`.
    if (wait === 0) tween.begin();
    this.targets.add(target, tween);
    this.running.add(tween);
    this.total++;
    return tween;
  }

  private readonly end = (tween: Tween): void => {
    // A second end, such as `stop` after completion, must not lower the count again.
    if (!tween.target) return;
    this.targets.remove(tween.target, tween);
    tween.target = null;
    tween.complete = null;
    this.total--;
  };

  private readonly visit = (tween: Tween): void => {
    // A tween added by a timer earlier in this frame waits, and its first move then covers the
    // whole next step.
    if (clock.now < tween.startTime || tween.addedFrame === clock.frame) return;
    if (!tween.target || isGone(tween.target)) {
      this.end(tween);
      return;
    }
    try {
      tween.begin();
      // Also false when a setter ended the tween, so no answer follows.
      if (!tween.move(clock.now - tween.startTime)) return;
    } catch (error) {
      // The error must not leave `visit`, or the frame list would break off its pass.
      this.end(tween);
      clock.onError(error);
      return;
    }
    // Taken out first because `end` clears it; the tween ends before its answer, which may start
    // or replace others.
    const complete = tween.complete;
    this.end(tween);
    try {
      runCallback(complete);
    } catch (error) {
      clock.onError(error);
    }
  };
}

export const tweens = new Tweens();
clock.phases.tweens = () => tweens.update();
