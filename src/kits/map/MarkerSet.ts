import type { Node, Point } from '../../engine';
import type { MapName, ShownMap } from './ShownMap';

/**
 * Where a marker stands: above its place as high as a city's panel, in the middle of it, with its feet or its upper edge
 * on it, or with the middle of its upper edge so far from it.
 */
export type MarkerPlace = 'over' | 'on' | 'feet' | 'below' | readonly [x: number, y: number];

const ABOVE = 200;
/** From the middle of one to that of the next, where several stand over a city. */
const APART = 190;
/** Nothing is seen of a marker so far from its place. */
const REACH = 400;

/** What stands on a map for one entry of a family. Clearing up is its `destroy`. */
export interface Marker<One> extends Node {
  /** The entry has changed, or may have; effects and motion go on. */
  update(one: One): void;
  /** Once a second. */
  tick?(): void;
}

/** A kind of things on a map, such as the bandits: where its store keeps them and how one looks. */
export interface MarkerFamily<One> {
  list(): readonly One[];
  key(one: One): number | string;
  /** A city, or a point of the map. Nothing stands at cities that the map lacks. */
  at(one: One): number | Readonly<Point>;
  readonly place: MarkerPlace;
  make(one: One, ground: MarkerGround): Marker<One>;
  /** It moves, shows a way over the map, or stands where nothing is culled: it is there before the map comes near it. */
  readonly isWide?: boolean;
  /** After these messages the markers are compared with the list. */
  readonly commands: readonly number[];
}

/** What markers need of where they stand. Only maps have cities. */
export type MarkerGround = Pick<ShownMap, 'getCityVoById' | 'pathSprite'>;

/** The part of a map that is seen. */
export interface MapView {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

interface Standing<One> {
  readonly one: One;
  readonly point: Readonly<Point>;
  readonly city: number;
  /** None until the map comes near it. */
  marker: Marker<One> | undefined;
}

/** A set that doesn't tell what it marks. */
export type Markers = Omit<MarkerSet<unknown>, 'family'>;

/** The markers of one family on one map. */
export class MarkerSet<One> {
  private readonly standing = new Map<number | string, Standing<One>>();
  /** How far beside the middle of a city its marker stands. */
  private aside = (_city: number): number => 0;

  constructor(
    private readonly family: MarkerFamily<One>,
    private readonly layer: Node,
    private readonly ground: MarkerGround,
  ) {}

  hears(cmd: number): boolean {
    return this.family.commands.includes(cmd);
  }

  /** Who has gone leaves, who is new comes, the others are updated. */
  compare(): void {
    const { family, standing } = this;
    const gone = new Map(standing);
    for (const one of family.list()) {
      const at = family.at(one);
      const point = typeof at === 'number' ? this.ground.getCityVoById(at) : at;
      if (!point) continue;
      const key = family.key(one);
      const marker = gone.get(key)?.marker ?? (family.isWide ? this.make(one) : undefined);
      gone.delete(key);
      const place = { one, point, city: typeof at === 'number' ? at : 0, marker };
      standing.set(key, place);
      this.renew(place);
    }
    for (const [key, { marker }] of gone) {
      marker?.destroy();
      standing.delete(key);
    }
  }

  /** The cities over which something stands. */
  get coveredCities(): number[] {
    if (this.family.place !== 'over') return [];
    return [...this.standing.values()].flatMap(({ city }) => city || []);
  }

  makeRoom(aside: (city: number) => number): void {
    if (this.family.place !== 'over') return;
    this.aside = aside;
    for (const standing of this.standing.values()) this.put(standing);
  }

  tick(): void {
    for (const { marker } of this.standing.values()) marker?.tick?.();
  }

  /** Makes what comes near the screen, and hides what is off it or would be covered by the open panel of a city. */
  cull(view: MapView, panelCity: number): void {
    for (const standing of this.standing.values()) {
      const { one, point, city } = standing;
      if (!standing.marker && isNear(point, view, REACH)) {
        standing.marker = this.make(one);
        this.renew(standing);
      }
      const isCovered = this.family.place === 'over' && city !== 0 && city === panelCity;
      if (standing.marker) standing.marker.visible = !isCovered && isSeen(standing.marker, view);
    }
  }

  clear(): void {
    for (const { marker } of this.standing.values()) marker?.destroy();
    this.standing.clear();
  }

  private make(one: One): Marker<One> {
    return this.layer.addChild(this.family.make(one, this.ground));
  }

  private renew(standing: Standing<One>): void {
    standing.marker?.update(standing.one);
    this.put(standing);
  }

  private put({ marker, point: { x, y }, city }: Standing<One>): void {
    if (!marker) return;
    const { place } = this.family;
    const { width, height } = marker;
    const left = x - width / 2 + this.aside(city);
    marker.zOrder = y;
    if (typeof place !== 'string') marker.pos(left + place[0], y + place[1]);
    else marker.pos(left, y + { over: -ABOVE, on: -height / 2, feet: -height, below: height / 2 }[place]);
  }
}

/** What stands over the same city stands side by side. */
export function standSideBySide(sets: readonly Markers[]): void {
  const counts = new Map<number, number>();
  const rows = sets.map((set) => {
    const places = new Map(set.coveredCities.map((city) => [city, counts.get(city) ?? 0]));
    for (const [city, place] of places) counts.set(city, place + 1);
    return { set, places };
  });
  for (const { set, places } of rows) {
    set.makeRoom((city) => ((places.get(city) ?? 0) - ((counts.get(city) ?? 1) - 1) / 2) * APART);
  }
}

/** Whether a point is on the screen, or at most so far beside it. */
export function isNear({ x, y }: Readonly<Point>, view: MapView, reach: number): boolean {
  const isBeside = x < view.x - reach || x > view.x + view.width + reach;
  return !isBeside && y >= view.y - reach && y <= view.y + view.height + reach;
}

function isSeen({ x, y, width, height }: Node, view: MapView): boolean {
  const isBeside = x + width < view.x || x > view.x + view.width;
  return !isBeside && y + height >= view.y && y <= view.y + view.height;
}

type MakeSet = (layer: Node, map: ShownMap) => Markers;
const families = new Map<MapName, MakeSet[]>();

/** Lets a family stand on these maps. The feature that owns it calls this when it loads. */
export function addMarkers<One>(maps: readonly MapName[], family: MarkerFamily<One>): void {
  for (const name of maps) {
    const known = families.get(name) ?? [];
    families.set(name, [...known, (layer, map) => new MarkerSet(family, layer, map)]);
  }
}

/** One set for each family that stands on the map. */
export function markersOf(name: MapName, layer: Node, map: ShownMap): Markers[] {
  return (families.get(name) ?? []).map((make) => make(layer, map));
}
