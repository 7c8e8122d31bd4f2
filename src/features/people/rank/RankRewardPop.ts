/*
 * Shows the awards of a leaderboard as common offer rows. The layer listens first and then
 * requests; when 3303 or 3304 arrives, the list is built anew from the awards RankHelp gives.
 * awardOffer turns an award into the row's texts, rewards and claim state, and holderOf writes the
 * note on who got there first.
 */
import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { nameHtml } from '../../../core/text/nameHtml';
import { Claim } from '../../../defs/Claim';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { RankRewardInfo } from '../../../proto';
import { PBrank } from '../../../state/rank/PBrank';
import { RankType } from '../../../state/rank/RankConst';
import { RankHelp } from '../../../state/rank/RankHelp';
import { type Offer, OfferRow } from '../../../ui/widgets/OfferRow';
import { RankRewardPopUI } from './RankRewardPop.ui';
import { colorOfRank } from './rankTexts';

const NOBODY = '#787878';
const PLAIN = '#45516b';

/** The awards of a leaderboard. */
export class RankRewardPop extends UILayer<RankRewardPopUI> {
  private constructor(private readonly type: RankType) {
    super(RankRewardPopUI);
  }

  static create(type: RankType): void {
    new RankRewardPop(type).open();
  }

  override init(): void {
    super.init();
    // A login while the popup is open asks for the awards again, so the list does not stay with
    // what came before.
    this.hear(LOGIN, () => PBrank.reqAwards(this.type));
    // Both messages rebuild the whole list, so the claim states are worked out afresh.
    this.hear([3303, 3304], () => {
      const offers = RankHelp.getAwards().map((award) => awardOffer(award, this.type));
      UIHelp.fillList(this.ui.list_award, OfferRow, offers);
    });
    PBrank.reqAwards(this.type);
  }
}

/** Everybody gets something for the first who reaches a target. */
function awardOffer(award: RankRewardInfo, type: RankType): Offer {
  // The three texts lie in the same table row, so the field name is enough to fetch them.
  const text = (field: 'mubiao' | 'miaoshu' | 'jiangli') => TableMng.v_s('paihangbang', award.id, field);
  const target =
    type === RankType.campaign ? GameUtil.format(Lang.v('rank', 'lb_zhangjie'), text('mubiao')) : text('mubiao');
  // Covers claimed awards too. The claim state below therefore tests for done first; otherwise a
  // taken award would show as ready.
  const isReached = RankHelp.isCanGet(award) || RankHelp.isAlready(award);
  return {
    name: GameUtil.format(text('miaoshu'), target),
    rewards: text('jiangli'),
    claim: RankHelp.isAlready(award) ? Claim.done : isReached ? Claim.ready : Claim.locked,
    note: holderOf(award, type === RankType.faction),
    press: () => PBrank.getById(award.id),
  };
}

/**
 * Returns markup, with the colour in the text itself, since the note is handed to the row as a
 * string.
 */
function holderOf({ armyName, playerName, zizhi }: RankRewardInfo, isGuild: boolean): string {
  const holder = isGuild ? armyName : playerName;
  if (!holder) return HtmlText.font(Lang.v('rank', 'lb_reward_name_empty'), NOBODY);
  // The holder's name passes through nameHtml before it is set into markup, unlike the fixed text
  // above.
  return HtmlText.font(nameHtml(holder), colorOfRank(zizhi, PLAIN));
}
