import { CellAstar } from '../../../../src/gfx/map/CellAstar';
import { WALK_CELL, walkGridSize } from '../../../../src/gfx/map/WalkFile';
import { FIELD_SIZE, isFieldFree } from '../../../art/src/wars/battleground';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import type { Person } from '../../state/people/people';

export interface Place {
  readonly x: number;
  readonly y: number;
}

/** Somebody on a battlefield, a player or somebody of the road. */
export interface Walker {
  readonly rid: string;
  readonly person: Person;
  readonly player?: Player;
  /** The guild for which he fights, and the number of its camp. */
  readonly army: string;
  readonly camp: number;
  /** The way he is on, since when, and how many times as fast as usual; one point for who stands. */
  way: readonly Place[];
  since: number;
  pace: number;
  /** Server time in milliseconds until which he lies down, and until which he attacks nobody. */
  wakes: number;
  rests: number;
}

/** Points of a route that a player may send. */
const LONGEST_ROUTE = 60;
/** So far a player's own account of where he is may differ from the server's. */
const TOLERANCE = 260;

const between = (a: Place, b: Place) => Math.hypot(a.x - b.x, a.y - b.y);
const rounded = ({ x, y }: Place): Place => ({ x: Math.round(x), y: Math.round(y) });

const { columns, rows } = walkGridSize(FIELD_SIZE.width, FIELD_SIZE.height);
const paths = new CellAstar();
paths.init({
  bGridCol: columns,
  bGridRow: rows,
  astarGridArr: Array.from({ length: rows + 1 }, (_, row) =>
    Array.from({ length: columns + 1 }, (_, column) => {
      const [x, y] = [(column - 0.5) * WALK_CELL, (row - 0.5) * WALK_CELL];
      return Number(isFieldFree(x, y));
    }),
  ),
});

/** Moves everybody on a battlefield along his way by the server's clock. */
export class Field<One extends Walker> {
  readonly walkers = new Map<string, One>();

  constructor(
    private readonly server: GameServer,
    private readonly speed: number,
    private readonly told: {
      way(one: One, route: string): void;
      place(one: One, place: Place, stops: boolean): void;
    },
  ) {}

  /** Where somebody is now, and the points that still lie before him. */
  trace({ way, since, pace }: One): { readonly at: Place; readonly ahead: readonly Place[] } {
    let rest = ((this.server.now() - since) / 1000) * this.speed * pace;
    for (let index = 1; index < way.length; index++) {
      const [from, to] = [way[index - 1]!, way[index]!];
      const length = between(from, to);
      if (rest < length) {
        const part = rest / length;
        const at = { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part };
        return { at: rounded(at), ahead: way.slice(index) };
      }
      rest -= length;
    }
    return { at: way.at(-1)!, ahead: [] };
  }

  at(one: One): Place {
    return this.trace(one).at;
  }

  isWalking(one: One): boolean {
    return this.trace(one).ahead.length > 0;
  }

  /** The rest of the way as the client takes it; "" for who stands. */
  routeOf(one: One): string {
    const { at, ahead } = this.trace(one);
    return ahead.length > 0 ? [at, ...ahead].map(({ x, y }) => `${x}_${y}`).join() : '';
  }

  /** Sends somebody round woods and water to a place. */
  goTo(one: One, to: Place): void {
    const from = this.at(one);
    const way = paths.find(from.x, from.y, to.x, to.y) ?? [];
    this.setOut(one, way.flat().map(rounded));
  }

  /** Takes the route that a player has found himself. */
  takeRoute(one: One, text: string): void {
    const points = text.split(',').map((point) => {
      const [x = Number.NaN, y = Number.NaN] = point.split('_').map(Number);
      return { x, y };
    });
    const [first, ...others] = points;
    const isSound = points.length <= LONGEST_ROUTE && others.every(({ x, y }) => isFieldFree(x, y));
    if (!isSound || !first || !(between(first, this.at(one)) <= TOLERANCE)) return;
    this.put(one, first);
    this.setOut(one, others);
  }

  /** A player tells where his own figure is. */
  correct(one: One, place: Place, stops: boolean): void {
    if (!(between(place, this.at(one)) <= TOLERANCE)) return;
    const { ahead } = this.trace(one);
    if (stops) this.stop(one, place);
    else if (ahead.length === 0) this.put(one, place);
  }

  stop(one: One, place = this.at(one)): void {
    this.put(one, place);
    this.told.place(one, place, true);
  }

  /** Puts somebody elsewhere without a way there. */
  put(one: One, place: Place): void {
    one.way = [place];
    one.since = this.server.now();
  }

  /** Changes how fast somebody is, also in the middle of his way. */
  setPace(one: One, pace: number): void {
    if (pace === one.pace) return;
    const { at, ahead } = this.trace(one);
    one.pace = pace;
    this.put(one, at);
    if (ahead.length > 0) this.setOut(one, ahead);
  }

  private setOut(one: One, points: readonly Place[]): void {
    one.way = [this.at(one), ...points];
    one.since = this.server.now();
    const route = this.routeOf(one);
    if (route) this.told.way(one, route);
  }
}
