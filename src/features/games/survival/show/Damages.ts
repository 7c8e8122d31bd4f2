/*
 * Shows damage as numbers that float upwards. `add` gathers the hits on a unit in `sums`;
 * `update`, which has to be called regularly, turns sums that are old enough into pooled nodes and
 * lifts those in `flying` until they have risen their height and go back to the pool. Ages are
 * measured with `clock.now`, not with the time of the round.
 */
import { clock, FontClip, type Node } from '../../../../engine';
import { Pool } from '../../../../kits/games/play/Pool';
import type { Rises } from '../tables';

const GLYPHS = '0123456789()*/,.+-abcd';
const SHEETS = { monster: 'res/common/number/vq_textnum_04.png', hero: 'res/common/number/vq_textnum_01.png' };
/**
 * Sums that come due while this many numbers fly are dropped, not queued.
 */
const MOST = 60;
/** Hits within this time add up in one number. */
const GATHERS = 100;
const WIDTH = 160;

export type Hurt = Exclude<keyof Rises, 'speed'>;

interface Flying {
  readonly node: FontClip;
  readonly start: number;
  readonly from: number;
  readonly height: number;
}

/**
 * Time, place and kind are those of the first hit; later hits add their damage alone.
 */
interface Sum {
  damage: number;
  readonly since: number;
  readonly place: { readonly x: number; readonly y: number };
  readonly who: Hurt;
}

/** The numbers that rise from whoever is hit. */
export class Damages {
  private readonly sums = new Map<object, Sum>();
  private flying: Flying[] = [];
  private readonly pool = new Pool(() => {
    const node = new FontClip();
    node.sheet = GLYPHS;
    node.align = 'center';
    node.width = WIDTH;
    return node;
  });

  constructor(
    private readonly layer: Node,
    private readonly rises: Rises,
  ) {}

  add(unit: object, place: Sum['place'], damage: number, who: Hurt): void {
    const sum = this.sums.get(unit);
    if (sum) sum.damage += damage;
    else this.sums.set(unit, { damage, since: clock.now, place, who });
  }

  update(): void {
    for (const [who, sum] of this.sums) {
      // A hit of 30 at 1000 and one of 20 at 1060 become a single -50 at the first update from
      // 1100 on.
      if (clock.now - sum.since < GATHERS) continue;
      this.sums.delete(who);
      if (this.flying.length < MOST) this.fly(sum);
    }
    this.flying = this.flying.filter(({ node, start, from, height }) => {
      // At a speed of 100, a number that started 500 ms ago has risen by 500 * 100 / 1000 = 50.
      const risen = ((clock.now - start) * this.rises.speed) / 1000;
      node.y = from - risen;
      if (risen < height) return true;
      this.pool.give(node);
      return false;
    });
  }

  destroy(): void {
    this.pool.destroy();
  }

  private fly({ damage, place, who }: Sum): void {
    const node = this.pool.take(this.layer);
    node.skin = who === 'hero' ? SHEETS.hero : SHEETS.monster;
    node.value = `-${Math.round(damage)}`;
    node.pos(place.x - WIDTH / 2, place.y - 140);
    this.flying.push({ node, start: clock.now, from: place.y - 140, height: this.rises[who] });
  }
}
