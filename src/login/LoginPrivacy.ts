import { VexGlobal } from '../core/host/VexGlobal';
import { Lang } from '../core/text/Lang';
import { SafeHandler } from '../core/time/SafeHandler';
import { platform } from '../engine';
import { UIHelp } from '../framework/UIHelp';
import { UILayer } from '../framework/UILayer';
import { agreementLines } from './agreementLines';
import { AGREEMENT, type AgreementKind, Consent } from './Consent';
import { LoginPrivacyUI } from './LoginPrivacy.ui';

const TEXT = { width: 632, color: '#2b3538', fontSize: 26 };
const BLANK = '&nbsp;';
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
    // Each line by itself: however long the text is, only what is seen of it takes room on the graphics card.
    for (const line of agreementLines(html)) this.ui.box_text.addChild(UIHelp.createNewHDE(TEXT)).html = line || BLANK;
  }

  private choose(agrees: boolean): void {
    Consent.choose(this.kind, agrees);
    this.close();
  }
}
