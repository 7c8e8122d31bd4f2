import { Lang } from '../../../core/text/Lang';
import type { RankInfo } from '../../../proto';
import { RankType } from '../../../state/rank/RankConst';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';

/** The colour of a name by the quality of its owner; `plain` without one. */
export function colorOfRank(quality: number, plain: string, scene = false): string {
  return (quality > 0 && XiakeHelp.getShowPinzColor(quality, scene)) || plain;
}

/** Leaderboards of guilds name guilds. */
export function nameOfRank(type: number, { army, name }: RankInfo): string {
  return type === RankType.faction ? army || Lang.v('rank', 'lb_faction_empty') : name;
}
