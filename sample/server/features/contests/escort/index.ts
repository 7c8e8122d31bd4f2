/*
 * Answers the client's messages about escort carts: putting guards on one's own, robbing those of
 * others, hiring, swapping carts and looking at neighbours. One `Agencies` object per server holds
 * the state, and `escort` hands it to each group of handlers, so they work on the same agencies. A
 * handler checks the request, takes a price where there is one, changes the agency and sends the
 * result. A timer moves the agencies on as long as somebody online has one. The counters that
 * start afresh each day live apart, in `refreshes`.
 */
import { SysId } from '../../../../../src/defs/SysId';
import type { Fields } from '../../../../../src/proto';
import type { RobBiao } from '../../../../../src/proto/gen/types';
import { perDay } from '../../../core/days';
import { developerCommand } from '../../../core/developer';
import { sendDot } from '../../../core/dots';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { did } from '../../../kits/events/deeds';
import { onPaid } from '../../../kits/paid';
import { countOf, give, take } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';
import { personOf } from '../../../state/people/people';
import { Agencies, type Agency, type Cart, NEIGHBOURS } from './Agencies';

/**
 * In seconds, as it is added to `server.seconds()`; the next constant is in milliseconds, for
 * `setInterval`.
 */
const REFRESH_PAUSE = 30;
const ACTS_EVERY = 5000;
const SHOWN_CARTS = 5;
const GONE = '这辆车已经不在路上了。';
/** Rows of table `const`. */
const Row = { free: 989, paid: 990, prices: 991 } as const;

/**
 * `free` and `paid` count the changes of carts already made today, and `nearAt` is the second from
 * which the neighbours may be changed again. At 0 they can be changed at once.
 */
const refreshes = perDay(() => ({ free: 0, paid: 0, nearAt: 0 }));

/** Carts on the road: the player's own, and those of others, which can be robbed. */
export function escort(server: GameServer): void {
  const agencies = new Agencies(server);
  server.atReset(() => agencies.clear());
  const isWatched = () => server.online.some(({ rid }) => agencies.has(rid));
  // `unref` lets the process end even though the timer is still running.
  setInterval(() => isWatched() && agencies.act(), ACTS_EVERY).unref();
  ownAgency(server, agencies);
  cartsOnTheRoad(server, agencies);
  otherAgencies(server, agencies);
  newCarts(server, agencies);
  gifts(server, agencies);

  /** `cart` brings the player's moving carts to their end, `cart rob` sends a robber. */
  developerCommand(server, 'cart', (player, what = '') => {
    const agency = agencies.of(player.rid);
    // The first neighbour plays the robber. If there is none, `cart rob` hurries the carts like
    // plain `cart`.
    const [thief] = agencies.neighbours();
    for (const cart of agency.carts.filter(({ guards }) => guards > 0)) {
      if (what === 'rob' && thief) agencies.rob(agency, cart, thief);
      else agencies.hurry(agency, cart);
    }
  });
}

// ---- the player's agency ----

/** Behind the last row of the table all cost as much as there. */
function priceOfNext(server: GameServer, { hired }: Agency): Thing[] {
  // The count of rows serves as the last id, so the ids must run from 1 without gaps. With 5 rows,
  // 2 hired guards lead to row 3, and 7 hired guards to row 5.
  const last = server.idsOf('goumaibiaoshi').length;
  return parseThings(server.row('goumaibiaoshi', Math.min(last, hired + 1))?.xiaohaodj ?? '');
}

/**
 * Looks at the first thing of the price only, so it relies on a price of one kind. Without a price
 * the dot goes out.
 */
function showHire(player: Player, agencies: Agencies): void {
  const [price] = priceOfNext(player.server, agencies.of(player.rid));
  const canHire = price !== undefined && countOf(player, price.type, price.id) >= price.num;
  sendDot(player, SysId.BIAOJU, Number(canHire));
}

function sendOwn(player: Player, agencies: Agencies): void {
  const agency = agencies.of(player.rid);
  // These count the changes used today, not those left; the client gets them as `noCost` and
  // `pay`.
  const { free, paid } = refreshes(player);
  player.send(4401, {
    cartList: [...agencies.recordsOf(agency), ...agencies.robbedBy(player.rid)],
    tired: agencies.tirednessOf(agency),
    outNpc: agencies.outOf(player.rid),
    buyNpc: agency.hired,
    giftList: agency.gifts,
    autoTime: agency.nextCart,
    passNew: Number(agency.isPassed),
    noCost: free,
    pay: paid,
    xiulianId: 0,
  });
  showHire(player, agencies);
}

function ownAgency(server: GameServer, agencies: Agencies): void {
  server.atLogin((player) => ({ biaoJu: agencies.newsAtLogin(player) }));
  server.afterLogin((player) => {
    // Asked with `has`, because `of` in `showHire` would found an agency for somebody who has
    // never opened one.
    if (agencies.has(player.rid)) showHire(player, agencies);
  });
  server.afterLogout((player) => agencies.leave(player));
  server.on(4413, (player) => {
    agencies.leave(player);
    player.send(4415, agencies.newsOf(player.rid));
  });

  server.on(4401, (player) => {
    agencies.leave(player);
    // A newcomer's agency is founded by `of`, and `act` runs at once, so that the first picture
    // needn't wait up to 5 seconds for the timer.
    if (!agencies.has(player.rid)) {
      agencies.of(player.rid);
      agencies.act();
    }
    sendOwn(player, agencies);
  });

  server.on(4410, (player) => {
    player.send(4410, { records: agencies.of(player.rid).records });
  });

  server.on(4414, (player) => {
    const agency = agencies.of(player.rid);
    // `take` is test and payment in one. The price must be read before `hired` goes up, since it
    // belongs to row `hired + 1`.
    if (!take(player, priceOfNext(server, agency))) {
      tell(player, '押镖令牌不够，镖师们先回屋吃饭了。');
      return;
    }
    agency.hired++;
    player.send(4414, { buyNpc: agency.hired });
    showHire(player, agencies);
  });
}

// ---- carts ----

/** Why a player can't have so many guards on a cart. */
function obstacle(player: Player, agencies: Agencies, agency: Agency, cart: Cart, num: number): string {
  // The checks run in order and the first that fails gives the text; `cartFor` refuses whenever a
  // text comes back.
  const { rid, server } = player;
  const isOwn = agency.rid === rid;
  if (!isOwn && cart.robber !== '' && cart.robber !== rid) return '已经有人在拉这辆车了。';
  // A cart at its start with nobody on it can't be robbed. Its owner may pass, as this is how it
  // gets its first guards.
  if (!isOwn && cart.pos === 0 && cart.guards + cart.robbers === 0) return '车还停在人家院里，狗也在。';
  // `num` is the new total on the cart, not an addition, so those already there count as free.
  // With 10 guards, 8 of them out and 3 of these on this cart, 10 - 8 + 3 = 5 may be asked for.
  const there = isOwn ? cart.guards : cart.robber === rid ? cart.robbers : 0;
  if (num < 0 || num > Number(server.row('biaoche', cart.kind)?.biaoshisl)) return '这辆车坐不下那么多镖师。';
  if (num > agencies.guardsOf(rid) - agencies.outOf(rid) + there) return '没有那么多空闲的镖师。';
  // The cart in question is left out, so that a robber may still change his number on it.
  const other = agency.carts.some((one) => one !== cart && one.robber === rid);
  return !isOwn && other ? '一家一次只拉一辆。' : '';
}

function cartsOnTheRoad(server: GameServer, agencies: Agencies): void {
  /** The cart, if so many guards of the player may go to it; else he hears why not. */
  const cartFor = (player: Player, { who, id, num }: { who: string; id: number; num: number }) => {
    // Carts come and go between two messages, so an id the client still shows may lead nowhere.
    const found = agencies.find(who, id);
    const reason = found ? obstacle(player, agencies, found.agency, found.cart, num) : GONE;
    if (reason) tell(player, reason);
    return reason ? undefined : found;
  };

  /** What so many guards would do; nothing moves yet. */
  server.on(4406, (player, request) => {
    const found = cartFor(player, request);
    if (!found) return;
    const { who, id, num } = request;
    const { agency, cart } = found;
    // Guards come first, robbers second. `num` replaces the player's own side and the other stays:
    // an owner who asks for 4 against 2 robbers gives [4, 2], a robber who asks for 4 against 2
    // guards gives [2, 4].
    const sides = who === player.rid ? ([num, cart.robbers] as const) : ([cart.guards, num] as const);
    const { state, time } = agencies.journey(agency, cart, ...sides);
    player.send(4406, { who, id, num, state, time: String(time) });
  });

  server.on(4407, (player, request) => {
    // Checked again, since the preview in 4406 reserves nothing and the cart may have changed
    // since.
    const found = cartFor(player, request);
    if (!found) return;
    const { who, id, num } = request;
    const { agency, cart } = found;
    const isOwn = who === player.rid;
    // The first cart of a newcomer is there at once.
    if (isOwn && !agency.isPassed && num > 0) {
      // This branch is open once per agency, so the mark is set before the reward is given.
      agency.isPassed = true;
      agencies.removeCart(agency, cart);
      const reward = agencies.rewardText(cart);
      give(player, parseThings(reward), null);
      player.send(4407, { passNew: 1, reward, delete: id });
      did(player, 'escort');
      return;
    }
    // On an own cart 0 is a valid number and empties it. On somebody else's cart 0 means letting
    // go, which does nothing unless this player is the robber.
    if (isOwn) agencies.guard(agency, cart, num);
    else if (num > 0) agencies.rob(agency, cart, player, num);
    else if (cart.robber === player.rid) agencies.letGo(agency, cart);
    player.send(4407, { passNew: 0, reward: '', delete: 0 });
  });

  server.on(4408, (player, { who, id }) => {
    // For a cart that has gone both names are undefined: nothing is changed, but the answer still
    // goes out.
    const { agency, cart } = agencies.find(who, id) ?? {};
    if (agency && cart && who === player.rid) agencies.guard(agency, cart, 0);
    else if (agency && cart?.robber === player.rid) agencies.letGo(agency, cart);
    // An own cart stays where it stands, so it comes back with the whole agency.
    player.send(4408, { outNpc: agencies.outOf(player.rid), who, id });
    if (who === player.rid) sendOwn(player, agencies);
  });

  server.on(4409, (player, { who, id }) => {
    // A cart that is still there has no end to tell, so the request is passed over.
    if (!agencies.find(who, id)) agencies.tellEnd(player, who, id);
  });
}

function newCarts(server: GameServer, agencies: Agencies): void {
  server.on(4412, (player) => {
    const agency = agencies.of(player.rid);
    // Before `nextCart` no cart is added, and the answer brings just the time to wait for.
    const cart = server.seconds() < agency.nextCart ? undefined : agencies.addCartInTime(agency);
    const add = cart && agencies.recordOf(agency, cart);
    // `nextCart` is read after the call above, so a time set there reaches the client. Without a
    // cart the field `add` is absent.
    player.send(4412, { autoTime: agency.nextCart, rid: '', id: 0, ...(add && { add }) });
    if (cart) player.send(4415, agencies.newsOf(player.rid, { add: [cart.kind] }));
  });

  /** The price of a change, after the free ones of a day. */
  const pay = (player: Player, paid: number): boolean => {
    // The setting is a list of `from,price` steps parted by `;`, in rising order, and a price
    // can't hold a comma itself. With steps from 1, 5 and 10 and 4 changes paid, the next is the
    // 5th, so the last step that fits is the one from 5.
    const steps = server
      .setting(Row.prices)
      .split(';')
      .map((step) => step.split(','));
    const price = steps.filter(([from]) => Number(from) <= paid + 1).at(-1)?.[1] ?? '';
    // The limit is tested first, so nothing is taken once the paid changes of the day are used up.
    return paid < Number(server.setting(Row.paid)) && take(player, parseThings(price));
  };

  server.on(4416, (player) => {
    const agency = agencies.of(player.rid);
    // Asked before anything is counted or paid, so a change with nothing to swap costs nothing.
    if (!agencies.canChangeCarts(agency)) {
      tell(player, '车都在路上，院里没有货可换。');
      return;
    }
    const today = refreshes(player);
    // Free changes go first and have their own counter, so the price steps begin at the first paid
    // change.
    if (today.free < Number(server.setting(Row.free))) today.free++;
    else if (pay(player, today.paid)) today.paid++;
    else {
      tell(player, '今天换不了了，掌柜的在数货。');
      return;
    }
    agencies.changeCarts(agency);
    const myCard = [...agencies.recordsOf(agency), ...agencies.robbedBy(player.rid)];
    player.send(4416, { myCard, noCost: today.free, pay: today.paid });
  });
}

// ---- others ----

function otherAgencies(server: GameServer, agencies: Agencies): void {
  const houseOf = (rid: string): Fields<RobBiao> => {
    const { name = '', head = 0 } = personOf(server, rid) ?? {};
    const carts = agencies.of(rid).carts.slice(0, SHOWN_CARTS);
    // `sysIds` and `state` run side by side: the same index means the same cart in both.
    return { name, head, who: rid, sysIds: carts.map(({ kind }) => kind), state: carts.map(({ robbers }) => robbers) };
  };
  const nearTo = ({ rid, nearOffset }: Agency): Fields<RobBiao>[] => {
    const people = agencies.neighbours();
    // Takes a window that wraps round at the end: with 10 people, a window of 4 and offset 8 it
    // shows 8, 9, 0 and 1. There must be at least one neighbour, and with fewer than the window
    // some appear twice.
    const near = Array.from({ length: NEIGHBOURS }, (_, index) => people[(nearOffset + index) % people.length]!.rid);
    return [...agencies.playersBeside(rid), ...near].map(houseOf);
  };

  server.on(4402, (player, { otherId }) => {
    if (personOf(server, otherId)) agencies.visit(player, otherId);
    else tell(player, '这家镖局关门了，门上贴着「去喝喜酒」。');
  });

  server.on(4404, (player) => {
    const agency = agencies.of(player.rid);
    const enemyHouse = [...agency.enemies].map(houseOf);
    player.send(4404, { cd: refreshes(player).nearAt, nearHouse: nearTo(agency), enemyHouse, again: 0 });
  });

  server.on(4405, (player) => {
    const today = refreshes(player);
    // Who asks too early gets no answer; `cd` has told the client the time.
    if (server.seconds() < today.nearAt) return;
    today.nearAt = server.seconds() + REFRESH_PAUSE;
    const agency = agencies.of(player.rid);
    // This may grow without limit, as `nearTo` uses only its remainder.
    agency.nearOffset += NEIGHBOURS;
    player.send(4405, { cd: today.nearAt, nearHouse: nearTo(agency) });
  });
}

/** Goods for money. */
function gifts(server: GameServer, agencies: Agencies): void {
  onPaid(server, (player, product) => {
    const id = server.idsOf('libao').find((row) => Number(server.row('libao', row)?.libaodw) === product);
    // A product that no row of `libao` names is no gift of this feature.
    if (!id) return;
    const { gifts } = agencies.of(player.rid);
    // A first purchase makes an entry that isn't in the list yet and is pushed; later ones find
    // the very object in the list, so raising `buyNum` changes the agency too.
    const gift = gifts.find((one) => one.id === id) ?? { id, buyNum: 0 };
    if (!gifts.includes(gift)) gifts.push(gift);
    gift.buyNum++;
    give(player, parseThings(server.row('libao', id)?.libaonr ?? ''));
    player.send(4411, { giftList: gift });
  });
}
