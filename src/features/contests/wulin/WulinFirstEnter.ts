/*
 * Draws the flag and name of the player's group once, when the window is set up, and closes on a
 * press on box_click, which covers the whole 900 by 900.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { PBwulinfenzheng } from './PBwulinfenzheng';
import { WulinfzHelp } from './WulinfzHelp';
import { WulinFirstEnterUI } from './WulinPopups.ui';

/** Tells for whom the player fights in this war. */
export class WulinFirstEnter extends view(WulinFirstEnterUI) {
  override init(): void {
    super.init();
    const { groupId } = PBwulinfenzheng;
    this.ui.img_camp.skin = WulinfzHelp.getGroupFlag(groupId);
    this.ui.lb_camp.text = WulinfzHelp.getCityName(groupId);
    UIHelp.AddClick(this.ui.box_click, this, this.close);
  }
}
