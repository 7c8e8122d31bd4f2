import { AttrId } from '../../../../../src/defs/GameEnum';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { circleOf } from '../../../state/people/circle';
import { reach } from '../../../state/people/people';
import { giftsOf, most, showDots, showFriends } from './shown';

/** What a friend's gift brings. */
const GIFT = 2;
/** Row of table `const`. */
const GIFTS_A_DAY = 14;

/** Something from a friend waits for the player. */
function bring(player: Player, from: string): void {
  giftsOf(player).waiting.add(from);
  showDots(player);
  showFriends(player);
}

/** Gives to those who are friends and have had nothing today, and says to whom. */
function give(player: Player, rids: readonly string[]): string[] {
  const { given } = giftsOf(player);
  const fresh = rids.filter((rid) => circleOf(player).friends.has(rid) && !given.has(rid));
  for (const rid of fresh) {
    given.add(rid);
    reach(player.server, rid, {
      player: (other) => bring(other, player.rid),
      // The travellers give something back.
      traveller: () => bring(player, rid),
    });
  }
  return fresh;
}

/** Takes what waits from them, as much as a day allows, and says from whom. */
function collect(player: Player, rids: readonly string[]): string[] {
  const gifts = giftsOf(player);
  const room = most(player.server, GIFTS_A_DAY) - gifts.count;
  const taken = rids.filter((rid) => gifts.waiting.has(rid)).slice(0, room);
  for (const rid of taken) {
    gifts.waiting.delete(rid);
    gifts.collected.add(rid);
  }
  gifts.count += taken.length;
  if (taken.length > 0) player.set([AttrId.Travel, player.get(AttrId.Travel) + GIFT * taken.length]);
  showDots(player);
  return taken;
}

/** Nobody finds a gift any more in the list of his friends when its giver has left it: he gets it now. */
export function keepGiftOf(player: Player, rid: string): void {
  if (!giftsOf(player).waiting.delete(rid)) return;
  player.set([AttrId.Travel, player.get(AttrId.Travel) + GIFT]);
  showDots(player);
}

/** Friends give each other something every day. */
export function friendGifts(server: GameServer): void {
  server.on(2113, (player, { rid }) => {
    if (give(player, [rid]).length > 0) player.send(2113, { rid });
  });

  server.on(2114, (player) => {
    const { friends } = circleOf(player);
    const rids = give(player, [...friends]);
    if (rids.length > 0) player.send(2114, { rids });
    else if (friends.size === 0) tell(player, '名册还是空的，先去认识几个人。');
    else if (giftsOf(player).waiting.size === 0) tell(player, '今天该送的送了，该收的也收了。');
    for (let i = 0; i < rids.length; i++) server.noteDone(player, 2113);
  });

  server.on(2116, (player, { rid }) => {
    if (collect(player, [rid]).length > 0) player.send(2116, { rid, receiveCount: giftsOf(player).count });
  });

  server.on(2117, (player) => {
    const rids = collect(player, [...giftsOf(player).waiting]);
    if (rids.length > 0) player.send(2117, { rids, receiveCount: giftsOf(player).count });
  });
}
