import type { GameServer } from '../../core/GameServer';
import { perServer } from '../../core/Player';

/** People who have sworn brotherhood, or are about to. */
export interface Brotherhood {
  readonly title: string;
  /** Role ids, the leader first. */
  members: string[];
  isSworn: boolean;
}

export const brotherhoodsOf = perServer((): Brotherhood[] => []);

export const brotherhoodOf = (server: GameServer, rid: string): Brotherhood | undefined =>
  brotherhoodsOf(server).find(({ members }) => members.includes(rid));
