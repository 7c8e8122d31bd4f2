/*
 * Sets a skill's old and new level side by side, then sends the new picture to its slot on
 * closing. NDGC_5533 opens this tip before it stores the new skill, so both levels are derived
 * from the two ids and not from the store.
 */
import { JiangHuGuanXi } from './JiangHuGuanXi';
import { JiangHuGuanXiHelp } from './JiangHuGuanXiHelp';
import { JiangHuGuanXiSkillLv } from './JiangHuGuanXiSkillLv';
import { NewsTip } from './NewsTip';
import { JiangHuGuanXiSkillLvTipUI } from './tips.ui';

const TO_SLOT = { x: 80, y: 70 };

/** A relation skill has reached its next level. */
export class JiangHuGuanXiSkillLvTip extends NewsTip<JiangHuGuanXiSkillLvTipUI> {
  private skill: JiangHuGuanXiSkillLv | null = null;

  private constructor(
    private readonly before: number,
    private readonly now: number,
  ) {
    super(JiangHuGuanXiSkillLvTipUI);
  }

  static create(before: number, now: number): void {
    new JiangHuGuanXiSkillLvTip(before, now).open();
  }

  override init(): void {
    super.init();
    const { ui, before, now } = this;
    const { getLangStr, getSkillLv } = JiangHuGuanXiHelp;
    ui.lb_lv_now.text = getLangStr('lb_lv', getSkillLv(before));
    ui.lb_lv_next.text = getLangStr('lb_lv', getSkillLv(now));
    const old = ui.sp_now.addChild(new JiangHuGuanXiSkillLv(before));
    this.skill = ui.sp_next.addChild(new JiangHuGuanXiSkillLv(now));
    // The larger overflow of the two counts: 30 and 50 make the ground grow by 50, not by 80.
    this.growFor([old, this.skill]);
  }

  override dispose(): void {
    if (!this.isdelete) this.flyTo(this.skill, JiangHuGuanXi.current?.getXiaKeSkill(this.now), TO_SLOT);
    super.dispose();
  }
}
