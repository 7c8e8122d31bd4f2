/*
 * Answers the requests about friends, the black list and gifts, 2101 to 2119. Who knows whom is
 * kept in the sets of `circleOf`, the day's gifts in `giftsOf`. A request to another player goes
 * from `request` into his `requests` and waits there for 2105 or 2106. `befriend` and `part`
 * change both sides, or only the player's own when the other is a traveller without a player.
 * `showDots` sends the counts of waiting requests and gifts, so it belongs after a change to
 * either.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { Fields } from '../../src/proto';
import type { Friend } from '../../src/proto/gen/types';
import { FIELDS } from './battlefields';
import { circleOf } from './circle';
import { perDay } from './days';
import { fight, ownSide } from './fight';
import type { GameServer } from './GameServer';
import { type Player, perPlayer } from './Player';
import { everybody, personOf, reach, tell, travellersOf } from './people';
import { sideOf } from './sideOf';

const ALL = '-1';
const RECOMMENDED = 4;
const REFRESH_PAUSE = 10;
/** What a friend's gift brings. */
const GIFT = 2;
const GIFTS_A_DAY = 14;
const FRIENDLY_FIGHT = 100;
/** Rows of table `const`. */
const Most = { friends: 11, requests: 12, blacks: 13 } as const;

/**
 * Sets of rids, so a friend has at most one gift waiting: what he gives on a second day before the
 * first is collected adds nothing. `count` is what was collected today.
 */
const newGifts = () => ({
  given: new Set<string>(),
  waiting: new Set<string>(),
  collected: new Set<string>(),
  count: 0,
});
/** What hasn't been collected waits another day. */
const giftsOf = perDay(newGifts, { renew: (_, { waiting }) => ({ ...newGifts(), waiting }) });

/** Friends, requests and the black list. The travellers accept every request after a moment. */
export function friends(server: GameServer): void {
  // How far the recommendations have moved on, shared by all players of the server.
  let shown = 0;
  server.atReset(() => {
    shown = 0;
  });

  // Someone unknown gives a record with little more than `rid`. A waiting gift wins over a
  // collected one: yesterday's may be taken today while today's still lies there, and `getStatus`
  // must then be 1.
  const record = (player: Player, rid: string): Fields<Friend> => {
    const { name, level, quality, head, frame, power, awaySince } = personOf(server, rid) ?? {};
    const { given, waiting, collected } = giftsOf(player);
    return {
      rid,
      roleName: name,
      sid: 0,
      level,
      quality,
      sex: head,
      headBox: frame,
      zhanli: power,
      offlineTime: awaySince,
      getStatus: waiting.has(rid) ? 1 : collected.has(rid) ? 2 : 0,
      sendStatus: Number(given.has(rid)),
      applyStatus: Number(circleOf(player).asked.has(rid)),
    };
  };
  const records = (player: Player, rids: Iterable<string>) => [...rids].map((rid) => record(player, rid));

  const showDots = (player: Player): void => {
    const dot = (id: SysId, cnt: number) => ({ id, cnt, leftTime: 0 });
    const { requests } = circleOf(player);
    const { waiting } = giftsOf(player);
    player.send(1010, { updateIcon: [dot(SysId.FRIEND_APPLY, requests.size), dot(SysId.FRIEND_GIVE, waiting.size)] });
  };

  /** A role that is ready from the start has been on the road for a while and knows people. */
  const isKnown = perPlayer((player) => {
    if (!player.isVeteran) return false;
    const { friends, requests, blacks } = circleOf(player);
    // By place in the list: 0 to 4 become friends, the first two with a gift waiting, 5 to 7 stay
    // strangers, 8 to 10 have asked, and from 11 on they are on the black list.
    for (const [index, { rid }] of travellersOf(server).entries()) {
      if (index < 2) giftsOf(player).waiting.add(rid);
      if (index < 5) friends.add(rid);
      else if (index > 10) blacks.add(rid);
      else if (index > 7) requests.add(rid);
    }
    return true;
  });

  server.afterLogin((player) => {
    // The first call for a player fills his circle, and the remembered answer keeps later logins
    // from filling it again.
    if (isKnown(player)) showDots(player);
  });

  // A missing row counts as 0, which leaves no room at all.
  const most = (row: number): number => Number(server.row('const', row)?.args ?? 0);

  // Expects that `befriend` has checked the room. Both marks of a request are cleared before the
  // early return, so they go even if the two are friends already.
  const addFriend = (player: Player, rid: string): void => {
    const { friends, requests, asked } = circleOf(player);
    requests.delete(rid);
    asked.delete(rid);
    if (friends.has(rid)) return;
    friends.add(rid);
    player.send(2112, { friend: record(player, rid) });
  };

  /** Both know each other from now on, as long as each has room for one more. */
  const befriend = (player: Player, rid: string): boolean => {
    const other = personOf(server, rid)?.player;
    // Both lists are checked before either is changed, so a full one leaves no half friendship. A
    // traveller has no list to check.
    const isFull = [player, other].some((one) => one && circleOf(one).friends.size >= most(Most.friends));
    if (isFull) return false;
    addFriend(player, rid);
    if (other) {
      addFriend(other, player.rid);
      showDots(other);
    }
    return true;
  };

  /** A request waits with whoever gets it; two who ask each other are friends at once. */
  const request = (player: Player, rid: string): void => {
    const { asked, friends, blacks, requests } = circleOf(player);
    if (rid === player.rid) tell(player, '自己早就是自己的朋友了。');
    else if (friends.has(rid)) tell(player, '你们已经是好友了。');
    else if (blacks.has(rid)) tell(player, '先把他从黑名单里放出来。');
    else if (friends.size >= most(Most.friends)) tell(player, '好友名册写满了，先送走一位。');
    else if (requests.has(rid)) befriend(player, rid);
    else {
      const isThere = reach(server, rid, {
        player: (other) => {
          const circle = circleOf(other);
          // Blocked or out of room, the request is dropped here without a word to the asker.
          if (circle.blacks.has(player.rid) || circle.requests.size >= most(Most.requests)) return;
          circle.requests.add(player.rid);
          showDots(other);
        },
        // The traveller's answer counts only while the request stands. `asked` is filled after
        // `reach` returns, so this has to run later than that.
        traveller: () => circleOf(player).asked.has(rid) && befriend(player, rid),
      });
      if (!isThere) {
        tell(player, '路上没有这个人。');
        return;
      }
      asked.add(rid);
      player.send(2102, { rid });
    }
  };

  /** The players of a request: one, or all who asked. */
  const asked = (player: Player, rid: string): string[] =>
    [...circleOf(player).requests].filter((other) => rid === ALL || rid === other);

  server.on(2101, (player, { type }) => {
    if (type) shown += RECOMMENDED;
    const { friends, blacks } = circleOf(player);
    const isStranger = (rid: string) => rid !== player.rid && !friends.has(rid) && !blacks.has(rid);
    const others = everybody(server).filter(
      ({ rid, player: other }) => isStranger(rid) && (!other || other.connection),
    );
    const strangers = [...others].sort((a, b) => Number(Boolean(b.player)) - Number(Boolean(a.player)));
    // Goes round the list from `shown`: with 6 strangers and `shown` at 4 the indexes are 4, 5, 0
    // and 1.
    const chosen = strangers.map((_, i) => strangers[(i + shown) % strangers.length]!.rid).slice(0, RECOMMENDED);
    player.send(2101, { refreshCd: type ? REFRESH_PAUSE : 0, friend: records(player, chosen) });
  });

  server.on(2102, (player, { rid }) => request(player, rid));

  server.on(2103, (player, { roleName }) => {
    const found = everybody(server).find(({ name }) => name === roleName);
    if (found) player.send(2103, { rid: found.rid, sid: 0 });
    else tell(player, '路上没有叫这个名字的人。');
  });

  server.on(2104, (player) => player.send(2104, { friend: records(player, circleOf(player).requests) }));

  server.on(2105, (player, { rid }) => {
    const wanted = asked(player, rid);
    // The filter befriends as it goes. With room for two and three waiting, the third stays in
    // `requests` and the message below appears.
    const rids = wanted.filter((other) => befriend(player, other));
    if (rids.length < wanted.length) tell(player, '好友名册写满了，还有人等在门外。');
    if (rids.length > 0) player.send(2105, { rids });
    showDots(player);
  });

  server.on(2106, (player, { rid }) => {
    const rids = asked(player, rid);
    for (const other of rids) {
      circleOf(player).requests.delete(other);
      const refused = personOf(server, other)?.player;
      // The refused player's own mark goes too, or his record of this player would still show a
      // request under way.
      if (refused) circleOf(refused).asked.delete(player.rid);
    }
    player.send(2106, { rids });
    showDots(player);
  });

  const sendFriends = (player: Player): void =>
    player.send(2107, { friend: records(player, circleOf(player).friends), receiveCount: giftsOf(player).count });
  server.on(2107, sendFriends);

  /** Friendship ends on both sides. */
  const part = (player: Player, rid: string): boolean => {
    const other = personOf(server, rid)?.player;
    // `zm` tells the two sides apart: 0 for the one who is left, 1 for the one who ended it.
    if (other && circleOf(other).friends.delete(player.rid)) other.send(2108, { rid: player.rid, zm: 0 });
    return circleOf(player).friends.delete(rid);
  };

  server.on(2108, (player, { rid }) => {
    if (part(player, rid)) player.send(2108, { rid, zm: 1 });
  });

  server.on(2109, (player, { rid }) => {
    const { blacks, requests } = circleOf(player);
    if (blacks.has(rid) || rid === player.rid || !personOf(server, rid)) return;
    if (blacks.size >= most(Most.blacks)) {
      tell(player, '黑名单写满了，先原谅一个。');
      return;
    }
    // Friendship and a waiting request end before the rid enters `blacks`, so that he doesn't show
    // up in both lists. The player himself gets 2109 for this, not 2108.
    part(player, rid);
    if (requests.delete(rid)) showDots(player);
    blacks.add(rid);
    player.send(2109, { rid, black: record(player, rid) });
  });

  server.on(2110, (player) => player.send(2110, { friend: records(player, circleOf(player).blacks) }));

  server.on(2111, (player, { rid }) => {
    if (circleOf(player).blacks.delete(rid)) player.send(2111, { rid });
  });

  const give = (player: Player, rids: readonly string[]): string[] => {
    const { given } = giftsOf(player);
    // Only friends count, and each once a day, so 2114 can pass the whole list and those already
    // served drop out.
    const fresh = rids.filter((rid) => circleOf(player).friends.has(rid) && !given.has(rid));
    for (const rid of fresh) {
      given.add(rid);
      const other = personOf(server, rid)?.player;
      if (!other) continue;
      giftsOf(other).waiting.add(player.rid);
      showDots(other);
    }
    return fresh;
  };
  server.on(2113, (player, { rid }) => {
    if (give(player, [rid]).length > 0) player.send(2113, { rid });
  });
  server.on(2114, (player) => {
    const rids = give(player, [...circleOf(player).friends]);
    if (rids.length > 0) player.send(2114, { rids });
    else if (circleOf(player).friends.size === 0) tell(player, '名册还是空的，先去认识几个人。');
    else if (giftsOf(player).waiting.size === 0) tell(player, '今天该送的送了，该收的也收了。');
    for (let i = 0; i < rids.length; i++) server.noteDone(player, 2113);
  });

  const collect = (player: Player, rids: readonly string[]): string[] => {
    const gifts = giftsOf(player);
    const room = most(GIFTS_A_DAY) - gifts.count;
    // With a limit of 20 and 18 collected, the first two of five are taken and the other three
    // keep waiting.
    const taken = rids.filter((rid) => gifts.waiting.has(rid)).slice(0, room);
    for (const rid of taken) {
      gifts.waiting.delete(rid);
      gifts.collected.add(rid);
    }
    gifts.count += taken.length;
    if (taken.length > 0) player.set([AttrId.TiLi, player.get(AttrId.TiLi) + GIFT * taken.length]);
    showDots(player);
    return taken;
  };
  server.on(2116, (player, { rid }) => {
    if (collect(player, [rid]).length > 0) player.send(2116, { rid, receiveCount: giftsOf(player).count });
  });
  server.on(2117, (player) => {
    const rids = collect(player, [...giftsOf(player).waiting]);
    if (rids.length > 0) player.send(2117, { rids, receiveCount: giftsOf(player).count });
  });

  server.on(2119, (player, { rid }) => {
    const other = personOf(server, rid);
    if (!other || rid === player.rid) return;
    const own = ownSide(player);
    const rules = { warType: FRIENDLY_FIGHT, stage: 0, map: FIELDS.meadow, rewards: [] };
    // The opponent needs no player behind him: `sideOf` gets the person, so a traveller can be
    // fought in the same way.
    player.send(1801, fight(player, own, sideOf(server, other, own), rules).record);
    player.send(2119, {});
  });
}
