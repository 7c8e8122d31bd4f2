/*
 * Shows the ranks of guilds and players from one server message, which is handed to the
 * constructor and not changed afterwards. The base class asks for columns, places and the player's
 * own place, each time saying whether guilds or players are meant. All places go through placeOf,
 * which also builds the empty ones, so a view without any ranks still has complete rows.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UILayerMng } from '../../../framework/UILayerMng';
import type { GC_1524, HaoLingRank } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import type { EventPlace } from '../../../ui/widgets/EventRankRow';
import { EventRanks } from '../../../ui/widgets/EventRanks';
import { JiangHuWarRankUI } from './JiangHuWarRank.ui';

const INK = '#1b2326';
const NO_RANKS: GC_1524 = { roleRanks: [], sectRanks: [] };

/** Who has driven off most enemies where the guilds were called. */
export class JiangHuWarRank extends EventRanks<JiangHuWarRankUI> {
  constructor(private readonly ranks: GC_1524) {
    super(JiangHuWarRankUI, false);
  }

  /** The server tells the ranks after the war; until then there are none. */
  static create(ranks: GC_1524 = NO_RANKS): void {
    // Nothing happens when this view is already the current layer, so ranks passed in that case
    // are not shown.
    if (!(UILayerMng.gInst().gCLayer() instanceof JiangHuWarRank)) new JiangHuWarRank(ranks).open();
  }

  protected override columnOf(isGuild: boolean): string {
    return Lang.v('jianghuwar', isGuild ? 'rank_guild' : 'rank_player');
  }

  protected override placesOf(isGuild: boolean): EventPlace[] {
    const entries = isGuild ? this.ranks.sectRanks : this.ranks.roleRanks;
    // The table decides which places exist, not the message: a rank that nobody holds still gets a
    // row, with its rewards and the text for a free place.
    return TableMng.getTB('haolingrank').aIds.map((id) => {
      const rank = Number(id);
      return placeOf(
        rank,
        entries.find((entry) => entry.rank === rank),
        isGuild,
      );
    });
  }

  protected override freePlace(rank: number, isGuild: boolean): EventPlace {
    return placeOf(rank, undefined, isGuild);
  }

  protected override ownPlace(isGuild: boolean): EventPlace {
    const { myRank, mySectRank } = this.ranks;
    // Without an own entry the rank becomes 0, which also means no rewards. The guild's name is
    // taken from PBrole in either case, so it shows even when the guild is unranked.
    if (isGuild) return { ...placeOf(mySectRank?.rank ?? 0, mySectRank, true), name: PBrole.getSect() };
    const place = placeOf(myRank?.rank ?? 0, myRank, false);
    const head = { id: PBrole.getHeadId(), frame: PBrole.getHeadFrame(), level: PBrole.getLV() };
    // The spread comes first, so that the player's own name, colour and head replace the blanks of
    // a missing entry. Rank, score and rewards stay as placeOf made them.
    return { ...place, name: PBrole.getName(), color: GameColor.getColor(XiakeHelp.getRolePinz()), head };
  }
}

/**
 * An absent entry falls back to empty names and zeros. Rank 0 has no row to look up and gets no
 * rewards; guilds get no head and keep the ink colour.
 */
function placeOf(rank: number, entry: HaoLingRank | undefined, isGuild: boolean): EventPlace {
  const { name = '', sectName = '', killNum = 0, qulity = 0, headId = 0, headBox = 0, lv = 0 } = entry ?? {};
  return {
    rank,
    name: isGuild ? sectName : name,
    empty: Lang.v('jianghuwar', 'rank_free'),
    color: entry && !isGuild ? GameColor.getColor(qulity) : INK,
    score: GameUtil.format(Lang.v('jianghuwar', 'rank_kills'), GameUtil.numberShow(killNum)),
    head: isGuild ? undefined : { id: headId, frame: headBox, level: lv },
    rewards: rank > 0 ? TableMng.v_s('haolingrank', rank, isGuild ? 'sectReward' : 'reward') : '',
  };
}
