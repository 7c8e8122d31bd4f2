/*
 * Shows the first five chapter rewards above a progress track, and beside them the hero of the
 * next reward that has one. `update` rebuilds the units, takes the status that each one returns to
 * colour its mark, and stretches the track to the last mark reached. `showHero` then looks through
 * the whole chapter table, not just the five shown.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { FuBenHelp } from '../FuBenHelp';
import { PBfuben } from '../PBfuben';
import { FuBenRewardUI } from './FuBenReward.ui';
import { FuBenRewardUnit, RewardStatus } from './FuBenRewardUnit';

const SHOWN = 5;
/**
 * Goes to `getReward` in the place of a chapter id.
 */
const ALL = -1;
/**
 * `half` is half the unit's width of 132, so each unit is centred above its mark: the second
 * starts at 145 - 66 = 79.
 */
const UNIT = { pitch: 145, half: 66 };

/** The rewards of the first chapters, and the hero whom the next of them brings. */
export class FuBenReward extends view(FuBenRewardUI) {
  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_yjlq, PBfuben, () => PBfuben.getReward(ALL));
    this.shows(() => this.update());
  }

  private update(): void {
    const { ui } = this;
    const cleared = FuBenHelp.maxPassGkID();
    const marks = [ui.img_pro0, ui.img_pro1, ui.img_pro2, ui.img_pro3, ui.img_pro4];
    // The first mark stands at x 0, so 0 already means one chapter reached and -1 is needed for
    // none.
    let reached = -1;
    // `update` can run again, and the old units would otherwise stay below the new ones.
    ui.item.destroyChildren();
    for (const [index, chapterId] of FuBenHelp.getHaveRewardIds().slice(0, SHOWN).entries()) {
      const unit = ui.item.addChild(new FuBenRewardUnit());
      unit.x = index * UNIT.pitch - UNIT.half;
      const isAhead = unit.refreshData(chapterId, cleared) === RewardStatus.ahead;
      const mark = marks[index];
      if (mark) mark.gray = isAhead;
      // The last mark reached wins: with three chapters cleared it is 2 * 145 = 290, half of the
      // track's 580.
      if (mark && !isAhead) reached = mark.x;
    }
    ui.pn_pro.visible = reached >= 0;
    ui.pn_pro.width = Math.max(0, reached);
    ui.btn_yjlq.disabled = FuBenHelp.canGetRewardCount() !== 0;
    this.showHero();
  }

  private showHero(): void {
    const table = TableMng.getTB('trunk_chapter');
    const chapters = table.aIds.filter((id) => table.v_n(id, 'reward_xk') > 0);
    // The first hero not yet received, or the last hero when all are. It is undefined only if no
    // chapter brings a hero.
    const shown = chapters.find((id) => !FuBenHelp.getRewardStatus(Number(id))) ?? chapters.at(-1);
    if (shown === undefined) return;
    const { spt_model, img_reward } = this.ui;
    const model = TableMng.v_n('xiake', table.v_n(shown, 'reward_xk'), 'moxingid');
    spt_model.destroyChildren();
    SkeletonMng.addXiaKeZS(model, spt_model, 0, TableMng.v_n('modelheight', model, 'pic_offsety'));
    img_reward.skin = `res/fuben/${table.v_s(shown, 'zhanshituID')}.png`;
  }
}
