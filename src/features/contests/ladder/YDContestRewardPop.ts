/*
 * Shows what can be earned in the ladder on three tabs: one for the number of challenges and two
 * for places. `show` stores the tab and calls `draw`, which sets the whole popup from that number
 * and the current data. The challenge list is made of offers that can be claimed, the place lists
 * of plain rows read from `display_rank`.
 */
import { TableMng } from '../../../core/data/TableMng';
import { Claim } from '../../../defs/Claim';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { rangeOf } from '../../../kits/people/Bands';
import { RankHelp } from '../../../state/rank/RankHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { type Offer, OfferRow } from '../../../ui/widgets/OfferRow';
import { YDContestRewardItemUI, YDContestRewardPopUI } from './ladder.ui';
import { PBydcontest } from './PBydcontest';
import { text, YDContestHelp } from './YDContestHelp';

const CELL = { w: 104, h: 104, spaceX: 14, center: false };

/** What places bring at the end of the season. */
class YDContestRewardItem extends YDContestRewardItemUI {
  refreshData(row: number): void {
    const [first, last] = rangeOf(TableMng.v_s('display_rank', row, 'ranking'));
    RankHelp.rankShow(first, this.img_rank);
    // A range of one place is shown as a single number: 1 to 1 gives 1, while 4 to 10 gives
    // "4-10".
    this.lb_rank.text = text('lb_rank_num', first === last ? first : `${first}-${last}`);
    GoodsItemMng.CreateAndUpdate(this.spr_goods, TableMng.v_s('display_rank', row, 'reward'), CELL);
  }
}

/** Rewards for challenges, and for the places of players and guilds. */
export class YDContestRewardPop extends view(YDContestRewardPopUI) {
  /**
   * Also serves as the `type` of `display_rank`: 1 is players and 2 is guilds, as in `Ranked`,
   * while 0 stands for the challenge rewards. The order of the tab buttons therefore can't be
   * changed alone.
   */
  private tab = 0;

  override init(): void {
    super.init();
    const { btn_tab0, btn_tab1, btn_tab2 } = this.ui;
    for (const [index, tab] of [btn_tab0, btn_tab1, btn_tab2].entries()) UIHelp.AddClick(tab, this, this.show, [index]);
    this.shows(() => this.draw());
  }

  private show(tab: number): void {
    this.tab = tab;
    this.draw();
  }

  private draw(): void {
    const { btn_tab0, btn_tab1, btn_tab2, red_tab, list_tries, list_ranks, lb_tip } = this.ui;
    for (const [index, tab] of [btn_tab0, btn_tab1, btn_tab2].entries()) tab.selected = index === this.tab;
    const isRanks = this.tab > 0;
    red_tab.visible = YDContestHelp.isRewardRed();
    list_tries.visible = !isRanks;
    list_ranks.visible = lb_tip.visible = isRanks;
    if (isRanks) UIHelp.fillList(list_ranks, YDContestRewardItem, YDContestHelp.rankRows(this.tab));
    else UIHelp.fillList(list_tries, OfferRow, YDContestHelp.steps().map(stepOffer).sort(byClaim));
  }
}

/**
 * The order of the list follows the numeric values of `Claim`. Sorting is stable, so offers in the
 * same state keep the order of the table.
 */
const byClaim = (a: Offer, b: Offer): number => a.claim - b.claim;

/**
 * Whether a reward was taken is checked first, because a taken step is finished as well. After 7
 * challenges, an untaken threshold of 5 is ready and has no note, while one of 10 is locked and
 * notes "7/10".
 */
function stepOffer(step: number): Offer {
  const isFinished = YDContestHelp.isFinishReward(step);
  const needed = YDContestHelp.needed(step);
  return {
    name: text('lb_challenge_count', needed),
    rewards: TableMng.v_s('display_challenge', step, 'reward'),
    claim: YDContestHelp.isAlreadyGetReward(step) ? Claim.done : isFinished ? Claim.ready : Claim.locked,
    note: isFinished ? '' : `${PBydcontest.detailData?.challengeCnt ?? 0}/${needed}`,
    press: () => PBydcontest.getAwardById(step),
  };
}
