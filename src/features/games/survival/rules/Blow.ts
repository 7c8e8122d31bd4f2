import { distance, type Place, type Strip, towards } from './geometry';
import { type Mark, mark } from './Mark';
import type { Monster } from './Monster';

/** A blow stands for a moment, then slides on to the end of its reach. */
export const BLOW = { lasts: 800, stands: 4000 / 12, width: 90 };
/** Reach that the boxes of the sweep add by themselves. */
const MARGIN = 71;
const SWEPT = 70;
const OVERLAP = 0.1;

/** What the hero's blow covers from `from` on: his test for targets, and the way of the blow. */
export const blowStrip = (from: Place, angle: number, blades: number, reach: number): Strip => ({
  from,
  way: towards(angle),
  width: BLOW.width * blades,
  length: reach - MARGIN + 1,
});

/** The hero's blow. It remembers whom it has hit. */
export class Blow {
  /** Also what is seen of it. */
  readonly place: Mark;
  private readonly start: Place;
  private tested: Place;
  private readonly way: Place;
  private readonly hit = new Set<Monster>();

  constructor(
    from: Place,
    angle: number,
    private readonly blades: number,
    private readonly reach: number,
    private readonly born: number,
    private readonly strike: (strip: Strip, hit: Set<Monster>) => void,
  ) {
    this.start = { x: from.x, y: from.y };
    this.place = mark('blow', from, angle, blades);
    this.tested = this.start;
    this.way = towards(angle);
    this.strike({ from: this.start, way: this.way, width: this.width, length: 1 }, this.hit);
  }

  /** False when it is over. */
  step(now: number): boolean {
    const age = now - this.born;
    const share = Math.min(1, Math.max(0, (age - BLOW.stands) / (BLOW.lasts - BLOW.stands)));
    const gone = (this.reach - MARGIN) * share;
    this.place.x = this.start.x + this.way.x * gone;
    this.place.y = this.start.y + this.way.y * gone;
    const isOver = age >= BLOW.lasts;
    if (isOver || distance(this.place, this.tested) >= SWEPT) this.sweep();
    return !isOver;
  }

  private get width(): number {
    return BLOW.width * this.blades;
  }

  private sweep(): void {
    const length = distance(this.place, this.tested);
    const back = 1 - OVERLAP * length;
    const from = { x: this.tested.x + back * this.way.x, y: this.tested.y + back * this.way.y };
    this.strike({ from, way: this.way, width: this.width, length: length * (1 + OVERLAP) }, this.hit);
    this.tested = { x: this.place.x, y: this.place.y };
  }
}
