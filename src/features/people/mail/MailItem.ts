/*
 * Fills a row of the mail list and opens the mail's popup on a click. The pictures follow from two
 * questions put to MailHelp: whether the mail is read and whether it carries props. setData has to
 * come first, since a click without a stored mail does nothing.
 */
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import type { MailInfo } from '../../../proto';
import { MailHelp } from './MailHelp';
import { MailInfoPop } from './MailInfoPop';
import { MailItemUI } from './MailItem.ui';

const PICTURES = 'res/mail/';

interface Look {
  readonly ground: string;
  readonly icon: string;
  /** "" for none. */
  readonly tag: string;
}

const FRESH: Look = { ground: 'mail_xintiao', icon: 'icon_mail_01', tag: '' };
const READ: Look = { ground: 'mail_xintiaohui', icon: 'icon_mail_03', tag: 'mail_yidu' };

/**
 * A read mail with props keeps the READ ground and icon but swaps the tag mail_yidu for
 * mail_yilingqu; an unread one keeps the FRESH ground and changes icon and tag.
 */
function lookOf(mail: MailInfo): Look {
  const look = MailHelp.isRead(mail) ? READ : FRESH;
  if (!MailHelp.isProp(mail)) return look;
  return MailHelp.isRead(mail)
    ? { ...look, tag: 'mail_yilingqu' }
    : { ...look, icon: 'icon_mail_02', tag: 'main_fujian' };
}

/** One mail of the list. */
export class MailItem extends MailItemUI {
  private mail: MailInfo | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.img_bg, this, this.openMail);
  }

  setData(mail: MailInfo): void {
    const { ground, icon, tag } = lookOf(mail);
    this.mail = mail;
    this.img_bg.skin = `${PICTURES}${ground}.png`;
    this.img_icon.skin = `${PICTURES}${icon}.png`;
    this.img_tag.visible = tag !== '';
    if (tag) this.img_tag.skin = `${PICTURES}${tag}.png`;
    // Read and claimed share one status: PBmail marks a mail read after 1302 as well as after
    // 1303, so the label goes in both cases.
    this.lb_get.visible = MailHelp.isProp(mail) && !MailHelp.isRead(mail);
    this.lb_title.text = MailHelp.titleOf(mail);
    this.lb_time.text = ServerTime.toDateYMD_HM(mail.sendTime);
  }

  private openMail(): void {
    if (this.mail) MailInfoPop.create(this.mail);
  }
}
