import type { GameServer } from '../GameServer';
import { parseThings, type Thing } from '../items';
import type { Power } from './powers';

/** Kinds of cities in table `s2lingdi`. */
export const Land = { hall: 1, sect: 2, great: 3 } as const;
const HOURS = 24;

interface Holding {
  readonly id: number;
  readonly power: number;
}

const maps = new WeakMap<GameServer, ReadonlyMap<number, Holding>>();

/** The season's map tells who holds which city. */
export function keepLands(server: GameServer, lands: ReadonlyMap<number, Holding>): void {
  maps.set(server, lands);
}

/** The power that holds a city; 0 for nobody. */
export const powerAt = (server: GameServer, cityId: number): number => maps.get(server)?.get(cityId)?.power ?? 0;

const POWERS = [1, 2, 3];

/** Two powers stand together against the third as long as it holds more than both of them. */
export function alliesOf(server: GameServer): number[] {
  const held = [...(maps.get(server)?.values() ?? [])];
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
  const held = [...(maps.get(server)?.values() ?? [])].filter((land) => land.power === power?.id);
  const isOfKind = (id: number) => kind === undefined || Number(server.row('s2lingdi', id)?.type) === kind;
  return held.map(({ id }) => id).filter(isOfKind);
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
