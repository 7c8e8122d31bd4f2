/*
 * Announces a risen fame level together with the skill that belongs to it. The new level is all it
 * is given: init looks up the skill, fills the texts and stretches the ground if the description
 * is long. Closing sends the skill's picture towards a button of the relations window.
 */
import { JiangHuGuanXi } from './JiangHuGuanXi';
import { JiangHuGuanXiHelp } from './JiangHuGuanXiHelp';
import { JiangHuGuanXiSkillLv } from './JiangHuGuanXiSkillLv';
import { NewsTip } from './NewsTip';
import { JiangHuGuanXiLvTipUI } from './tips.ui';

const TO_TAB = { x: 70, y: 80 };

/** The fame level has risen: a skill is new, or may rise further. */
export class JiangHuGuanXiLvTip extends NewsTip<JiangHuGuanXiLvTipUI> {
  private skill: JiangHuGuanXiSkillLv | null = null;

  private constructor(private readonly level: number) {
    super(JiangHuGuanXiLvTipUI);
  }

  static create(level: number): void {
    new JiangHuGuanXiLvTip(level).open();
  }

  override init(): void {
    super.init();
    const { ui, level } = this;
    const { getLangStr } = JiangHuGuanXiHelp;
    const skillId = JiangHuGuanXiHelp.gexExpSkillIdByLv(level);
    const skillLevel = JiangHuGuanXiHelp.getSkillLv(skillId);
    ui.lb_lv_old.text = getLangStr('skill_lv', level - 1);
    ui.lb_lv_new.text = getLangStr('skill_lv', level);
    ui.lb_title.text = getLangStr(skillLevel > 1 ? 'lv_title_1' : 'lv_title_0', skillLevel);
    this.skill = ui.sp_item.addChild(new JiangHuGuanXiSkillLv(skillId));
    this.growFor([this.skill]);
  }

  override dispose(): void {
    // flyTo does nothing when init has left no skill or the window isn't open, so either may be
    // missing here.
    if (!this.isdelete) this.flyTo(this.skill, JiangHuGuanXi.current?.getXiaKeBtn(), TO_TAB);
    super.dispose();
  }
}
