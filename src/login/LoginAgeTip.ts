import { UIHelp } from '../framework/UIHelp';
import { view } from '../framework/view';
import { LoginAgeTipUI } from './LoginAgeTip.ui';

/** For which age the game is meant. */
export class LoginAgeTip extends view(LoginAgeTipUI) {
  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.img_close, this, this.close);
  }
}
