import { perDay } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer } from '../../../core/Player';

const RETURNS = 60 * 60;
/** Rows of table `sword_const`. */
const Row = { alone: 1, alonePrices: 2, masters: 3, mastersPrices: 4 } as const;

const constant = (server: GameServer, row: number): string => server.row('sword_const', row)?.args ?? '';
const mostVisits = (server: GameServer) => Number(constant(server, Row.masters));

/** What has been bought and fought today. */
export const dayOf = perDay(() => ({ masters: 0, alone: 0, fought: 0 }));

const visits = perPlayer(({ server }) => ({
  left: mostVisits(server),
  /** When the next one comes back; 0 when none is missing. */
  returns: 0,
  /** Until when a master doesn't let the player in again. */
  cooling: new Map<number, number>(),
  /** How his last visit has ended while he was away, until he has heard it. */
  missed: '',
}));

/** Visits to masters come back one by one. */
export function visitsOf(player: Player) {
  const { server } = player;
  const own = visits(player);
  while (own.returns > 0 && own.returns <= server.seconds()) {
    own.left++;
    own.returns = own.left < mostVisits(server) ? own.returns + RETURNS : 0;
  }
  return own;
}

export function useVisit(player: Player): void {
  const { server } = player;
  const own = visitsOf(player);
  if (own.left >= mostVisits(server)) own.returns = server.seconds() + RETURNS;
  own.left--;
}

export function addVisits(player: Player, count: number): void {
  const own = visitsOf(player);
  own.left += count;
  if (own.left >= mostVisits(player.server)) own.returns = 0;
}

/** How often the player may still fight alone today. */
export function fightsLeft(player: Player): number {
  const { alone, fought } = dayOf(player);
  return Number(constant(player.server, Row.alone)) + alone - fought;
}

/** The prices of all visits or fights that can be bought in a day. */
export const pricesOf = (server: GameServer, isMaster: boolean): string[] =>
  constant(server, isMaster ? Row.mastersPrices : Row.alonePrices).split(',');

/** What the list of challenges tells of it. */
export const swordTriesLeft = (player: Player): { swordSingle: number; swordMaster: number } => ({
  swordSingle: fightsLeft(player),
  swordMaster: visits(player).left,
});
