/*
 * Runs a race in every cycle of the clock: bets, race, pause. Cycle and phase are computed from
 * the server's seconds, and the cycle number alone decides the draw, so nothing has to be stored
 * about a race. Bets are kept by player and reached through betsOf, which pays an old race before
 * it starts new bets. A timer looks each second whether the phase has changed, then settles with
 * all players and informs those who are watching.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { create } from '../../../../../src/proto';
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { give, take } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { bring } from '../../../state/people/mail';
import { drawRace, type Race } from './draw';

/** Seconds of a cycle: first the bets, then the race, then a pause. */
const BETS = 40;
const RACE = 30;
const PAUSE = 20;
/**
 * 90 seconds: bets from 0, the race from 40, the pause from 70.
 */
const CYCLE = BETS + RACE + PAUSE;
/** Rows of table `const`. */
const MOST_ON_ONE = 556;
const PRICE = 562;
const MOST_RUNNERS = 568;
const WAY = 581;
/** Row of table `yugao`. */
const PREVIEW = 1;
const FEATHERS = 12;
const FEATHERS_EVERY = 600;
/** Bets of the others at the end of the bets. */
const OTHERS = 240;

interface Bets {
  cycle: number;
  /** How many on whom. */
  readonly on: Map<number, number>;
  /**
   * Set as soon as the race is settled, also when nothing was won.
   */
  isPaid: boolean;
}

const newBets = (cycle: number): Bets => ({ cycle, on: new Map(), isPaid: false });

/** The race over the roofs: one after the other by the clock, whether somebody watches or not. */
export function race(server: GameServer): void {
  const inside = new Set<Player>();
  const stateOf = perPlayer(() => ({ bets: newBets(0), rewardTs: 0 }));
  // The price of so many bets. Winnings and the free feathers are counted in the same unit.
  const priceOf = (count: number) =>
    parseThings(server.setting(PRICE)).map((thing) => ({ ...thing, num: thing.num * count }));
  // Cycle and phase that were announced last.
  let told = '';
  /** Seconds by which a developer has moved the races. */
  let moved = 0;
  let drawn: { cycle: number; race: Race } | undefined;
  server.atReset(() => {
    inside.clear();
    told = '';
    moved = 0;
  });

  // `moved` is added to find the cycle and taken off again in begin, which thus gives a time of
  // the real clock. At second 1000 with 50 moved, the cycle is 11 and began at 940, so 60 seconds
  // have passed and the race is on.
  const cycle = () => Math.floor((server.seconds() + moved) / CYCLE);
  const begin = () => cycle() * CYCLE - moved;
  const phase = () => {
    const passed = server.seconds() - begin();
    return passed < BETS ? 'bets' : passed < BETS + RACE ? 'race' : 'pause';
  };
  const raceOf = (number: number): Race => {
    // Remembers one race only. Settling an older one replaces it, and the next call draws the
    // present one again with the same result.
    if (drawn?.cycle !== number)
      drawn = { cycle: number, race: drawRace(number, server.idsOf('flyrunner'), Number(server.setting(WAY)), RACE) };
    return drawn.race;
  };
  const endInfos = () =>
    raceOf(cycle()).runners.map(({ id, rank, time, rate }) =>
      create('RaceEndInfo', { npcId: id, rank, costTime: Math.floor(time), rate }),
    );

  /** Pays what was won in a race that is over. */
  const settle = (player: Player): void => {
    const { bets } = stateOf(player);
    // Bets of an earlier cycle are over in any phase, those of the present one only in the pause.
    const isOver = bets.cycle < cycle() || phase() === 'pause';
    if (bets.isPaid || bets.on.size === 0 || !isOver) return;
    bets.isPaid = true;
    const winner = raceOf(bets.cycle).runners.find(({ rank }) => rank === 1)!;
    // Fractions are dropped: 4 bets at a rate of 2.35 bring 9.
    const won = Math.floor((bets.on.get(winner.id) ?? 0) * winner.rate);
    if (won > 0) bring(player, server.row('open', SysId.FLY_RACE)?.name ?? '', priceOf(won));
  };
  const betsOf = (player: Player): Bets => {
    // Must come before the bets are replaced, or winnings not yet paid would be lost with them.
    settle(player);
    const state = stateOf(player);
    if (state.bets.cycle !== cycle()) state.bets = newBets(cycle());
    return state.bets;
  };
  const countBets = ({ on }: Bets) => [...on.values()].reduce((sum, count) => sum + count, 0);

  const tellCycle = (player: Player): void => {
    const betCnt = countBets(betsOf(player));
    player.send(5221, {
      openTime: begin() + CYCLE,
      betEndTime: begin() + BETS,
      endTime: begin() + BETS + RACE,
      endInfos: phase() === 'pause' ? endInfos() : [],
      rewardTs: stateOf(player).rewardTs,
      betCnt,
    });
  };
  const tellRace = (player: Player): void => {
    const { on } = betsOf(player);
    player.send(5224, {
      nextStartTime: begin() + CYCLE,
      endInfos: endInfos(),
      dataStr: raceOf(cycle()).course,
      startTime: begin() + BETS,
      endTime: begin() + BETS + RACE,
      betRecord: [...on].map((bet) => bet.join('_')).join(','),
    });
  };

  /** Tells the watchers of each new phase; who has won is paid wherever he is. */
  const pass = (): void => {
    const now = `${cycle()} ${phase()}`;
    if (now === told) return;
    told = now;
    for (const player of server.players.values()) settle(player);
    for (const player of inside) {
      // Watchers whose line broke are dropped here, at the next change of phase. The pause brings
      // them no message.
      if (!player.connection) inside.delete(player);
      else if (phase() === 'bets') tellCycle(player);
      else if (phase() === 'race') tellRace(player);
    }
  };
  // Doesn't keep the process alive by itself.
  setInterval(pass, 1000).unref();

  server.on(5221, (player) => {
    inside.add(player);
    tellCycle(player);
    // Who comes in the middle of a race gets the course at once instead of waiting for the next
    // phase.
    if (phase() === 'race') tellRace(player);
  });
  server.on(5225, (player) => {
    inside.delete(player);
  });

  const votesFor = (npcId: number) =>
    [...server.players.values()].reduce((sum, player) => sum + (betsOf(player).on.get(npcId) ?? 0), 0);

  const tellBets = (player: Player): void => {
    const { on } = betsOf(player);
    const { runners } = raceOf(cycle());
    // The others come one after the other, and trust those who win often, though not all of them.
    const come = Math.min(1, (server.seconds() - begin() + 5) / BETS);
    // With all of the others there, a rate of 3 and id 4 make 80 + 6 = 86 votes, to which the bets
    // of the players are added. As `come` starts at 5 / 40, there is something to divide by from
    // the first second.
    const votes = runners.map(({ id, rate }) => Math.round((OTHERS * come) / rate + (id % 3) * 6) + votesFor(id));
    const all = votes.reduce((sum, count) => sum + count, 0);
    player.send(5222, {
      betInfos: runners.map(({ id, rate }, lane) =>
        create('BetInfo', {
          npcId: id,
          betRate: rate,
          voteRate: Math.round((100 * votes[lane]!) / all),
          betCnt: on.get(id) ?? 0,
        }),
      ),
    });
  };
  server.on(5222, tellBets);

  server.on(5223, (player, { npcId, cnt }) => {
    const { on } = betsOf(player);
    // The limit holds for the sum on this runner, not for the single request. More can be put on a
    // runner already chosen even when no further one is allowed.
    const count = (on.get(npcId) ?? 0) + cnt;
    const isRunner = raceOf(cycle()).runners.some(({ id }) => id === npcId);
    const isAllowed =
      isRunner &&
      cnt > 0 &&
      count <= Number(server.setting(MOST_ON_ONE)) &&
      (on.has(npcId) || on.size < Number(server.setting(MOST_RUNNERS)));
    if (phase() !== 'bets') tell(player, '这一场不收注了，等下一场。');
    else if (isAllowed && take(player, priceOf(cnt))) on.set(npcId, count);
    // A refused bet is answered too, with the number that stood before.
    player.send(5223, { npcId, curCnt: on.get(npcId) ?? 0 });
    if (phase() === 'bets') tellBets(player);
  });

  server.on(5226, (player) => {
    const state = stateOf(player);
    const now = server.seconds();
    // rewardTs starts at 0, so the first request is granted.
    if (now >= state.rewardTs) {
      state.rewardTs = now + FEATHERS_EVERY;
      give(player, priceOf(FEATHERS));
    }
    player.send(5226, { rewardTs: state.rewardTs });
  });

  // "race 35": the bets end in five seconds. The main screen invites to it.
  developerCommand(server, 'race', (player, second = '0') => {
    // Goes to the given second of the next cycle: 10 seconds into the bets, "race 35" adds 80 +
    // 35, and 35 seconds of the new cycle have passed.
    moved += CYCLE - (server.seconds() - begin()) + Number(second);
    player.send(1017, { id: PREVIEW, status: 1 });
    pass();
  });
}
