import { VexGlobal } from '../core/host/VexGlobal';
import { Lang } from '../core/text/Lang';
import { SafeHandler } from '../core/time/SafeHandler';
import { platform } from '../engine';
import { UIHelp } from '../ui/framework/UIHelp';
import { UILayer } from '../ui/framework/UILayer';
import { agreementText } from './agreementText';
import { AGREEMENT, type AgreementKind, Consent } from './Consent';
import { LoginPrivacyUI } from './LoginPrivacy.ui';

const TITLES = { 1: '用户协议', 2: '隐私政策' } as const;

/** The user agreement or the privacy policy, to agree to or not. */
export class LoginPrivacy extends UILayer<LoginPrivacyUI> {
  constructor(private readonly kind: AgreementKind) {
    super(LoginPrivacyUI);
  }

  static create(kind: AgreementKind): void {
    new LoginPrivacy(kind).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    ui.lb_title.text = TITLES[this.kind];
    UIHelp.AddClick(ui.btn_yes, this, this.choose, [true]);
    UIHelp.AddClick(ui.btn_no, this, this.choose, [false]);
    this.loadText();
  }

  private loadText(): void {
    const url = this.kind === AGREEMENT ? VexGlobal.RES_AGREEMENT_XIEYI : VexGlobal.RES_AGREEMENT_YINSHI;
    // The address comes from the host page: only a text from the web may be shown.
    if (!/^https?:\/\//.test(url)) {
      this.showText(false, null);
      return;
    }
    const shown = SafeHandler.create(this, this.showText);
    platform.http({ url, responseType: 'text' }, (arrived, text) => shown.runWith([arrived, text]));
  }

  private showText(arrived: boolean, text: unknown): void {
    const html = arrived ? String(text) : Lang.v('serverinfo', 'xieyimeiyou');
    this.ui.lb_text.html = agreementText(html);
    this.ui.pn_text.refresh();
  }

  private choose(agrees: boolean): void {
    Consent.choose(this.kind, agrees);
    this.close();
  }
}
