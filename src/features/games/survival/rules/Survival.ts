/*
 * Runs one round in fixed steps: the hero, the monsters and their batches, blows, shots, balls and
 * learned skills. Monsters get the round itself as their prey and call back `bite` and `shoot`;
 * blows and skills pick from the living and go through `strike`, which reports a hit if the
 * monster could still take it. The list of the living is made once a step, after the monsters have
 * moved, so it may still hold some who fell later in that step. What is on show lies in `marks`,
 * and whoever adds a mark has to delete it too. The end is reported once; after it `step` does
 * nothing.
 */
import type { GameClock } from '../../../../kits/games/play/GameClock';
import { STEP } from '../../../../kits/games/play/GameClock';
import { Blow, blowStrip } from './Blow';
import { Gain, type Numbers, type SurvivalData } from './data';
import { bearing, covers, distance, type Place, type Strip, towards } from './geometry';
import { type Bounds, Hero } from './Hero';
import { type Mark, mark } from './Mark';
import { Monster, type Prey } from './Monster';
import { offer } from './offer';
import { SKILLS, type SkillEffect } from './skills';
import { spawnPlace } from './spawn';
import { type Batch, batchesOf } from './waves';

/**
 * Monsters come in, and shots are dropped, by this width; the height comes from `Field`.
 */
export const FIELD_WIDTH = 2045;
const SECOND = 1000;
const WAVES_EVERY = 500;
const BOSS_PLACE = { x: FIELD_WIDTH / 2, y: 150 };
const SHOT_SPEED = 200;
/**
 * Added to `shotReach`: with 20 there, a shot hits from 60 points away.
 */
const SHOT_REACH = 40;
const BALL_TAKEN = 10;
const HUNDRED = 100;

export interface SurvivalEvents {
  hit(monster: Monster, damage: number): void;
  /** A circling sword cuts somebody, also who is falling already. */
  cut(monster: Monster): void;
  hurt(damage: number): void;
  /** A shot has reached the hero. */
  shot(): void;
  healed(): void;
  ball(): void;
  attack(): void;
  /** The hero may choose; the game waits. */
  levelUp(): void;
  warning(): void;
  boss(boss: Monster): void;
  over(isWon: boolean): void;
}

export interface Field {
  readonly bounds: Bounds;
  readonly height: number;
  /** The part that is seen. */
  screen(): Bounds;
}

interface Shot {
  readonly mark: Mark;
  readonly way: Place;
  readonly damage: number;
}

interface Ball {
  readonly mark: Mark;
  /**
   * How near the hero must come before the ball starts to fly.
   */
  pull: number;
  /**
   * Once true it stays true, even if the hero runs out of `pull` again.
   */
  flies: boolean;
}

/** One round: a hero who fights by himself among monsters that come in waves. */
export class Survival implements Prey {
  readonly hero: Hero;
  readonly monsters: Monster[] = [];
  readonly marks = new Set<Mark>();
  readonly numbers: Numbers;
  private readonly skills = new Map<number, SkillEffect>();
  private readonly batches: Batch[];
  /** Who is alive, bosses last. */
  private here: readonly Monster[] = [];
  private blows: Blow[] = [];
  private shots: Shot[] = [];
  private balls: Ball[] = [];
  /**
   * Minus infinity, so that the first blow has no pause to wait for.
   */
  private attackedAt = Number.NEGATIVE_INFINITY;
  private nextWaves = 0;
  private isOver = false;
  private hasBoss = false;

  constructor(
    readonly level: number,
    private readonly data: SurvivalData,
    private readonly field: Field,
    readonly time: GameClock,
    readonly events: SurvivalEvents,
    private readonly chance: () => number,
    before?: Hero,
  ) {
    this.numbers = data.numbers;
    this.hero = new Hero(data.numbers, before);
    this.batches = batchesOf(data.waves);
  }

  get now(): number {
    return this.time.now;
  }

  get place(): Place {
    return this.hero.place;
  }

  get boss(): Monster | undefined {
    return this.monsters.find((monster) => monster.isBoss && !monster.isDead);
  }

  screen(): Bounds {
    return this.field.screen();
  }

  /** Bosses last, as later ones are hit first. */
  targets(): readonly Monster[] {
    return this.here;
  }

  // ---- a step ----

  step(): void {
    // The order matters. The hero moves first, so monsters and balls go by his new place. Then the
    // living are listed anew, as blows and skills hit by that list. Burying comes before the check
    // for the end, so the round is won in the same step in which the last monster goes.
    const { hero, now } = this;
    if (this.isOver) return;
    this.release();
    hero.step(STEP, this.field.bounds);
    for (const monster of this.monsters) monster.step(now, STEP, this, this.numbers.shotRange, this.chance);
    this.here = this.monsters.filter(({ isAlive }) => isAlive);
    this.pullBalls();
    this.attack();
    this.blows = this.blows.filter((blow) => {
      const goesOn = blow.step(now);
      if (!goesOn) this.marks.delete(blow.place);
      return goesOn;
    });
    for (const skill of this.skills.values()) skill.step(now, STEP);
    this.moveShots();
    this.bury();
    this.checkEnd();
    // One level at most in a step; what is left over counts in the next. With 250 points and an
    // `expGrowth` of 20, the first level costs 100, and the 150 left pay for the second, which
    // costs 100 + 2 * 20 = 140, one step later.
    if (!this.isOver && hero.rise()) this.events.levelUp();
  }

  private checkEnd(): void {
    // Monsters are in the list from the moment their batch is sent until they have fallen, so
    // neither those yet to appear nor the dying let the round be won early. A hero who dies in the
    // step that would win has lost.
    const isWon = this.batches.length === 0 && this.monsters.length === 0;
    if (!this.hero.isDead && !isWon) return;
    this.isOver = true;
    this.events.over(!this.hero.isDead);
  }

  // ---- monsters ----

  private release(): void {
    // Looks for due batches twice a second. They are taken from the front until one isn't due, so
    // they must be in order of `at`, which is in seconds: one at 12 goes from 12000 ms on.
    if (this.now < this.nextWaves) return;
    this.nextWaves += WAVES_EVERY;
    while (this.batches[0] && this.batches[0].at * SECOND <= this.now) this.send(this.batches.shift()!);
  }

  private send({ wave }: Batch): void {
    const { kind, count, side, isBoss, pause } = wave;
    const field = { x: FIELD_WIDTH, y: this.field.height };
    for (let i = 0; i < count; i++) {
      const monster = new Monster(kind, isBoss);
      // Bosses go to the end and others in before the first boss; `targets` relies on this order.
      if (isBoss) this.monsters.push(monster);
      else this.monsters.splice(this.firstBoss(), 0, monster);
      const place = isBoss ? BOSS_PLACE : spawnPlace(i, side, field, this.numbers, this.chance);
      // Spreads a batch over its pause less one second: a pause of 5 and a chance of 0.5 give 2000
      // ms. With a pause of 1 or less there is no delay.
      const delay = Math.max(0, pause - 1) * SECOND * this.chance();
      this.time.after(delay, () => monster.appear(place), 'life');
    }
    if (wave.warns && !isBoss) this.events.warning();
    // The first boss of the round is announced, later ones are not. It was pushed just now, so it
    // is the last in the list.
    if (!isBoss || this.hasBoss) return;
    this.hasBoss = true;
    this.events.boss(this.monsters.at(-1)!);
  }

  private firstBoss(): number {
    const index = this.monsters.findIndex(({ isBoss }) => isBoss);
    return index < 0 ? this.monsters.length : index;
  }

  private bury(): void {
    // Backwards, as removing one shifts those behind it, which have been looked at already.
    for (let i = this.monsters.length - 1; i >= 0; i--) {
      const monster = this.monsters[i]!;
      if (!monster.isGone(this.now)) continue;
      this.monsters.splice(i, 1);
      // With a `ballChance` of 30, a draw of 0.25 makes 25 and leaves a ball, 0.4 makes 40 and
      // doesn't. Bosses leave none.
      if (!monster.isBoss && this.chance() * HUNDRED <= this.numbers.ballChance) this.dropBall(monster.place);
    }
  }

  /** What a blow of the hero takes from a monster. */
  blowOn({ isBoss }: Monster): number {
    return (isBoss ? this.numbers.hitBoss : this.numbers.hitNpc) + this.hero.gains.blow;
  }

  strike(monster: Monster, damage: number): void {
    // `take` refuses who has fallen already, so two hits in one step don't kill or count twice.
    if (monster.take(damage, this.now)) this.events.hit(monster, damage);
  }

  /** A monster's blow; shots hurt guarded heroes too. */
  bite(damage: number): void {
    if (!this.hero.isGuarded) this.wound(damage);
  }

  private wound(damage: number): void {
    // Several can hit in one step; what comes after his death neither hurts nor is reported.
    if (this.hero.isDead) return;
    this.hero.hp -= damage;
    this.events.hurt(damage);
    // What heals him comes too late then.
    if (this.hero.isDead) return;
    for (const skill of this.skills.values()) skill.hurt(damage, this.now);
  }

  // ---- shots and balls ----

  /** It flies where the monster looks, not at the hero. */
  shoot({ place, way, kind }: Monster): void {
    // Makes degrees of one of eight ways: 4, which is down, gives (4 + 6) % 8 = 2 and so 90.
    const angle = ((way + 6) % 8) * 45;
    const shot = { mark: mark('shot', place, angle), way: towards(angle), damage: kind.blow };
    this.shots.push(shot);
    this.marks.add(shot.mark);
  }

  /** Only one hits in a step. */
  private moveShots(): void {
    const reach = this.numbers.shotReach + SHOT_REACH;
    let hasHit = false;
    this.shots = this.shots.filter(({ mark: shot, way, damage }) => {
      shot.x += (way.x * SHOT_SPEED * STEP) / SECOND;
      shot.y += (way.y * SHOT_SPEED * STEP) / SECOND;
      // Further shots within reach fly on and may hit in the next step.
      const hits = !hasHit && distance(shot, this.place) <= reach;
      if (hits) {
        this.wound(damage);
        this.events.shot();
      }
      hasHit ||= hits;
      const isOut = shot.x < 0 || shot.x > FIELD_WIDTH || shot.y < 0 || shot.y > this.field.height;
      if (hits || isOut) this.marks.delete(shot);
      return !hits && !isOut;
    });
  }

  private dropBall(place: Place): void {
    const ball = {
      mark: mark('ball', place, 0, Math.floor(this.chance() * 3)),
      pull: this.numbers.ballPull,
      flies: false,
    };
    this.balls.push(ball);
    this.marks.add(ball.mark);
  }

  private pullBalls(): void {
    const pace = (this.numbers.ballSpeed * STEP) / SECOND;
    this.balls = this.balls.filter((ball) => {
      const away = distance(ball.mark, this.place);
      ball.flies ||= away <= ball.pull;
      if (!ball.flies) return true;
      const way = towards(bearing(ball.mark, this.place));
      // Never farther than the hero, so it can't overshoot him. From 15 points away at a pace of 6
      // it comes to 9, which is below `BALL_TAKEN`, and is taken.
      const step = Math.min(pace, away);
      ball.mark.x += way.x * step;
      ball.mark.y += way.y * step;
      if (away - step >= BALL_TAKEN) return true;
      this.marks.delete(ball.mark);
      this.hero.exp += this.numbers.ballExp;
      this.events.ball();
      return false;
    });
  }

  // ---- the hero's blows ----

  steer(angle: number | null): void {
    this.hero.steer(angle);
  }

  /** Who stands turns to the nearest monster and strikes as soon as one is within reach. */
  private attack(): void {
    const { hero, now } = this;
    if (hero.moves || now - this.attackedAt < this.numbers.attackEvery) return;
    const nearest = nearestTo(hero.place, this.here);
    if (!nearest) return;
    const angle = bearing(hero.place, nearest.place);
    // He turns only if a blow that way would hit somebody. Otherwise he keeps his angle, and still
    // strikes if another monster stands in it. The pause begins with a real blow, so waiting for
    // prey costs him nothing.
    if (this.reaches(angle)) hero.angle = angle;
    if (!this.reaches(hero.angle)) return;
    this.attackedAt = now;
    const blow = new Blow(hero.place, hero.angle, hero.blades, hero.reach, now, (strip, hit) => this.sweep(strip, hit));
    this.blows.push(blow);
    this.marks.add(blow.place);
    this.events.attack();
  }

  private reaches(angle: number): boolean {
    const { place, blades, reach } = this.hero;
    const strip = blowStrip(place, angle, blades, reach);
    return this.here.some((monster) => covers(strip, monster.place));
  }

  private sweep(strip: Strip, hit: Set<Monster>): void {
    for (const monster of this.here) {
      // `hit` remembers who was struck, so a monster that stays under the blades isn't struck
      // again with the same set.
      if (hit.has(monster) || !covers(strip, monster.place)) continue;
      hit.add(monster);
      this.strike(monster, this.blowOn(monster));
    }
  }

  // ---- upgrades ----

  levelOf(id: number): number {
    return this.skills.get(id)?.level ?? 0;
  }

  offer(): number[] {
    // A skill ends with the level of its last row, and one without rows is never offered. Other
    // upgrades have no end.
    const mostOf = (id: number) => (SKILLS[id] ? (this.data.skill(id).at(-1)?.level ?? 0) : Number.POSITIVE_INFINITY);
    return offer(this.data.upgrades, this.level, (id) => this.levelOf(id), mostOf, this.chance);
  }

  choose(id: number): void {
    const upgrade = this.data.upgrades.find((one) => one.id === id);
    if (upgrade?.isSkill) this.learn(id);
    else if (upgrade) this.gain(id, upgrade.amount);
    this.events.healed();
  }

  private learn(id: number): void {
    const Effect = SKILLS[id];
    if (!Effect) return;
    // The same effect is kept from level to level, so its marks and timers live on.
    const skill = this.skills.get(id) ?? new Effect(this, this.data.skill(id));
    this.skills.set(id, skill);
    skill.learn();
  }

  private gain(id: number, amount: number): void {
    const { hero } = this;
    if (id === Gain.speed) hero.gains.speed += amount;
    if (id === Gain.heal) hero.heal(amount);
    if (id === Gain.reach) hero.gains.reach += amount;
    if (id === Gain.blow) hero.gains.blow += amount;
    // Raises the limit alone; his hit points stay until something heals him.
    if (id === Gain.life) hero.maxHp += amount;
    if (id === Gain.pull) for (const ball of this.balls) ball.pull += amount;
  }
}

/**
 * Of two equally near the earlier one wins, so a boss comes after the others. Nobody there gives
 * undefined.
 */
function nearestTo(place: Place, monsters: readonly Monster[]): Monster | undefined {
  let nearest: Monster | undefined;
  let least = Number.POSITIVE_INFINITY;
  for (const monster of monsters) {
    const away = distance(place, monster.place);
    if (away < least) [nearest, least] = [monster, away];
  }
  return nearest;
}
