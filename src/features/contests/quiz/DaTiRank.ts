/*
 * Shows the quiz's ranking in one window, for guilds or for players. The records come from
 * PBdati.rankData, and placeOf turns each into the row that the EventRanks base works with. The
 * base gets the column title, the listed places, the free places and the player's own place from
 * the overridden methods. Where the server sent no own record, a default one is completed with
 * what PBrole knows.
 */
import { PBrole } from '../../../core/data/PBrole';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { textsOf } from '../../../core/text/textsOf';
import { UILayerMng } from '../../../framework/UILayerMng';
import { type AnswerRank, create } from '../../../proto';
import { PBdati } from '../../../state/quiz/PBdati';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import type { EventPlace } from '../../../ui/widgets/EventRankRow';
import { EventRanks } from '../../../ui/widgets/EventRanks';
import { DaTiHelp } from './DaTiHelp';
import { DaTiRankUI } from './DaTiRank.ui';

const PLAIN = '#575047';

/** All places of the quiz, of guilds and of players. */
export class DaTiRank extends EventRanks<DaTiRankUI> {
  static create(): void {
    if (!(UILayerMng.gInst().gCLayer() instanceof DaTiRank)) new DaTiRank(DaTiRankUI, true).open();
  }

  protected override columnOf(isGuild: boolean): string {
    return Lang.v('rank', isGuild ? 'lb_title_name_faction' : 'lb_title_name_player');
  }

  protected override placesOf(isGuild: boolean): EventPlace[] | null {
    // Null means that no ranking has arrived yet, which is not the same as an empty list.
    if (!PBdati.rankData) return null;
    const { armyRank, peopleRank } = PBdati.rankData;
    return (isGuild ? armyRank : peopleRank).map((record) => placeOf(record, isGuild));
  }

  protected override freePlace(rank: number, isGuild: boolean): EventPlace {
    // The last key wins, so 'free' replaces the 'no_guild' text that placeOf sets.
    return { ...placeOf(create('AnswerRank', { rank }), isGuild), empty: text('free') };
  }

  protected override ownPlace(isGuild: boolean): EventPlace {
    return placeOf(isGuild ? ownGuild() : ownRecord(), isGuild);
  }
}

const text = textsOf('dati');

function placeOf({ rank, name, point, quality, headId, headBox }: AnswerRank, isGuild: boolean): EventPlace {
  const common = { rank, name, score: text('points', GameUtil.numberShow(point)), empty: text('no_guild') };
  if (isGuild) return { ...common, color: PLAIN, rewards: DaTiHelp.getRankArmyAward(rank) };
  const head = { id: headId, frame: headBox };
  return { ...common, color: GameColor.getColor(quality), head, rewards: DaTiHelp.getRankRoleAward(rank) };
}

/**
 * The name stands after the spread, so the player's own guild name also replaces the one in the
 * record.
 */
const ownGuild = (): AnswerRank => ({
  ...(PBdati.rankData?.myArmy ?? create('AnswerRank')),
  name: PBrole.getSect(),
});

/**
 * Only rank and points are taken from the ranking; name, head, frame and quality are the player's
 * present ones.
 */
function ownRecord(): AnswerRank {
  const { rank, point } = PBdati.rankData?.myRank ?? create('AnswerRank');
  const look = { name: PBrole.getName(), headId: PBrole.getHeadId(), headBox: PBrole.getHeadFrame() };
  return create('AnswerRank', { rank, point, ...look, quality: XiakeHelp.getRolePinz() });
}
