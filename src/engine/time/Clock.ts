import { platform } from '../platform/current';
import { ClockTimer, type Timer } from './ClockTimer';
import { FrameList } from './FrameList';
import { isGone } from './isGone';
import { callMethod, type Method } from './Method';
import { OwnerIndex } from './OwnerIndex';
import { TimerHeap } from './TimerHeap';

/** Rounds of calls that ask for the end of the frame while the frame is ending; the rest waits for the next one. */
const FRAME_END_ROUNDS = 10;

/** Whom a timer calls; with `replace` the same call that still waits is dropped. */
type Call = [owner: object, method: Method, args?: readonly unknown[] | undefined, replace?: boolean];

/**
 * The one clock of the client. A frame runs, in this order: timers by due time, tweens, frame timers, the calls for
 * the frame's end, layouts, drawing.
 */
export class Clock {
  /** Steps of the frame that other parts of the engine run. */
  readonly phases: { tweens: (() => void) | null; layouts: (() => void) | null; drawing: (() => void) | null } = {
    tweens: null,
    layouts: null,
    drawing: null,
  };
  /** Where the errors of callbacks go. */
  onError: (error: unknown) => void = (error) => platform.reportError(error);

  // Not 0: code that compares with a last time of 0 would take the first second for a repetition.
  private time = 1000;
  private frameCount = 0;
  private lastStep = 0;
  private began = 0;
  private ahead = 0;
  private stepping = false;
  private order = 0;
  private count = 0;
  private readonly byTime = new TimerHeap();
  private readonly byFrame = new FrameList<ClockTimer>();
  private readonly owners = new OwnerIndex<ClockTimer>();
  private frameEnd: ClockTimer[] = [];
  private frameEndRunning: ClockTimer[] = [];

  /** Milliseconds; never runs backwards and stands still within a frame. */
  get now(): number {
    return this.time;
  }

  /** The device's date in milliseconds. For the server's time only: players can set it. */
  get wallTime(): number {
    return platform.wallTime();
  }

  get frame(): number {
    return this.frameCount;
  }

  /** Milliseconds between the last two frames. */
  get delta(): number {
    return this.lastStep;
  }

  /** Milliseconds that this frame has taken up to now, with the work ahead of it. */
  get lasted(): number {
    return platform.now() - this.began;
  }

  get timerCount(): number {
    return this.count;
  }

  /** Runs something between two frames. The second one has so much less time left. */
  runAhead(work: () => void): void {
    const start = platform.now();
    work();
    this.ahead += platform.now() - start;
  }

  /** Runs one frame, `ms` after the last one. */
  step(ms: number): void {
    if (this.stepping) throw new Error('clock.step called inside a frame');
    this.stepping = true;
    this.began = platform.now() - this.ahead;
    this.ahead = 0;
    this.lastStep = Math.max(ms || 0, 0);
    this.time += this.lastStep;
    this.frameCount++;
    try {
      this.runDueTimers();
      this.guard(this.phases.tweens);
      this.byFrame.run(this.visitFrameTimer);
      this.runFrameEnd();
      this.guard(this.phases.layouts);
      this.guard(this.phases.drawing);
    } finally {
      this.stepping = false;
    }
  }

  once(ms: number, ...call: Call): Timer {
    return this.addTimed(ms, false, ...call);
  }

  /** Keeps its beat, runs at most once a frame and drops the runs missed in a stall. */
  loop(ms: number, ...call: Call): Timer {
    return this.addTimed(ms, true, ...call);
  }

  afterFrames(n: number, ...call: Call): Timer {
    return this.addFramed(n, false, ...call);
  }

  everyFrames(n: number, ...call: Call): Timer {
    return this.addFramed(n, true, ...call);
  }

  /** Runs at the end of the current frame, or of the next one when none is running. */
  atFrameEnd(owner: object, method: Method, args?: readonly unknown[]): void {
    this.frameEnd.push(this.create(0, 0, owner, method, args));
  }

  clear(owner: object, method: Method): void {
    let timer = this.owners.first(owner);
    while (timer) {
      const next = timer.nextOwned as ClockTimer | null;
      if (timer.method === method) this.end(timer);
      timer = next;
    }
  }

  clearAll(owner: object): void {
    for (let timer = this.owners.first(owner); timer; timer = this.owners.first(owner)) this.end(timer);
  }

  private addTimed(ms: number, repeat: boolean, ...call: Call): Timer {
    const delay = Math.max(ms || 0, 1);
    const timer = this.create(this.time + delay, repeat ? delay : 0, ...call);
    this.byTime.add(timer);
    return timer;
  }

  private addFramed(n: number, repeat: boolean, ...call: Call): Timer {
    const frames = Math.max(Math.round(n) || 0, 1);
    const timer = this.create(this.frameCount + frames, repeat ? frames : 0, ...call);
    this.byFrame.add(timer);
    return timer;
  }

  private create(due: number, every: number, ...[owner, method, args, replace]: Call): ClockTimer {
    if (replace) this.clear(owner, method);
    const timer = new ClockTimer(this.end, owner, method, args ?? null, due, every, this.order++);
    this.owners.add(owner, timer);
    this.count++;
    return timer;
  }

  private readonly end = (timer: ClockTimer): void => {
    if (!timer.owner) return;
    if (timer.heapIndex >= 0) this.byTime.remove(timer);
    this.owners.remove(timer.owner, timer);
    timer.owner = null;
    timer.method = null;
    timer.args = null;
    this.count--;
  };

  private runDueTimers(): void {
    for (let timer = this.byTime.first; timer && timer.due <= this.time; timer = this.byTime.first) {
      if (timer.every > 0) {
        timer.due += timer.every * (Math.floor((this.time - timer.due) / timer.every) + 1);
        // Rounding can leave the next beat inside this frame.
        if (timer.due <= this.time) timer.due += timer.every;
        this.byTime.postponed(timer);
      }
      this.fire(timer);
    }
  }

  private readonly visitFrameTimer = (timer: ClockTimer): void => {
    if (timer.due > this.frameCount) return;
    timer.due += timer.every;
    this.fire(timer);
  };

  private runFrameEnd(): void {
    for (let round = 0; round < FRAME_END_ROUNDS && this.frameEnd.length > 0; round++) {
      const timers = this.frameEnd;
      this.frameEnd = this.frameEndRunning;
      this.frameEndRunning = timers;
      for (const timer of timers) if (timer.active) this.fire(timer);
      timers.length = 0;
    }
  }

  /** One-shot timers end before their call, so that the call may add the same one again. */
  private fire(timer: ClockTimer): void {
    const { owner, method, args } = timer;
    if (timer.every === 0) this.end(timer);
    if (!owner || !method) return;
    if (isGone(owner)) {
      timer.stop();
      return;
    }
    try {
      callMethod(owner, method, args);
    } catch (error) {
      this.onError(error);
    }
  }

  /** An error in the call is reported, and holds up nobody who comes after it. */
  guard(call: (() => void) | null): void {
    try {
      call?.();
    } catch (error) {
      this.onError(error);
    }
  }
}

export const clock = new Clock();
