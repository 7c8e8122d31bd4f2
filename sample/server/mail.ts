/*
 * Gives each role a mailbox made from the server's mail rows, and answers the requests to page
 * through it, to read, to take what is attached and to clear it. The handlers share one array per
 * player and change it in place.
 */
import type { MailInfo } from '../../src/proto/gen/types';
import { give } from './bag';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';

const PER_PAGE = 8;
const HOUR = 60 * 60;
const WEEK = 7 * 24 * HOUR;
const READ = 1;
/** What the placeholders of the texts name. */
const PARAMS = ['三', '雪岭关'];

const mailsOf = perPlayer((player): MailInfo[] => {
  const { server } = player;
  const now = server.seconds();
  // Mails lie five hours apart with the newest first; those at index 3, 7, 11 and so on begin as
  // read.
  return server.idsOf('mail').map((mailSysId, index) => ({
    // Beyond what a number holds, as on a real server.
    id: `90071992547410${String(index).padStart(2, '0')}`,
    mailSysId,
    sendTime: now - index * 5 * HOUR,
    overTime: now - index * 5 * HOUR + WEEK,
    status: index % 4 === 3 ? READ : 0,
    params: PARAMS,
    fujian: parseThings(server.row('mail', mailSysId)?.items ?? ''),
    title: '',
  }));
});

/** The mailbox of a role. */
export function mail(server: GameServer): void {
  const sendPage = (player: Player, page: number) => {
    const mails = mailsOf(player);
    // An empty box still has one page, and nine mails make two.
    const totalPage = Math.max(1, Math.ceil(mails.length / PER_PAGE));
    const mailList = mails.slice((page - 1) * PER_PAGE, page * PER_PAGE);
    player.send(1301, { page, totalPage, mailList });
  };

  server.on(1301, (player, { page }) => sendPage(player, Math.max(1, page)));

  server.on(1302, (player, { mailId }) => {
    const read = mailsOf(player).find(({ id }) => id === mailId);
    // A mail with things attached stays unread here, because 1303 takes only from unread mails.
    if (!read || read.fujian.length > 0) return;
    read.status = READ;
    player.send(1302, { mailId });
  });

  /** An id of 0 takes what is attached to all mails. */
  server.on(1303, (player, { mailId }) => {
    // Ids are compared as texts: as a number, 9007199254741001 would round to 9007199254741000.
    const isAll = Number(mailId) === 0;
    const full = mailsOf(player).filter(
      ({ id, status, fujian }) => (isAll || id === mailId) && !status && fujian.length,
    );
    if (full.length === 0) return;
    for (const taken of full) taken.status = READ;
    give(
      player,
      full.flatMap(({ fujian }) => fujian),
    );
    player.send(1303, { mailId });
    if (isAll) sendPage(player, 1);
  });

  server.on(1304, (player) => {
    const mails = mailsOf(player);
    // The filter runs before the splice empties the array, so the unread mails survive in the same
    // array.
    mails.splice(0, mails.length, ...mails.filter(({ status }) => !status));
    sendPage(player, 1);
  });
}
