import { SafeHandler } from '../../core/time/SafeHandler';
import { clock, type Method } from '../../engine';
import { frameLoop, type Moving } from '../FrameLoop';
import { valueAt } from './curve';

type Numbers = Record<string, number>;

/** One target on its way. */
class Run implements Moving {
  active = true;
  private readonly startTime = clock.now;
  private readonly properties: readonly (readonly [name: string, values: readonly number[]])[];

  constructor(
    private readonly target: object,
    private readonly ms: number,
    properties: Readonly<Record<string, readonly number[]>>,
    private readonly complete: SafeHandler,
    private readonly update: SafeHandler,
  ) {
    this.properties = Object.entries(properties);
    this.apply(0);
  }

  move(now: number): void {
    const time = Math.min(1, (now - this.startTime) / this.ms);
    if (!this.isTargetGone) {
      this.apply(time);
      this.update.run();
    }
    // What ran may have ended this movement or its target.
    const isDone = time === 1 && this.active && !this.isTargetGone;
    if (isDone || this.isTargetGone) TweenRunner.stop(this.target);
    if (isDone) this.complete.run();
  }

  private get isTargetGone(): boolean {
    return Boolean((this.target as { destroyed?: boolean }).destroyed);
  }

  private apply(time: number): void {
    for (const [name, values] of this.properties) (this.target as Numbers)[name] = valueAt(values, time);
  }
}

/** Moves units through lists of values; each target has one movement at a time. */
export class TweenRunner {
  private static readonly list = new Map<object, Run>();

  /** `completion` and `update`, which runs in each frame, get the target and then the arguments. */
  static to(
    target: object,
    ms: number,
    properties: Readonly<Record<string, readonly number[]>>,
    caller: object | null = null,
    completion: Method | null = null,
    update: Method | null = null,
    args: readonly unknown[] = [],
  ): void {
    TweenRunner.stop(target);
    const given = [target, ...args];
    const complete = SafeHandler.create(caller, completion, given, false);
    const run = new Run(
      target,
      Math.max(1, ms),
      properties,
      complete,
      SafeHandler.create(caller, update, given, false),
    );
    TweenRunner.list.set(target, run);
    frameLoop.add(run);
  }

  /** Leaves the target where it is; its completion does not run. */
  static stop(target: object): void {
    const run = TweenRunner.list.get(target);
    if (!run) return;
    run.active = false;
    TweenRunner.list.delete(target);
  }
}
