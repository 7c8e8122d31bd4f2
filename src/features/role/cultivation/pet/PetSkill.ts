import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { HtmlColorHelp } from '../../../../core/text/HtmlColorHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { view } from '../../../../ui/framework/view';
import { PetSkillItem } from './PetSkillItem';
import { PetSkillUI } from './PetWindows.ui';
import { getcurPetid, PetEffect } from './petGrowth';

/** The pet's main skill, with the pet as it is when awake. */
export class PetSkill extends view(PetSkillUI) {
  override clickAnyClose = true;

  override init(): void {
    super.init();
    const { ui } = this;
    const skill = Number(TableMng.v_s('cwbase', getcurPetid(), 'skill').split('_')[0]);
    ui.spr_skill.addChild(new PetSkillItem()).setSkill(skill, 'zhu');
    ui.lab_name.text = TableMng.v_s('skillsys', skill, 'name');
    ui.lab_name.color = GameColor.getColor(TableMng.v_n('skillsys', skill, 'pinzhi'));
    ui.lab_desc.html = HtmlColorHelp.addStrokeCol(TableMng.v_s('skillsys', skill, 'des'));
    EffectMng.addEffect(PetEffect.awake, ui.spr_ske, 0, 0, 0, true);
  }
}
