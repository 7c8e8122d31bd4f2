/*
 * Handles the list of friends, recommendations, the black list and friendly fights, and sets up
 * requests and gifts beside them. Most handlers change the circle of the player, and where the
 * other is a player too, his side as well, then send the changed entry. `part` is the common way
 * out of a friendship, for leaving as well as for barring.
 */
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, perServer, tell } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { fight, ownSide } from '../../../kits/battle/fight';
import { sideOf } from '../../../kits/battle/sideOf';
import { circleOf } from '../../../state/people/circle';
import { everybody, personOf } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';
import { friendGifts, keepGiftOf } from './gifts';
import { friendRequests } from './requests';
import { giftsOf, Most, most, record, records, showDots, showFriends } from './shown';

const RECOMMENDED = 4;
const REFRESH_PAUSE = 10;
const FRIENDLY_FIGHT = 100;

/** How many have been recommended so far: the next ones are others. */
const recommendedOf = perServer(() => ({ count: 0 }));

/** A role that is ready from the start has been on the road for a while and knows people. */
const isKnown = perPlayer((player) => {
  if (!player.isVeteran) return false;
  const { friends, requests, blacks } = circleOf(player);
  // With twelve travellers, 0 to 4 become friends, the first two of them with a gift waiting, 5 to
  // 7 stay strangers, 8 to 10 have asked, and 11 is barred.
  for (const [index, { rid }] of travellersOf(player.server).entries()) {
    if (index < 2) giftsOf(player).waiting.add(rid);
    if (index < 5) friends.add(rid);
    else if (index > 10) blacks.add(rid);
    else if (index > 7) requests.add(rid);
  }
  return true;
});

/** Strangers, those who are online first. */
function recommend(player: Player): string[] {
  const { server } = player;
  const { friends, blacks } = circleOf(player);
  const isStranger = (rid: string) => rid !== player.rid && !friends.has(rid) && !blacks.has(rid);
  // Players without a connection are left out; travellers have no player and stay in, behind the
  // players.
  const strangers = everybody(server)
    .filter(({ rid, player: other }) => isStranger(rid) && (!other || other.connection))
    .sort((a, b) => Number(Boolean(b.player)) - Number(Boolean(a.player)));
  const { count } = recommendedOf(server);
  // The start moves on by `count` and wraps: with 10 strangers and a count of 8 the places are 8,
  // 9, 0 and 1. Fewer than four strangers appear once each.
  return strangers.map((_, i) => strangers[(i + count) % strangers.length]!.rid).slice(0, RECOMMENDED);
}

/** Friendship ends on both sides. */
function part(player: Player, rid: string): boolean {
  const other = personOf(player.server, rid)?.player;
  if (other && circleOf(other).friends.delete(player.rid)) other.send(2108, { rid: player.rid, zm: 0 });
  // Gifts are paid out on both sides, since neither finds the other in his list afterwards. For a
  // traveller only the player's own side exists.
  if (other) keepGiftOf(other, player.rid);
  keepGiftOf(player, rid);
  return circleOf(player).friends.delete(rid);
}

/** Friends, requests and the black list. */
export function friends(server: GameServer): void {
  friendRequests(server);
  friendGifts(server);

  server.afterLogin((player) => {
    if (isKnown(player)) showDots(player);
  });

  server.on(2101, (player, { type }) => {
    // Raised before `recommend` reads it, so a refresh shows the next four; without `type` the
    // count stays.
    if (type) recommendedOf(server).count += RECOMMENDED;
    player.send(2101, { refreshCd: type ? REFRESH_PAUSE : 0, friend: records(player, recommend(player)) });
  });

  server.on(2103, (player, { roleName }) => {
    const found = everybody(server).find(({ name }) => name === roleName);
    if (found) player.send(2103, { rid: found.rid, sid: 0 });
    else tell(player, '路上没有叫这个名字的人。');
  });

  server.on(2107, showFriends);

  server.on(2108, (player, { rid }) => {
    if (part(player, rid)) player.send(2108, { rid, zm: 1 });
  });

  server.on(2109, (player, { rid }) => {
    const { blacks, requests } = circleOf(player);
    if (blacks.has(rid) || rid === player.rid || !personOf(server, rid)) return;
    // Checked before `part`, so a full black list doesn't cost the player his friend.
    if (blacks.size >= most(server, Most.blacks)) {
      tell(player, '黑名单写满了，先原谅一个。');
      return;
    }
    part(player, rid);
    if (requests.delete(rid)) showDots(player);
    blacks.add(rid);
    player.send(2109, { rid, black: record(player, rid) });
  });

  server.on(2110, (player) => player.send(2110, { friend: records(player, circleOf(player).blacks) }));

  server.on(2111, (player, { rid }) => {
    if (!circleOf(player).blacks.delete(rid)) return;
    // He may ask again.
    const other = personOf(server, rid)?.player;
    if (other) circleOf(other).asked.delete(player.rid);
    player.send(2111, { rid });
  });

  server.on(2119, (player, { rid }) => {
    const other = personOf(server, rid);
    if (!other || rid === player.rid) return;
    const own = ownSide(player);
    const rules = { warType: FRIENDLY_FIGHT, stage: 0, map: FIELDS.meadow, rewards: [] };
    // The record of the fight goes out before the reply; `rewards` is empty.
    player.send(1801, fight(player, own, sideOf(server, other, own), rules).record);
    player.send(2119, {});
  });
}
