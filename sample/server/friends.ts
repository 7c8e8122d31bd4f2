import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import { type Fields, TipEnum } from '../../src/proto';
import type { Friend } from '../../src/proto/gen/types';
import { circleOf } from './circle';
import { strengthOf, travellerById, travellersOf } from './crowd';
import { enemySide, fight, ownSide } from './fight';
import type { GameServer } from './GameServer';
import { type Player, perPlayer } from './Player';

const ALL = '-1';
const RECOMMENDED = 4;
const REFRESH_PAUSE = 10;
const ANSWER_AFTER = 2_500;
/** What a friend's gift brings. */
const GIFT = 2;
const GIFTS_A_DAY = 14;
const FRIENDLY_FIGHT = 100;
/** A friend fights with what he has at hand: any line-up, a little weaker than the player's own. */
const FRIEND_SHARE = 0.7;
const MINUTE = 60;

const giftsOf = perPlayer(() => ({
  given: new Set<string>(),
  waiting: new Set<string>(),
  collected: new Set<string>(),
  count: 0,
}));

/** Friends, requests and the black list. The travellers accept every request after a moment. */
export function friends(server: GameServer): void {
  let shown = 0;
  server.atReset(() => {
    shown = 0;
  });

  const record = (player: Player, rid: string): Fields<Friend> => {
    const { name = '', modelId = 0, zizhi = 2 } = travellerById(server, rid) ?? {};
    const { given, waiting, collected } = giftsOf(player);
    const { lv, power } = strengthOf(rid);
    const isAway = Number(rid) % 3 === 0;
    return {
      rid,
      roleName: name,
      sid: 0,
      level: lv,
      quality: zizhi,
      sex: modelId,
      headBox: 101 + (lv % 6),
      zhanli: power,
      offlineTime: isAway ? server.seconds() - (Number(rid) % 17) * 50 * MINUTE : 0,
      getStatus: waiting.has(rid) ? 1 : collected.has(rid) ? 2 : 0,
      sendStatus: Number(given.has(rid)),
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
    if (player.level <= 1) return false;
    const { friends, requests, blacks } = circleOf(player);
    for (const [index, { rid }] of travellersOf(server).entries()) {
      if (index < 2) giftsOf(player).waiting.add(rid);
      if (index < 5) friends.add(rid);
      else if (index > 10) blacks.add(rid);
      else if (index > 7) requests.add(rid);
    }
    return true;
  });

  server.afterLogin((player) => {
    if (isKnown(player)) showDots(player);
  });

  const befriend = (player: Player, rid: string): void => {
    const { friends, requests } = circleOf(player);
    requests.delete(rid);
    if (friends.has(rid)) return;
    friends.add(rid);
    player.send(2112, { friend: record(player, rid) });
  };

  /** The players of a request: one, or all who asked. */
  const asked = (player: Player, rid: string): string[] =>
    [...circleOf(player).requests].filter((other) => rid === ALL || rid === other);

  server.on(2101, (player, { type }) => {
    if (type) shown += RECOMMENDED;
    const { friends, blacks } = circleOf(player);
    const strangers = travellersOf(server).filter(({ rid }) => !friends.has(rid) && !blacks.has(rid));
    const chosen = strangers.map((_, i) => strangers[(i + shown) % strangers.length]!.rid).slice(0, RECOMMENDED);
    player.send(2101, { refreshCd: type ? REFRESH_PAUSE : 0, friend: records(player, chosen) });
  });

  server.on(2102, (player, { rid }) => {
    if (!travellerById(server, rid)) return;
    player.send(2102, { rid });
    setTimeout(() => befriend(player, rid), ANSWER_AFTER).unref();
  });

  server.on(2103, (player, { roleName }) => {
    const everybody = [...travellersOf(server), ...server.players.values()];
    const found = everybody.find(({ name }) => name === roleName);
    if (found) player.send(2103, { rid: found.rid, sid: 0 });
    else player.send(1005, { type: TipEnum.FLOWORD, content: '路上没有叫这个名字的人。' });
  });

  server.on(2104, (player) => player.send(2104, { friend: records(player, circleOf(player).requests) }));

  server.on(2105, (player, { rid }) => {
    const rids = asked(player, rid);
    for (const other of rids) befriend(player, other);
    player.send(2105, { rids });
    showDots(player);
  });

  server.on(2106, (player, { rid }) => {
    const rids = asked(player, rid);
    for (const other of rids) circleOf(player).requests.delete(other);
    player.send(2106, { rids });
    showDots(player);
  });

  const sendFriends = (player: Player): void =>
    player.send(2107, { friend: records(player, circleOf(player).friends), receiveCount: giftsOf(player).count });
  server.on(2107, sendFriends);

  server.on(2108, (player, { rid }) => {
    if (circleOf(player).friends.delete(rid)) player.send(2108, { rid, zm: 1 });
  });

  server.on(2109, (player, { rid }) => {
    const { friends, blacks } = circleOf(player);
    if (blacks.has(rid) || !travellerById(server, rid)) return;
    friends.delete(rid);
    blacks.add(rid);
    player.send(2109, { rid, black: record(player, rid) });
  });

  server.on(2110, (player) => player.send(2110, { friend: records(player, circleOf(player).blacks) }));

  server.on(2111, (player, { rid }) => {
    if (circleOf(player).blacks.delete(rid)) player.send(2111, { rid });
  });

  const give = (player: Player, rids: readonly string[]): string[] => {
    const { given } = giftsOf(player);
    const fresh = rids.filter((rid) => circleOf(player).friends.has(rid) && !given.has(rid));
    for (const rid of fresh) given.add(rid);
    return fresh;
  };
  server.on(2113, (player, { rid }) => {
    if (give(player, [rid]).length > 0) player.send(2113, { rid });
  });
  server.on(2114, (player) => {
    const rids = give(player, [...circleOf(player).friends]);
    if (rids.length > 0) player.send(2114, { rids });
  });

  const collect = (player: Player, rids: readonly string[]): string[] => {
    const gifts = giftsOf(player);
    const most = Number(server.row('const', GIFTS_A_DAY)?.args ?? 0) - gifts.count;
    const taken = rids.filter((rid) => gifts.waiting.has(rid)).slice(0, most);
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
    const friend = travellerById(server, rid);
    if (!friend) return;
    const own = ownSide(player);
    const lineUps = server.idsOf('battleout');
    const other = enemySide(server, lineUps[Number(rid) % lineUps.length] ?? 0, own, FRIEND_SHARE);
    const { lv, power } = strengthOf(rid);
    const info = { ...other.info, type: 0, id: friend.modelId, name: friend.name, lv, zl: power };
    const rules = { warType: FRIENDLY_FIGHT, stage: 0, rewards: [] };
    player.send(1801, fight(player, own, { ...other, info }, rules).record);
    player.send(2119, {});
  });
}
