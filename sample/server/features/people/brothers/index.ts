/*
 * Answers the messages by which a player founds a group, leaves it, removes others, dissolves it
 * or has it sworn. Groups live in the server's common list, and the first of the members leads. A
 * paid feast waits two seconds in called before the ceremony begins; from then on isAtTable holds
 * everybody in the group. Leaving an unsworn group is free, while breaking a sworn one goes
 * through breakOff and its day of rest.
 */
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { isWritten } from '../../../core/words';
import { give, take } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { type Brotherhood, brotherhoodOf, brotherhoodsOf } from '../../../state/people/brotherhoods';
import { circleOf } from '../../../state/people/circle';
import { personOf } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';
import {
  breakOff,
  found,
  isResting,
  MOST,
  memberRecord,
  part,
  playersAmong,
  sendBrotherhood,
  swear,
} from './brotherhoods';
import { announceCeremony, ceremony, isInCeremony, swornGroupOf } from './ceremony';
import { brotherInvitations } from './invitations';

const LONGEST_NAME = 12;
const BEGIN_AFTER = 2_000;
const FIRST_COST = 5;
const TAKEN_NAME = '一碗面';
const USUAL_TITLE = '半桌人';

/** Groups whose feast is paid, and begins in a moment. */
const called = new WeakSet<Brotherhood>();

/** The sworn brotherhood: who forms a group with whom, and how it is sworn. */
export function brothers(server: GameServer): void {
  brotherInvitations(server);
  ceremony(server);

  server.on(5395, (player) => {
    // Called for its effect: a group whose feast has just ended is sworn before its state is sent.
    swornGroupOf(server, player.rid);
    sendBrotherhood(player);
  });

  server.on(5402, (player, { titleName }) => {
    const isTaken = titleName === TAKEN_NAME || brotherhoodsOf(server).some(({ title }) => title === titleName);
    // A resting player gets 1 even if the title is taken as well, which would be 2.
    if (isResting(player)) player.send(5402, { state: 1 });
    else if (isTaken) player.send(5402, { state: 2 });
    else if (isWritten(player, titleName, LONGEST_NAME) && !brotherhoodOf(server, player.rid)) {
      found(server, titleName, [player.rid]);
      sendBrotherhood(player);
    }
  });

  server.on(5396, (player) => {
    player.send(5396, { data: [...circleOf(player).friends].map((rid) => memberRecord(server, rid)) });
  });

  // part keeps the order of the members, so when the leader goes the next in line leads.
  const isLeader = (player: Player): boolean => brotherhoodOf(server, player.rid)?.members[0] === player.rid;

  /** The feast is paid: until it is over nobody leaves. */
  const isAtTable = (player: Player): boolean => {
    const isThere = isInCeremony(player);
    if (isThere) tell(player, '席还没散，喝完这碗再走。');
    return isThere;
  };

  server.on(5405, (player) => {
    // The question also swears groups whose feast has ended, so isSworn is up to date in the check
    // below.
    if (isAtTable(player)) return;
    const own = brotherhoodOf(server, player.rid);
    if (!own || own.isSworn || !isLeader(player)) return;
    const all = playersAmong(server, own.members);
    // If the feast is paid but has not begun, the timer below misses the group in this list and
    // gives the money back.
    brotherhoodsOf(server).splice(brotherhoodsOf(server).indexOf(own), 1);
    for (const other of all) other.send(5405, {});
  });
  server.on(5406, (player) => {
    if (isAtTable(player)) return;
    // A sworn brother is answered too, but stays in his group; he gets out by 5404.
    if (!brotherhoodOf(server, player.rid)?.isSworn) part(server, player.rid);
    player.send(5406, {});
  });
  server.on(5407, (player, { rid }) => {
    if (isAtTable(player)) return;
    const own = brotherhoodOf(server, player.rid);
    if (rid === player.rid || !isLeader(player) || own?.isSworn || !own?.members.includes(rid)) return;
    part(server, rid);
    player.send(5407, { rid });
    // part writes only to those who remain, so the removed player is told separately and sent his
    // empty state.
    const removed = personOf(server, rid)?.player;
    if (!removed) return;
    removed.send(5407, { rid });
    sendBrotherhood(removed);
  });

  server.on(5404, (player) => {
    const isBusy = isInCeremony(player);
    const own = swornGroupOf(server, player.rid);
    player.send(5404, { state: isBusy ? 1 : 0 });
    // During the feast the answer is 1 and nothing changes. Without a sworn group the answer is 0,
    // and there is nothing to break off.
    if (isBusy || !own?.isSworn) return;
    breakOff(player);
  });

  // "brothers" binds the player and three travellers without a feast.
  developerCommand(server, 'brothers', (player, title = USUAL_TITLE) => {
    const others = travellersOf(server).slice(0, MOST - 1);
    // The player is taken out of his present group first, so that he does not stand in two.
    part(server, player.rid);
    swear(server, found(server, title, [player.rid, ...others.map(({ rid }) => rid)]));
    sendBrotherhood(player);
  });

  // ---- the way to the ceremony ----

  server.on(5391, (player, { level }) => {
    const own = brotherhoodOf(server, player.rid);
    // Level 0 reads row 5 and level 1 row 6; the part before the first comma is the price. Without
    // such a row there is no price, and the request is dropped.
    const [cost = ''] = server.row('jiebaiconst', FIRST_COST + level)?.args?.split(',') ?? [];
    // A group in called has paid already: without this check a second click within the two seconds
    // would pay twice.
    if (!own || !cost || own.isSworn || called.has(own) || !isLeader(player)) return;
    if (isInCeremony(player)) {
      // His own feast is paid and goes on: it calls him once more.
      player.send(5391, { state: 0 });
      player.send(5409, {});
    } else if (own.members.length < 2) tell(player, '一个人结不了义。');
    else if (!take(player, parseThings(cost))) tell(player, '席面钱不够，先少点两个菜。');
    else {
      called.add(own);
      player.send(5391, { state: 0 });
      setTimeout(() => {
        called.delete(own);
        // His brothers may have left in the meantime.
        const isThere = brotherhoodsOf(server).includes(own) && own.members.length > 1;
        if (isThere) announceCeremony(server, own, level);
        else {
          // Goes to the one who paid, even if he has left the group himself.
          give(player, parseThings(cost));
          tell(player, '人走了，席面退了钱。');
        }
      }, BEGIN_AFTER).unref();
    }
  });
}
