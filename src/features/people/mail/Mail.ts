import { LOGIN } from '../../../core/net/commands';
import { SysId } from '../../../defs/SysId';
import { clock } from '../../../engine';
import type { RoomKind } from '../../../framework/places/rooms';
import { UIHelp } from '../../../framework/UIHelp';
import { PBroleSys } from '../../../login/PBroleSys';
import type { MailInfo } from '../../../proto';
import { leadOn } from '../../../ui/widgets/leadOn';
import { TopAdapLayer } from '../../../ui/widgets/TopAdapLayer';
import { MailUI } from './Mail.ui';
import { MailHelp } from './MailHelp';
import { MailItem } from './MailItem';
import { PBmail } from './PBmail';

/** At midnight several letters come one after the other. */
const LETTERS_COME = 1000;

/** The mailbox. */
export class Mail extends TopAdapLayer<MailUI> {
  protected override readonly place: RoomKind = 'post';
  private mails: MailInfo[] = [];
  /** The page after which the next one is on its way. */
  private askedAfter = 0;

  static create(): void {
    new Mail(MailUI).open();
  }

  override init(): void {
    super.init();
    this.hear(1301, ({ page }) => {
      // The list begins anew, and so do its pages.
      if (page === 1) this.askedAfter = 0;
    });
    const { list_mail, btn_delete, btn_get } = this.ui;
    this.changeTileImg('res/mail/word_mail.png');
    UIHelp.ListCommonInit(list_mail, MailItem, { onRender: (cell, index) => this.showMail(cell, index) });
    UIHelp.AddClick(btn_delete, PBmail, PBmail.onceDelete, [], true);
    UIHelp.AddClick(btn_get, PBmail, PBmail.getAll, [], true);
    leadOn(this.ui.img_none, { label: '去看故人', system: SysId.FRIEND });
    this.hear(LOGIN, () => PBmail.lookAgain());
    // Letters come while one reads, too.
    this.hear(1010, ({ updateIcon }) => {
      if (updateIcon.some(({ id, cnt }) => id === SysId.MAIL && cnt > 0))
        clock.once(LETTERS_COME, this, this.lookAgain, [], true);
    });
    PBmail.lookAgain();
    this.shows(() => this.showMails());
    PBroleSys.deleteDynIcon(SysId.MAIL);
  }

  private lookAgain(): void {
    PBmail.lookAgain();
  }

  /** Whoever reaches the end of the list gets the next page. */
  private showMail(cell: MailItem, index: number): void {
    cell.setData(this.mails[index]!);
    const isLast = index === this.mails.length - 1;
    if (!isLast || PBmail.page >= PBmail.totalPage || this.askedAfter === PBmail.page) return;
    this.askedAfter = PBmail.page;
    PBmail.lookMails();
  }

  private showMails(): void {
    this.mails = MailHelp.getMails();
    this.ui.list_mail.array = this.mails;
    this.ui.img_none.visible = PBmail.isKnown && this.mails.length === 0;
  }
}
