/*
 * Offers a present for binding a phone number, shown in the shared host task popup. Until a number
 * is bound, the popup's button opens a layer that has a code sent and then passes number and code
 * to the host. Afterwards the same button claims the present. Popup and layer share one piece of
 * state, `isBound` in the closure of `showBindPhone`: it is set by the host's answer about a
 * number it already holds, or by the callback given to the layer.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { request } from '../../../core/net/request';
import { textsOf } from '../../../core/text/textsOf';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { HostTask } from './HostTaskPopup';
import { HostTaskPopup } from './HostTaskPopup';
import { askHost, isPhone, phoneIn } from './phone';
import { BindPhoneOpUI } from './views.ui';

const ROW = 6;
const text = textsOf('bindphone');

/** The number is typed, a code comes to the phone, and the host binds both. */
class BindPhoneOp extends UILayer<BindPhoneOpUI> {
  private constructor(private readonly bound: () => void) {
    super(BindPhoneOpUI);
  }

  static create(bound: () => void): void {
    new BindPhoneOp(bound).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    // Without a code there is nothing to confirm.
    ui.btn_ok.disabled = true;
    UIHelp.AddClick(ui.btn_send, this, this.sendCode, [], true);
    UIHelp.AddClick(ui.btn_ok, this, this.bind, [], true);
  }

  /**
   * A number that fails `isPhone` prompts the player here, so callers just stop without a message
   * of their own.
   */
  private get phone(): string {
    const phone = this.ui.txt_phone.text.trim();
    if (isPhone(phone)) return phone;
    say(text('inputnum0'));
    return '';
  }

  private sendCode(): void {
    const mobile = this.phone;
    if (!mobile) return;
    askHost('send_mobile_code', { mobile }, () => {
      // The answer may come after the layer has been closed, when its fields must no longer be
      // touched.
      if (this.isdelete) return;
      this.ui.lb_note.text = text('sent');
      this.ui.btn_ok.disabled = false;
    });
  }

  private bind(): void {
    const mobile = this.phone;
    const code = this.ui.txt_code.text.trim();
    if (!mobile) return;
    if (code.length < 2) {
      say(text('inputnum1'));
      return;
    }
    askHost('bind_mobile', { mobile, code }, () => {
      // `bound` runs even when the layer is already gone, so the popup behind it still learns of
      // the binding.
      if (!this.isdelete) this.close();
      this.bound();
    });
  }
}

/** A phone number by which a lost player can be found again. */
export function showBindPhone(): void {
  let isBound = false;
  const task: HostTask = {
    title: '绑定手机',
    picture: 'res/room/counting_640x270.jpg',
    reward: () => TableMng.v_s('yyhdconst', ROW, 'jiangli'),
    steps: () => TableMng.v_s('yyhdconst', ROW, 'describe').split('_'),
    hears: [],
    // Stays false because claiming closes the popup at once, so the mark for a taken present has
    // no use here.
    isTaken: () => false,
    isReady: () => isBound,
    act: () =>
      BindPhoneOp.create(() => {
        isBound = true;
      }),
    claim: () => {
      request(1719, {});
      UIOpen.CloseCurrUI?.();
    },
    labels: () => [text('binphone'), text('lingjiang')],
  };
  HostTaskPopup.create(task);
  // Asked after the popup is up. The popup looks at `isReady` again every second, so a late answer
  // still changes its button.
  askHost('get_mobile', {}, (answer) => {
    isBound = phoneIn(answer).length >= 9;
  });
}
