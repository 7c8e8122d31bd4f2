/*
 * Lets players buy goods in one city and sell them in another, and open a chest every eight hours.
 * Prices aren't stored: they follow from the city, the good and the current four-hour round, so
 * all players see the same ones. What is kept for each player is the day's count of pieces bought,
 * the average paid for each good, and the time of the next chest.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import { TipEnum } from '../../../../../src/proto';
import { perDay, today, tomorrow } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { countOf, give, take } from '../../../state/bag';
import { parseThings } from '../../../state/items';

const HOUR = 3600;
const PERIOD_DAYS = 7;
const PRICES_LAST = 4 * HOUR;
const CHEST_EVERY = 8 * HOUR;
const CHEST = `${AttrId.XingShang}_0_120`;
const DAILY_LIMIT = 650;
/** Prices move between -40 and +40 per cent, in steps of 5. */
const PRICE_STEPS = 17;

/** The trade between the cities: each has its own prices, which change with the hours. */
export function caravan(server: GameServer): void {
  const priceRound = (): number => Math.floor(server.seconds() / PRICES_LAST);
  const limit = (): number => Number(server.setting(DAILY_LIMIT));

  const boughtBy = perDay(() => ({ count: 0 }));
  // The chest time starts at the present, so the first chest can be opened at once.
  const tradeOf = perPlayer(() => ({
    chestAt: server.seconds(),
    /** What a piece of each good cost on average. */
    paid: new Map<number, number>(),
  }));

  const discountOf = (city: number, goods: number): number => {
    // City 1, good 2 and round 3 give 31 + 10 + 39 = 80, and 80 % 17 = 12; four steps above the
    // middle, 8, is 20 per cent dearer.
    const mixed = (city * 31 + goods * 5 + priceRound() * 13) % PRICE_STEPS;
    return (mixed - (PRICE_STEPS - 1) / 2) * 5;
  };

  const usualPrice = (goods: number): number => parseThings(server.row('xingshangwp', goods)?.spjg ?? '')[0]?.num ?? 0;
  /** Rounds as the client does. */
  const priceOf = (city: number, goods: number): number =>
    Math.trunc(((100 + discountOf(city, goods)) / 100) * usualPrice(goods));
  /** What the player has got otherwise counts as bought at the usual price. */
  const paidBy = (player: Player, goods: number): number => tradeOf(player).paid.get(goods) ?? usualPrice(goods);

  const counts = (player: Player) => ({
    todayLeftCnt: limit() - boughtBy(player).count,
    buyCntRecoverTs: tomorrow(server),
  });

  server.on(5232, (player) => {
    const periods = server.idsOf('xingshangmp');
    // Moves one row on every seven days and starts over after the last: with 4 rows, day 15 gives
    // index 2.
    player.send(5232, { id: periods[Math.floor(today(server) / PERIOD_DAYS) % periods.length] ?? 0 });
  });

  server.on(5231, (player, { id }) => {
    const { chestAt } = tradeOf(player);
    const items = server.idsOf('xingshangwp').map((itemId) => ({
      itemId,
      buyCnt: 0,
      discount: discountOf(id, itemId),
      buyPrice: paidBy(player, itemId),
    }));
    const nextRefreshTs = (priceRound() + 1) * PRICES_LAST;
    player.send(5231, { id, items, nextRefreshTs, rewardTs: chestAt, ...counts(player) });
  });

  server.on(5233, (player, { id, iteamId, cnt }) => {
    const [thing] = parseThings(server.row('xingshangwp', iteamId)?.spid ?? '');
    if (!thing || cnt < 1 || boughtBy(player).count + cnt > limit()) return;
    // Read before the new pieces are given, or they would weigh twice in the average.
    const held = countOf(player, thing.type, thing.id);
    const price = priceOf(id, iteamId);
    if (!take(player, [{ type: AttrId.XingShang, id: 0, num: price * cnt }])) return;
    boughtBy(player).count += cnt;
    // Two held at 100 and three bought at 120 make 560, so the new average is 112.
    const spent = paidBy(player, iteamId) * held + price * cnt;
    tradeOf(player).paid.set(iteamId, Math.round(spent / (held + cnt)));
    give(player, [{ ...thing, num: cnt }]);
    player.send(5233, counts(player));
  });

  server.on(5234, (player, { id, iteamId, cnt }) => {
    const [thing] = parseThings(server.row('xingshangwp', iteamId)?.spid ?? '');
    // Taking comes last in the condition, so nothing is lost on a bad request. A sale changes
    // neither the average nor the day's count.
    if (!thing || cnt < 1 || !take(player, [{ ...thing, num: cnt }])) return;
    give(player, [{ type: AttrId.XingShang, id: 0, num: priceOf(id, iteamId) * cnt }], null);
    player.send(5234, {});
  });

  server.on(5236, (player) => {
    const state = tradeOf(player);
    if (state.chestAt <= server.seconds()) {
      // Counts from the opening, not from when the chest was due, so chests don't pile up for a
      // player who comes late.
      state.chestAt = server.seconds() + CHEST_EVERY;
      give(player, parseThings(CHEST), TipEnum.REWARD);
    } else tell(player, '箱子还没装满，骡子也在等。');
    player.send(5236, { rewardTs: state.chestAt });
  });
}
