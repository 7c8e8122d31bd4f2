/*
 * Fills a small view with a skill's picture, name, level and description, all derived from the
 * skill's id; the tips measure its overflow to make room for long descriptions.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlColorHelp } from '../../../core/text/HtmlColorHelp';
import { showSkillPicture } from '../../../ui/heroes/skillPicture';
import { JiangHuGuanXiHelp } from './JiangHuGuanXiHelp';
import { JiangHuGuanXiSkillLvUI } from './parts.ui';

const GREEN = '#8fd29b';

/** A skill at one of its levels. */
export class JiangHuGuanXiSkillLv extends JiangHuGuanXiSkillLvUI {
  constructor(skillId: number) {
    super();
    showSkillPicture(this.img_bg, this.img_icon, skillId);
    this.lb_lv.text = String(JiangHuGuanXiHelp.getSkillLv(skillId));
    this.lb_name.text = TableMng.v_s('skillsys', skillId, 'name');
    GameColor.setColorScene(this.lb_name, TableMng.v_n('skillsys', skillId, 'pinzhi'));
    const text = HtmlColorHelp.replaceHtmlColor(TableMng.v_s('skillsys', skillId, 'des'), GREEN);
    this.lb_des.html = HtmlColorHelp.addStrokeCol(text);
  }

  /** How far the description reaches below its place. */
  get overflow(): number {
    // Content 130 high in a label of 100 gives 30; a shorter text gives 0, never a negative
    // number, so it can't shrink a tip.
    return Math.max(0, this.lb_des.contentHeight - this.lb_des.height);
  }
}
