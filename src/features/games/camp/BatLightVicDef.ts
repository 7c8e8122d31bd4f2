/*
 * Tells the player whether his camp has won, with pictures, words and a sound that depend on
 * message 1459 and his camp. A touch on the page or around it closes it and opens BatLightResult.
 */
import { UISound } from '../../../core/host/UISound';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { BatLightResult } from './BatLightResult';
import { PBqlfgame } from './PBqlfgame';
import { BatLightVicDefUI } from './panels.ui';

const PICTURES = 'res/sgame/battlelight/jzqlf';

/** The lamp goes to one of the camps. Any touch leads to what it brings. */
export class BatLightVicDef extends view(BatLightVicDefUI) {
  /**
   * The usual closing by a touch outside would skip the result, so next takes that touch over.
   */
  override clickBlankUnClose = true;

  override init(): void {
    super.init();
    const { ui } = this;
    const camp = PBqlfgame.getMyCamp();
    // Without the message there is no winning camp, and the page shows a defeat.
    const wins = PBqlfgame.msg_1459?.winCamp === camp;
    ui.img_bg.skin = `${PICTURES}${wins ? 26 : 36}.png`;
    ui.img_title.skin = `${PICTURES}${wins ? 27 : 28}.png`;
    ui.img_camp.skin = `${PICTURES}${camp === 1 ? 15 : 16}.png`;
    ui.lb_text.text = Lang.v('qlfgame', wins ? 'shengli' : 'shibai');
    UISound.playUISound(UISound.go_46);
    const next = () => {
      this.close();
      BatLightResult.create();
    };
    const everywhere = this.getExitBg();
    // There may be no background to touch; the page itself then still leads on.
    if (everywhere) UIHelp.AddClick(everywhere, this, next);
    ui.root.mouseEnabled = true;
    UIHelp.AddClick(ui.root, this, next);
  }
}
