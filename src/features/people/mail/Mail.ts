import { ScreenAdapt } from '../../../core/host/ScreenAdapt';
import { SysId } from '../../../defs/GameEnum';
import { PBroleSys } from '../../../login/PBroleSys';
import type { MailInfo } from '../../../proto';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { TopAdapLayer } from '../../../ui/widgets/TopAdapLayer';
import { MailUI } from './Mail.ui';
import { MailHelp } from './MailHelp';
import { MailItem } from './MailItem';
import { PBmail } from './PBmail';

const COMMANDS = [1301, 1302, 1303] as const;

/** The mailbox. */
export class Mail extends TopAdapLayer<MailUI> {
  private mails: MailInfo[] = [];

  static create(): void {
    new Mail(MailUI).open();
  }

  override init(): void {
    super.init();
    this.hear(COMMANDS, () => this.showMails());
    const { list_mail, btn_delete, btn_get } = this.ui;
    this.changeTileImg('res/mail/word_mail.png');
    ScreenAdapt.topListAndBg(list_mail);
    UIHelp.ListCommonInit(list_mail, MailItem, { onRender: (cell, index) => cell.setData(this.mails[index]!) });
    UIHelp.AddClick(btn_delete, PBmail, PBmail.onceDelete, [], true);
    UIHelp.AddClick(btn_get, PBmail, PBmail.getAll, [], true);
    this.showMails();
    PBmail.lookMails();
    PBroleSys.deleteDynIcon(SysId.MAIL);
  }

  private showMails(): void {
    this.mails = MailHelp.getMails();
    this.ui.list_mail.array = this.mails;
    this.ui.img_none.visible = this.mails.length === 0;
  }
}
