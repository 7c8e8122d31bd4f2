/*
 * Draws one skill slot, faded and grey for as long as the store holds no skill for it. updateData
 * can run again at any time, as it sets both the locked and the unlocked look.
 */
import { showSkillPicture } from '../../../ui/heroes/skillPicture';
import { JiangHuGuanXiHelp } from './JiangHuGuanXiHelp';
import { PBjianghuguanxi } from './PBjianghuguanxi';
import { JiangHuGuanXiSkillItemUI } from './parts.ui';

const FADED = 0.5;

/** One slot of the relation skills, with its skill or the one that it will have. */
export class JiangHuGuanXiSkillItem extends JiangHuGuanXiSkillItemUI {
  constructor(readonly slot: number) {
    super();
    this.updateData();
  }

  updateData(): void {
    const skill = JiangHuGuanXiHelp.skillOf(this.slot);
    const isLocked = !PBjianghuguanxi.getSkill(this.slot);
    this.img_lv.visible = !isLocked;
    this.img_open.visible = this.img_bg.gray = this.img_icon.gray = isLocked;
    this.img_icon.alpha = isLocked ? FADED : 1;
    // Without a skill the picture and level stay as they were.
    if (!skill) return;
    showSkillPicture(this.img_bg, this.img_icon, skill.id);
    this.lb_lv.text = String(skill.lv);
  }
}
