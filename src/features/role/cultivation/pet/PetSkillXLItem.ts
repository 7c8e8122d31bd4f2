import { ask } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { PBpet } from '../../../../state/cultivation/PBpet';
import { GeneralSkillItem } from '../../heroes/GeneralSkillItem';
import { PetSkillXLItemUI } from './PetWindows.ui';
import { getcurPetid } from './petGrowth';
import { isPendingWorse, openedBy, type PetSkillSlot } from './petSkills';

/** The only kind of replacing that there is. */
const REPLACE = 0;

interface Slot extends PetSkillSlot {
  /** The skill that was drawn may go there. It is known before the reels have told it, so the cell doesn't ask itself. */
  readonly canTake: boolean;
}

/** A passive slot, which can take the skill that was drawn. */
export class PetSkillXLItem extends PetSkillXLItemUI {
  private readonly icon = this.img_icon.addChild(new GeneralSkillItem());

  refreshData(slot: Slot): void {
    const { id, lock, preview } = slot;
    const shown = lock ? id : preview;
    this.icon.setData2(shown, lock ? '' : openedBy(slot));
    this.lab_name.text = shown > 0 ? TableMng.v_s('skillsys', shown, 'name') : Lang.v('pet', 'kong');
    if (shown > 0) this.lab_name.color = GameColor.getColor(TableMng.v_n('cwskill', shown, 'quality'));
    this.btn_click.visible = slot.canTake;
    this.btn_click.gray = !lock;
    this.btn_click.mouseEnabled = lock;
    UIHelp.AddClick(this.btn_click, this, this.replace, [slot]);
  }

  private replace(slot: PetSkillSlot): void {
    const go = () => PBpet.reqReplaceSkill(getcurPetid(), REPLACE, slot.index);
    if (!isPendingWorse(slot)) {
      go();
      return;
    }
    ask(PBpet, Lang.v('pet', 'tip2'), go);
  }
}
