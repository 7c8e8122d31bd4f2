/*
 * Fills an award row: what has to be reached, who reached it first, and whether the award can be
 * claimed or was taken. The texts come from the table paihangbang by the award's id, the holder
 * and the state from the award itself. A click asks PBrank for the award.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { RankRewardInfo } from '../../../proto';
import { PBrank } from '../../../state/rank/PBrank';
import { RankType } from '../../../state/rank/RankConst';
import { RankHelp } from '../../../state/rank/RankHelp';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { RankRewardItemUI } from './RankRewardPop.ui';
import { colorOfRank } from './rankTexts';

const NOBODY = '#787878';
const PLAIN = '#45516b';
const GAP = 6;

/** An award for the first who reaches a target. */
export class RankRewardItem extends RankRewardItemUI {
  private award: RankRewardInfo | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.img_bg, this, this.claim);
  }

  setData(award: RankRewardInfo, type: RankType): void {
    this.award = award;
    const aim = TableMng.v_s('paihangbang', award.id, 'mubiao');
    // Two steps of formatting for the campaign: the aim goes into the lb_zhangjie text, and that
    // result into the description. Other boards use the aim as it is.
    const target = type === RankType.campaign ? GameUtil.format(Lang.v('rank', 'lb_zhangjie'), aim) : aim;
    const isFaction = type === RankType.faction;
    const holder = isFaction ? award.armyName : award.playerName;
    this.lb_des.text = GameUtil.format(TableMng.v_s('paihangbang', award.id, 'miaoshu'), target);
    this.lb_caption.text = `${Lang.v('rank', isFaction ? 'lb_title_name_faction' : 'lb_title_name_player')}:`;
    // Measured from the caption, so the caption's text has to be set first.
    this.lb_name.x = this.lb_caption.x + this.lb_caption.textWidth + GAP;
    this.lb_name.text = holder || Lang.v('rank', 'lb_reward_name_empty');
    // Without a holder the line shows the lb_reward_name_empty text in grey, and zizhi is not
    // looked at.
    this.lb_name.color = holder ? colorOfRank(award.zizhi, PLAIN) : NOBODY;
    this.img_get.visible = RankHelp.isAlready(award);
    this.img_red.visible = RankHelp.isCanGet(award);
  }

  private claim(): void {
    // Checked at the time of the click, so a locked or claimed award sends nothing.
    if (this.award && RankHelp.isCanGet(this.award)) PBrank.getById(this.award.id);
  }
}
