import type { GameServer } from '../../core/GameServer';
import { parseThings, type Thing } from '../../state/items';
import { dayOfPowers, perPowersSeason } from '../../state/season';
import type { Power } from './powers';

/** Kinds of cities in table `s2lingdi`. */
export const Land = { hall: 1, sect: 2, great: 3 } as const;
const HOURS = 24;

const CAMP = 4;
/** Of so many halls one belongs to nobody at first. */
const FREE_HALL = 3;
/** What powers have taken in the first days: a hall of another region, and a sect each. */
const FIRST_TAKEN: Readonly<Record<number, number>> = { 10: 1, 16: 1, 18: 2, 20: 3 };

/** A city of the season's map. */
export interface Holding {
  readonly id: number;
  power: number;
  inFight: boolean;
  /** Powers that have taken the city, in their order. */
  readonly taken: number[];
  /** The power whose flag stands there, and when each can plant the next. */
  flag: number;
  readonly rests: Map<number, number>;
}

/** Who holds which city. Camps and halls belong to the power of their region, larger cities are free. */
export const holdingsOf = perPowersSeason((server): ReadonlyMap<number, Holding> => {
  const isYoung = dayOfPowers(server) === 1;
  const firstHolder = (id: number): number => {
    const { type, quyu } = server.row('s2lingdi', id) ?? {};
    const isHeld = Number(type) === CAMP || (Number(type) === Land.hall && id % FREE_HALL !== 0);
    return (!isYoung && FIRST_TAKEN[id]) || (isHeld ? Number(quyu) : 0);
  };
  return new Map(
    server.idsOf('s2lingdi').map((id) => {
      return [id, { id, power: firstHolder(id), inFight: false, taken: [], flag: 0, rests: new Map() }];
    }),
  );
});

/** The power that holds a city; 0 for nobody. */
export const powerAt = (server: GameServer, cityId: number): number => holdingsOf(server).get(cityId)?.power ?? 0;

const POWERS = [1, 2, 3];

/** Two powers stand together against the third as long as it holds more than both of them. */
export function alliesOf(server: GameServer): number[] {
  const held = [...holdingsOf(server).values()];
  const count = (power: number) => held.filter((land) => land.power === power).length;
  const strongest = POWERS.find((power) => 2 * count(power) > POWERS.reduce((sum, one) => sum + count(one), 0));
  return strongest === undefined ? [] : POWERS.filter((power) => power !== strongest);
}

/** Whether two powers don't fight each other. */
export function standTogether(server: GameServer, one: number, other: number): boolean {
  const allies = alliesOf(server);
  return one > 0 && (one === other || (allies.includes(one) && allies.includes(other)));
}

/** The cities that a power holds; of one kind only, when it is named. */
export function citiesOfPower(server: GameServer, power: Power | undefined, kind?: number): number[] {
  const held = [...holdingsOf(server).values()].filter((land) => land.power === power?.id);
  const isOfKind = (id: number) => kind === undefined || Number(server.row('s2lingdi', id)?.type) === kind;
  return held.map(({ id }) => id).filter(isOfKind);
}

/** Wars are fought for halls and sects. */
export const isFoughtFor = (server: GameServer, cityId: number): boolean =>
  [Land.hall, Land.sect].some((kind) => kind === Number(server.row('s2lingdi', cityId)?.type));

/** What a power can attack today: it lies beside a city of its own, and no friend holds it. */
export function frontOf(server: GameServer, power: Power): number[] {
  const rowOf = (id: number) => server.row('s2lingdi', id);
  const near = citiesOfPower(server, power).flatMap((id) => rowOf(id)?.linkId?.split('_').map(Number) ?? []);
  const isOpen = (id: number) => Number(rowOf(id)?.days) <= dayOfPowers(server);
  const isFriendly = (id: number) => standTogether(server, powerAt(server, id), power.id);
  return [...new Set(near)].filter((id) => isFoughtFor(server, id) && isOpen(id) && !isFriendly(id));
}

/** What a city brings in a day. Yields with a fourth part come every hour. */
export function yieldOf(server: GameServer, cityId: number): Thing[] {
  const entries = (server.row('s2lingdi', cityId)?.lingdisy ?? '').split(',').filter(Boolean);
  return entries.flatMap((entry) =>
    parseThings(entry).map((thing) => ({ ...thing, num: thing.num * (entry.split('_').length > 3 ? HOURS : 1) })),
  );
}

export const written = (things: readonly Thing[]): string =>
  things.map(({ type, id, num }) => `${type}_${id}_${num}`).join(',');
