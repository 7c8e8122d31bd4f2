/*
 * Draws one assist slot as locked, empty or taken, and opens the choice of heroes for it on a
 * click. The slot's data tell whether it is open; who sits there is looked up through GenHelpHelp
 * and then in PBxiake's heroes.
 */
import { registerLayoutClass } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import type { AssistSlot } from '../../../../state/heroes/assistSlots';
import { GenHelpHelp } from '../../../../state/heroes/GenHelpHelp';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { showHeroHead } from './bondHead';
import { GenHelpChoice } from './GenHelpChoice';
import { GenHelpHeadUI } from './GenHelpSys.ui';

const EMPTY = 'res/common/element/vq_rolebg_01.png';

/** A place for an assist. */
export class GenHelpHead extends GenHelpHeadUI {
  refreshData({ pos, unLock, lockdesc }: AssistSlot): void {
    // Clears what showHeroHead may have set earlier, since a slot without a hero never calls it.
    for (const picture of [this.img_icon, this.img_frame, this.img_zhiye, this.img_zhiyeBg]) picture.skin = '';
    this.img_bg.skin = EMPTY;
    this.lb_name.text = '';
    this.box_lock.visible = !unLock;
    this.lbl_lock.text = lockdesc;
    const assist = unLock ? GenHelpHelp.getPosHelp(pos) : undefined;
    const hero = PBxiake.allGenDict.get(assist?.gid ?? '');
    // An assist whose record is not in allGenDict still shows the plus, but no red dot, because
    // that asks for no assist at all.
    this.img_add.visible = unLock && !hero;
    this.img_xiakRed.visible = unLock && !assist && GenHelpHelp.posRed(pos);
    if (hero) {
      showHeroHead(this, hero);
      XiakeHelp.setGenName(this.lb_name, hero);
    }
    this.box_click.offAll('click');
    if (unLock) UIHelp.AddClick(this.box_click, this, () => GenHelpChoice.create(pos));
  }
}
registerLayoutClass(GenHelpHeadUI.path, GenHelpHead);
