/*
 * Holds four parts of the sale. The cart and the rounds both add what was paid to costNum, and the
 * rebate compares that sum with its goals, so every purchase that should count has to go through
 * spend. The pre-order stands apart: it keeps its own orders and moves on by real payments, which
 * reach it through onPaid.
 */
import { type Player, tell } from '../../../core/Player';
import type { Part, State } from '../../../kits/events/frame';
import { column, count, entryOf, listOf, pay } from '../../../kits/events/kinds';
import { SaleRounds } from '../../../kits/events/SaleRounds';
import { giveExtra, onPaid } from '../../../kits/paid';
import { give, times } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';

/**
 * Turns the ingots of a paid product into the money it is counted as: 60 make 6.
 */
const INGOTS_A_YUAN = 10;
const BOUGHT = ['buyNum', 'carNum'];

/**
 * Gives back the new sum, so that a handler can send it along. Nothing here lowers it, so a rebate
 * goal once reached stays reached.
 */
const spend = (state: State, ingots: number): number => {
  state.costNum = Number(state.costNum) + ingots;
  return state.costNum as number;
};

/** Goods that lie in a cart until they are paid together. */
export const cart: Part = ({ server, stateOf }) => {
  const lineOf = (state: State, id: number) => entryOf(state, 'shopItems', id, BOUGHT);
  const tellAll = (player: Player) => {
    const { shopItems, costNum } = stateOf(player);
    player.send(3989, { shopItems: shopItems as never, costNum: costNum as number });
  };
  server.on(3988, (player, { id, num }) => {
    const state = stateOf(player);
    if (id === 0) {
      // An id of 0 empties the whole cart. The lines themselves stay, because they also hold how
      // many were bought.
      for (const line of listOf(state, 'shopItems')) line.carNum = 0;
      tellAll(player);
      return;
    }
    if (!server.row('shuang11shangdian', id)) return;
    const line = lineOf(state, id);
    const limit = Number(column(server, 'shuang11shangdian', id, 'num'));
    // A limit below 0 means none. With a limit of 5 and 3 bought, a wish for 4 becomes 2.
    const most = limit < 0 ? Number.POSITIVE_INFINITY : limit - count(line, 'buyNum');
    // Sets the number in the cart and doesn't add to it; a negative wish becomes 0.
    line.carNum = Math.max(0, Math.min(num, most));
    player.send(3988, { item: line });
  });
  server.on(3989, (player) => {
    const state = stateOf(player);
    const chosen = listOf(state, 'shopItems').filter((line) => count(line, 'carNum') > 0);
    const full = chosen.reduce((sum, line) => {
      const [price] = parseThings(column(server, 'shuang11shangdian', line.id, 'payID'));
      return sum + (price?.num ?? 0) * count(line, 'carNum');
    }, 0);
    // The setting reads as a step and what comes off for each full step: with 300_50, a sum of 700
    // holds two steps and costs 600.
    const [each = 1, off = 0] = column(server, 'shuang11const', 5, 'args').split('_').map(Number);
    const toPay = full - Math.floor(full / each) * off;
    // Nothing has been changed up to here, so an empty cart or a failed payment leaves everything
    // as it was.
    if (chosen.length === 0 || !pay(player, parseThings(`105_0_${toPay}`))) return;
    spend(state, toPay);
    const bought: Thing[] = [];
    for (const line of chosen) {
      // Read before the next line, which sets the cart back to 0.
      const number = count(line, 'carNum');
      Object.assign(line, { buyNum: count(line, 'buyNum') + number, carNum: 0 });
      bought.push(...times(parseThings(column(server, 'shuang11shangdian', line.id, 'reward')), number));
    }
    // All goods go out in one gift, after every line has been booked.
    give(player, bought);
    tellAll(player);
  });
};

/** The doors are shut from nine in the evening until midnight. */
const EVENING = 3 * 3600;

/** Goods in rounds; only who looks is told. In a pause he sees what comes next. */
export const hours: Part = (event) => {
  const { server, stateOf } = event;
  // The rounds, the stock and what each player bought are kept there; this part turns them into
  // packets and adds up the spending.
  const sale = new SaleRounds(event, 'shuang11miaosha', EVENING);
  const goodsFor = (player: Player, id: number) => ({ id, num: sale.leftOf(id), buyNum: sale.boughtBy(player, id) });
  const show = (player: Player) => {
    const { isOn, end, next, current, following } = sale.clock();
    // In a pause the goods of the following round are shown, with an end time of 0.
    const killItems = sale.goods(isOn ? current : following).map((id) => goodsFor(player, id));
    player.send(3992, { skillEndTime: isOn ? end : 0, skillNextTime: next, killItems });
  };
  server.on(3992, show);
  // Nobody is told who hasn't asked, so there is nothing to stop.
  server.on(3993, () => {});
  server.on(3987, (player, { id }) => {
    // A window may still show goods of a round that has ended, so the player gets the present
    // state with the refusal.
    if (!sale.clock().isOn || !sale.goods().includes(id)) {
      tell(player, '梆子响过了，等下一场');
      show(player);
      return;
    }
    // The price is added to the spending only after the sale went through.
    if (!sale.sell(player, id)) return;
    const [price] = parseThings(column(server, 'shuang11miaosha', id, 'price'));
    player.send(3987, { killItems: goodsFor(player, id), costNum: spend(stateOf(player), price?.num ?? 0) });
  });
};

/** Something back for what was spent. */
export const rebate: Part = ({ server, stateOf, leaves }) => {
  const isReached = (state: State, id: number) => {
    const [goal] = parseThings(column(server, 'shuang11cost', id, 'cost'));
    // A row without a goal is never reached, and neither is one that was already claimed.
    return goal && Number(state.costNum) >= goal.num && !(state.costIds as number[]).includes(id);
  };
  const thingsOf = (id: number) => parseThings(column(server, 'shuang11cost', id, 'reward'));
  // What was reached but not fetched.
  leaves((_, state) =>
    server
      .idsOf('shuang11cost')
      .filter((id) => isReached(state, id))
      .flatMap(thingsOf),
  );
  server.on(3990, (player, { id }) => {
    const state = stateOf(player);
    if (!isReached(state, id)) return;
    // Noted before the giving, so the same id fails isReached the next time.
    (state.costIds as number[]).push(id);
    give(player, thingsOf(id));
    player.send(3990, { id });
  });
};

/** The sack opens for sale on this day. */
const OPENS = 3;
const [MISSED, READY, DONE] = [0, 1, 2];
const [UNPAID, PAID, TAKEN] = [0, 1, 2];

/** A sack whose price falls by one cut a day. */
export const preOrder: Part = ({ server, day, startOf, isOn, own, leaves }) => {
  // The cuts and the state of the sack are carried over; only the money and the cut of the day
  // begin anew.
  const orders = own(
    () => ({ todayMoney: 0, cutToday: false, cutCnt: 0, giftState: UNPAID }),
    (_, before) => ({ ...before, todayMoney: 0, cutToday: false }),
  );
  const sack = () => parseThings(column(server, 'shuang11yugou', 0, 'jiangl'));
  leaves((player) => (orders(player).giftState === PAID ? sack() : []));
  const orderOf = (player: Player) => {
    const order = orders(player);
    const isReady = order.todayMoney >= Number(column(server, 'shuang11const', 8, 'args'));
    // A cut that was made outweighs the money: the day stays done however much more is paid.
    return { order, cutState: order.cutToday ? DONE : isReady ? READY : MISSED };
  };
  const show = (player: Player) => {
    const { order, cutState } = orderOf(player);
    const { todayMoney, cutCnt, giftState } = order;
    player.send(3981, { todayMoney, cutState, cutCnt, giftTime: startOf(OPENS), giftState });
  };
  server.on(3981, show);
  server.on(3982, (player) => {
    const { order, cutState } = orderOf(player);
    // Cuts are possible on days 1 and 2 only, as the sale opens on day 3.
    if (cutState !== READY || day() >= OPENS) return;
    order.cutToday = true;
    // The last row of the table is the deepest cut: if its id is 2, a further cut leaves 2.
    order.cutCnt = Math.min(order.cutCnt + 1, server.idsOf('shuang11yugou').at(-1)!);
    player.send(3982, { cutState: DONE, cutCnt: order.cutCnt });
  });
  server.on(3983, (player) => {
    const { order } = orderOf(player);
    // Only a sack that is paid and not yet fetched is given.
    if (order.giftState !== PAID) return;
    order.giftState = TAKEN;
    give(player, sack());
    show(player);
  });
  onPaid(server, (player, product) => {
    const { order } = orderOf(player);
    // Its price may have been cut while he paid.
    const isSack = server.findRow('shuang11yugou', { chongzid: product }) !== undefined;
    // Someone can hold only one sack in his order. A second one, or one paid for while the event
    // is off, is given as an extra right away.
    if (isSack && (!isOn() || order.giftState !== UNPAID)) giveExtra(player, sack());
    else if (isSack) order.giftState = PAID;
    if (!isOn()) return;
    // Every product paid during the event counts towards the day's cut, the sack too.
    order.todayMoney += Math.round(server.number('chongzhi', product, 'yuanbao') / INGOTS_A_YUAN);
    show(player);
  });
};
