/*
 * Asks a returning player whether to rejoin a ride, as long as the store holds a message about
 * one; without it, opening passes straight on to the next reminder.
 */
import { ReachTarget } from '../../../framework/ReachTarget';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { QunxiaOfflineViewUI } from './dungeon.ui';
import { PBqunxiahuicui } from './PBqunxiahuicui';
import { text } from './QunxiaHelp';

/** The player's friends are on their way without him. */
export class QunxiaOfflineView extends view(QunxiaOfflineViewUI) {
  static override get create(): () => void {
    return () => {
      // The message is tested before the view is built, so nothing flashes up when there is none.
      if (PBqunxiahuicui.offMsg) new QunxiaOfflineView().open();
      else ReachTarget.showNextOutFb();
    };
  }

  override init(): void {
    super.init();
    const { ui } = this;
    ui.lb_msg.text = text('titilName', PBqunxiahuicui.offMsg?.fbId ?? 0);
    UIHelp.AddClick(ui.btn_exit, this, this.close, [], true);
    UIHelp.AddClick(ui.btn_go, this, this.goBack, [], true);
  }

  /**
   * It does not enter the ride itself: asking for the status lets the answer decide where the
   * player is led.
   */
  private goBack(): void {
    this.close();
    PBqunxiahuicui.askStatus();
  }
}
