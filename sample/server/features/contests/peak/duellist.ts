import { perDay } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';

export const SLOTS = 6;
export const GROUPS = 6;
export const GROUP_SLOTS = 8;
/** Rows of table `peak_cont` with the ids that can be used. */
export const Pool = { manuals: 1, heroes: 2 } as const;

export interface Standing {
  tier: number;
  star: number;
}

interface Duellist extends Standing {
  /** Heroes by slot, groups of manuals with what each slot of theirs holds, and the group that each hero uses. */
  heroes: number[];
  groups: { name: string; manuals: number[] }[];
  uses: number[];
  fought: number;
  wins: number;
  warned: boolean;
  taken: { partId: number; star: number }[];
}

export const poolOf = (server: GameServer, row: number): number[] =>
  (server.row('peak_cont', row)?.args ?? '').split(',').map(Number);

function newDuellist({ server }: Player): Duellist {
  const manuals = poolOf(server, Pool.manuals);
  const groups = Array.from({ length: GROUPS }, (_, index) => ({
    name: '',
    // The first group is ready to be used.
    manuals: Array.from({ length: GROUP_SLOTS }, (_, slot) => (index === 0 ? (manuals[slot * 2] ?? 0) : 0)),
  }));
  const uses = Array.from({ length: SLOTS }, () => 1);
  return { tier: 1, star: 0, heroes: uses.map(() => 0), groups, uses, fought: 0, wins: 0, warned: false, taken: [] };
}

export const duellistOf = perDay(newDuellist, { renew: (_, before) => ({ ...before, fought: 0 }) });

/** How many duels a player has fought today. */
export const duelsOf = (player: Player): number => duellistOf(player).fought;
