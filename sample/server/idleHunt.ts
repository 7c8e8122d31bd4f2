/*
 * Runs a bought, timed hunt for each player. A payment sets the end time and a gift, 1122 starts
 * or stops the hunt, and a timer then repeats `fightOn`, which spends tokens and earns score. The
 * handlers, the timer and the dot share one Hunt; it stops on request, when tokens run low or when
 * the time is over.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { GuaJiOptions } from '../../src/proto/gen/types';
import { give } from './bag';
import { keepDot } from './dots';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { citiesHeldBy, citiesOf } from './jianghu';
import { type Player, perPlayer } from './Player';
import { onPaid } from './paid';
import { earnScore } from './wars/warScore';

const PRODUCT = 52003;
const DAY = 24 * 60 * 60;
/** Rows of table `jianghuconst`. */
const Row = { join: 3, gift: 40, days: 41 };
/**
 * The id of an option, not an amount: its value says how many tokens must remain.
 */
const KEPT_TOKENS = 3;
/** The heroes move on to the next city. */
const ROUND = 60_000;
const WON = 20;

interface Hunt {
  isRunning: boolean;
  options: GuaJiOptions[];
  /** 0 not bought, 1 the gift waits, 2 it is claimed. */
  gift: number;
  /**
   * In seconds, on the clock of `server.seconds()`.
   */
  until: number;
  rounds: number;
  /** The next fight; whoever stops and begins again doesn't fight twice at once. */
  next?: ReturnType<typeof setTimeout>;
}

/** The privilege that lets heroes fight for cities while their player is away. */
export function idleHunt(server: GameServer): void {
  const huntOf = perPlayer((): Hunt => ({ isRunning: false, options: [], gift: 0, until: 0, rounds: 0 }));
  const constOf = (row: number) => server.row('jianghuconst', row)?.args ?? '';

  const tell = (player: Player) => {
    const { isRunning, options, gift, until } = huntOf(player);
    player.send(1120, { status: isRunning, selectOptions: options, rewardStatus: gift, expireTime: until });
  };

  const news = (player: Player, isLack = false) => {
    const { isRunning, rounds } = huntOf(player);
    const own = citiesHeldBy(server, player.rid);
    // Odd rounds defend if the player holds a city, the others attack. In round 3 with two cities,
    // own[1] is defended.
    const defends = isRunning && own.length > 0 && rounds % 2 === 1;
    const others = [...citiesOf(server).values()].filter(
      ({ id, holder }) => holder && !own.some((city) => city.id === id),
    );
    // In round 4 with five foreign cities 12 % 5 picks index 2. With none the index is NaN, and
    // the id falls back to 0.
    player.send(1124, {
      status: isRunning,
      atkCityId: isRunning && !defends ? (others[(rounds * 3) % others.length]?.id ?? 0) : 0,
      defCityId: defends ? (own[rounds % own.length]?.id ?? 0) : 0,
      tokenNotEnought: isLack,
    });
  };

  /** One fight: it costs tokens and brings war score; the player's wish ends it when they run low. */
  const fightOn = (player: Player) => {
    const hunt = huntOf(player);
    // After a stop the timer may still fire once; it ends here.
    if (!hunt.isRunning) return;
    const price = Number(constOf(Row.join));
    const kept = hunt.options.find(({ id }) => id === KEPT_TOKENS)?.value ?? 0;
    const tokens = player.get(AttrId.JiangHuLing);
    // With 12 tokens, a price of 5 and 8 to keep, 7 would remain, so the hunt stops unpaid.
    const isLack = tokens - price < kept;
    const isOver = hunt.until <= server.seconds();
    if (isLack || isOver) hunt.isRunning = false;
    else {
      hunt.rounds++;
      player.set([AttrId.JiangHuLing, tokens - price]);
      earnScore(player, WON);
      clearTimeout(hunt.next);
      hunt.next = setTimeout(fightOn, ROUND, player);
      // A waiting round alone doesn't keep the process running.
      hunt.next.unref();
    }
    if (!hunt.isRunning) player.send(1122, { status: false });
    news(player, isLack);
  };

  onPaid(server, (player, product) => {
    if (product !== PRODUCT) return;
    const hunt = huntOf(player);
    // Time left is added to: 5 days left and 30 bought make 35. An expired hunt counts from now.
    hunt.until = Math.max(hunt.until, server.seconds()) + Number(constOf(Row.days)) * DAY;
    hunt.gift = 1;
    tell(player);
  });

  keepDot(server, SysId.JIANGHU_GUAJI, (player) => (huntOf(player).gift === 1 ? 1 : 0));
  server.afterLogin((player) => news(player));
  server.on(1120, tell);

  server.on(1121, (player, { id, value, select }) => {
    const hunt = huntOf(player);
    if (hunt.gift === 0 || hunt.isRunning || value < 0 || !server.row('jianghgj', id)) return;
    hunt.options = [...hunt.options.filter((option) => option.id !== id), { id, value, select }];
    player.send(1121, { id, value, select });
  });

  server.on(1122, (player, { status }) => {
    const hunt = huntOf(player);
    if (hunt.gift === 0 || hunt.until < server.seconds()) return;
    hunt.isRunning = status;
    player.send(1122, { status });
    // The first fight comes at once, and `fightOn` sends the news itself.
    if (status) fightOn(player);
    else news(player);
  });

  server.on(1123, (player) => {
    const hunt = huntOf(player);
    if (hunt.gift !== 1) return;
    // Set before giving, so one payment yields one gift.
    hunt.gift = 2;
    player.send(1123, {});
    give(player, parseThings(constOf(Row.gift)));
  });
}
