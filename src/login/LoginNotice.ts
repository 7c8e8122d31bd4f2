import { PLAIN_PAPER } from '../framework/fit/WindowFit';
import { UIHelp } from '../framework/UIHelp';
import { UILayer } from '../framework/UILayer';
import { firstPictures } from './firstPictures';
import { LoginNoticeUI } from './LoginNotice.ui';

/** What the operators have to say before the game begins. */
export class LoginNotice extends UILayer<LoginNoticeUI> {
  // A short notice lies on plain paper.
  override readonly loadList = [...firstPictures(LoginNoticeUI.path), PLAIN_PAPER.skin];

  constructor(private readonly text: string) {
    super(LoginNoticeUI);
  }

  static create(text: string): void {
    new LoginNotice(text).open();
  }

  override init(): void {
    super.init();
    this.ui.lb_text.html = this.text;
    UIHelp.AddClick(this.ui.btn_ok, this, this.close);
  }
}
