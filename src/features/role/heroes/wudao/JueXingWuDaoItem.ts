/*
 * Draws one wudao skill as a cell with its icon, a lock while it isn't learnt, and a glowing red
 * dot when it can be learnt now. `setData` may run again on the same cell, because it replaces the
 * click handler and `showRed` holds a single glow.
 */
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import type { XiaKeInfo } from '../../../../proto';
import { JuexingwudaoHelp } from './JuexingwudaoHelp';
import { JXWDItemTips } from './JXWDItemTips';
import { JueXingWuDaoItemUI } from './WudaoPage.ui';
import { showWudaoSkill } from './wudaoSkill';

const CAN_LEARN = 4001279;

/** One wudao skill on the hero's page. */
export class JueXingWuDaoItem extends JueXingWuDaoItemUI {
  private glow: EffectSprite | null = null;

  setData(id: number, hero: XiaKeInfo): void {
    showWudaoSkill(this, id);
    // Learnt skills come from the store of the open page, not from `hero`.
    const isLearnt = JuexingwudaoHelp.getIsActive(id);
    this.img_icon.gray = !isLearnt;
    this.img_unlock.visible = !isLearnt;
    this.showRed(JuexingwudaoHelp.showRed(hero.sysId, id));
    // Without this a second call would add a handler beside the one that holds the old id and
    // hero.
    this.img_icon.offAll('click');
    UIHelp.AddClick(this.img_icon, this, () => JXWDItemTips.create(id, hero));
  }

  private showRed(isRed: boolean): void {
    this.img_red.visible = isRed;
    if (isRed) {
      // A glow that already runs is kept, so repeated calls don't pile up effects.
      this.glow ??= EffectMng.addEffect(CAN_LEARN, this.sp_red, { loop: true });
      return;
    }
    EffectMng.removeEffect(this.glow);
    this.glow = null;
  }
}
