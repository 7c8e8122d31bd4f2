import { SysId } from '../../../../src/defs/SysId';
import { escapeHtml } from '../../../../src/engine/text/escapeHtml';
import type { TipEnum } from '../../../../src/proto';
import type { MailInfo } from '../../../../src/proto/gen/types';
import { DAY } from '../../core/days';
import { keepDot } from '../../core/dots';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { asGiven, give, merge } from '../bag';
import { parseThings, type Thing } from '../items';

const PER_PAGE = 8;
const HOUR = 60 * 60;
export const WEEK = 7 * DAY;
const YEAR = 365 * DAY;
const READ = 1;
const WELCOME = 1;
/** Something that somebody has earned and not taken; it says where. */
export const LEFT = 194;
const FROM_HIS_PEOPLE = 21;
/** Letters that say what others write; nobody has got one before it is sent. */
const WRITTEN_BY_OTHERS = 21;
/** What the placeholders of the letters name. */
const PARAMS: Readonly<Record<number, readonly string[]>> = {
  3: ['四十六'],
  4: ['听雨楼', '霜桥'],
  5: ['第三名', '个人、帮会'],
  6: ['葛半瓢'],
  7: ['梁竹篾'],
  10: ['月影金鱼'],
  11: ['朱砂石'],
  15: ['十二'],
  17: ['风口寨'],
  19: ['小满'],
};

interface Mailbox {
  /** The newest first. */
  mails: MailInfo[];
  written: number;
}

/** A role that is there from the start has got letters already, a new one its welcome. */
const mailboxOf = perPlayer((player): Mailbox => {
  const { server } = player;
  const ids = player.isVeteran ? server.idsOf('mail').filter((id) => id < WRITTEN_BY_OTHERS) : [WELCOME];
  const mails = ids.map((mailSysId, index) => {
    const sendTime = server.seconds() - index * 5 * HOUR;
    const fujian = parseThings(server.row('mail', mailSysId)?.items ?? '');
    return letter(index, mailSysId, sendTime, PARAMS[mailSysId] ?? [], fujian, index % 4 === 3 ? READ : 0);
  });
  return { mails, written: mails.length };
});

function letter(
  number: number,
  mailSysId: number,
  sendTime: number,
  params: readonly string[],
  fujian: Thing[],
  status = 0,
  lasts = WEEK,
): MailInfo {
  // Beyond what a number holds, as on a real server.
  const id = `9007199254${String(741_000 + number)}`;
  return { id, mailSysId, sendTime, overTime: sendTime + lasts, status, params: [...params], fujian, title: '' };
}

/**
 * Puts a letter into a player's mailbox and tells him, whether he is there or not. What comes every day without his doing
 * anything lasts a week; what he has earned waits for him.
 */
export function post(
  player: Player,
  mailSysId: number,
  params: readonly string[],
  things: Thing[] = [],
  lasts = YEAR,
): void {
  const box = mailboxOf(player);
  const made = letter(box.written++, mailSysId, player.server.seconds(), params, merge(things), 0, lasts);
  // The client shows the title of the table as it stands there.
  const title = player.server.row('mail', mailSysId)?.title ?? '';
  if (title.includes('{')) made.title = title.replace(/\{(\d)\}/g, (_, index) => params[Number(index)] ?? '');
  box.mails = [made, ...box.mails.filter(({ overTime }) => overTime > made.sendTime)];
  player.send(1010, { updateIcon: [{ id: SysId.MAIL, cnt: 1, leftTime: 0 }] });
}

/** Somebody has read a letter, and taken what came with it: it needn't be kept for a year any more. */
function putAway(letter: MailInfo, now: number): void {
  letter.status = READ;
  letter.overTime = Math.min(letter.overTime, now + WEEK);
}

/** What somebody has earned or paid for in something that ends, and hasn't taken. `what` names it. */
export function postLeft(player: Player, what: string, things: Thing[], lasts = YEAR): void {
  if (things.length > 0) post(player, LEFT, [what], things, lasts);
}

/** What somebody earns while others go on: into his hands when he is here, else by a letter that names it. */
export function bring(player: Player, what: string, things: Thing[], tip?: TipEnum | null): void {
  if (player.connection) give(player, things, tip);
  else postLeft(player, what, things);
}

/** What somebody has to know also when he is away: then it waits in a letter, which has room for more. */
export function inform(player: Player, sender: string, news: string, more = ''): void {
  if (player.connection) tell(player, escapeHtml(news));
  else post(player, FROM_HIS_PEOPLE, [sender, news + more]);
}

/** The mailbox of a role. */
export function mail(server: GameServer): void {
  const sendPage = (player: Player, page: number) => {
    const box = mailboxOf(player);
    box.mails = box.mails.filter(({ overTime }) => overTime > server.seconds());
    const { mails } = box;
    const totalPage = Math.max(1, Math.ceil(mails.length / PER_PAGE));
    const shown = mails.slice((page - 1) * PER_PAGE, page * PER_PAGE);
    const mailList = shown.map((one) => ({ ...one, fujian: asGiven(player, one.fujian) }));
    player.send(1301, { page, totalPage, mailList });
  };

  keepDot(server, SysId.MAIL, (player) => mailboxOf(player).mails.filter(({ status }) => !status).length);

  server.on(1301, (player, { page }) => sendPage(player, Math.max(1, page)));

  server.on(1302, (player, { mailId }) => {
    const read = mailboxOf(player).mails.find(({ id }) => id === mailId);
    if (!read || read.status || read.fujian.length > 0) return;
    putAway(read, server.seconds());
    player.send(1302, { mailId });
  });

  /** An id of 0 takes what is attached to all mails, also to those on pages that he hasn't turned to. */
  server.on(1303, (player, { mailId }) => {
    const isAll = Number(mailId) === 0;
    const { mails } = mailboxOf(player);
    const chosen = isAll ? mails : mails.filter(({ id }) => id === mailId);
    const full = chosen.filter(({ status, fujian }) => !status && fujian.length);
    if (full.length === 0) {
      tell(player, '信里的东西都拿过了，信封不算。');
      return;
    }
    for (const taken of full) putAway(taken, server.seconds());
    give(
      player,
      full.flatMap(({ fujian }) => fujian),
    );
    for (const { id } of full) player.send(1303, { mailId: id });
    for (let more = 1; more < full.length; more++) server.noteDone(player, 1303);
  });

  server.on(1304, (player) => {
    const box = mailboxOf(player);
    const unread = box.mails.filter(({ status }) => !status);
    // Those that go may lie further down than he sees.
    const gone = box.mails.length - unread.length;
    tell(player, gone > 0 ? `收走了 ${gone} 封读过的信。` : '没有读过的信，信匣是干净的。');
    box.mails = unread;
    sendPage(player, 1);
  });
}
