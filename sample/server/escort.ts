/*
 * Keeps the carts of all agencies in memory and lets the difference between the owner's guards and
 * a robber's decide which way each one rolls. Nothing moves a cart step by step: `journey` fixes a
 * start, a direction and an arrival time, and `placeOf` works out the place from them on demand.
 * Handlers that look up a cart by its id therefore call `settle` first, which pays for and removes
 * whatever has arrived; only then do `find`, `obstacle` and `place` follow. A timer plays the
 * neighbours, who send carts and rob through the same `place`.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import { cartAt } from '../../src/features/contests/escort/cart';
import type { Fields } from '../../src/proto';
import type { BiaoCheVo, BiaoRecord, Gift, RobBiao } from '../../src/proto/gen/types';
import { countOf, give, take } from './bag';
import { perDay } from './days';
import { developerCommand } from './developer';
import { sendDot } from './dots';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { bring, post, WEEK } from './mail';
import type { Player } from './Player';
import { onPaid } from './paid';
import { everybody, type Person, personOf, tell } from './people';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const LANES = 6;
/** Points of the road that one guard more than the other side makes in a minute. */
const SPEED = 100;
/**
 * With two guards more than the other side a cart makes 200 points a minute, or 150 when this
 * applies.
 */
const SLOW = 0.75;
/**
 * The comparison is strict, so a tiredness of exactly 60 costs no speed yet.
 */
const TIRED_FROM = 60;
const TIRES = 5;
/**
 * In milliseconds for one point, so the 5 points of one delivery are gone after half an hour.
 */
const RESTS = 6 * MINUTE;
/**
 * In seconds, like the next one, because both are added to `server.seconds()` and not to
 * `server.now()`.
 */
const CART_EVERY = 5 * 60;
const REFRESH_PAUSE = 30;
const RECORDS = 20;
/**
 * Only this many neighbours send carts and rob; three times as many are kept for paging through
 * with 4405.
 */
const NEIGHBOURS = 3;
const ACTS_EVERY = 5 * SECOND;
/** Tells who is away that a cart has arrived. */
const LETTER = 16;
/** How likely a neighbour robs a cart each time. */
const ROBS = 0.04;
/** Nobody robs a cart right before its own gate. */
const FAR = 200;
const FIRST_TOKENS = { type: AttrId.Tool, id: 3008535, num: 50 };
const GONE = '这辆车已经不在路上了。';
const LogType = { added: 0, robbed: 1, lost: 2 } as const;
/** Rows of table `const`. */
const Row = { free: 989, paid: 990, prices: 991, guards: 994, road: 1002 } as const;

/**
 * `guards` belong to the owner and `robbers` to `robber`. `place` keeps `robber` empty whenever
 * `robbers` is 0.
 */
interface Cart {
  readonly id: number;
  readonly kind: number;
  readonly lane: number;
  /**
   * The place at the moment `start`, not the present one; ask `placeOf` for that.
   */
  pos: number;
  start: number;
  /**
   * Arrival in milliseconds, or 0 while both sides are equally strong.
   */
  time: number;
  /**
   * 1 rolls to the end of the road, -1 back to its beginning, 0 stands still.
   */
  state: number;
  guards: number;
  robber: string;
  robbers: number;
}

interface Agency {
  readonly rid: string;
  carts: Cart[];
  /**
   * Comes on top of the guards from table `const`; `guardsOf` adds the two.
   */
  hired: number;
  /**
   * Stays between 0 and 100: `rest` holds the lower bound, `settle` the upper one.
   */
  tired: number;
  /** Since when the guards rest. */
  restedAt: number;
  /**
   * In seconds, whereas `restedAt` is in milliseconds.
   */
  nextCart: number;
  /**
   * False until a new player has sent a first cart, which pays at once instead of travelling.
   */
  isPassed: boolean;
  gifts: Gift[];
  records: BiaoRecord[];
  /**
   * Those who have pulled a cart all the way back; a robber who gave up isn't among them.
   */
  enemies: Set<string>;
  nearOffset: number;
}

/** Agencies with six lanes: guards hold a cart, others pull it back. */
export function escort(server: GameServer): void {
  // A missing row counts as 0. Rows are looked up at each call, so nothing here holds on to an old
  // value.
  const constant = (row: number) => Number(server.row('const', row)?.args ?? 0);
  const road = () => constant(Row.road);
  const agencies = new Map<string, Agency>();
  // One counter for all agencies, so a cart's id is unique across them.
  let lastCart = 0;
  // `free` and `paid` count the exchanges of 4416; `nearAt` is the second from which 4405 answers
  // again.
  const refreshes = perDay(() => ({ free: 0, paid: 0, nearAt: 0 }));

  // Both go together: starting the ids over while old carts remained would give two carts the same
  // id.
  server.atReset(() => {
    agencies.clear();
    lastCart = 0;
  });

  // ---- agencies ----

  const playerOf = (rid: string): Player | undefined => personOf(server, rid)?.player;

  // Kinds run from 1 to `most`: a random 0.5 gives 4 out of six kinds, but 2 out of two.
  const newCart = (lane: number, most = LANES): Cart => ({
    ...{ id: ++lastCart, kind: 1 + Math.floor(server.random() * most), lane },
    ...{ pos: 0, start: 0, time: 0, state: 0, guards: 0, robber: '', robbers: 0 },
  });

  // Makes the agency on first asking and hands a player the first tokens with it, so merely
  // looking has an effect. Use `agencies.get` where that isn't wanted. Somebody without a player
  // gets the full six lanes, like a veteran.
  const agencyOf = (rid: string): Agency => {
    const known = agencies.get(rid);
    if (known) return known;
    const player = playerOf(rid);
    const isNew = player !== undefined && !player.isVeteran;
    const lanes = isNew ? 3 : LANES;
    const made: Agency = {
      rid,
      carts: Array.from({ length: lanes }, (_, index) => newCart(index + 1, isNew ? 2 : LANES)),
      hired: isNew ? 0 : 4,
      tired: isNew ? 0 : 25,
      restedAt: server.now(),
      nextCart: server.seconds() + CART_EVERY,
      isPassed: !isNew,
      gifts: [],
      records: [],
      enemies: new Set(),
      nearOffset: 0,
    };
    agencies.set(rid, made);
    if (player) give(player, [FIRST_TOKENS], null);
    return made;
  };

  // Persons without a player, nine at most; the server acts for them.
  const neighbours = (): Person[] =>
    everybody(server)
      .filter(({ player }) => !player)
      .slice(0, NEIGHBOURS * 3);

  // Takes off whole points only and moves `restedAt` by just the time they used. After 15 minutes
  // that is 2 points and 12 minutes, and the other 3 count next time. Time also passes at 0, so
  // rest can't be saved up.
  const rest = (agency: Agency): void => {
    const points = Math.floor((server.now() - agency.restedAt) / RESTS);
    agency.tired = Math.max(0, agency.tired - points);
    agency.restedAt += points * RESTS;
  };

  /** Guards on own carts and on those of others. */
  const outOf = (rid: string): number => {
    // Counted from the carts each time, so taking a cart off its list frees the guards of both
    // sides without further bookkeeping.
    let count = 0;
    for (const agency of agencies.values()) {
      for (const cart of agency.carts) {
        if (agency.rid === rid) count += cart.guards;
        if (cart.robber === rid) count += cart.robbers;
      }
    }
    return count;
  };
  const guardsOf = (rid: string) => agencyOf(rid).hired + constant(Row.guards);
  /** A cart waits, and somebody who could go with it does, too. */
  const canSend = (rid: string): boolean => {
    // Doesn't use `agencyOf`, since this is asked at login and must not found an agency. Without
    // one the answer is yes.
    const agency = agencies.get(rid);
    const waits = !agency || agency.carts.some(({ guards, robbers }) => guards + robbers === 0);
    return waits && (!agency || guardsOf(rid) > outOf(rid));
  };

  // ---- carts ----

  const recordOf = ({ rid }: Agency, cart: Cart): Fields<BiaoCheVo> => {
    // `pos` goes out as it was at `start`, rounded only here; the cart itself keeps its fraction.
    const owner = personOf(server, rid);
    const robber = cart.robber ? personOf(server, cart.robber) : undefined;
    return {
      id: cart.id,
      who: rid,
      pos: Math.round(cart.pos),
      state: cart.state,
      sysId: cart.kind,
      time: String(cart.time),
      start: String(cart.start),
      ownHead: owner?.head ?? 0,
      ownNum: cart.guards,
      otherId: cart.robber,
      otherHead: robber?.head ?? 0,
      otherNum: cart.robbers,
      sg: cart.lane,
      name: owner?.name ?? '',
      otherName: robber?.name ?? '',
    };
  };

  // `cartAt` takes a cart in the form in which it is sent, hence the strings.
  const placeOf = (cart: Cart) =>
    cartAt({ ...cart, start: String(cart.start), time: String(cart.time) }, road(), server.now());

  /** Which way so many guards on both sides move a cart, and when it is there. */
  const journey = (agency: Agency, cart: Cart, guards: number, robbers: number) => {
    // The place has to come from the old movement, so this runs before the cart is changed. On a
    // road of 1000 points, a cart at 400 with 3 guards against 1 robber has 600 to go at 200 a
    // minute and arrives in 3 minutes. The owner's tiredness slows it in both directions.
    const { pos } = placeOf(cart);
    const state = Math.sign(guards - robbers);
    const speed = SPEED * Math.abs(guards - robbers) * (agency.tired > TIRED_FROM ? SLOW : 1);
    const distance = state > 0 ? road() - pos : pos;
    const start = server.now();
    // Equal sides have a speed of 0, and the division would give no usable time.
    return { pos, state, start, time: state === 0 ? 0 : Math.round(start + (distance / speed) * MINUTE) };
  };

  // The newest record comes first, and the oldest drop out beyond 20.
  const note = (agency: Agency, type: number, kind: number, other: string): void => {
    const person = personOf(server, other);
    const { rid = '', name = '', head = 0 } = person ?? {};
    agency.records = [{ type, sysId: kind, time: server.seconds(), rid, head, name }, ...agency.records].slice(
      0,
      RECORDS,
    );
  };

  const rewardOf = ({ kind }: Cart) => parseThings(server.row('biaoche', kind)?.biaochejl ?? '');

  /** A cart is off the road, and the player's guards are back. */
  const endFor = (player: Player, who: string, id: number): void => {
    // `who` owns the cart, but the tiredness and the guards are those of the player told. Call it
    // after the cart has left its list, or its guards still count as out.
    player.send(4409, { who, id, tired: agencyOf(player.rid).tired, outNpc: outOf(player.rid) });
  };

  /** Pays for everything that has arrived: at the end of the road its owner, at its beginning the robber. */
  const settle = (): void => {
    for (const agency of agencies.values()) {
      rest(agency);
      // `filter` yields a list of its own, so carts can be taken off `agency.carts` inside the
      // loop.
      for (const cart of agency.carts.filter((one) => placeOf(one).arrived)) {
        // Comes before the messages below, because `outOf` and `canSend` count what is still
        // listed.
        agency.carts = agency.carts.filter((one) => one !== cart);
        const owner = playerOf(agency.rid);
        const robber = cart.robber ? playerOf(cart.robber) : undefined;
        // Told whoever wins, as the robber's guards come home either way.
        if (robber) endFor(robber, agency.rid, cart.id);
        // An arrival with a positive state is at the end of the road, so the owner has won.
        if (cart.state > 0) {
          agency.tired = Math.min(100, agency.tired + TIRES);
          // Goods go straight to an owner who is connected and by letter to one who is away. A
          // neighbour has no player and gets nothing.
          if (owner?.connection) give(owner, rewardOf(cart));
          else if (owner) post(owner, LETTER, [], rewardOf(cart), WEEK);
          owner?.send(4415, { finishId: [cart.kind], free: Number(canSend(agency.rid)), beRob: 0, add: [] });
          continue;
        }
        if (robber) bring(robber, server.row('open', SysId.BIAOJU)?.name ?? '', rewardOf(cart));
        note(agency, LogType.lost, cart.kind, cart.robber);
        // Never empty here: a cart rolls back only with more robbers than guards, and `place`
        // keeps the name then.
        agency.enemies.add(cart.robber);
        // May add an agency to the map during the loop; a Map allows that and visits the newcomer
        // as well.
        note(agencyOf(cart.robber), LogType.robbed, cart.kind, agency.rid);
        owner?.send(4415, { finishId: [], free: -1, beRob: cart.kind, add: [] });
      }
    }
  };

  // `before` is the robber the cart had until now, who must learn that the guards are free again.
  // The set keeps anybody from being told twice.
  const sendCart = (agency: Agency, cart: Cart, before = ''): void => {
    for (const rid of new Set([agency.rid, cart.robber, before])) {
      const player = rid ? playerOf(rid) : undefined;
      player?.send(4403, { update: [recordOf(agency, cart)], outNpc: outOf(rid) });
    }
  };

  // Every change of guards goes through here, without a check of numbers: run `obstacle` first for
  // what a player asks. `journey` is worked out before `Object.assign` writes, so it still sees
  // the old movement.
  const place = (agency: Agency, cart: Cart, guards: number, robber: string, robbers: number): void => {
    const before = cart.robber;
    Object.assign(cart, journey(agency, cart, guards, robbers), {
      guards,
      robber: robbers > 0 ? robber : '',
      robbers,
    });
    sendCart(agency, cart, before);
  };

  /** Those of the road send carts off as well, and one of them robs now and then. */
  const act = (): void => {
    // First, so that lanes emptied by arrivals are filled in the same round.
    settle();
    const people = neighbours();
    for (const { rid } of people.slice(0, NEIGHBOURS)) {
      const agency = agencyOf(rid);
      // Fills up to five carts, each in the lowest free lane: with 1, 3 and 4 taken the next is 2.
      // The list has to grow before the next search.
      while (agency.carts.length < LANES - 1) {
        const free = Array.from({ length: LANES }, (_, index) => index + 1).find(
          (lane) => !agency.carts.some((cart) => cart.lane === lane),
        );
        agency.carts.push(newCart(free ?? LANES));
      }
      const waiting = agency.carts.filter(({ guards, robbers }) => guards + robbers === 0);
      // One cart a round, and only from three waiting ones on, so at least two stay behind.
      if (waiting.length > 2 && waiting[0]) place(agency, waiting[0], 1 + Math.floor(server.random() * 2), '', 0);
    }
    for (const player of server.online) {
      const agency = agencies.get(player.rid);
      // Asks `placeOf`, because `pos` alone would still be the place where the cart set off.
      const cart = agency?.carts.find((one) => one.state > 0 && one.robber === '' && placeOf(one).pos > FAR);
      const thief = people[Math.floor(server.random() * NEIGHBOURS)];
      // One robber more than guards turns the cart round at the speed of a single guard: 2 guards
      // meet 3 robbers. An owner who then puts 4 on it wins it back.
      if (agency && cart && thief && server.random() < ROBS)
        place(agency, cart, cart.guards, thief.rid, cart.guards + 1);
    }
  };
  // Rests while nobody online has an agency. Nothing is lost by that, as the next `settle` finds
  // all arrivals. `unref` keeps the timer from holding the process open.
  setInterval(() => server.online.some(({ rid }) => agencies.has(rid)) && act(), ACTS_EVERY).unref();

  // ---- the road ----

  const next = (agency: Agency) =>
    server.row('goumaibiaoshi', Math.min(agency.hired + 1, server.idsOf('goumaibiaoshi').length));
  // The row is the number of the guard to be hired, held at the last one: with 10 rows, the
  // eleventh guard costs as much as the tenth.
  const priceOf = (agency: Agency) => parseThings(next(agency)?.xiaohaodj ?? '');

  const showHire = (player: Player): void => {
    // Looks at the first thing of the price only; without a price the dot stays off.
    const [price] = priceOf(agencyOf(player.rid));
    const canHire = price !== undefined && countOf(player, price.type, price.id) >= price.num;
    sendDot(player, SysId.BIAOJU, Number(canHire));
  };
  // `showHire` would found an agency, so players without one are left out.
  server.afterLogin((player) => {
    if (agencies.has(player.rid)) showHire(player);
  });

  // A pulled cart stays in its owner's list, so all agencies have to be searched.
  const robbedBy = (rid: string): Fields<BiaoCheVo>[] =>
    [...agencies.values()].flatMap((agency) =>
      agency.carts.filter(({ robber }) => robber === rid).map((cart) => recordOf(agency, cart)),
    );

  const sendOwn = (player: Player): void => {
    settle();
    const agency = agencyOf(player.rid);
    const { free, paid } = refreshes(player);
    player.send(4401, {
      cartList: [...agency.carts.map((cart) => recordOf(agency, cart)), ...robbedBy(player.rid)],
      tired: agency.tired,
      outNpc: outOf(player.rid),
      buyNpc: agency.hired,
      giftList: agency.gifts,
      autoTime: agency.nextCart,
      passNew: Number(agency.isPassed),
      noCost: free,
      pay: paid,
      xiulianId: 0,
    });
    showHire(player);
  };

  server.atLogin(({ rid }) => ({ biaoJu: { finishId: [], free: Number(canSend(rid)), beRob: 0, add: [] } }));
  server.on(4401, (player) => {
    // On a first visit `act` runs at once, so the neighbours have agencies before the answer goes
    // out.
    if (!agencies.has(player.rid)) {
      agencyOf(player.rid);
      act();
    }
    sendOwn(player);
  });
  server.on(4413, (player) => {
    player.send(4415, { finishId: [], free: Number(canSend(player.rid)), beRob: 0, add: [] });
  });

  server.on(4402, (player, { otherId }) => {
    settle();
    // Comes before `agencyOf`, which would found an agency for any unknown id.
    const person = personOf(server, otherId);
    if (!person) {
      tell(player, '这家镖局关门了，门上贴着「去喝喜酒」。');
      return;
    }
    const agency = agencyOf(otherId);
    player.send(4402, { otherCartList: agency.carts.map((cart) => recordOf(agency, cart)), name: person.name });
  });

  // Founds nothing; the result is undefined if either the agency or the cart is missing.
  const find = (who: string, id: number) => {
    const agency = agencies.get(who);
    const cart = agency?.carts.find((one) => one.id === id);
    return agency && cart && { agency, cart };
  };

  /** Why a player can't have so many guards on a cart. */
  const obstacle = (player: Player, { agency, cart }: { agency: Agency; cart: Cart }, num: number): string => {
    const isOwn = agency.rid === player.rid;
    if (!isOwn && cart.robber !== '' && cart.robber !== player.rid) return '已经有人在拉这辆车了。';
    // Applies at the beginning of the road only. A cart left without guards halfway can be pulled.
    if (!isOwn && cart.pos === 0 && cart.guards + cart.robbers === 0) return '车还停在人家院里，狗也在。';
    // `num` is the new total for this cart, so guards already on it count as free. With 5 guards,
    // 4 out and 3 of those here, up to 4 are possible.
    const there = isOwn ? cart.guards : cart.robber === player.rid ? cart.robbers : 0;
    if (num < 0 || num > Number(server.row('biaoche', cart.kind)?.biaoshisl)) return '这辆车坐不下那么多镖师。';
    if (num > guardsOf(player.rid) - outOf(player.rid) + there) return '没有那么多空闲的镖师。';
    // Compares carts of this one agency; the player may be pulling another elsewhere.
    const other = agency.carts.some((one) => one !== cart && one.robber === player.rid);
    return !isOwn && other ? '一家一次只拉一辆。' : '';
  };

  /** What so many guards would do; nothing moves yet. */
  server.on(4406, (player, { who, id, num }) => {
    settle();
    const found = find(who, id);
    const reason = found ? obstacle(player, found, num) : GONE;
    if (!found || reason) {
      tell(player, reason);
      return;
    }
    const { agency, cart } = found;
    // The asking side gets the new number and the other keeps its own.
    const sides = who === player.rid ? ([num, cart.robbers] as const) : ([cart.guards, num] as const);
    const { state, time } = journey(agency, cart, ...sides);
    player.send(4406, { who, id, num, state, time: String(time) });
  });

  server.on(4407, (player, { who, id, num }) => {
    settle();
    const found = find(who, id);
    const reason = found ? obstacle(player, found, num) : GONE;
    if (!found || reason) {
      tell(player, reason);
      return;
    }
    const { agency, cart } = found;
    // The first cart of a new agency never travels: it leaves the list, pays at once and ties up
    // no guards.
    if (who === player.rid && !agency.isPassed && num > 0) {
      agency.isPassed = true;
      agency.carts = agency.carts.filter((one) => one !== cart);
      const reward = server.row('biaoche', cart.kind)?.biaochejl ?? '';
      give(player, parseThings(reward), null);
      player.send(4407, { passNew: 1, reward, delete: id });
      return;
    }
    if (who === player.rid) place(agency, cart, num, cart.robber, cart.robbers);
    else place(agency, cart, cart.guards, player.rid, num);
    player.send(4407, { passNew: 0, reward: '', delete: 0 });
    if (who !== player.rid) {
      player.send(4402, {
        otherCartList: agency.carts.map((one) => recordOf(agency, one)),
        name: personOf(server, who)?.name ?? '',
      });
    }
  });

  server.on(4408, (player, { who, id }) => {
    settle();
    const found = find(who, id);
    // With 3 guards called back from 2 robbers, the cart rolls back at 200 points a minute;
    // without robbers it stops where it is.
    if (found && who === player.rid) place(found.agency, found.cart, 0, found.cart.robber, found.cart.robbers);
    else if (found?.cart.robber === player.rid) place(found.agency, found.cart, found.cart.guards, '', 0);
    // An own cart stays where it stands, so it comes back with the whole agency.
    player.send(4408, { outNpc: outOf(player.rid), who, id });
    if (who === player.rid) sendOwn(player);
  });

  server.on(4409, (player, { who, id }) => {
    settle();
    // Silent while the cart is still on the road.
    if (!find(who, id)) endFor(player, who, id);
  });

  server.on(4410, (player) => {
    settle();
    player.send(4410, { records: agencyOf(player.rid).records });
  });

  server.on(4412, (player) => {
    const agency = agencyOf(player.rid);
    if (server.seconds() < agency.nextCart) {
      player.send(4412, { autoTime: agency.nextCart, rid: '', id: 0 });
      return;
    }
    // Counts from now, so time waited beyond the pause brings no second cart. It also starts over
    // when all lanes are full.
    agency.nextCart = server.seconds() + CART_EVERY;
    // Looks through all six lanes, which is how an agency that began with three gets the others.
    const lane = Array.from({ length: LANES }, (_, index) => index + 1).find(
      (one) => !agency.carts.some((cart) => cart.lane === one),
    );
    const cart = lane ? newCart(lane) : undefined;
    if (cart) {
      agency.carts.push(cart);
      note(agency, LogType.added, cart.kind, player.rid);
    }
    player.send(4412, { autoTime: agency.nextCart, rid: '', id: 0, ...(cart && { add: recordOf(agency, cart) }) });
    if (cart) player.send(4415, { finishId: [], free: -1, beRob: 0, add: [cart.kind] });
  });

  // ---- others, guards, goods ----

  const houseOf = (rid: string): Fields<RobBiao> => {
    const { name = '', head = 0 } = personOf(server, rid) ?? {};
    const carts = agencyOf(rid).carts.slice(0, LANES - 1);
    // `sysIds` and `state` run in parallel, one entry for each cart.
    return { name, head, who: rid, sysIds: carts.map(({ kind }) => kind), state: carts.map(({ robbers }) => robbers) };
  };
  const nearTo = ({ rid, nearOffset }: Agency): Fields<RobBiao>[] => {
    const players = [...agencies.keys()].filter((other) => other !== rid && playerOf(other));
    const people = neighbours();
    // Wraps round: with nine neighbours, offset 6 shows the last three and offset 9 the first
    // three again.
    const near = Array.from({ length: NEIGHBOURS }, (_, index) => people[(nearOffset + index) % people.length]!.rid);
    return [...players, ...near].map(houseOf);
  };

  server.on(4404, (player) => {
    settle();
    const agency = agencyOf(player.rid);
    const enemyHouse = [...agency.enemies].map(houseOf);
    player.send(4404, { cd: refreshes(player).nearAt, nearHouse: nearTo(agency), enemyHouse, again: 0 });
  });
  server.on(4405, (player) => {
    const state = refreshes(player);
    if (server.seconds() < state.nearAt) return;
    state.nearAt = server.seconds() + REFRESH_PAUSE;
    const agency = agencyOf(player.rid);
    agency.nearOffset += NEIGHBOURS;
    player.send(4405, { cd: state.nearAt, nearHouse: nearTo(agency) });
  });

  server.on(4414, (player) => {
    const agency = agencyOf(player.rid);
    if (!take(player, priceOf(agency))) {
      tell(player, '押镖令牌不够，镖师们先回屋吃饭了。');
      return;
    }
    // Raised only after paying, since the price depends on the old number.
    agency.hired++;
    player.send(4414, { buyNpc: agency.hired });
    showHire(player);
  });

  server.on(4416, (player) => {
    const agency = agencyOf(player.rid);
    const state = refreshes(player);
    if (state.free < constant(Row.free)) state.free++;
    else {
      const steps = (server.row('const', Row.prices)?.args ?? '').split(';').map((step) => step.split(','));
      // Steps read "from,price" and must ascend, as the last one that fits wins: with steps from 1
      // and from 4, the third exchange costs the first price and the fourth the second.
      const price = steps.filter(([from]) => Number(from) <= state.paid + 1).at(-1)?.[1] ?? '';
      // The limit is tested before `take`, so a player at the limit loses nothing.
      if (state.paid >= constant(Row.paid) || !take(player, parseThings(price))) {
        tell(player, '今天换不了了，掌柜的在数货。');
        return;
      }
      state.paid++;
    }
    // Exchanges only carts still waiting at the beginning; each new one keeps the lane but gets a
    // new id.
    agency.carts = agency.carts.map((cart) =>
      cart.guards + cart.robbers > 0 || cart.pos > 0 ? cart : newCart(cart.lane),
    );
    const own = agency.carts.map((cart) => recordOf(agency, cart));
    player.send(4416, { myCard: [...own, ...robbedBy(player.rid)], noCost: state.free, pay: state.paid });
  });

  onPaid(server, (player, product) => {
    // The amount paid picks the row; a payment that fits none is left to others.
    const id = server.idsOf('libao').find((row) => Number(server.row('libao', row)?.libaodw) === product);
    if (!id) return;
    const { gifts } = agencyOf(player.rid);
    const gift = gifts.find((one) => one.id === id) ?? { id, buyNum: 0 };
    if (!gifts.includes(gift)) gifts.push(gift);
    gift.buyNum++;
    give(player, parseThings(server.row('libao', id)?.libaonr ?? ''));
    player.send(4411, { giftList: gift });
  });

  /** `cart` brings the player's moving carts to their end, `cart rob` sends a robber. */
  developerCommand(server, 'cart', (player, what = '') => {
    const agency = agencyOf(player.rid);
    const thief = neighbours()[0]!;
    for (const cart of agency.carts.filter(({ guards }) => guards > 0)) {
      if (what === 'rob') place(agency, cart, cart.guards, thief.rid, cart.guards + 1);
      else {
        // Only the arrival changes; direction and start stay as `journey` set them.
        cart.time = server.now() + SECOND;
        sendCart(agency, cart);
      }
    }
  });
}
