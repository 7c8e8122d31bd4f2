import type { Kind } from './data';
import { bearing, distance, type Place, towards, wayOf } from './geometry';

const SECOND = 1000;
/** Monsters head for places around the hero, so that they don't stand on each other. */
const SPREAD = 200;
const SEARCH = { usual: 2000, spread: 2000 };
/** A dying one is struck, then thrown back, then gone. */
const DYING = { falls: 180, gone: 280, back: 50 };

export interface Prey {
  readonly place: Place;
  bite(damage: number): void;
  shoot(from: Monster): void;
}

export class Monster {
  readonly place: Place = { x: 0, y: 0 };
  hp: number;
  way = 4;
  /** It stands on the field, and can be hit. */
  isHere = false;
  moves = false;
  private diedAt: number | null = null;
  private goal: Place = { x: 0, y: 0 };
  private searchAt = 0;
  private nearSince: number | null = null;
  private shotAt = Number.NEGATIVE_INFINITY;

  constructor(
    readonly kind: Kind,
    readonly isBoss: boolean,
  ) {
    this.hp = kind.hp;
  }

  get isDead(): boolean {
    return this.diedAt !== null;
  }

  get isAlive(): boolean {
    return this.isHere && !this.isDead;
  }

  appear({ x, y }: Place): void {
    Object.assign(this.place, { x, y });
    this.isHere = true;
  }

  /** False: it could not be hit any more. */
  take(damage: number, now: number): boolean {
    if (!this.isAlive) return false;
    this.hp -= damage;
    if (this.hp <= 0) this.diedAt = now;
    return true;
  }

  isGone(now: number): boolean {
    return this.diedAt !== null && now - this.diedAt > DYING.gone;
  }

  /** How far a dying one has been thrown back, from 0 to 1. */
  fallen(now: number): number {
    if (this.diedAt === null) return 0;
    return Math.min(1, Math.max(0, (now - this.diedAt - DYING.falls) / (DYING.gone - DYING.falls)));
  }

  step(now: number, ms: number, prey: Prey, range: number, chance: () => number): void {
    if (!this.isHere) return;
    if (this.isDead) {
      this.fall(now, ms);
      return;
    }
    if (this.kind.shoots) this.aim(now, prey, range);
    this.walk(now, ms, prey.place, chance);
    this.fight(now, prey);
  }

  private fall(now: number, ms: number): void {
    if (this.fallen(now) <= 0 || this.fallen(now) >= 1) return;
    const back = towards(((this.way + 2) % 8) * 45);
    const part = (DYING.back * ms) / (DYING.gone - DYING.falls);
    this.place.x += back.x * part;
    this.place.y += back.y * part;
  }

  private aim(now: number, prey: Prey, range: number): void {
    if (distance(this.place, prey.place) > range || now - this.shotAt < this.kind.every) return;
    this.shotAt = now;
    prey.shoot(this);
  }

  private walk(now: number, ms: number, prey: Place, chance: () => number): void {
    const { reach, speed } = this.kind;
    const away = distance(this.place, prey);
    this.moves = away > reach / 2;
    if (!this.moves) return;
    if (away < reach) this.goal = { ...prey };
    else if (now >= this.searchAt) {
      this.goal = { x: prey.x + (0.5 - chance()) * SPREAD, y: prey.y + (0.5 - chance()) * SPREAD };
      this.searchAt = now + SEARCH.usual + (0.5 - chance()) * SEARCH.spread;
    }
    const left = distance(this.place, this.goal);
    const pace = (speed * ms) / SECOND;
    const angle = bearing(this.place, this.goal);
    if (left > 0) this.way = wayOf(angle);
    if (pace >= left) {
      Object.assign(this.place, this.goal);
      this.searchAt = 0;
      return;
    }
    const way = towards(angle);
    this.place.x += way.x * pace;
    this.place.y += way.y * pace;
  }

  /** A blow needs the hero to have been within reach for as long as the pause between two. */
  private fight(now: number, prey: Prey): void {
    if (distance(this.place, prey.place) >= this.kind.reach) {
      this.nearSince = null;
      return;
    }
    this.nearSince ??= now;
    if (this.kind.shoots || now - this.nearSince < this.kind.every) return;
    this.nearSince = now;
    prey.bite(this.kind.blow);
  }
}
