import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import type { GuaJiOptions } from '../../../../src/proto/gen/types';
import { DAY, isWithin, perDay } from '../../core/days';
import { keepDot, lookAgain } from '../../core/dots';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { citiesHeldBy, citiesOf, onCityChange } from '../../kits/cities/jianghu';
import { citiesOfPower } from '../../kits/cities/lands';
import { powerOf, powersOf } from '../../kits/cities/powers';
import { onPaid } from '../../kits/paid';
import { earnScore } from '../../kits/wars/warScore';
import { give, take } from '../../state/bag';
import { parseThings } from '../../state/items';
import { titleOf } from '../../state/offerDots';
import { bring } from '../../state/people/mail';
import { recover } from '../../state/recovery';
import { POWERS_SEASON, seasonOf } from '../../state/season';

const PRODUCT = 52003;
/** Rows of table `jianghuconst`. */
const Row = { join: 3, ingots: 4, hours: 8, gift: 40, days: 41 };
/** Rows of table `jianghgj`: what the player wishes. */
const Wish = { attack: 1, defend: 2, keptTokens: 3, purchases: 4, untilFull: 5, moveOn: 6 } as const;
const FIRST_WISHES = [Wish.attack, Wish.defend, Wish.moveOn];
/** Seconds from one fight to the next. */
const ROUND = 600;
const WON = 20;

interface Hunt {
  isRunning: boolean;
  options: GuaJiOptions[];
  /** 0 not bought, 1 the gift waits, 2 it is claimed. */
  gift: number;
  until: number;
  rounds: number;
  /** When the next fight may be, in seconds: whoever stops and begins again doesn't fight more often. */
  next: number;
  callOff: () => void;
  /** It has stopped for want of tokens, and the player doesn't know yet. */
  isLack: boolean;
}

interface Target {
  readonly cityId: number;
  readonly isOwn: boolean;
}

/** The privilege that lets heroes fight for cities while their player is away. */
export function idleHunt(server: GameServer): void {
  const huntOf = perPlayer((): Hunt => {
    const options = FIRST_WISHES.map((id) => ({ id, value: 0, select: true }));
    const begun = { gift: 0, until: 0, rounds: 0, next: 0, callOff: () => {}, isLack: false };
    return { isRunning: false, options, ...begun };
  });
  const standOf = perDay(() => ({ isPaid: false }));
  const isOpen = () => isWithin(server, constOf(Row.hours));
  const constOf = (row: number) => server.row('jianghuconst', row)?.args ?? '';
  const wishOf = (player: Player, id: number) => huntOf(player).options.find((option) => option.id === id);

  const show = (player: Player) => {
    const { isRunning, options, gift, until } = huntOf(player);
    player.send(1120, { status: isRunning, selectOptions: options, rewardStatus: gift, expireTime: until });
  };

  /** The cities of the map on which the player lives. */
  const targetsOf = (player: Player): Target[] => {
    const isOnSeasonMap = seasonOf(player) === POWERS_SEASON;
    const own = isOnSeasonMap
      ? citiesOfPower(server, powerOf(player))
      : citiesHeldBy(server, player.rid).map(({ id }) => id);
    const held = isOnSeasonMap
      ? powersOf(server).flatMap((power) => citiesOfPower(server, power))
      : [...citiesOf(server).values()].flatMap(({ id, holder }) => (holder ? id : []));
    return held
      .map((cityId) => ({ cityId, isOwn: own.includes(cityId) }))
      .filter(({ isOwn }) => wishOf(player, isOwn ? Wish.defend : Wish.attack)?.select);
  };
  const targetOf = (player: Player): Target | undefined => {
    const targets = targetsOf(player);
    const { rounds } = huntOf(player);
    return targets[wishOf(player, Wish.moveOn)?.select ? (rounds * 5) % targets.length : 0];
  };

  /** What it does at the moment. Why it has stopped is told once, and to who was away when he comes back. */
  const news = (player: Player) => {
    const hunt = huntOf(player);
    const { cityId = 0, isOwn = false } = (hunt.isRunning && isOpen() && targetOf(player)) || {};
    player.send(1124, {
      status: hunt.isRunning,
      atkCityId: isOwn ? 0 : cityId,
      defCityId: isOwn ? cityId : 0,
      tokenNotEnought: hunt.isLack,
    });
    if (player.connection) hunt.isLack = false;
  };

  /** Tokens, those that came back meanwhile, too, as far as they aren't to be kept; then ingots, as often as the player has allowed. */
  const pay = (player: Player): boolean => {
    recover(player);
    const price = Number(constOf(Row.join));
    const tokens = player.get(AttrId.JiangHuLing);
    if (tokens - price >= (wishOf(player, Wish.keptTokens)?.value ?? 0)) {
      player.set([AttrId.JiangHuLing, tokens - price]);
      return true;
    }
    const purchases = wishOf(player, Wish.purchases);
    if (!purchases?.value) return false;
    if (!take(player, [{ type: AttrId.YuanBao, id: 0, num: Number(constOf(Row.ingots)) }])) return false;
    purchases.value--;
    player.send(1121, purchases);
    return true;
  };

  const isFull = (player: Player): boolean => {
    const steps = server.idsOf('zhangong').map((id) => Number(server.row('zhangong', id)?.mubiao));
    return player.get(AttrId.DayZhanGong) >= Math.max(...steps);
  };

  /** The first fight of a day pays for all that follow. */
  const canStand = (player: Player): boolean => {
    const stand = standOf(player);
    stand.isPaid ||= pay(player);
    return stand.isPaid;
  };

  const stop = (player: Player) => {
    const hunt = huntOf(player);
    hunt.callOff();
    hunt.isRunning = false;
    player.send(1122, { status: false });
    news(player);
  };

  /**
   * In the hours of war its fights bring war score. It goes on until the privilege ends, or what each day costs; whose
   * last city is taken waits for another one.
   */
  const fightOn = (player: Player): void => {
    const hunt = huntOf(player);
    const now = server.seconds();
    const isOver = hunt.until <= now;
    const hasEnough = wishOf(player, Wish.untilFull)?.select && isFull(player);
    const isReady = !isOver && isOpen() && hunt.next <= now && !hasEnough && targetOf(player) !== undefined;
    hunt.isLack = isReady && !canStand(player);
    if (isOver || hunt.isLack) {
      stop(player);
      return;
    }
    if (isReady) {
      hunt.next = now + ROUND;
      hunt.rounds++;
      earnScore(player, WON);
    }
    hunt.callOff = server.at(hunt.next > now ? hunt.next : now + ROUND, () => fightOn(player));
    news(player);
  };

  /** Whoever hasn't taken the gift has it when the privilege ends, or when he buys the next one. */
  const handOver = (player: Player) => {
    const hunt = huntOf(player);
    if (hunt.gift === 1) bring(player, titleOf(server, SysId.JIANGHU_GUAJI), parseThings(constOf(Row.gift)));
    hunt.gift = 0;
  };

  onPaid(server, (player, product) => {
    if (product !== PRODUCT) return;
    const hunt = huntOf(player);
    handOver(player);
    hunt.until = Math.max(hunt.until, server.seconds()) + Number(constOf(Row.days)) * DAY;
    hunt.gift = 1;
    show(player);
    server.at(hunt.until, () => {
      if (hunt.until > server.seconds()) return;
      handOver(player);
      show(player);
      lookAgain(player);
    });
  });

  keepDot(server, SysId.JIANGHU_GUAJI, (player) => (huntOf(player).gift === 1 ? 1 : 0));
  server.afterLogin((player) => news(player));
  // Nobody defends what another guild has just taken.
  onCityChange(server, (_, change) => {
    if (!('holder' in change)) return;
    for (const player of server.online) if (huntOf(player).isRunning) news(player);
  });
  server.on(1120, show);

  server.on(1121, (player, { id, value, select }) => {
    const hunt = huntOf(player);
    if (hunt.gift === 0 || hunt.isRunning || value < 0 || !server.row('jianghgj', id)) return;
    hunt.options = [...hunt.options.filter((option) => option.id !== id), { id, value, select }];
    player.send(1121, { id, value, select });
  });

  server.on(1122, (player, { status }) => {
    const hunt = huntOf(player);
    if (hunt.gift === 0 || hunt.until < server.seconds()) return;
    hunt.callOff();
    const hasNone = status && !targetOf(player);
    if (hasNone) tell(player, '眼下没有城可争，先想好要攻还是要守。');
    if (hasNone || !status) {
      stop(player);
      return;
    }
    hunt.isRunning = true;
    fightOn(player);
    if (hunt.isRunning) player.send(1122, { status });
  });

  server.on(1123, (player) => {
    const hunt = huntOf(player);
    if (hunt.gift !== 1) return;
    hunt.gift = 2;
    player.send(1123, {});
    give(player, parseThings(constOf(Row.gift)));
  });
}
