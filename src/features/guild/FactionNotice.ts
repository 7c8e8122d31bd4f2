/*
 * Changes the guild's notice. The input's length is limited by the rule for `NOTICE_TEXT`, and
 * `send` gives the text to TextShield along with `PBfaction.modNotice`; an empty text only brings
 * up a prompt.
 */
import { say } from '../../core/data/registry/prompts';
import { Lang } from '../../core/text/Lang';
import { TextShield } from '../../core/text/TextShield';
import { PBfaction } from '../../state/guild/PBfaction';
import { RoleHelp } from '../../state/role/RoleHelp';
import { FactionNoticeUI } from './popups.ui';
import { TextPop } from './TextPop';

const NOTICE_TEXT = 4;

/** Changes the guild's notice. */
export class FactionNotice extends TextPop<FactionNoticeUI> {
  protected readonly answer = 2557;

  static create(): void {
    new FactionNotice(FactionNoticeUI).open();
  }

  override init(): void {
    super.init();
    RoleHelp.setInputMaxChar(this.ui.inp_name, NOTICE_TEXT);
  }

  protected override send(text: string): void {
    if (text) TextShield.noticeTextShield(text, this, PBfaction.modNotice);
    else say(Lang.v('chat', 'mysrnr'));
  }
}
