import type { Numbers } from './data';
import { angleOf, type Place, towards, wayOf } from './geometry';

const SECOND = 1000;
const START = { x: 1022.5, y: 800, angle: 270 };

export interface Bounds {
  readonly left: number;
  readonly right: number;
  readonly top: number;
  readonly bottom: number;
}

/** The hero of one round, with what he has gained. */
export class Hero {
  readonly place: Place = { x: START.x, y: START.y };
  angle = START.angle;
  hp: number;
  maxHp: number;
  level = 1;
  exp = 0;
  moves = false;
  isGuarded = false;
  /** What upgrades have added. */
  readonly gains = { speed: 0, reach: 0, blow: 0 };
  /** How many blades one blow has. */
  blades = 1;
  private expStep = 0;

  /** Longer arms stay with who plays on; levels cost what they did at first. */
  constructor(
    private readonly numbers: Numbers,
    before?: Hero,
  ) {
    this.hp = this.maxHp = numbers.hp;
    this.gains.reach = before?.gains.reach ?? 0;
  }

  get way(): number {
    return wayOf(this.angle);
  }

  get isDead(): boolean {
    return this.hp <= 0;
  }

  get reach(): number {
    return this.numbers.reach + this.gains.reach;
  }

  /** Experience for the next level. */
  get need(): number {
    return 100 + this.level * this.expStep;
  }

  rise(): boolean {
    if (this.exp < this.need) return false;
    this.exp -= this.need;
    this.level += 1;
    this.expStep += this.numbers.expGrowth;
    return true;
  }

  heal(hp: number): void {
    this.hp = Math.min(this.maxHp, this.hp + hp);
  }

  /** He runs where the stick points, or stands, looking one of eight ways. */
  steer(angle: number | null): void {
    this.moves = angle !== null;
    this.angle = angle ?? angleOf(this.way);
  }

  step(ms: number, { left, right, top, bottom }: Bounds): void {
    if (!this.moves) return;
    const way = towards(this.angle);
    const pace = ((this.numbers.speed + this.gains.speed) * ms) / SECOND;
    this.place.x = Math.min(right, Math.max(left, this.place.x + way.x * pace));
    this.place.y = Math.min(bottom, Math.max(top, this.place.y + way.y * pace));
  }
}
