import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlColorHelp } from '../../../core/text/HtmlColorHelp';
import { escapeHtml } from '../../../engine';
import type { MailInfo } from '../../../proto';
import { PBmail } from './PBmail';

/** Stand in for the signs of repeat pieces in texts that players wrote. */
const KEPT_BAR = '\uE000';
const KEPT_LINE = '\uE001';

/** How mails are sorted and what they say. */
export class MailHelp {
  /** Unread mails first, and in each group the newest. */
  static getMails(): MailInfo[] {
    const isRead = (mail: MailInfo) => Number(MailHelp.isRead(mail));
    return [...PBmail.getMails()].sort((a, b) => isRead(a) - isRead(b) || b.sendTime - a.sendTime);
  }

  static isProp({ fujian }: MailInfo): boolean {
    return fujian.length > 0;
  }

  static isRead({ status }: MailInfo): boolean {
    return status !== 0;
  }

  static titleOf({ title, mailSysId }: MailInfo): string {
    return title || TableMng.v_s('mail', mailSysId, 'title');
  }

  /** The text as markup. What players wrote is text in it and nothing else. */
  static textOf({ mailSysId, params }: MailInfo): string {
    const special = TableMng.v_n('mail', mailSysId, 'special');
    const template = special
      ? TableMng.v_s('mailspecial', special, 'content')
      : TableMng.v_s('mail', mailSysId, 'content');
    const values = params.map((param) => escapeHtml(param).replaceAll('|', KEPT_BAR).replaceAll('_', KEPT_LINE));
    const text = MailHelp.transformContentStr(GameUtil.format2(template, values));
    return HtmlColorHelp.addStrokeCol(text.replaceAll(KEPT_BAR, '|').replaceAll(KEPT_LINE, '_'));
  }

  /** Pieces between "|" that end in "_n" are written n times. */
  static transformContentStr(text: string): string {
    return text
      .split('|')
      .map((piece) => {
        const [part = '', count] = piece.split('_');
        return count === undefined ? piece : part.repeat(Math.max(0, Math.trunc(Number(count)) || 0));
      })
      .join('');
  }
}
