import { GameColor } from '../../../core/text/GameColor';
import { textsOf } from '../../../core/text/textsOf';
import { create, type QlfPlayerRank } from '../../../proto';
import type { EventPlace } from '../../../ui/widgets/EventRankRow';
import { QlfgameHelp } from './QlfgameHelp';

const text = textsOf('qlfgame');

/** A place of the ranking with what it brings. */
export function placeOf({ rank, name, quality, score, killNum }: QlfPlayerRank, win: boolean): EventPlace {
  return {
    rank,
    name,
    empty: text('xwyd'),
    color: GameColor.getColor(quality),
    score: killNum > 0 ? text('jifen_beaten', score, killNum) : text('jifen', score),
    rewards: QlfgameHelp.getRankData(rank, win),
  };
}

/** At least so many places; nobody holds the last ones. */
export function placesOf(ranks: readonly QlfPlayerRank[], least: number, win: boolean): EventPlace[] {
  const count = Math.max(least, ranks.length);
  return Array.from({ length: count }, (_, i) => placeOf(ranks[i] ?? create('QlfPlayerRank', { rank: i + 1 }), win));
}
