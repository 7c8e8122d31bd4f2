/*
 * Keeps one figure for each `rid` on a parent node and sends figures across a field of 800 by 400.
 * `update` matches them to a list of people, `stroll` picks one at random, and `lead` does the
 * walking for it and for outside callers. A target is noted in `places` when the walk begins, so
 * new places are sought away from where others are heading.
 */
import { GameUtil } from '../../core/text/GameUtil';
import { type Node, type Point, platform, tweens } from '../../engine';
import { GeomHelp } from '../../gfx/GeomHelp';
import { freePlace } from './freePlace';

const AREA = { width: 800, height: 400 };
const STEP = 50;

/** A figure that can run somewhere and stop there. */
export interface Stroller extends Node {
  run(way: number): void;
  stand(): void;
}

/**
 * Whole points with both edges included: the `+ 1` lets x reach 800, given a random number below
 * 1.
 */
const anywhere = (): Point => ({
  x: Math.floor(platform.random() * (AREA.width + 1)),
  y: Math.floor(platform.random() * (AREA.height + 1)),
});

/** People who stroll about a field by themselves. */
export class Crowd<Person extends { readonly rid: string }, Figure extends Stroller> {
  protected readonly figures = new Map<string, Figure>();
  private readonly walking = new Set<string>();
  /** Where everybody stands or goes. */
  private readonly places = new Map<string, Point>();

  constructor(
    private readonly parent: Node,
    private readonly make: (person: Person) => Figure,
    private readonly renew: (figure: Figure, person: Person) => void,
    /** Milliseconds for 50 points. */
    private readonly pace: number,
  ) {}

  update(people: readonly Person[]): void {
    for (const [rid, figure] of this.figures) {
      if (people.some((someone) => someone.rid === rid)) continue;
      figure.destroy();
      this.figures.delete(rid);
      this.places.delete(rid);
      // His walk has ended with his figure.
      this.walking.delete(rid);
    }
    for (const someone of people) {
      const known = this.figures.get(someone.rid);
      if (known) this.renew(known, someone);
      else this.add(someone);
    }
  }

  /** Somebody walks a little; who is led by a finger doesn't walk by himself. */
  stroll(led = ''): void {
    const all = [...this.figures.keys()];
    const rid = GameUtil.oneOf(all);
    // Nobody walks this time if the one picked is being led, or if the crowd is empty.
    if (rid && rid !== led) this.lead(rid, this.roomFor(rid));
  }

  lead(rid: string, target: Point): void {
    const figure = this.figures.get(rid);
    // A target for somebody unknown, hidden or already on his way is dropped, not kept for later.
    if (!figure?.visible || this.walking.has(rid)) return;
    const distance = GeomHelp.apart(target, figure);
    this.walking.add(rid);
    this.places.set(rid, target);
    figure.run(GameUtil.getWayInFour(figure.x, figure.y, target.x, target.y));
    // Set at the start, so the figure has the depth of its target during the whole walk.
    figure.zOrder = target.y;
    // Only full steps of 50 count: 130 points at a pace of 400 take 2 * 400 = 800 ms.
    tweens.to(figure, { x: target.x, y: target.y }, Math.floor(distance / STEP) * this.pace, null, () => {
      this.walking.delete(rid);
      figure.stand();
    });
  }

  private roomFor(rid: string): Point {
    // His own place is left out, or it would push him away from where he stands.
    const others = [...this.places].filter(([other]) => other !== rid).map(([, place]) => place);
    return freePlace(others, anywhere);
  }

  private add(someone: Person): void {
    const figure = this.parent.addChild(this.make(someone));
    const place = this.roomFor(someone.rid);
    const { x, y } = place;
    this.places.set(someone.rid, place);
    figure.pos(x, y);
    figure.zOrder = y;
    this.figures.set(someone.rid, figure);
  }
}
