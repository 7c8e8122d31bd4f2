import { UIHelp } from '../ui/framework/UIHelp';
import { UILayer } from '../ui/framework/UILayer';
import { LoginAgeTipUI } from './LoginAgeTip.ui';

/** For which age the game is meant. */
export class LoginAgeTip extends UILayer<LoginAgeTipUI> {
  constructor() {
    super(LoginAgeTipUI);
  }

  static create(): void {
    new LoginAgeTip().open();
  }

  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.img_close, this, this.close);
  }
}
