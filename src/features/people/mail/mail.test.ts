/*
 * Checks the mailbox store and the text helpers together, without a server: replies are handed
 * straight to the NDGC handlers and the order is read back through MailHelp. Small tables stand in
 * for the game data, and the store is cleared before each test because PBmail is a single shared
 * object.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { NetSocket } from '../../../core/net/NetSocket';
import { create, type MailInfo } from '../../../proto';
import { MailHelp } from './MailHelp';
import { PBmail } from './PBmail';

const mail = (id: string, more: Partial<MailInfo> = {}) => create('MailInfo', { id, mailSysId: 1, ...more });
const shown = () => MailHelp.getMails().map(({ id }) => id);

beforeEach(() => {
  // The last column of mail links to mailspecial: mail 3 has 4 there, so its text comes from row 4
  // and not from its own content.
  fillTables({
    mail: ['id title content special', '1 赏格 第{0}名，{1} 0', '2 星 {0}_3|！ 0', '3 信 没有人读 4'],
    mailspecial: ['id content', '4 <b>{0}</b>'],
  });
  PBmail.clear();
});

it.each([
  { page: 0, totalPage: 1, next: 1 },
  { page: 1, totalPage: 3, next: 2 },
  { page: 3, totalPage: 3, next: 3 },
])('after page $page of $totalPage asks for page $next', ({ page, totalPage, next }) => {
  // The mocked socket records the message and sends nothing.
  const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
  Object.assign(PBmail, { page, totalPage });
  PBmail.lookMails();
  expect(sent).toHaveBeenLastCalledWith(1301, { page: next });
});

it('adds pages, starts anew with the first, and shows a mail that comes twice once', () => {
  PBmail.NDGC_1301(create('GC_1301', { page: 1, totalPage: 2, mailList: [mail('1', { sendTime: 9 })] }));
  const second = create('GC_1301', { page: 2, totalPage: 2, mailList: [mail('2', { sendTime: 5 })] });
  PBmail.NDGC_1301(second);
  // The same page arrives twice; its mails replace those with equal ids, so mail 2 is not doubled.
  PBmail.NDGC_1301(second);
  expect(shown()).toEqual(['1', '2']);
  PBmail.NDGC_1301(create('GC_1301', { page: 1, totalPage: 1, mailList: [mail('3')] }));
  expect(shown()).toEqual(['3']);
});

it('puts read mails behind all others', () => {
  // Mail 1 is the newest and would lead if unread. Once read it goes last, and the others stand by
  // falling sendTime, 7 before 5.
  PBmail.mails = [mail('1', { sendTime: 9 }), mail('2', { sendTime: 5 }), mail('3', { sendTime: 7 })];
  PBmail.NDGC_1302(create('GC_1302', { mailId: '1' }));
  expect(shown()).toEqual(['3', '2', '1']);
});

// Text before the underscore is repeated by the number after it, and a bar parts the segments:
// ab_3|c gives ababab, then c. A count that is no number or is negative gives nothing, and a
// second underscore part is ignored.
it.each([
  ['ab_3|c', 'abababc'],
  ['x_y', ''],
  ['a_2_9', 'aa'],
  ['x_-1|z', 'z'],
])('expands %s to "%s"', (text, expanded) => {
  expect(MailHelp.transformContentStr(text)).toBe(expanded);
});

it('keeps what a player wrote as he wrote it', () => {
  // Repeat marks count in the template alone. The parameter a_3|b stays as written and its markup
  // is escaped, while ★ put into {0}_3 comes out three times.
  expect(MailHelp.textOf(mail('1', { params: ['a_3|b', '<img src=x>'] }))).toBe('第a_3|b名，&lt;img src=x&gt;');
  expect(MailHelp.textOf(mail('1', { mailSysId: 2, params: ['★'] }))).toBe('★★★！');
  expect(MailHelp.textOf(mail('1', { mailSysId: 3, params: ['a'] }))).toBe('<b>a</b>');
});
