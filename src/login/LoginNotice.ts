import { layoutResources } from '../engine';
import { UIHelp } from '../ui/framework/UIHelp';
import { UILayer } from '../ui/framework/UILayer';
import { LoginNoticeUI } from './LoginNotice.ui';

/** What the operators have to say before the game begins. */
export class LoginNotice extends UILayer<LoginNoticeUI> {
  constructor(private readonly text: string) {
    super(LoginNoticeUI);
    // The first window of all: nothing of what it is made of is there yet.
    const pictures = layoutResources(LoginNoticeUI.path).filter((path) => path.endsWith('.png'));
    this.loadList.push(...pictures.map((url) => ({ url, type: 'image' as const })));
  }

  static create(text: string): void {
    new LoginNotice(text).open();
  }

  override init(): void {
    super.init();
    this.ui.lb_text.html = this.text;
    UIHelp.AddClick(this.ui.btn_ok, this, this.close);
    UIHelp.AddClick(this.ui.btn_close, this, this.close);
  }
}
