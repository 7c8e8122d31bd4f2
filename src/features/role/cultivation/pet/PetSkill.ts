/*
 * Shows the first skill of the current pet in a window, with its icon, name and description and
 * the pet's figure. All of it is read once in init, and nothing here redraws it while the window
 * is open.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { HtmlColorHelp } from '../../../../core/text/HtmlColorHelp';
import { view } from '../../../../framework/view';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { PetSkillItem } from './PetSkillItem';
import { PetSkillUI } from './PetWindows.ui';
import { getcurPetid, getPetSkinID, PetEffect } from './petGrowth';

/** A skin's figure stands on its feet. */
const FEET = 150;
const SKIN_SCALE = 0.6;

/** The pet's main skill, with the pet as it is when awake. */
export class PetSkill extends view(PetSkillUI) {
  override clickAnyClose = true;

  override init(): void {
    super.init();
    const { ui } = this;
    // The field holds parts joined by underscores, and the first is the main skill: '7_8_9' gives
    // 7.
    const skill = Number(TableMng.v_s('cwbase', getcurPetid(), 'skill').split('_')[0]);
    ui.spr_skill.addChild(new PetSkillItem()).setSkill(skill, 'zhu');
    ui.lab_name.text = TableMng.v_s('skillsys', skill, 'name');
    ui.lab_name.color = GameColor.getColor(TableMng.v_n('skillsys', skill, 'pinzhi'));
    ui.lab_desc.html = HtmlColorHelp.addStrokeCol(TableMng.v_s('skillsys', skill, 'des'));
    const skin = getPetSkinID();
    // Skin 0 means that none is worn; the awake effect is then used without asking whether the pet
    // is awake.
    if (skin === 0) EffectMng.addEffect(PetEffect.awake, ui.spr_ske, { loop: true });
    else SkeletonMng.addXiaKeZS(skin, ui.spr_ske, 0, FEET, SKIN_SCALE);
  }
}
