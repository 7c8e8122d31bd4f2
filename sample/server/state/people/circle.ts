import { PlayerRelation } from '../../../../src/defs/GameEnum';
import { type Player, perPlayer } from '../../core/Player';

/** People by role id: whom the player knows, who asks for him, and whom he doesn't want to see. */
export const circleOf = perPlayer(() => ({
  friends: new Set<string>(),
  requests: new Set<string>(),
  /** Whom he has asked himself, without an answer so far. */
  asked: new Set<string>(),
  blacks: new Set<string>(),
}));

export function relationTo(player: Player, rid: string): PlayerRelation {
  const { friends, blacks } = circleOf(player);
  if (friends.has(rid)) return PlayerRelation.FRIEND;
  return blacks.has(rid) ? PlayerRelation.BLACK : PlayerRelation.DEFAULT;
}
