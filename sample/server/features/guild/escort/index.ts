/*
 * Answers the requests around the guilds' carts: members raise the level of their cart, guard it
 * and send it off, others rob it, and a timer shows everybody where the carts are. Carts holds the
 * carts and the parts of the evening; upgrades need the first part, taking a post the second,
 * leaving the third. One Carts and one Deeds are shared by the handlers, so goods lost to a robber
 * also lower what the owners are shown as their reward.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import type { EscortManVo } from '../../../../../src/proto/gen/types';
import { developerCommand } from '../../../core/developer';
import { atEachHour } from '../../../core/ends';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { fightOut, ownSide } from '../../../kits/battle/fight';
import { sideOf } from '../../../kits/battle/sideOf';
import { give, take } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { guildOf, memberOf, membersHere, onMember, Position } from '../../../state/people/guilds';
import { type Person, personOfPlayer } from '../../../state/people/people';
import { BEGINS, type Cart, Carts, Phase, postOf, roomOf, routeOf, Stands } from './Carts';

const CartState = { waits: 1, isOut: 2, arrived: 3 } as const;
const Met = { guard: 1, cart: 2 } as const;
/**
 * Share of the cart's full room, not of what is left on it, that one robbery takes.
 */
const ROBBED = 0.08;
/**
 * Seconds that a robber waits after an attempt, won or lost.
 */
const PAUSE = 60;
const GROWTH = 20;
/** Rows of table `const`. */
const Row = { posts: 660, price: 671, upgrades: 672 } as const;

/** What each player has done for the carts of an evening. */
class Deeds {
  /**
   * `count` is the number of upgrades paid for in this event, `robs` the second from which he may
   * rob again.
   */
  private readonly known = new WeakMap<Player, { event: number; count: number; robs: number }>();

  constructor(private readonly carts: Carts) {}

  /**
   * The start of the event serves as its identity: when `began` changes, the count starts again
   * from 0, while the pause between robberies is carried over. Callers change the returned object
   * directly, so it has to be the stored one.
   */
  of(player: Player) {
    const { began } = this.carts;
    const before = this.known.get(player);
    const done = before?.event === began ? before : { event: began, count: 0, robs: before?.robs ?? 0 };
    this.known.set(player, done);
    return done;
  }
}

/** Guilds send carts through the cities; others may rob them on the way. */
export function guildEscort(server: GameServer): void {
  const carts = new Carts(server);
  const deeds = new Deeds(carts);
  evening(server, carts);
  ownCart(server, carts, deeds);
  posts(server, carts);
  robbery(server, carts, deeds);
}

function evening(server: GameServer, carts: Carts): void {
  let shown = '';
  atEachHour(server, BEGINS, () => carts.begin());
  // `shown` is emptied together with the carts, so that the next tick sends the lists again even
  // if they look as before. A real key is never empty, since it starts with the phase.
  server.atReset(() => {
    carts.clear();
    shown = '';
  });

  /** Tells everybody when a cart has come or gone. */
  const passSecond = () => {
    // One player's map is enough to notice a change, because carts keep the same times on both
    // sets of ways. With nobody online the tick does nothing, and carts aren't sent off either.
    const [first] = server.online;
    if (!first) return;
    carts.sendOff();
    // Times are left out of the key, so messages go out when a cart changes its city or its state,
    // not each second.
    const places = carts.chartsFor(first).map(({ armyId, cityId, state }) => `${armyId}${cityId}${state}`);
    const key = `${carts.phase().state} ${places.join()}`;
    if (key === shown) return;
    shown = key;
    for (const player of server.online) {
      // Changes never take a cart away; the whole list does.
      const now = carts.chartsFor(player);
      player.send(4256, { chart: now });
      player.send(4260, { same: now });
    }
  };
  // The timer alone doesn't keep the process running.
  setInterval(passSecond, 1000).unref();
  server.afterLogin((player) => player.send(4256, { chart: carts.chartsFor(player) }));

  /** `escort run`: the carts leave now; `escort guards`: guards are wanted; `escort`: guilds begin to load them. */
  developerCommand(server, 'escort', (_player, what) => {
    // The event has to begin first, as skipTo moves the start that begin has just set.
    carts.begin();
    if (what === 'guards') carts.skipTo('guards');
    if (what === 'run') carts.skipTo('rolls');
  });
}

/**
 * One contribution for each unit of goods still on the cart, written as type, id and number.
 */
const rewardOf = ({ goods }: Cart): string => `${AttrId.FactionGongXian}_0_${goods}`;

function ownCart(server: GameServer, carts: Carts, deeds: Deeds): void {
  onMember(server, 4251, (player, own) => {
    const cart = carts.of(own);
    const { state, time } = carts.phase();
    const chart = carts.chartOf(cart, player);
    const route = routeOf(cart, player);
    // The chart is missing both before the cart leaves and after it has arrived; `left` tells the
    // two apart.
    const isOver = cart.left > 0 && !chart;
    player.send(4251, {
      state,
      time,
      lv: cart.level,
      exp: cart.growth,
      joiner: cart.guards.size,
      strong: cart.goods,
      rew: rewardOf(cart),
      cartState: cart.left === 0 ? CartState.waits : isOver ? CartState.arrived : CartState.isOut,
      route: [...route],
      now: {
        now: chart?.cityId ?? (isOver ? route.at(-1)! : route[0]!),
        state: Number(chart?.state === Stands.onRoad),
        time: chart?.endTime ?? 0,
      },
      num: deeds.of(player).count,
      myPos: postOf(cart, player.rid),
    });
  });

  onMember(server, 4252, (player, own) => {
    const cart = carts.of(own);
    const done = deeds.of(player);
    const next = server.row('banghuiyb', cart.level + 1);
    const isOpen = carts.phase().state === Phase.grows && done.count < Number(server.setting(Row.upgrades));
    // Payment is the last condition, so nothing is taken from a player whose request fails for
    // another reason. Without a row for the next level the cart is as high as it can get.
    if (!isOpen || !next || !take(player, parseThings(server.setting(Row.price)))) return;
    done.count++;
    cart.growth += GROWTH;
    // Growth beyond the need is dropped: if the next level needs 50, the third upgrade brings 60,
    // and the cart starts again from 0, not from 10.
    if (cart.growth >= Number(next.shengjijy)) {
      cart.growth = 0;
      cart.level++;
      cart.goods = roomOf(server, cart.level);
    }
    // Helpers are the ones whom Carts rewards at the end of the evening.
    cart.helpers.add(player.rid);
    for (const member of membersHere(server, own)) {
      member.send(4252, { lv: cart.level, exp: cart.growth, num: deeds.of(member).count });
    }
  });

  onMember(server, 4255, (player, own) => {
    const cart = carts.of(own);
    const position = memberOf(own, player.rid)?.position ?? Position.member;
    if (carts.phase().state !== Phase.rolls || cart.left > 0) return;
    if (position !== Position.leader && position !== Position.viceLeader) {
      tell(player, '帮会职务不符');
      return;
    }
    // The cart's place is reckoned from this second, so setting it is all that starts the journey.
    // Anything above 0 also keeps it from leaving twice.
    cart.left = server.seconds();
    for (const member of membersHere(server, own)) member.send(4255, { cartState: CartState.isOut });
  });
  server.on(4259, () => {});
}

// ---- guards ----

function guardOf(server: GameServer, pos: number, person: Person, state = 0): EscortManVo {
  const { name, head, level, quality, model } = person;
  // The last row whose level the person has reached counts, so the rows have to come in rising
  // order; 0 if he has reached none.
  const steps = server.idsOf('xiakjm').filter((id) => Number(server.row('xiakjm', id)?.dengjxianz) <= level);
  return { pos, name, head, jingMai: steps.at(-1) ?? 0, state, lv: level, quality, xiekeId: model };
}

function sendPosts(player: Player, cart: Cart): void {
  const manList = [...cart.guards].map(([pos, person]) =>
    guardOf(player.server, pos, person, Number(cart.beaten.has(pos))),
  );
  player.send(4253, { manList, myPos: postOf(cart, player.rid) });
}

/** Each member sees the posts as they are now. */
function tellPosts(server: GameServer, cart: Cart): void {
  for (const member of membersHere(server, cart.guild)) sendPosts(member, cart);
}

function posts(server: GameServer, carts: Carts): void {
  onMember(server, 4253, (player, own) => sendPosts(player, carts.of(own)));

  onMember(server, 4254, (player, own, { pos }) => {
    const cart = carts.of(own);
    // Posts are counted from 1, because postOf answers 0 for somebody who has none.
    const isFree = pos >= 1 && pos <= Number(server.setting(Row.posts)) && !cart.guards.has(pos);
    if (carts.phase().state !== Phase.guards || postOf(cart, player.rid)) return;
    if (!isFree) {
      tell(player, '这个位置刚有人站了，换一个。');
      sendPosts(player, cart);
      return;
    }
    const person = personOfPlayer(player);
    cart.guards.set(pos, person);
    // He stays a helper even if he gives up his post later.
    cart.helpers.add(player.rid);
    player.send(4254, { addMan: guardOf(server, pos, person) });
    tellPosts(server, cart);
  });

  onMember(server, 4261, (player, own) => {
    const cart = carts.of(own);
    const pos = postOf(cart, player.rid);
    if (!pos) return;
    cart.guards.delete(pos);
    // Beaten guards are marked by post and not by person, so the mark has to go with the guard.
    cart.beaten.delete(pos);
    player.send(4261, { pos });
    tellPosts(server, cart);
  });
}

// ---- robbing ----

function robbery(server: GameServer, carts: Carts, deeds: Deeds): void {
  const foesAt = (player: Player, cityId: number) => {
    const own = guildOf(server, player.rid);
    return carts.all.flatMap((cart) => {
      const chart = carts.chartOf(cart, player);
      // A cart on the road counts for the city that it drives to, a standing one for the city
      // where it is. A player without a guild sees the carts of all guilds here.
      const isDue = chart && (chart.state === Stands.onRoad ? chart.next : chart.cityId) === cityId;
      return isDue && cart.guild !== own ? [{ cart, chart }] : [];
    });
  };

  server.on(4257, (player, { cityId }) => {
    const robList = foesAt(player, cityId).map(({ cart, chart }) => ({
      strong: cart.goods,
      allStrong: roomOf(server, cart.level),
      armyName: cart.guild.name,
      joiner: cart.guards.size,
      armyId: cart.guild.id,
      lv: cart.level,
      time: chart.endTime,
      state: chart.state === Stands.inCity && chart.cityId === cityId ? Stands.inCity : Stands.onRoad,
    }));
    player.send(4257, { robList, cd: deeds.of(player).robs });
  });

  /** The guild hears who has taken from its cart, or which guard has kept him from it. */
  const tellGuild = (cart: Cart, robber: Player, reduce: number, guard = ''): void => {
    // The robber appears under his guild's name, or under his own if he has none.
    const name = escapeHtml(guildOf(server, robber.rid)?.name ?? robber.name);
    const [taken, kept] = [`劫走了咱们镖车上${reduce}份物资。`, `来劫镖，让${escapeHtml(guard)}打了回去。`];
    for (const owner of membersHere(server, cart.guild)) {
      owner.send(4262, { strong: cart.goods, rew: rewardOf(cart) });
      tell(owner, `「${name}」${reduce > 0 ? taken : kept}`);
    }
    tellPosts(server, cart);
  };

  /** One of the guards who still stand steps in the robber's way. */
  const meet = (robber: Player, cart: Cart) => {
    const guards = [...cart.guards].filter(([post]) => !cart.beaten.has(post));
    // When nobody stands any more, `post` is 0 and the robber wins without a fight. Marking 0 as
    // beaten changes nothing, since no guard has that post.
    const [post = 0, guard] = server.oneOf(guards) ?? [];
    const own = ownSide(robber);
    const won = !guard || fightOut(server, own, sideOf(server, guard, own)).won;
    if (won) cart.beaten.add(post);
    return { guard, won };
  };

  server.on(4258, (player, { cityId, armyId }) => {
    const done = deeds.of(player);
    // foesAt also finds carts that are still driving here, but those can't be robbed yet.
    const isHere = ({ cart, chart }: ReturnType<typeof foesAt>[number]) =>
      cart.guild.id === armyId && chart.state === Stands.inCity;
    const cart = foesAt(player, cityId).find(isHere)?.cart;
    if (!cart || done.robs > server.seconds()) return;
    const room = roomOf(server, cart.level);
    // With room for 1000 a load is 80. After twelve robberies 40 are left, less than a load, and
    // the thirteenth robber is turned away without a fight or a pause.
    const load = Math.round(room * ROBBED);
    if (cart.goods < load) {
      tell(player, '车上剩的还不够装一筐，放它走吧。');
      return;
    }
    const { guard, won } = meet(player, cart);
    const reduce = won ? load : 0;
    cart.goods -= reduce;
    // The pause is set whether he has won or not, and before the answer, which tells him when it
    // ends.
    done.robs = server.seconds() + PAUSE;
    tellGuild(cart, player, reduce, guard?.name);
    player.send(4258, {
      cd: done.robs,
      myArmyName: guildOf(server, player.rid)?.name ?? '',
      otherArmyName: cart.guild.name,
      type: won ? Met.cart : Met.guard,
      win: won ? 1 : 2,
      myHeadId: personOfPlayer(player).head,
      otherHead: guard?.head ?? 0,
      otherStong: cart.goods,
      otherAll: room,
      reduce,
      lv: cart.level,
      otherName: guard?.name ?? '',
      armyId,
    });
    // A beaten robber gets the answer too, but no goods.
    if (!won) return;
    give(player, [{ type: AttrId.FactionGongXian, id: 0, num: reduce }], null);
    tell(player, `搬回来${reduce}份物资，都折成了帮会贡献。`);
  });
}
