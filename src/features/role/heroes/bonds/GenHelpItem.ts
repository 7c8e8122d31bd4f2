/*
 * Shows a hero of the formation with his count of active bonds, and opens the tip with the bonds
 * of his kind on a click. The count goes by the hero's id, the tip by his sysId.
 */
import { registerLayoutClass } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import type { XiaKeInfo } from '../../../../proto';
import { GenHelpHelp } from '../../../../state/heroes/GenHelpHelp';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { countText } from './bondTexts';
import { GenHelpItemUI } from './GenHelpSys.ui';
import { GenHelpTip } from './GenHelpTip';

/** A hero of the formation and how many of his bonds are active. */
export class GenHelpItem extends GenHelpItemUI {
  refreshData(hero: XiaKeInfo): void {
    XiakeHelp.setGenName(this.lb_name, hero);
    this.lb_luck.html = countText(GenHelpHelp.activtYFNum(hero.id));
    // Refilling would otherwise leave the former hero's tip on the same cell.
    this.offAll('click');
    UIHelp.AddClick(this, this, () => GenHelpTip.create(this, hero.sysId));
  }
}
registerLayoutClass(GenHelpItemUI.path, GenHelpItem);
