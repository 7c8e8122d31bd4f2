import { Store } from '../../../core/data/Store';
import { request, requestLast } from '../../../core/net/request';
import type { GC_1301, GC_1302, GC_1303, MailInfo } from '../../../proto';

/** Takes the attachments of all mails. */
const ALL_MAILS = '0';
const READ = 1;

/** The player's mailbox, as far as its pages were fetched. */
export const PBmail = new (class PBmail extends Store {
  mails: MailInfo[] = [];
  page = 0;
  totalPage = 1;
  /** The server has told what there is. */
  isKnown = false;

  /** Fetches the next page; after the last one, that one again. */
  lookMails(): void {
    request(1301, { page: Math.min(this.page + 1, this.totalPage || 1) });
  }

  /** Begins anew: what has come since then stands on the first page. */
  lookAgain(): void {
    this.page = 0;
    this.lookMails();
  }

  readonly readById = requestLast(1302, 'mailId');
  readonly getById = request(1303, 'mailId');

  getAll(): void {
    this.getById(ALL_MAILS);
  }

  /** Deletes all read mails. */
  readonly onceDelete = request(1304);

  getMails(): readonly MailInfo[] {
    return this.mails;
  }

  NDGC_1301({ page, totalPage, mailList }: GC_1301): void {
    Object.assign(this, { page, totalPage, isKnown: true });
    const known = page === 1 ? [] : this.mails.filter(({ id }) => !mailList.some((mail) => mail.id === id));
    this.mails = [...known, ...mailList];
  }

  NDGC_1302({ mailId }: GC_1302): void {
    this.markRead(mailId);
  }

  NDGC_1303({ mailId }: GC_1303): void {
    this.markRead(mailId);
  }

  private markRead(mailId: string): void {
    const mail = this.mails.find(({ id }) => id === mailId);
    if (mail) mail.status = READ;
  }
})();
