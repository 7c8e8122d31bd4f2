import type { GameServer } from '../../../core/GameServer';
import { type Player, perServer } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { fight, ownSide } from '../../../kits/battle/fight';
import { enemiesWith } from '../../../kits/battle/strength';
import { citiesHeldBy } from '../../../kits/cities/jianghu';
import { citiesOfPower } from '../../../kits/cities/lands';
import { powerOf as powerThatHolds } from '../../../kits/cities/powers';
import { powerOf } from '../../../state/heroes';
import { POWERS_SEASON, seasonOf } from '../../../state/season';

const FIGHT = 100;
const FIRST_LINE_UP = 152_000;
/** Who offers to surrender means it every third time. */
const HONEST = 3;
/** Where the season's and the classic map's newcomers look first. */
const FIRST_CITIES = [2, 3, 4, 5, 7, 8];

/** Somebody who is wanted, and where he stands. */
export interface Wanted {
  readonly onlyId: string;
  /** Of table `myxs`, or `bhxs` for what a guild is after. */
  readonly row: number;
  readonly npc: number;
  readonly city: number;
  readonly end: number;
  /** He has offered to surrender. */
  hasTalked: boolean;
}

const numbersOf = perServer(() => ({ last: 0 }));

/** Longer than what a number holds. */
export const newId = (server: GameServer): string => `9007199255${String(100_000 + ++numbersOf(server).last)}`;

export function lineUpOf(server: GameServer, table: 'myxs' | 'bhxs', row: number): number {
  const name = server.row(table, row)?.name ?? '';
  return Number(server.findRow('battleout', { name })?.id ?? FIRST_LINE_UP + row);
}

/** The season has a map of its own, with other cities. */
export const isOnSeasonMap = (player: Player): boolean => seasonOf(player) === POWERS_SEASON;

/** One that both maps have, always the same for a seed. */
export const commonCity = (seed: number): number => FIRST_CITIES[seed % FIRST_CITIES.length]!;

/** Outside one of the player's own cities. */
export function cityNear(player: Player): number {
  const { server, rid } = player;
  const isSeason = isOnSeasonMap(player);
  const own = isSeason ? citiesOfPower(server, powerThatHolds(player)) : citiesHeldBy(server, rid).map(({ id }) => id);
  const column = isSeason ? 'S2point' : 'point';
  const known = own.filter((id) => server.row('ccxz', id)?.[column]);
  const cities = known.length > 0 ? known : FIRST_CITIES;
  return server.oneOf(cities)!;
}

/** Fights one who is as strong as a share of the player's own power, and says whether he is caught. */
export function fightWanted(player: Player, wanted: Wanted, share: number): boolean {
  wanted.hasTalked = true;
  const own = ownSide(player);
  const power = Math.round(powerOf(player) * share);
  const rules = { warType: FIGHT, stage: 0, map: FIELDS.meadow, rewards: [] };
  const { record, won } = fight(player, own, enemiesWith(player.server, wanted.npc, own, power), rules);
  player.send(1801, record);
  return won;
}

/** Whether the one who offers to surrender means it. */
export function isHonest(wanted: Wanted, of: { surrenders: number }): boolean {
  wanted.hasTalked = true;
  return ++of.surrenders % HONEST === 0;
}
