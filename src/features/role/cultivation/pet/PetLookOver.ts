/*
 * Fills a window with the skills from SkillYuLangData, one cell each; fillList hands every cell
 * its skill id through refreshData.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { GeneralSkillItem } from '../../heroes/GeneralSkillItem';
import { PetLookOverItemUI, PetLookOverUI } from './PetWindows.ui';
import { SkillYuLangData } from './petSkills';

class PetLookOverItem extends PetLookOverItemUI {
  private readonly icon = this.img_icon.addChild(new GeneralSkillItem());

  refreshData(skill: number): void {
    this.icon.setData2(skill);
    this.lab_name.text = TableMng.v_s('skillsys', skill, 'name');
    // The name comes from skillsys but the quality that colours it from cwskill, so a listed id
    // needs a row in both tables.
    this.lab_name.color = GameColor.getColor(TableMng.v_n('cwskill', skill, 'quality'));
  }
}

/** Every skill that refining can bring. */
export class PetLookOver extends view(PetLookOverUI) {
  override init(): void {
    super.init();
    UIHelp.fillList(this.ui.list_item, PetLookOverItem, SkillYuLangData());
  }
}
