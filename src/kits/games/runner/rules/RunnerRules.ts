import type { GameClock } from '../../play/GameClock';
import { HERO_ROW, ROW_DEPTH } from './road';

export interface RunnerNumbers {
  readonly seconds: number;
  readonly lives: number;
  /** Sideways, in points a second, and by how much it grows each second. */
  readonly jump: number;
  readonly jumpGrowth: number;
  readonly speed: number;
  readonly growth: number;
}

/** What a thing on the road does to who runs into it. */
export interface LaneItem {
  readonly points: number;
  readonly damage: number;
}

export interface RunnerEvents {
  hit(item: number, lane: number, row: number): void;
  /** A jump began. */
  jumped(ms: number): void;
  landed(): void;
  /** Once, at the end of the time or of the hit points. */
  over(isDead: boolean): void;
}

/** Distance between the middles of two lanes. */
export const LANE_WIDTH = 460;
const LAST_LANE = 2;
const SECOND = 1000;

export function distanceAt({ speed, growth }: RunnerNumbers, seconds: number): number {
  return speed * seconds + growth * seconds * seconds;
}

/** A run over three lanes. What lies on a row is hit while the runner is on it; what he jumps over is not. */
export class RunnerRules {
  distance = 0;
  score = 0;
  lives: number;
  private lane = 1;
  private lastRow = HERO_ROW;
  private jump: { readonly to: number; readonly start: number; readonly ms: number } | null = null;
  private isOver = false;
  private readonly taken = new Set<string>();

  constructor(
    private readonly numbers: RunnerNumbers,
    private readonly road: readonly string[],
    private readonly items: (id: number) => LaneItem | undefined,
    private readonly time: GameClock,
    private readonly events: RunnerEvents,
  ) {
    this.lives = numbers.lives;
  }

  get secondsLeft(): number {
    return this.numbers.seconds - Math.floor(this.time.now / SECOND);
  }

  /** Where the runner is between the lanes: 0 left, 1 middle, 2 right. */
  get place(): number {
    if (!this.jump) return this.lane;
    const { to, start, ms } = this.jump;
    return this.lane + (to - this.lane) * Math.min(1, (this.time.life - start) / ms);
  }

  get isJumping(): boolean {
    return this.jump !== null;
  }

  get canJump(): boolean {
    return !this.jump && !this.isOver;
  }

  /** What still lies on a row, lane by lane; 0 is nothing. */
  itemsOn(row: number): readonly number[] {
    if (row <= HERO_ROW) return [];
    return [...(this.road[row] ?? '')].map((id, lane) => (this.taken.has(`${row}_${lane}`) ? 0 : Number(id)));
  }

  step(): void {
    if (this.isOver) return;
    const seconds = this.time.now / SECOND;
    if (seconds >= this.numbers.seconds) {
      this.end(false);
      return;
    }
    this.distance = distanceAt(this.numbers, seconds);
    if (!this.jump) this.run();
  }

  /** One lane to the right or, below 0, to the left. */
  leap(way: number): void {
    const to = this.lane + Math.sign(way);
    if (!this.canJump || way === 0 || to < 0 || to > LAST_LANE) return;
    const { jump, jumpGrowth } = this.numbers;
    const ms = (LANE_WIDTH / (jump + (jumpGrowth * this.time.now) / SECOND)) * SECOND;
    this.jump = { to, start: this.time.life, ms };
    this.events.jumped(ms);
    this.time.after(ms, () => this.land(to), 'life');
  }

  private get row(): number {
    return Math.floor(this.distance / ROW_DEPTH) + HERO_ROW;
  }

  private land(lane: number): void {
    this.lane = lane;
    this.jump = null;
    this.lastRow = this.row;
    if (!this.isOver) this.events.landed();
  }

  private run(): void {
    const { row } = this;
    for (let passed = Math.min(row, this.lastRow + 1); passed <= row && !this.isOver; passed++) this.touch(passed);
    this.lastRow = row;
  }

  private touch(row: number): void {
    const id = this.itemsOn(row)[this.lane];
    if (!id) return;
    this.taken.add(`${row}_${this.lane}`);
    const item = this.items(id);
    this.score += item?.points ?? 0;
    this.lives -= item?.damage ?? 0;
    this.events.hit(id, this.lane, row);
    if (this.lives <= 0) this.end(true);
  }

  private end(isDead: boolean): void {
    this.isOver = true;
    this.events.over(isDead);
  }
}
