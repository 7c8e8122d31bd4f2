import { perDay } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer } from '../../../core/Player';

/** Rows of table `fubencl`. */
export const Row = { tries: 1, prices: 2, companion: 6 } as const;

export const setting = (server: GameServer, row: number): string => server.row('fubencl', row)?.args ?? '';

/** The chapters that a player has come through. */
export const passedOf = perPlayer(() => ({ passIds: [] as number[] }));
export const countsOf = perDay(() => ({ ridden: 0, bought: 0 }));

/** How often a player can still ride today. */
export function ridesLeft(player: Player): number {
  const { ridden, bought } = countsOf(player);
  return Number(setting(player.server, Row.tries)) + bought - ridden;
}
