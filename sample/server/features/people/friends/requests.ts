/*
 * Leads from a request to a friendship or a refusal. A request is noted twice, in `requests` of
 * whoever gets it and in `asked` of whoever sent it, and both notes have to go when it is settled,
 * or the lists would show it as still open. Every friendship passes through `befriend`, which
 * checks the room on both sides before it changes either.
 */
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { circleOf } from '../../../state/people/circle';
import { nameOf, personOf, reach } from '../../../state/people/people';
import { Most, most, record, records, showDots } from './shown';

const ALL = '-1';

function addFriend(player: Player, rid: string): void {
  const { friends, requests, asked } = circleOf(player);
  requests.delete(rid);
  // Remembered before the entry is gone, because only who has asked is told that he was accepted.
  const hasAsked = asked.delete(rid);
  if (friends.has(rid)) return;
  friends.add(rid);
  if (hasAsked) tell(player, `${escapeHtml(nameOf(player.server, rid))}收了你的帖，往后是朋友了。`);
  player.send(2112, { friend: record(player, rid) });
}

/** Both know each other from now on, as long as each has room for one more. */
function befriend(player: Player, rid: string): boolean {
  const other = personOf(player.server, rid)?.player;
  const places = most(player.server, Most.friends);
  // A traveller has no player here, so only the player's own list limits that friendship.
  if ([player, other].some((one) => one && circleOf(one).friends.size >= places)) return false;
  addFriend(player, rid);
  if (other) {
    addFriend(other, player.rid);
    showDots(other);
  }
  return true;
}

/** Why the player can't ask this one for friendship. */
function refusal(player: Player, rid: string): string | undefined {
  const { friends, blacks } = circleOf(player);
  if (rid === player.rid) return '自己早就是自己的朋友了。';
  if (friends.has(rid)) return '你们已经是好友了。';
  if (blacks.has(rid)) return '先把他从黑名单里放出来。';
  if (friends.size >= most(player.server, Most.friends)) return '好友名册写满了，先送走一位。';
  return undefined;
}

/** A request waits with whoever gets it; the travellers accept theirs after a moment. */
function ask(player: Player, rid: string): void {
  const { server } = player;
  const { asked } = circleOf(player);
  const wanted = personOf(server, rid)?.player;
  if (wanted && circleOf(wanted).requests.size >= most(server, Most.requests)) {
    tell(player, '他门口的帖子堆满了，过几天再来。');
    return;
  }
  const isThere = reach(server, rid, {
    player: (other) => {
      const { blacks, requests } = circleOf(other);
      // The asker isn't told that he is barred: his request is confirmed below like any other.
      if (blacks.has(player.rid)) return;
      requests.add(player.rid);
      showDots(other);
    },
    // `rid` gets into `asked` only further down, after `reach` has returned. If the request is
    // settled by the time the traveller accepts, nothing happens.
    traveller: () => asked.has(rid) && befriend(player, rid),
  });
  if (!isThere) {
    tell(player, '路上没有这个人。');
    return;
  }
  asked.add(rid);
  player.send(2102, { rid });
}

/** Two who ask each other are friends at once. */
function meet(player: Player, rid: string): void {
  // `refusal` has already made sure that the player himself has room, so it is the other's list
  // that is full.
  if (!befriend(player, rid)) {
    tell(player, '他的好友名册写满了。');
    return;
  }
  player.send(2102, { rid });
  showDots(player);
}

/** The players of a request: one, or all who asked. */
const whoAsked = (player: Player, rid: string): string[] =>
  [...circleOf(player).requests].filter((other) => rid === ALL || rid === other);

/** Who wants to be a friend asks first. */
export function friendRequests(server: GameServer): void {
  server.on(2102, (player, { rid }) => {
    const reason = refusal(player, rid);
    if (reason) tell(player, reason);
    else if (circleOf(player).requests.has(rid)) meet(player, rid);
    else ask(player, rid);
  });

  server.on(2104, (player) => player.send(2104, { friend: records(player, circleOf(player).requests) }));

  server.on(2105, (player, { rid }) => {
    const wanted = whoAsked(player, rid);
    // Room is checked anew for each one: with two free places and five who asked, two at most
    // become friends and the others go on waiting.
    const rids = wanted.filter((other) => befriend(player, other));
    if (rids.length < wanted.length) tell(player, '好友名册写满了，还有人等在门外。');
    if (rids.length > 0) player.send(2105, { rids });
    showDots(player);
  });

  server.on(2106, (player, { rid }) => {
    const rids = whoAsked(player, rid);
    for (const other of rids) {
      circleOf(player).requests.delete(other);
      const refused = personOf(server, other)?.player;
      // Without this the refused player would still see his request as sent.
      if (refused) circleOf(refused).asked.delete(player.rid);
    }
    player.send(2106, { rids });
    showDots(player);
  });
}
