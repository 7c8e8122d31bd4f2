/*
 * Sends a text to the guild, as often as the daily limit allows. showLeft sets the limit against
 * todayMailCnt of the guild's record and disables the button when none is left. send refuses an
 * empty text and otherwise hands it to the text check together with sendEmail.
 */
import { ConstHelp } from '../../core/data/ConstHelp';
import { say } from '../../core/data/registry/prompts';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlColorHelp } from '../../core/text/HtmlColorHelp';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { TextShield } from '../../core/text/TextShield';
import { PBfaction } from '../../state/guild/PBfaction';
import { FactionEmailUI } from './popups.ui';
import { TextPop } from './TextPop';

/** The row of table `const` that limits the mails of a day. */
const DAILY_LIMIT = 249;
const PLAIN = '#5d5c58';
const NONE_LEFT = '#ce5344';

/** Writes to all members. */
export class FactionEmail extends TextPop<FactionEmailUI> {
  protected readonly answer = 2565;

  static create(): void {
    new FactionEmail(FactionEmailUI).open();
  }

  override init(): void {
    super.init();
    this.ui.img_gold.visible = false;
    // Midnight brings new letters.
    this.shows(() => this.showLeft());
  }

  private showLeft(): void {
    const { btn_yes, lb_csdsx } = this.ui;
    const limit = ConstHelp.getConstNumber(DAILY_LIMIT);
    // Without a record the limit itself stands for the number sent, which leaves 0 and keeps the
    // button disabled.
    const sent = PBfaction.msg_GC_2552?.todayMailCnt ?? limit;
    // With a limit of 5, 3 sent leave 2 and the label reads 2/5. If more were sent than the limit
    // allows, the rest is 0 and not negative, so the test below still holds.
    const left = Math.max(0, limit - sent);
    btn_yes.disabled = left === 0;
    const count = `${HtmlText.font(left, left > 0 ? PLAIN : NONE_LEFT)}/${limit}`;
    lb_csdsx.html = HtmlColorHelp.addStrokeCol(GameUtil.format(Lang.v('faction', 'mrfyjzcs'), count));
  }

  protected override send(text: string): void {
    if (text) TextShield.noticeTextShield(text, this, PBfaction.sendEmail);
    else say(Lang.v('chat', 'mysrnr'));
  }
}
