import { Lang } from '../../../../core/text/Lang';
import { GeneralSkillItem } from '../../heroes/GeneralSkillItem';
import { PetSkillItemUI } from './PetMain.ui';
import { openedBy, type PetSkillSlot } from './petSkills';

/** The main skill's mark is red, those of the others are green. */
const MARKS = { zhu: 'res/common/button/vq_smallbtn_04.png', bei: 'res/common/button/vq_smallbtn_02.png' };

/** One of the pet's skills, main or passive. */
export class PetSkillItem extends PetSkillItemUI {
  private readonly icon = this.spr_item.addChild(new GeneralSkillItem());

  constructor() {
    super();
    this.btn_xl.visible = false;
  }

  setData(slot: PetSkillSlot): void {
    this.showType(slot.index > 0 ? 'bei' : 'zhu');
    this.btn_xl.visible = slot.lock && slot.index > 0;
    this.icon.setData2(slot.lock ? slot.id : slot.preview, slot.lock ? '' : openedBy(slot));
  }

  /** A skill alone, without its slot. */
  setSkill(skillId: number, type: 'bei' | 'zhu'): void {
    this.showType(type);
    this.icon.setData2(skillId);
  }

  private showType(type: keyof typeof MARKS): void {
    this.img_type.skin = MARKS[type];
    this.lab_type.text = Lang.v('pet', type);
  }
}
