import { UIHelp } from '../../../framework/UIHelp';
import { showSkillPicture } from '../../../ui/heroes/skillPicture';
import { GeneralSkillItemUI } from './GeneralSkillItem.ui';
import { GenSkillTip } from './tip/GenSkillTip';

const EMPTY = 'res/common/element/vq_skillbg_white.png';

/** The round picture of a skill; a touch tells what the skill does. */
export class GeneralSkillItem extends GeneralSkillItemUI {
  private skillId = 0;

  constructor() {
    super();
    this.img_open.visible = false;
    UIHelp.AddClick(this.img_icon, this, this.showTip);
  }

  /** Without a skill it is empty. What is closed is grey, says what opens it, and tells nothing. */
  setData2(skillId: number, closedText = ''): void {
    const isClosed = closedText !== '';
    this.skillId = isClosed ? 0 : skillId;
    this.img_open.visible = isClosed;
    this.lbl_open.text = closedText;
    this.img_bg.gray = this.img_icon.gray = isClosed;
    this.lb_empty.visible = skillId <= 0 && !isClosed;
    if (skillId > 0) {
      showSkillPicture(this.img_bg, this.img_icon, skillId);
      return;
    }
    this.img_bg.skin = EMPTY;
    this.img_icon.skin = '';
  }

  private showTip(): void {
    if (this.skillId > 0) GenSkillTip.create(this.skillId, this);
  }
}
