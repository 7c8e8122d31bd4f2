/*
 * Lets the leader of a power, or whoever holds its third place, hand the day's stores out to
 * members with enough merit. Picking for one member (6003) and sharing among all (6004) both check
 * the giver and the daily limits, then go through hand, which takes from the pool and notes what a
 * member has received. After either request the power's players get the reminder icon set or
 * removed, and the others see the new pool. What a player gets while not connected waits in unseen
 * until login.
 */
import { SysId } from '../../../../../src/defs/SysId';
import type { AwardPlayer } from '../../../../../src/proto/gen/types';
import { today, tomorrow } from '../../../core/days';
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { written } from '../../../kits/cities/lands';
import {
  leaderOfPower,
  membersOf,
  officeOf,
  officersOf,
  type Power,
  playersOf,
  powerOf,
} from '../../../kits/cities/powers';
import { isSame, storeOn } from '../../../kits/cities/stores';
import { earnScore, scoreOf } from '../../../kits/wars/warScore';
import { give, merge } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';
import { atDawn } from '../../../state/newDay';
import type { Person } from '../../../state/people/people';

/** Rows of table `s2jianghuconst`: the merit that a member needs, and how much each kind of office gets a day. */
const MERIT = 74;
const LIMITS = 75;
/** He hands out like the leader. */
const TREASURER = 3;

/**
 * With nobody in the third place, get returns undefined, which equals no rid, so the leader alone
 * may give.
 */
const mayGive = (player: Player, power: Power) =>
  [leaderOfPower(player.server, power), officersOf(player.server, power).get(TREASURER)].includes(player.rid);

/** Whoever hands out is reminded until the stores are empty, or until somebody else does it. */
export function remindOfStores(player: Player): void {
  const { server } = player;
  const power = powerOf(player);
  if (!power) return;
  const icon = { id: SysId.SAIJI2_SHANG_CI, cnt: 1, leftTime: tomorrow(server) - server.seconds() };
  const isDue = mayGive(player, power) && storeOn(power, today(server)).pool.length > 0;
  // This removes the icon as well as setting it, so it has to run whenever the pool, the day or
  // the right to give changes.
  player.send(1012, isDue ? { updateIcon: icon } : { delIconId: icon.id });
}

/** The stores of a power, from which its leader rewards members. */
export function bestowal(server: GameServer): void {
  /** What players have got since they last saw it. */
  const unseen = perPlayer(() => ({ things: [] as Thing[] }));

  const storeOf = (power: Power) => storeOn(power, today(server));

  // The args read as pairs of office type and daily number of things: with "0_1,2_3" an office of
  // type 2 may get 3 kinds. No office counts as type 0, and a type that is not listed gets 1.
  const limitOf = (office: number): number => {
    const type = office > 0 ? (server.row('s2_position', office)?.zhiweilx ?? '0') : '0';
    const entries = (server.row('s2jianghuconst', LIMITS)?.args ?? '').split(',').map((entry) => entry.split('_'));
    return Number(entries.find(([kind]) => kind === type)?.[1] ?? 1);
  };

  const recordOf = (power: Power, person: Person): AwardPlayer => {
    const { rid, head, name, quality, frame: headBox, awaySince: offline } = person;
    const todayAward = written(storeOf(power).received.get(rid) ?? []);
    const own = { zhangong: scoreOf(server, person), pos: officeOf(server, power, rid) };
    return { rid, head, name, quality, headBox, offline, todayAward, ...own };
  };

  /** Members who have fought today. */
  const worthy = (power: Power) => {
    // A missing row gives NaN, and no score is >= NaN, so nobody would be worthy.
    const needed = Number(server.row('s2jianghuconst', MERIT)?.args);
    return membersOf(server, power).filter((person) => scoreOf(server, person) >= needed);
  };

  // Replaces store.pool with a new array, so a pool read earlier stays as it was and has to be
  // read again. For each kind only the first match in things is subtracted, so callers must pass a
  // kind no more than once. A member without a player gets the entry in received but no goods, and
  // it still uses up his daily limit.
  const hand = (power: Power, { rid, player }: Person, things: readonly Thing[]) => {
    const store = storeOf(power);
    const left = ({ num, ...thing }: Thing) => num - (things.find((one) => isSame(one, { ...thing, num }))?.num ?? 0);
    store.pool = store.pool.map((thing) => ({ ...thing, num: left(thing) })).filter(({ num }) => num > 0);
    store.received.set(rid, [...(store.received.get(rid) ?? []), ...things]);
    if (!player) return;
    give(player, things, null);
    unseen(player).things.push(...things);
    showReceived(player);
  };

  const showReceived = (player: Player) => {
    const own = unseen(player);
    if (!player.connection || own.things.length === 0) return;
    player.send(6005, { rewards: written(merge(own.things)) });
    own.things = [];
  };
  server.afterLogin(showReceived);

  server.afterLogin(remindOfStores);
  atDawn(server, remindOfStores);
  const show = (player: Player) => {
    const power = powerOf(player);
    if (power) player.send(6001, { leader: mayGive(player, power), rewards: written(storeOf(power).pool) });
  };
  server.on(6001, show);
  // The others of the power look into the same stores.
  server.afterRequest((player, command) => {
    const power = command === 6003 || command === 6004 ? powerOf(player) : undefined;
    for (const member of power ? playersOf(server, power) : []) {
      remindOfStores(member);
      if (member !== player) show(member);
    }
  });

  server.on(6002, (player) => {
    const power = powerOf(player);
    if (power) player.send(6002, { players: worthy(power).map((person) => recordOf(power, person)) });
  });

  server.on(6003, (player, { rid, items }) => {
    const power = powerOf(player);
    const person = power && worthy(power).find((one) => one.rid === rid);
    if (!power || !person || !mayGive(player, power)) return;
    const { pool, received } = storeOf(power);
    const things = parseThings(items);
    const before = received.get(rid) ?? [];
    // Checking each thing by itself is enough because isNew rules out repeats: with 5 in the pool,
    // two entries of 3 would each pass but ask for 6.
    const isThere = (thing: Thing) => pool.some((one) => isSame(one, thing) && one.num >= thing.num);
    const isNew = (thing: Thing, index: number) =>
      ![...before, ...things.slice(0, index)].some((one) => isSame(one, thing));
    if (!things.every(isNew) || before.length + things.length > limitOf(officeOf(server, power, rid))) {
      tell(player, '这一位今天领过了，给别人留点。');
      return;
    }
    // An empty list passes every, so it is caught by itself; a negative number would add to the
    // pool in hand.
    if (things.length === 0 || !things.every((thing) => thing.num > 0 && isThere(thing))) {
      tell(player, '库里数目对不上，重新挑一挑。');
      return;
    }
    hand(power, person, things);
    player.send(6003, { updatePlayer: recordOf(power, person), rewards: written(storeOf(power).pool) });
  });

  // Whoever has earned most chooses first; all portions of a kind are alike.
  server.on(6004, (player) => {
    const power = powerOf(player);
    if (!power || !mayGive(player, power)) return;
    const freeOf = ({ rid }: Person) =>
      limitOf(officeOf(server, power, rid)) - (storeOf(power).received.get(rid)?.length ?? 0);
    const people = worthy(power)
      .filter((person) => freeOf(person) > 0)
      .sort((a, b) => scoreOf(server, b) - scoreOf(server, a));
    const { pool } = storeOf(power);
    const places = people.reduce((sum, person) => sum + freeOf(person), 0);
    // Spreads a kind over the free slots it can expect: 10 of a thing, 2 kinds and 4 slots give
    // ceil(10 * 2 / 4) = 5 a portion. The inner max avoids dividing by zero when nobody has a free
    // slot.
    const portions = pool.map((thing) => ({
      ...thing,
      num: Math.max(1, Math.ceil((thing.num * pool.length) / Math.max(1, places))),
    }));
    // Runs on from member to member so that the kinds go round: with 3 kinds and a first member
    // who takes two, the next one starts at the third.
    let next = 0;
    let isShared = false;
    for (const person of people) {
      const chosen: Thing[] = [];
      const known = storeOf(power).received.get(person.rid) ?? [];
      for (let tries = 0; tries < portions.length && chosen.length < freeOf(person); tries++) {
        const portion = portions[next++ % portions.length]!;
        const left = storeOf(power).pool.find((one) => isSame(one, portion))?.num ?? 0;
        if (left > 0 && ![...known, ...chosen].some((one) => isSame(one, portion))) {
          // Rounding up can leave less than a portion at the end: 7 pieces in portions of 4 go out
          // as 4 and 3.
          chosen.push({ ...portion, num: Math.min(left, portion.num) });
        }
      }
      if (chosen.length === 0) continue;
      hand(power, person, chosen);
      isShared = true;
    }
    if (!isShared) {
      tell(player, '今天能分的，都分过了。');
      return;
    }
    const players = worthy(power).map((person) => recordOf(power, person));
    player.send(6004, { players, rewards: written(storeOf(power).pool) });
  });

  // "merit 100": so much earned in today's wars.
  developerCommand(server, 'merit', (player, points) => earnScore(player, Number(points) || 0));
}
