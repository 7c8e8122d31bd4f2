/*
 * Shows the top of the ladder with the daily rewards of each rank, and the player's own standing
 * below it. Opening the view asks for the ranking; the answer fills PBarenafight, and draw reads
 * the list and the own record from there. Rows and footer take their rewards from the same helper.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { GameColor } from '../../../../core/text/GameColor';
import { GameUtil } from '../../../../core/text/GameUtil';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import type { ContestRankEntityVo } from '../../../../proto';
import { RankConst } from '../../../../state/rank/RankConst';
import { RankHelp } from '../../../../state/rank/RankHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { ArenaFightHelp } from './ArenaFightHelp';
import { ArenaFightPHBItemUI, ArenaFightPHBUI } from './ArenaFightPHB.ui';
import { holderOf, text } from './ladder';
import { PBarenafight } from './PBarenafight';

/**
 * An id for the table of constants; the number found there limits how many rows are drawn.
 */
const LINES = 101;
const REWARDS = { w: 100, h: 100, spaceX: 14, center: true };

class ArenaFightPHBItem extends ArenaFightPHBItemUI {
  refreshData(record: ContestRankEntityVo): void {
    const { name, power, quality } = holderOf(record);
    RankHelp.rankShow(record.sort, this.img_ground, this.lb_rank);
    // Rank 1 takes entry 0. Ranks past the end of the table get an empty skin, so no medal of an
    // earlier record stays in the row.
    this.img_medal.skin = RankConst.RES_RANK[record.sort - 1] ?? '';
    this.lb_name.text = name;
    this.lb_name.color = GameColor.getColor(quality);
    this.lb_power.text = GameUtil.numberShowM(Number(power), true);
    GoodsItemMng.CreateAndUpdate(this.spr_items, ArenaFightHelp.dailyRewards(record.sort), REWARDS);
  }
}

/** The ladder of the ring arena from its top, and what a day on each place brings. */
export class ArenaFightPHB extends view(ArenaFightPHBUI) {
  override init(): void {
    super.init();
    // Set up before the request, so that the answer finds its listener.
    this.hear(3709, () => this.draw());
    PBarenafight.reqRank();
  }

  private draw(): void {
    const { list_rank, lab_rank, font_value, spr_items } = this.ui;
    UIHelp.fillList(list_rank, ArenaFightPHBItem, PBarenafight.rankList.slice(0, ConstHelp.getConstNumber(LINES)));
    list_rank.scrollTo(0);
    const own = PBarenafight.myRanData;
    // False for rank 0 and for ranks below the last band; the footer then shows the words for no
    // rank and no rewards.
    const isRanked = ArenaFightHelp.isrank();
    lab_rank.text = own && isRanked ? String(own.sort) : text('wsb');
    font_value.text = own ? text('zhan') + GameUtil.numberShowM(Number(own.rolePower), true) : '';
    // Cleared in every case, because an unranked player gets no new goods and would otherwise keep
    // the old ones in sight.
    spr_items.destroyChildren();
    if (own && isRanked) GoodsItemMng.CreateAndUpdate(spr_items, ArenaFightHelp.dailyRewards(own.sort), REWARDS);
  }
}
