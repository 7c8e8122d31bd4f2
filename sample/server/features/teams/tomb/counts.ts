import { perDay, thisWeek } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer } from '../../../core/Player';

/** Rows of table `tomb_cl`. */
export const Row = { tries: 1, limits: 8, sweep: 10 } as const;

export const setting = (server: GameServer, row: number): string => server.row('tomb_cl', row)?.args ?? '';

export const countsOf = perDay(() => ({ used: 0 }));
export const weekOf = perDay(() => ({ best: 0, claimed: [] as number[] }), { period: thisWeek });
export const bestOf = perPlayer(() => ({ max: 0 }));

/** How often a player can still go into the tomb today. */
export const tombsLeft = (player: Player): number => Number(setting(player.server, Row.tries)) - countsOf(player).used;

/** What lies on the way to a wave. */
export function spoils(wave: number): string {
  const things = [`106_0_${wave * 1500}`];
  if (wave >= 5) things.push(`111_3001101_${Math.floor(wave / 5)}`);
  if (wave >= 10) things.push('111_3001605_1');
  if (wave >= 15) things.push('111_3001502_1');
  return wave > 0 ? things.join(',') : '';
}
