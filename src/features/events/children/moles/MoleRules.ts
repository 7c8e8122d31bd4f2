import type { GameClock, GameTimer } from '../../../../kits/games/play/GameClock';

export const HOLES = 9;
/** A hole stays shut so long after its mole has gone. */
const RELEASE = 300;

export interface MoleKind {
  readonly points: number;
  /** Otherwise its points are taken away. */
  readonly gives: boolean;
  /** How often it must be hit. */
  readonly taps: number;
  /** Milliseconds that it reels, for each hit. */
  readonly reels: readonly number[];
}

export interface MoleNumbers {
  readonly seconds: number;
  /** Chances of the first two kinds in per cent; the third takes the rest. */
  readonly chances: readonly [number, number];
  /** Milliseconds between two waves, and the two sizes of a wave. */
  readonly pause: number;
  readonly sizes: readonly [number, number];
  /** The least time between two taps on one hole. */
  readonly tapPause: number;
  readonly rises: number;
  readonly waits: number;
  readonly sinks: number;
}

export type MolePhase = 'rises' | 'waits' | 'reels' | 'sinks';

export interface MoleShow {
  /** `taps` is how often the mole was hit before. */
  phase(hole: number, kind: number, phase: MolePhase, taps: number): void;
  scored(hole: number, change: number): void;
  over(): void;
}

interface Mole {
  readonly kind: number;
  taps: number;
  timer: GameTimer;
}

interface Hole {
  mole: Mole | null;
  /** A hole nobody has looked out of yet takes hits, too. */
  canHit: boolean;
  tapped: number;
}

export type Tap = 'tooFast' | 'miss' | 'hit' | 'struck';

/** Moles come in waves, wait a while, and go. Who hits them in time gets their points. */
export class MoleRules {
  score = 0;
  private readonly holes: readonly Hole[] = Array.from({ length: HOLES }, () => ({
    mole: null,
    canHit: true,
    tapped: Number.NEGATIVE_INFINITY,
  }));
  private lastWave = Number.NEGATIVE_INFINITY;

  constructor(
    private readonly numbers: MoleNumbers,
    private readonly kinds: readonly MoleKind[],
    private readonly time: GameClock,
    private readonly chance: () => number,
    private readonly show: MoleShow,
  ) {}

  get secondsLeft(): number {
    return Math.max(0, this.numbers.seconds - Math.floor(this.time.now / 1000));
  }

  /** Once for every step of the clock. */
  step(): void {
    const { now } = this.time;
    if (now >= this.numbers.seconds * 1000) {
      this.show.over();
      return;
    }
    if (now - this.lastWave < this.numbers.pause) return;
    this.lastWave = now;
    this.wave();
  }

  private wave(): void {
    const { sizes } = this.numbers;
    const size = sizes[Math.floor(this.chance() * 101) < 50 ? 0 : 1];
    const free = this.holes.flatMap(({ mole }, index) => (mole ? [] : [index]));
    for (let i = 0; i < size && free.length > 0; i++) {
      const [hole] = free.splice(Math.floor(this.chance() * free.length), 1);
      this.comeUp(hole!);
    }
  }

  private comeUp(index: number): void {
    const [first, second] = this.numbers.chances;
    const number = Math.floor(this.chance() * 100);
    const kind = number < first ? 0 : number < first + second ? 1 : 2;
    const { rises, waits } = this.numbers;
    const hole = this.holes[index]!;
    const wait = () => this.enter(index, 'waits', waits, () => this.sink(index));
    hole.canHit = true;
    hole.mole = { kind, taps: 0, timer: { stop: () => undefined } };
    this.enter(index, 'rises', rises, wait);
  }

  private enter(index: number, phase: MolePhase, ms: number, then: () => void): void {
    const { mole } = this.holes[index]!;
    if (!mole) return;
    mole.timer.stop();
    mole.timer = this.time.after(ms, then);
    this.show.phase(index, mole.kind, phase, mole.taps);
  }

  private sink(index: number): void {
    const hole = this.holes[index]!;
    const leave = () => {
      hole.mole = null;
    };
    hole.canHit = false;
    this.enter(index, 'sinks', this.numbers.sinks, () => this.time.after(RELEASE, leave, 'life'));
  }

  /** `struck` has hit a mole, `hit` only the earth. */
  tap(index: number): Tap {
    const hole = this.holes[index]!;
    const { now } = this.time;
    if (now - hole.tapped <= this.numbers.tapPause) return 'tooFast';
    hole.tapped = now;
    if (!hole.canHit) return 'miss';
    const { mole } = hole;
    if (!mole) return 'hit';
    const { taps, reels, points, gives } = this.kinds[mole.kind]!;
    if (mole.taps >= taps) return 'struck';
    this.enter(index, 'reels', reels[mole.taps] ?? 0, () => this.sink(index));
    mole.taps++;
    if (mole.taps === taps) this.count(index, gives ? points : -points);
    return 'struck';
  }

  private count(index: number, change: number): void {
    this.score = Math.max(0, this.score + change);
    this.show.scored(index, change);
  }
}
