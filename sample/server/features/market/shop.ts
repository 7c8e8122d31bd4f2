import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import type { Shop } from '../../../../src/proto/gen/types';
import { ageOf, thisWeek, today } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { give, take, times } from '../../state/bag';
import { parseThings } from '../../state/items';

/** Kinds of shops in the column `type`. */
const DAILY = 1;
const CHANGING = 2;
/** Limits that last for good. */
const FOR_GOOD = 0;
const CHANGE_EVERY = 4 * 3600;
/** A changing shop shows so many of its goods at a time, and no fewer than this part of them. */
const [OFFERS, SHARE] = [10, 0.4];
/** Unlock values that the client compares with the goods: kinds 1 to 5. */
const LEVEL_KIND = 3;
const DAY_KIND = 4;

const BY_PLAYER = 0;

interface ShopState extends Shop {
  /** The day and the week in which the counts began. */
  day: number;
  week: number;
}

/** The shops: goods on offer, limits, refreshes. Each row of `shopbiaoq` is one. */
export function shop(server: GameServer): void {
  const rowOf = (id: number) => server.row('shopbiaoq', id);
  const goodsOf = (id: number, tid: number) => server.row(rowOf(id)?.dybq ?? '', tid);

  const newGoods = (state: ShopState): void => {
    const all = server.idsOf(rowOf(state.id)?.dybq ?? '');
    const shown = state.goods.map(({ tid }) => tid);
    const count = Math.max(OFFERS, Math.round(all.length * SHARE));
    // Others than before, as far as there are enough.
    const old = all.filter((id) => shown.includes(id)).slice(0, Math.max(0, count - all.length + shown.length));
    const ids = all.filter((id) => !shown.includes(id));
    while (ids.length + old.length > count) ids.splice(Math.floor(server.random() * ids.length), 1);
    ids.push(...old);
    state.goods = ids.map((tid) => ({ tid, onlyId: 0 }));
    state.nextTime = (Math.floor(server.seconds() / CHANGE_EVERY) + 1) * CHANGE_EVERY;
  };

  const shopsOf = perPlayer(() =>
    server.idsOf('shopbiaoq').map((id): ShopState => {
      const state = { id, goodsBuy: [], goods: [], pay: 0, nextTime: 0, day: today(server), week: thisWeek(server) };
      if (Number(rowOf(id)?.type) === CHANGING) newGoods(state);
      return state;
    }),
  );

  /** Counts of a past day or week, and old goods, go. */
  const renew = (state: ShopState): void => {
    const isNewDay = state.day !== today(server);
    const isNewWeek = state.week !== thisWeek(server);
    if (isNewDay) state.pay = 0;
    if (state.nextTime > 0 && state.nextTime <= server.seconds()) newGoods(state);
    state.goodsBuy = state.goodsBuy.filter(({ gid }) => {
      const period = Number(goodsOf(state.id, gid)?.shangpcz ?? FOR_GOOD);
      return !((period === DAILY && isNewDay) || (period !== FOR_GOOD && isNewWeek));
    });
    state.day = today(server);
    state.week = thisWeek(server);
  };

  const find = (player: Player, id: number): ShopState | undefined => {
    const state = shopsOf(player).find((other) => other.id === id);
    if (state) renew(state);
    return state;
  };

  const extraRefreshes = (player: Player, id: number): number =>
    Number(rowOf(id)?.gnkf) === SysId.SHOP_XIAKE ? server.number('vip', player.get(AttrId.VipLv), 'type11') : 0;

  /** How many a role may buy, by its VIP level where the table says so. */
  const limitOf = (player: Player, { gmcs, num }: Readonly<Record<string, string>>): number => {
    if (gmcs === undefined) return Number(num ?? 0);
    if (!gmcs) return 0;
    const byVip = gmcs.split(',').map((entry) => entry.split('_').map(Number));
    return (byVip.find(([vip]) => vip === player.get(AttrId.VipLv)) ?? byVip.at(-1))?.[1] ?? 0;
  };

  /** The client counts down to the end of the day that the goods name. */
  const fullDays = () => ageOf(server) - 1;

  /** What the role's level or the server's age doesn't allow yet. */
  const isLocked = (player: Player, { exchan, shuzhi }: Readonly<Record<string, string>>): boolean => {
    const values: Readonly<Record<number, number>> = { [LEVEL_KIND]: player.level, [DAY_KIND]: fullDays() };
    return (values[Number(exchan)] ?? Number.POSITIVE_INFINITY) < Number(shuzhi ?? 0);
  };

  server.on(3731, (player) => {
    const shops = shopsOf(player);
    shops.forEach(renew);
    const typeValue = [
      { type: LEVEL_KIND, value: String(player.level) },
      { type: DAY_KIND, value: String(fullDays()) },
    ];
    player.send(3731, { shops, typeValue });
  });

  server.on(3732, (player, { id, gid, num }) => {
    const state = find(player, id);
    const goods = goodsOf(id, gid);
    if (!state || !goods || num < 1 || isLocked(player, goods)) return;
    if (state.goods.length && !state.goods.some(({ tid }) => tid === gid)) {
      tell(player, '刚换了一批货，这件收起来了。');
      return;
    }
    const bought = state.goodsBuy.find((other) => other.gid === gid) ?? { gid, buyNum: 0 };
    const limit = limitOf(player, goods);
    if (limit > 0 && bought.buyNum + num > limit) return;
    if (!take(player, times(parseThings(goods.price ?? ''), num))) return;
    if (bought.buyNum === 0) state.goodsBuy.push(bought);
    bought.buyNum += num;
    give(player, times(parseThings(goods.item ?? ''), num));
    player.send(3732, { id, gid, hadNum: bought.buyNum });
    for (let more = 1; more < num; more++) server.noteDone(player, 3732);
  });

  server.on(3733, (player, { id, type }) => {
    const state = find(player, id);
    if (!state || Number(rowOf(id)?.type) !== CHANGING) return;
    if (type === BY_PLAYER) {
      const prices = rowOf(id)?.use?.split(',') ?? [];
      const price = prices[state.pay] ?? prices.at(-1) ?? '';
      if (state.pay >= prices.length + extraRefreshes(player, id) || !take(player, parseThings(price))) return;
      state.pay++;
      newGoods(state);
    }
    player.send(3733, { shop: state, type });
  });
}
