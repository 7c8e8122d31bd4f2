import { UISound } from '../../../core/host/UISound';

/** The lap in which the light stops. */
const LAST_LAP = 4;
const START = 10;
const FAST = 30;
const SLOW = 60;
const FAST_LAPS = 3;

interface LightOwner {
  after(ms: number, call: () => void): number;
}

/**
 * A light that runs round a ring of prizes, faster first, and stays on those that were won. It ends with the last of
 * them.
 */
export class RunningLight {
  private isRunning = false;

  constructor(
    private readonly owner: LightOwner,
    private readonly places: number,
    private readonly show: (place: number, isLit: boolean) => void,
  ) {}

  get runs(): boolean {
    return this.isRunning;
  }

  run(won: readonly number[], done: () => void): void {
    this.clear();
    this.isRunning = true;
    if (START < this.places) this.step(0, START, won, done);
    else this.step(1, 0, won, done);
  }

  /** Lights what was won without a run. */
  rest(won: readonly number[]): void {
    this.clear();
    for (const place of won) this.show(place, true);
  }

  private clear(): void {
    for (let place = 0; place < this.places; place++) this.show(place, false);
  }

  private step(lap: number, place: number, won: readonly number[], done: () => void): void {
    const isLast = lap > LAST_LAP || (lap === LAST_LAP && place === Math.max(...won));
    this.show(place, true);
    UISound.playUISound(isLast ? UISound.wheelStops_48 : UISound.wheelTick_47);
    this.owner.after(lap < FAST_LAPS ? FAST : SLOW, () => {
      this.show(place, lap >= LAST_LAP && won.includes(place));
      if (isLast) {
        this.isRunning = false;
        done();
      } else if (place + 1 < this.places) this.step(lap, place + 1, won, done);
      else this.step(lap + 1, 0, won, done);
    });
  }
}
