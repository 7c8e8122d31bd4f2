/*
 * Fills one row of the list of heroes for an assist slot and wires its two clicks. The number of
 * bonds comes ready with the choice, while the present holder of the slot is asked from
 * GenHelpHelp. The button leads to a request in PBxiake, the question mark to a GenHelpTip beside
 * the row.
 */
import { say } from '../../../../core/data/registry/prompts';
import { Lang } from '../../../../core/text/Lang';
import { registerLayoutClass } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import type { AssistChoice } from '../../../../state/heroes/assistSlots';
import { GenHelpHelp } from '../../../../state/heroes/GenHelpHelp';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { showHeroHead } from './bondHead';
import { countText } from './bondTexts';
import { GenHelpChoiceItemUI } from './GenHelpSys.ui';
import { GenHelpTip } from './GenHelpTip';

const BUTTON = 'res/common/button/vq_smallbtn_';

/** A hero who could take an assist slot, or who leaves it. */
export class GenHelpChoiceItem extends GenHelpChoiceItemUI {
  setData({ xiakeinfo: hero, yfnum, inZhen }: AssistChoice, slot: number): void {
    showHeroHead(this, hero);
    XiakeHelp.setGenName(this.lb_name, hero);
    const none = Lang.v('genhelp', 'none');
    this.lb_luck.html = yfnum > 0 ? countText(yfnum) : none;
    // Matters only for a hero who does not sit here: his button says 'change' over a taken slot
    // and 'up' over an empty one. The one who sits here gets 'down'.
    const isTaken = GenHelpHelp.getPosHelp(slot) !== undefined;
    this.btb_change.skin = `${BUTTON}${inZhen ? '02' : '04'}.png`;
    this.btb_change.label = Lang.v('genhelp', inZhen ? 'down' : isTaken ? 'change' : 'up');
    // A row can be filled again, and a handler left from before would still act for the former
    // hero.
    for (const node of [this.btb_change, this.img_tip]) node.offAll('click');
    UIHelp.AddClick(this.btb_change, PBxiake, PBxiake.reqZhuZhen, [slot, inZhen ? '' : hero.id]);
    UIHelp.AddClick(this.img_tip, this, () => {
      if (yfnum > 0) GenHelpTip.createGained(this, hero.id, slot);
      else say(none);
    });
  }
}
registerLayoutClass(GenHelpChoiceItemUI.path, GenHelpChoiceItem);
