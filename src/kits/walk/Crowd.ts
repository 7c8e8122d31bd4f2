import { GameUtil } from '../../core/text/GameUtil';
import { type Node, type Point, platform, tweens } from '../../engine';
import { GeomHelp } from '../../gfx/GeomHelp';
import { freePlace } from './freePlace';

/** The names of those at its sides still stand on the screen. */
const AREA = { left: 50, right: 750, height: 400 };
/** Who strolls goes so far at most, so that few cross his way. */
const STROLL = 200;
const STEP = 50;

/** A figure that can run somewhere and stop there. */
export interface Stroller extends Node {
  run(way: number): void;
  stand(): void;
}

const between = (least: number, most: number): number => Math.floor(least + platform.random() * (most - least + 1));
const anywhere = (): Point => ({ x: between(AREA.left, AREA.right), y: between(0, AREA.height) });
const near = ({ x, y }: Point): Point => ({
  x: between(Math.max(AREA.left, x - STROLL), Math.min(AREA.right, x + STROLL)),
  y: between(Math.max(0, y - STROLL), Math.min(AREA.height, y + STROLL)),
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
    const figure = rid && this.figures.get(rid);
    if (!figure || rid === led) return;
    const place = this.roomFor(rid, () => near(figure));
    this.lead(rid, place);
  }

  lead(rid: string, target: Point): void {
    const figure = this.figures.get(rid);
    if (!figure?.visible || this.walking.has(rid)) return;
    const distance = GeomHelp.apart(target, figure);
    this.walking.add(rid);
    this.places.set(rid, target);
    figure.run(GameUtil.getWayInFour(figure.x, figure.y, target.x, target.y));
    figure.zOrder = target.y;
    tweens.to(figure, { x: target.x, y: target.y }, Math.floor(distance / STEP) * this.pace, null, () => {
      this.walking.delete(rid);
      figure.stand();
    });
  }

  private roomFor(rid: string, place: () => Point): Point {
    const others = [...this.places].filter(([other]) => other !== rid).map(([, place]) => place);
    return freePlace(others, place);
  }

  private add(someone: Person): void {
    const figure = this.parent.addChild(this.make(someone));
    const place = this.roomFor(someone.rid, anywhere);
    const { x, y } = place;
    this.places.set(someone.rid, place);
    figure.pos(x, y);
    figure.zOrder = y;
    this.figures.set(someone.rid, figure);
  }
}
