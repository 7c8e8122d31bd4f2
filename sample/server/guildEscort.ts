/*
 * Runs an evening event in which guilds load carts, post guards, send the carts through four
 * cities and rob those of others. Where things stand is worked out from the clock: `phase` from
 * `began`, and `chartOf` from the second at which a cart left. `begin` sets up the carts and books
 * the `reward`; a guild that has none gets one from `cartOf` when a member first asks.
 * `passSecond` looks once a second whether a cart or the phase has moved on and then sends
 * everybody the whole list. Robbing lowers `goods`, which together with the level decides the
 * final reward.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { escapeHtml } from '../../src/engine/text/escapeHtml';
import type { EscortChart, EscortManVo } from '../../src/proto/gen/types';
import { give, take } from './bag';
import { DAY, midnight } from './days';
import { developerCommand } from './developer';
import { atEachHour, atEnd } from './ends';
import { fightOut, ownSide } from './fight';
import type { GameServer } from './GameServer';
import { type Guild, guildOf, guildsOf, memberOf, onMember, Position } from './guilds';
import { membersHere } from './guildWorld';
import { parseThings } from './items';
import type { Player } from './Player';
import { type Person, personOf, personOfPlayer, tell } from './people';
import { award } from './places';
import { seasonOf } from './season';
import { sideOf } from './sideOf';

/** Cities on the ways that carts take: over the world map, and for those who live among the powers over theirs. */
const ROUTES = [
  [1, 7, 10, 18],
  [4, 9, 20, 22],
  [13, 15, 28, 32],
  [26, 34, 42, 55],
  [23, 25, 61, 43],
] as const;
/**
 * Read with the same `way` and `leg` as `ROUTES`, so it needs the same number of ways and stops.
 */
const POWERS_ROUTES = [
  [7, 4, 16, 17],
  [8, 10, 18, 5],
  [11, 9, 20, 14],
  [15, 12, 22, 23],
  [6, 24, 13, 15],
] as const;
const STOPS = ROUTES[0].length;
const POWERS_SEASON = 2;
/**
 * Numbers of the parts as they are sent, not their order in time: guards are wanted before the
 * carts roll.
 */
const [GROWS, ROLLS, OVER, GUARDS] = [1, 2, 3, 4];
/** Seconds of each part of the event, in its order. */
const PHASES: readonly (readonly [state: number, lasts: number])[] = [
  [GROWS, 180],
  [GUARDS, 180],
  [ROLLS, 480],
  [OVER, 120],
];
const WHOLE = PHASES.reduce((sum, [, lasts]) => sum + lasts, 0);
const STANDS = 40;
const GOES = 100;
/** From the first city until the cart is unloaded in the last one. */
const WHOLE_WAY = STOPS * (STANDS + GOES) - GOES;
/** Seconds between two carts of the road, so that they don't all wait in a city at the same time. */
const APART = 110;
/** Without a leader's word the cart leaves by itself. */
const LEAVES_AFTER = 40;
const [WAITS, IS_OUT, ARRIVED] = [1, 2, 3];
const [IN_CITY, ON_ROAD] = [1, 2];
const ROBBED = 0.08;
/** Half past eight in the evening. */
const BEGINS = 20.5 * 3600;
/** Row of table `mail`. */
const LETTER = 195;
const PAUSE = 60;
const GROWTH = 20;
const COMPANY = 5;
const [AGAINST_GUARD, AGAINST_CART] = [1, 2];

interface Cart {
  readonly guild: Guild;
  /** Which of the ways it takes. */
  readonly way: number;
  level: number;
  growth: number;
  goods: number;
  readonly guards: Map<number, Person>;
  /** Guards whom robbers have beaten, by their posts. */
  readonly beaten: Set<number>;
  /** Role ids of members who have done something for it. */
  readonly helpers: Set<string>;
  /** When it left its first city, in seconds; 0 while it waits. */
  left: number;
}

/** Guilds send carts through the cities; others may rob them on the way. */
export function guildEscort(server: GameServer): void {
  let began = 0;
  let carts: Cart[] = [];
  let shown = '';
  let callOff = () => {};
  const upgradesOf = new WeakMap<Player, { event: number; count: number; robs: number }>();

  const roomOf = (level: number) => Number(server.row('banghuiyb', level)?.jianguz ?? 0);
  const priceOf = () => parseThings(server.row('const', 671)?.args ?? '');
  const mostUpgrades = () => Number(server.row('const', 672)?.args ?? 0);

  // Starts the event anew and replaces all carts, with their guards and helpers. The first five
  // guilds get one, a way for each, at levels 1, 2, 3, 1 and 2.
  const begin = () => {
    began = server.seconds();
    carts = guildsOf(server)
      .slice(0, ROUTES.length)
      .map((guild, index) => {
        const level = 1 + (index % 3);
        const people = guild.members.flatMap(({ rid }) => personOf(server, rid) ?? []).filter(({ player }) => !player);
        // Members who are no players stand guard from post 2 on, at most five of them; post 1
        // stays free.
        const guards = new Map(people.slice(0, COMPANY).map((person, place) => [place + 2, person]));
        return {
          guild,
          way: index,
          level,
          growth: 0,
          goods: roomOf(level),
          guards,
          beaten: new Set(),
          helpers: new Set(),
          left: 0,
        };
      });
    // Takes back the payment booked by an earlier `begin`, or a restarted event would be paid
    // twice.
    callOff();
    callOff = atEnd(server, began + WHOLE - PHASES[3]![1], reward);
  };
  atEachHour(server, BEGINS, () => begin());
  server.atReset(() => {
    began = 0;
    carts = [];
    shown = '';
  });

  /** The part of the event that is on, and when it ends. */
  const phase = (): { state: number; time: number } => {
    // Adds up the parts until one ends after now. 200 seconds after the beginning the first has
    // ended at 180, so guards are wanted until 360. Outside the event, also while `began` is 0, it
    // is `OVER` until the next half past eight, today's or tomorrow's.
    let time = began;
    for (const [state, lasts] of PHASES) {
      time += lasts;
      if (server.seconds() < time) return { state, time };
    }
    const next = midnight(server) + BEGINS;
    return { state: OVER, time: next > server.seconds() ? next : next + DAY };
  };

  /** `escort run`: the carts leave now; `escort guards`: guards are wanted; `escort`: guilds begin to load them. */
  developerCommand(server, 'escort', (_player, what) => {
    begin();
    // Moving the beginning back by 180 seconds makes the second part start now; `run` skips two
    // parts, 360 seconds.
    if (what === 'guards') began -= PHASES[0]![1];
    if (what === 'run') began -= PHASES[0]![1] + PHASES[1]![1];
  });

  // ---- where carts are

  /** Carts of the road are always on their way, round and round. */
  const startOf = (cart: Cart): number => {
    if (guildHasPlayer(cart.guild)) return cart.left;
    // Puts the start back by the time that has passed in an endless round of 460 seconds, shifted
    // by guild: at second 1000 guild 2 is (1000 + 220) % 460 = 300 seconds on its way, so it
    // started at 700.
    return server.seconds() - ((server.seconds() + Number(cart.guild.id) * APART) % WHOLE_WAY);
  };
  const guildHasPlayer = ({ members }: Guild) => members.some(({ rid }) => personOf(server, rid)?.player);

  /** Its cities are those of the map that the player sees. */
  const routeOf = ({ way }: Cart, player: Player): readonly number[] =>
    (seasonOf(player) === POWERS_SEASON ? POWERS_ROUTES : ROUTES)[way]!;

  // Place of a cart at this second, or nothing before it leaves and after it is unloaded. Each leg
  // is 40 seconds in a city and 100 on the road: 300 seconds after a start at 700 it is in leg 2,
  // in the third city since 980, and moves on at 1020.
  const chartOf = (cart: Cart, player: Player): EscortChart | undefined => {
    const start = startOf(cart);
    const passed = server.seconds() - start;
    const leg = Math.floor(passed / (STANDS + GOES));
    const { guild, level, goods } = cart;
    const route = routeOf(cart, player);
    const cityId = route[leg];
    if (start === 0 || cityId === undefined || passed >= WHOLE_WAY) return undefined;
    const arrived = start + leg * (STANDS + GOES);
    // The last city has no successor and points to itself, which keeps the cart from going on the
    // road there.
    const next = route[leg + 1] ?? cityId;
    const isOnRoad = passed % (STANDS + GOES) >= STANDS && next !== cityId;
    return {
      ...{ cityId, next, armyName: guild.name, armyId: guild.id, strong: goods, lv: level, unfinish: route.slice(leg) },
      state: isOnRoad ? ON_ROAD : IN_CITY,
      startTime: isOnRoad ? arrived + STANDS : arrived,
      endTime: isOnRoad ? arrived + STANDS + GOES : arrived + STANDS,
    };
  };
  const chartsFor = (player: Player) => carts.flatMap((cart) => chartOf(cart, player) ?? []);

  /** Tells everybody when a cart has come or gone. */
  const passSecond = () => {
    const [first] = server.online;
    if (!first) return;
    const { state, time } = phase();
    for (const cart of carts) {
      // Fewer than 440 of the 480 seconds are left, so the cart has waited longer than 40. It is
      // set off before the key is made, so that this pass already tells of it.
      const waitsTooLong = state === ROLLS && time - server.seconds() < PHASES[2]![1] - LEAVES_AFTER;
      if (cart.left === 0 && waitsTooLong && guildHasPlayer(cart.guild)) cart.left = server.seconds();
    }
    // The view of one player is enough to notice a change: others may see other cities, but the
    // carts move at the same second for them. Level and goods are left out, so a change of these
    // alone sends nothing.
    const key = `${state} ${chartsFor(first)
      .map(({ armyId, cityId, state: on }) => `${armyId}${cityId}${on}`)
      .join()}`;
    if (key === shown) return;
    shown = key;
    for (const player of server.online) {
      // Changes never take a cart away; the whole list does.
      const now = chartsFor(player);
      player.send(4256, { chart: now });
      player.send(4260, { same: now });
    }
  };
  setInterval(passSecond, 1000).unref();

  const reward = () => {
    for (const { guild, level, goods, helpers } of carts) {
      const rows = server.idsOf('jiesuanjl').map((id) => server.row('jiesuanjl', id));
      // The first row that fits wins, so with several thresholds reached the order of the table
      // decides.
      const row = rows.find((one) => Number(one?.biaochezj) === level && Number(one?.shouyiqj) <= goods);
      const things = parseThings(row?.jiesuanjl ?? '');
      for (const rid of helpers) {
        const player = personOf(server, rid)?.player;
        if (player) award(player, 'escort', { things, isThere: false, letter: LETTER, says: [guild.name] });
      }
    }
  };

  server.afterLogin((player) => {
    phase();
    player.send(4256, { chart: chartsFor(player) });
  });

  // ---- the own cart

  const rewardOf = ({ goods }: Cart): string => `${AttrId.FactionGongXian}_0_${goods}`;
  // The guild's cart, made at level 1 without guards if `begin` gave it none. Guilds are compared
  // as objects, so `own` must be the very one that `guildsOf` returned.
  const cartOf = (own: Guild): Cart => {
    phase();
    const known = carts.find(({ guild }) => guild === own);
    if (known) return known;
    const cart: Cart = {
      guild: own,
      way: 0,
      level: 1,
      growth: 0,
      goods: roomOf(1),
      guards: new Map(),
      beaten: new Set(),
      helpers: new Set(),
      left: 0,
    };
    carts.push(cart);
    return cart;
  };
  // Upgrades count for one event, known by its beginning: with a new `began` the count restarts at
  // 0, while the time until which robbing is barred is kept.
  const doneBy = (player: Player) => {
    const known = upgradesOf.get(player);
    const done = known?.event === began ? known : { event: began, count: 0, robs: known?.robs ?? 0 };
    upgradesOf.set(player, done);
    return done;
  };
  const postOf = (cart: Cart, rid: string) => [...cart.guards].find(([, person]) => person.rid === rid)?.[0] ?? 0;

  onMember(server, 4251, (player, own) => {
    const cart = cartOf(own);
    const { state, time } = phase();
    const chart = chartOf(cart, player);
    const route = routeOf(cart, player);
    // A cart that has left but has no chart any more is unloaded. It is then shown in its last
    // city, while one still waiting is shown in the first.
    const isOver = cart.left > 0 && !chart;
    player.send(4251, {
      ...{ state, time, lv: cart.level, exp: cart.growth, joiner: cart.guards.size, strong: cart.goods },
      rew: rewardOf(cart),
      cartState: cart.left === 0 ? WAITS : isOver ? ARRIVED : IS_OUT,
      route: [...route],
      now: {
        now: chart?.cityId ?? (isOver ? route.at(-1)! : route[0]!),
        state: Number(chart?.state === ON_ROAD),
        time: chart?.endTime ?? 0,
      },
      num: doneBy(player).count,
      myPos: postOf(cart, player.rid),
    });
  });

  onMember(server, 4252, (player, own) => {
    const cart = cartOf(own);
    const done = doneBy(player);
    const next = server.row('banghuiyb', cart.level + 1);
    // `take` comes last, so nothing is paid in the wrong phase, at the top level or beyond the
    // number of upgrades.
    if (phase().state !== GROWS || !next || done.count >= mostUpgrades() || !take(player, priceOf())) return;
    done.count++;
    cart.growth += GROWTH;
    // What goes beyond the threshold is lost: with one of 50, three upgrades make 60 and the
    // growth returns to 0. The cart is then filled up to the room of its new level.
    if (cart.growth >= Number(next.shengjijy)) {
      cart.growth = 0;
      cart.level++;
      cart.goods = roomOf(cart.level);
    }
    cart.helpers.add(player.rid);
    for (const member of membersHere(server, own)) {
      member.send(4252, { lv: cart.level, exp: cart.growth, num: doneBy(member).count });
    }
  });

  const guardOf = (pos: number, { name, head, level, quality, model }: Person, state = 0): EscortManVo => {
    const steps = server.idsOf('xiakjm').filter((id) => Number(server.row('xiakjm', id)?.dengjxianz) <= level);
    return { pos, name, head, jingMai: steps.at(-1) ?? 0, state, lv: level, quality, xiekeId: model };
  };
  const sendPosts = (player: Player, cart: Cart) => {
    const manList = [...cart.guards].map(([pos, person]) => guardOf(pos, person, Number(cart.beaten.has(pos))));
    player.send(4253, { manList, myPos: postOf(cart, player.rid) });
  };
  onMember(server, 4253, (player, own) => sendPosts(player, cartOf(own)));
  /** Each member sees the posts as they are now. */
  const tellPosts = (cart: Cart) => {
    for (const member of membersHere(server, cart.guild)) sendPosts(member, cart);
  };
  onMember(server, 4254, (player, own, { pos }) => {
    const cart = cartOf(own);
    const isFree = pos >= 1 && pos <= Number(server.row('const', 660)?.args) && !cart.guards.has(pos);
    if (phase().state !== GUARDS || postOf(cart, player.rid)) return;
    // Two members may pick the same post; the later one is told so and gets the posts as they are
    // now.
    if (!isFree) {
      tell(player, '这个位置刚有人站了，换一个。');
      sendPosts(player, cart);
      return;
    }
    const person = personOfPlayer(player);
    cart.guards.set(pos, person);
    cart.helpers.add(player.rid);
    player.send(4254, { addMan: guardOf(pos, person) });
    tellPosts(cart);
  });
  onMember(server, 4261, (player, own) => {
    const cart = cartOf(own);
    const pos = postOf(cart, player.rid);
    if (!pos) return;
    cart.guards.delete(pos);
    // The mark belongs to the guard who goes; left behind, it would show the next one at this post
    // as beaten.
    cart.beaten.delete(pos);
    player.send(4261, { pos });
    tellPosts(cart);
  });

  onMember(server, 4255, (player, own) => {
    const cart = cartOf(own);
    const position = memberOf(own, player.rid)?.position ?? Position.member;
    // A cart leaves once; another order would put `left` forward and send it back to the first
    // city.
    if (phase().state !== ROLLS || cart.left > 0) return;
    if (position !== Position.leader && position !== Position.viceLeader) {
      tell(player, '帮会职务不符');
      return;
    }
    cart.left = server.seconds();
    for (const member of membersHere(server, own)) member.send(4255, { cartState: IS_OUT });
  });
  server.on(4259, () => {});

  // ---- robbing

  const foesAt = (player: Player, cityId: number) => {
    const own = guildOf(server, player.rid);
    return carts.flatMap((cart) => {
      const chart = chartOf(cart, player);
      const isDue = chart && (chart.state === ON_ROAD ? chart.next : chart.cityId) === cityId;
      return isDue && cart.guild !== own ? [{ cart, chart }] : [];
    });
  };
  server.on(4257, (player, { cityId }) => {
    phase();
    const robList = foesAt(player, cityId).map(({ cart, chart }) => ({
      ...{ strong: cart.goods, allStrong: roomOf(cart.level), armyName: cart.guild.name, joiner: cart.guards.size },
      ...{ armyId: cart.guild.id, lv: cart.level, time: chart.endTime },
      state: chart.state === IN_CITY && chart.cityId === cityId ? IN_CITY : ON_ROAD,
    }));
    player.send(4257, { robList, cd: doneBy(player).robs });
  });

  server.on(4258, (player, { cityId, armyId }) => {
    const done = doneBy(player);
    // Carts on the road to the city are listed by 4257 too, but only one standing there can be
    // robbed.
    const met = foesAt(player, cityId).find(({ cart, chart }) => cart.guild.id === armyId && chart.state === IN_CITY);
    if (!met || done.robs > server.seconds()) return;
    const { cart } = met;
    const guards = [...cart.guards].filter(([post]) => !cart.beaten.has(post));
    // One of the guards not yet beaten is drawn. When none is left the defaults give post 0 and no
    // guard, and the robbery succeeds without a fight.
    const [post = 0, guard] = guards[Math.floor(server.random() * guards.length)] ?? [];
    const own = ownSide(player);
    const won = !guard || fightOut(server, own, sideOf(server, guard, own)).won;
    if (won) cart.beaten.add(post);
    // The loss is a share of the full load of the cart's level, not of what is left: with room for
    // 1000 each success takes 80 off the cart, down to 0.
    const reduce = won ? Math.round(roomOf(cart.level) * ROBBED) : 0;
    cart.goods = Math.max(0, cart.goods - reduce);
    // The minute of rest is due after a defeat too.
    done.robs = server.seconds() + PAUSE;
    const me = personOfPlayer(player);
    if (won) {
      give(player, [{ type: AttrId.FactionGongXian, id: 0, num: reduce }], null);
      for (const owner of membersHere(server, cart.guild)) {
        owner.send(4262, { strong: cart.goods, rew: rewardOf(cart) });
        tell(owner, `「${escapeHtml(guildOf(server, player.rid)?.name ?? player.name)}」劫了咱们的镖车。`);
      }
      tellPosts(cart);
    }
    player.send(4258, {
      ...{ cd: done.robs, myArmyName: guildOf(server, player.rid)?.name ?? '', otherArmyName: cart.guild.name },
      ...{ type: won ? AGAINST_CART : AGAINST_GUARD, win: won ? 1 : 2, myHeadId: me.head, otherHead: guard?.head ?? 0 },
      ...{ otherStong: cart.goods, otherAll: roomOf(cart.level), reduce, lv: cart.level },
      ...{ otherName: guard?.name ?? '', armyId },
    });
  });
}
