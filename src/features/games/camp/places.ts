import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { create, type QlfPlayerRank } from '../../../proto';
import type { EventPlace } from '../../../ui/widgets/EventRankRow';
import { QlfgameHelp } from './QlfgameHelp';

/** A place of the ranking with what it brings. */
export function placeOf({ rank, name, quality, score, killNum }: QlfPlayerRank, win: boolean): EventPlace {
  const points = GameUtil.format(Lang.v('qlfgame', 'jifen'), score);
  return {
    rank,
    name,
    empty: Lang.v('qlfgame', 'xwyd'),
    color: GameColor.getColor(quality),
    score: killNum > 0 ? `${points}　击败${killNum}` : points,
    rewards: QlfgameHelp.getRankData(rank, win),
  };
}

/** At least so many places; nobody holds the last ones. */
export function placesOf(ranks: readonly QlfPlayerRank[], least: number, win: boolean): EventPlace[] {
  const count = Math.max(least, ranks.length);
  return Array.from({ length: count }, (_, i) => placeOf(ranks[i] ?? create('QlfPlayerRank', { rank: i + 1 }), win));
}
