/*
 * Holds the skills that the hero can learn, each as an effect with a level and the row of numbers
 * for it. `Survival` creates one through `SKILLS`, calls `learn` for each level, then `step` in
 * every step of the game and `hurt` when the hero has lost hit points and lives. Effects choose
 * from `game.targets()`, strike through the game and show themselves through its marks. `learn`
 * has to come first, as there is no row before it.
 */
import { Skill, type SkillLevel } from './data';
import { apart, bearing, covers, distance, lastWithin, type Place, towards } from './geometry';
import { type Mark, mark } from './Mark';
import type { Survival } from './Survival';

const SECOND = 1000;
const ROUND = 360;

/** What the hero has learned. Each level replaces the numbers of the one before. */
export abstract class SkillEffect {
  level = 0;
  protected row!: SkillLevel;

  constructor(
    protected readonly game: Survival,
    private readonly rows: readonly SkillLevel[],
  ) {}

  learn(): void {
    this.level += 1;
    // A level without a row of its own gets the last row, so `rows` must not be empty.
    this.row = this.rows.find(({ level }) => level === this.level) ?? this.rows.at(-1)!;
    this.learned();
  }

  step(_now: number, _ms: number): void {}

  /** The hero has lost hit points. */
  hurt(_damage: number, _now: number): void {}

  /**
   * Called when `row` is already the new one, so overrides can build from its numbers.
   */
  protected learned(): void {}

  protected put(...marks: readonly Mark[]): void {
    for (const one of marks) this.game.marks.add(one);
  }

  protected drop(...marks: readonly Mark[]): void {
    for (const one of marks) this.game.marks.delete(one);
  }
}

/** Hurts whoever is near. */
class Aura extends SkillEffect {
  /**
   * A mark copies the place it is given, so `step` has to carry the light after the hero.
   */
  private readonly light = mark('aura', this.game.hero.place);
  private hitAt = 0;

  protected override learned(): void {
    this.light.size = this.row.range;
    // Marks are a set, so putting the same light again at a later level adds nothing.
    this.put(this.light);
    this.hitAt = this.game.now;
    this.hit();
    // The first level strikes twice at once, later ones once.
    if (this.level === 1) this.hit();
  }

  override step(now: number): void {
    const { x, y } = this.game.hero.place;
    Object.assign(this.light, { x, y });
    if (now - this.hitAt < this.row.every) return;
    this.hitAt = now;
    this.hit();
  }

  private hit(): void {
    const { game, row } = this;
    for (const monster of game.targets()) {
      if (distance(monster.place, game.hero.place) <= row.range + 15) game.strike(monster, row.damage);
    }
  }
}

/** Burning patches on the way that the hero has gone. */
class Fire extends SkillEffect {
  private readonly patches: { readonly mark: Mark; born: number }[] = [];
  private last: Place = { x: 0, y: 0 };
  private hitAt = 0;

  /** The fires on the ground grow too, and begin anew. */
  protected override learned(): void {
    // All get the same birth, so the list stays ordered by age, which the clearing in `step`
    // relies on.
    for (const patch of this.patches) {
      patch.mark.size = this.row.range;
      patch.born = this.game.now;
    }
  }

  override step(now: number): void {
    const { game, row } = this;
    const { x, y } = game.hero.place;
    const step = game.numbers.fireStep;
    // Each axis counts by itself: with a `fireStep` of 30, going 20 right and 20 down lays
    // nothing, going 30 right does.
    if (Math.abs(x - this.last.x) >= step || Math.abs(y - this.last.y) >= step) {
      this.last = { x, y };
      const fire = mark('fire', this.last, 0, row.range);
      this.patches.push({ mark: fire, born: now });
      this.put(fire);
    }
    if (now - this.hitAt >= row.every) {
      this.hitAt = now;
      this.burn();
    }
    // The oldest comes first.
    while (this.patches[0] && now - this.patches[0].born >= row.lasts) this.drop(this.patches.shift()!.mark);
  }

  private burn(): void {
    const { game, row, patches } = this;
    // Patches don't know of each other: who stands in two of them is struck twice.
    for (const { mark: fire } of patches) {
      for (const monster of game.targets()) {
        if (distance(monster.place, fire) <= row.range) game.strike(monster, row.damage);
      }
    }
  }
}

const BLINK = 300;

/** Who is hurt much in a short time is safe for a while. */
class Guard extends SkillEffect {
  private since: number | null = null;
  private taken = 0;
  private usedAt = Number.NEGATIVE_INFINITY;

  override hurt(damage: number, now: number): void {
    const { game, row } = this;
    // The cooldown runs from the start of the last guard, not from its end.
    if (now - this.usedAt < row.cooldown) return;
    const [window, most] = row.hurt;
    if (this.since !== null && now - this.since > window) {
      this.since = now;
      this.taken = 0;
      return;
    }
    this.since ??= now;
    // Sums up what he loses within the window. With `hurt` at 3000 ms and 50, a loss of 30 and one
    // of 25 a second later make 55 and set off the guard. It heals him and keeps off bites; shots
    // still hurt.
    this.taken += damage;
    if (this.taken < most) return;
    this.usedAt = now;
    this.since = null;
    this.taken = 0;
    game.hero.heal(row.heals);
    game.hero.isGuarded = true;
    // Rounded up to whole blinks: 1000 ms become 4 * 300 = 1200.
    const lasts = Math.ceil(row.lasts / BLINK) * BLINK;
    game.time.after(lasts, () => (game.hero.isGuarded = false), 'life');
  }
}

/** Heals again and again, first at once. */
class Well extends SkillEffect {
  private healAt = 0;

  override step(now: number): void {
    const [every, hp] = this.row.well;
    if (now < this.healAt) return;
    // Counted from this heal, so a new level's pause holds from the next one on.
    this.healAt = now + every;
    this.game.hero.heal(hp);
    this.game.events.healed();
  }
}

/** More blades in each blow, and harder ones. */
class Blades extends SkillEffect {
  protected override learned(): void {
    // The count replaces the old one, but the damage adds up: rows with 5 and 10 give 15 in the
    // end. `Bounce` strikes with `blowOn` too, so its swords gain as well.
    this.game.hero.blades = this.row.count;
    this.game.hero.gains.blow += this.row.damage;
  }
}

interface Flight {
  readonly mark: Mark;
  /**
   * Where it started, apart from the mark, which moves; `fly` measures the way gone by it.
   */
  readonly from: Place;
  readonly way: Place;
}

/** Swords that fly at the nearest monsters. */
class Volley extends SkillEffect {
  private swords: Flight[] = [];
  private firedAt = Number.NEGATIVE_INFINITY;

  override step(now: number, ms: number): void {
    if (now - this.firedAt > this.row.cooldown) this.fire(now);
    this.swords = this.swords.filter((sword) => {
      const flies = this.fly(sword, ms);
      if (!flies) this.drop(sword.mark);
      return flies;
    });
  }

  private fire(now: number): void {
    // The cooldown starts even if nobody is there to aim at.
    this.firedAt = now;
    const { game, row } = this;
    const { x, y } = game.hero.place;
    const away = (monster: { readonly place: Place }) => distance(monster.place, { x, y });
    // Sorts a copy, as the order of the targets, bosses last, must stay. Fewer monsters than
    // `count` mean fewer swords.
    const nearest = [...game.targets()].sort((a, b) => away(a) - away(b)).slice(0, row.count);
    for (const monster of nearest) {
      const angle = bearing({ x, y }, monster.place);
      const sword = { mark: mark('volley', { x, y }, angle), from: { x, y }, way: towards(angle) };
      this.swords.push(sword);
      this.put(sword.mark);
    }
  }

  /** It is as fast as it reaches far, and stops in the first monster. */
  private fly({ mark: sword, from, way }: Flight, ms: number): boolean {
    const { game, row } = this;
    // The range is also the speed: 400 makes 8 points in 20 ms, so a straight flight lasts about a
    // second. As the limit holds for each axis, a slanting one goes farther.
    sword.x += (way.x * row.range * ms) / SECOND;
    sword.y += (way.y * row.range * ms) / SECOND;
    const hit = lastWithin(game.targets(), sword, game.numbers.swordReach);
    if (hit) game.strike(hit, row.damage);
    return !hit && Math.abs(sword.x - from.x) <= row.range && Math.abs(sword.y - from.y) <= row.range;
  }
}

/** The sector in which a circling sword cuts, and the breadth of its ring beside the width of the row. */
const SECTOR = ROUND / 6.5;
const RING = 20;

/** Swords that circle round the hero, against the clock. */
class Circle extends SkillEffect {
  private swords: Mark[] = [];

  protected override learned(): void {
    // The old swords must leave the marks before the list is replaced, or they would stay in the
    // picture.
    this.drop(...this.swords);
    const { count } = this.row;
    // Evenly round the circle: three stand at 0, 120 and 240.
    this.swords = Array.from({ length: count }, (_, i) => mark('circle', this.game.hero.place, (ROUND / count) * i));
    this.put(...this.swords);
  }

  override step(_now: number, ms: number): void {
    const { game, row } = this;
    const radius = game.numbers.circleRadius;
    const { place } = game.hero;
    for (const sword of this.swords) {
      // Angles grow clockwise, so taking away turns against the clock. With a radius of 100 and a
      // speed of 314, 20 ms turn it by about 7.2 degrees. Adding a round keeps the angle from
      // falling below 0.
      sword.angle = (sword.angle - (ROUND * row.speed * ms) / SECOND / (Math.PI * radius) + ROUND) % ROUND;
      const way = towards(sword.angle);
      sword.x = place.x + way.x * radius;
      sword.y = place.y + way.y * radius;
      // One monster for each sword in a step, the last that fits, so bosses go first. With a range
      // of 60 it may stand up to 50 points inside or outside the circle.
      const hit = game.targets().findLast((monster) => {
        const off = Math.abs(distance(monster.place, place) - radius);
        return off <= row.range / 2 + RING && apart(bearing(place, monster.place), sword.angle) <= SECTOR / 2;
      });
      if (!hit) continue;
      game.strike(hit, row.damage);
      // Told even when the strike no longer counted, as the target may have fallen earlier in this
      // step.
      game.events.cut(hit);
    }
  }
}

const BOUNCE_EVERY = 100;

/** Swords that turn at the edges of the screen. */
class Bounce extends SkillEffect {
  private swords: Mark[] = [];
  private hitAt = 0;

  protected override learned(): void {
    this.drop(...this.swords);
    const { hero } = this.game;
    const { count } = this.row;
    // Fans out over a quarter from where he looks: at 270 three swords start at 270, 300 and 330.
    this.swords = Array.from({ length: count }, (_, i) => mark('bounce', hero.place, hero.angle + (90 / count) * i));
    this.put(...this.swords);
  }

  override step(now: number, ms: number): void {
    // Settled once for all swords, so they cut in the same step; they fly in each one.
    const isDue = now - this.hitAt >= BOUNCE_EVERY;
    if (isDue) this.hitAt = now;
    for (const sword of this.swords) {
      this.fly(sword, ms);
      if (isDue) this.cut(sword);
    }
  }

  private fly(sword: Mark, ms: number): void {
    const { left, right, top, bottom } = this.game.screen();
    const way = towards(sword.angle);
    const pace = (this.row.speed * ms) / SECOND;
    // Held within the screen, so a sword that would leave lies right on the edge, where `turn`
    // looks for it.
    sword.x = Math.min(right, Math.max(left, sword.x + way.x * pace));
    sword.y = Math.min(bottom, Math.max(top, sword.y + way.y * pace));
    const turned = turn(sword, way, { left, right, top, bottom }, this.game.hero.place);
    // `turn` may give more than a full round: 315 + 270 = 585 becomes 225.
    sword.angle = (turned + ROUND) % ROUND;
  }

  private cut(sword: Mark): void {
    const { game } = this;
    const { bounceLength: length, bounceWidth: width } = game.numbers;
    // The strip begins at the sword and reaches ahead of it, the way it flies after turning.
    const strip = { from: sword, way: towards(sword.angle), width, length };
    for (const monster of game.targets()) if (covers(strip, monster.place)) game.strike(monster, game.blowOn(monster));
  }
}

interface Edges {
  readonly left: number;
  readonly right: number;
  readonly top: number;
  readonly bottom: number;
}

/** A sword at an edge turns when it moves away from the hero: by a quarter, or slantwise when it came straight. */
function turn({ x, y, angle }: Mark, way: Place, { left, right, top, bottom }: Edges, hero: Place): number {
  const leaves = (x - hero.x) * way.x >= 0 || (y - hero.y) * way.y >= 0;
  const isAtEdge = x <= left || x >= right || y <= top || y >= bottom;
  if (!leaves || !isAtEdge) return angle;
  // Straight at an edge a quarter turn would send it along the edge. Coming at 0 to the right one,
  // it leaves at 210, to the left and up.
  if (Math.round(angle) % 90 === 0) return angle + 210;
  const [comesFromBelow, comesFromRight] = [way.y < 0, way.x < 0];
  if (x <= left) return angle + (comesFromBelow ? 90 : 270);
  // At 45 to the right edge it comes from above and leaves at 135, still going down. In a corner
  // the left and right edges are asked first.
  if (x >= right) return angle + (comesFromBelow ? 270 : 90);
  if (y <= top) return angle + (comesFromRight ? 270 : 90);
  return angle + (comesFromRight ? 90 : 270);
}

/**
 * By upgrade id. `Survival` learns nothing for an id that isn't here.
 */
export const SKILLS: Readonly<Record<number, new (game: Survival, rows: readonly SkillLevel[]) => SkillEffect>> = {
  [Skill.aura]: Aura,
  [Skill.fire]: Fire,
  [Skill.guard]: Guard,
  [Skill.well]: Well,
  [Skill.blades]: Blades,
  [Skill.volley]: Volley,
  [Skill.circle]: Circle,
  [Skill.bounce]: Bounce,
};
