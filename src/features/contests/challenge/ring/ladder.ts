import { textsOf } from '../../../../core/text/textsOf';
import { type Fighter, fighter } from '../../../../kits/people/Person';
import type { ContestRankEntityVo } from '../../../../proto';

/** Who holds a place of the ladder: a player, or somebody of the game's own. */
export const holderOf = ({ npcId, roleName, rolePower, quality, head, lv }: ContestRankEntityVo): Fighter =>
  npcId ? fighter({ npcId }) : fighter({ name: roleName, power: rolePower, quality, head, level: lv });

export const text = textsOf('arenafight');
