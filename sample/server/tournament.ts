/*
 * Simulates an hourly tournament: duels for points in a home league and in three level brackets,
 * then a knockout tree in each bracket, with bets on its matches. No fight has a timer of its own.
 * `advance` works out from the clock how many fights are due and catches up, and requests, the
 * tick and the end of the hour all rely on it. `current` makes the tournament of the hour when it
 * is first needed. Duels carry seeds, so a stored duel can be fought again for a replay.
 */
import { SysId } from '../../src/defs/SysId';
import { GAMES_TO_WIN, next, ROUNDS, reached, roundOf, winner } from '../../src/features/contests/tournament/bracket';
import { Stage } from '../../src/features/contests/tournament/Stage';
import { create, type Fields } from '../../src/proto';
import type { Chart, MyBet, NowBet, PointInfo, PointReport, RankEntry } from '../../src/proto/gen/types';
import { chance } from '../art/src/canvas';
import { give, take } from './bag';
import { FIELDS } from './battlefields';
import { isFirstToday, perDay } from './days';
import { developerCommand } from './developer';
import { sendDot } from './dots';
import { atEnd } from './ends';
import { again, DUEL_BLOWS, fight, fightOut, ownSide, type Side } from './fight';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { bring, post } from './mail';
import type { Player } from './Player';
import { everybody, type Person, personOfPlayer, tell } from './people';
import { ringRank } from './ring';
import { inForm, sideOf } from './sideOf';
import type { PushFields } from './wire';

const HOUR = 3600;
const MINUTE = 60;
/**
 * In milliseconds for `setInterval`; the other times here are in seconds.
 */
const TICK = 1000;
/** The minute in which each stage begins, from the announcement to the champion's rest. */
const STARTS = [0, 3, 8, 13, 18, 23, 28, 33, 38] as const;
/** In the points stages somebody fights so often, in seconds. */
const DUEL_EVERY = 6;
/**
 * Each round of the tree opens with this pause, and its first game is fought when the pause ends.
 */
const BETTING = 3 * MINUTE;
const GAME_EVERY = 20;
/**
 * Each defeat costs one life, and an entrant without lives is no longer drawn.
 */
const LIVES = 3;
const POINTS = 10;
const STREAK = 3;
const STREAK_POINTS = 2;
const FEED = 50;
const SHOWN = 100;
/**
 * Form varies strength by up to a fifth either way.
 */
const FORM = 0.2;
const FIGHT = 100;
/** Every so often a player of the server is among the two. */
const PLAYER_EVERY = 3;
const TREE = 32;
/** The best meet late: who stands where in the first round. */
const SEEDS = [1, 16, 8, 9, 5, 12, 4, 13, 3, 14, 6, 11, 7, 10, 2, 15] as const;
/**
 * These are league ids and also rows of `theone_dengjd`. Id 0 is left to the home league.
 */
const BRACKETS = [1, 2, 3] as const;
const TRIALS = 20;
/**
 * The odds pay back nine tenths of what an even game would, as long as neither limit below
 * applies.
 */
const BANK = 0.9;
const LEAST_ODDS = 1.05;
/** So few trial fights say nothing of smaller chances. */
const MOST_ODDS = 30;
const CROWD = 60;
const GREETING = '106_0_20000,129_0_500';
const LETTER = 171;
/** Who has no guessing coins gets some each day. */
const COINS = 3000;
/** Rows of table `const`. */
const Row = { entered: 260, currency: 272, stake: 273 } as const;
/**
 * Ordered from best to worst. The position plus one is the row in `theone_reward`, and the row
 * after the last is for everybody else.
 */
const RESULTS = ['guanjun', 'yajun', '4q', '8q', '16q', '32q'] as const;

interface Entrant {
  readonly person: Person;
  /** How he came to the tournament; his fights are all fought with it. */
  readonly side: () => Side;
  points: number;
  lives: number;
  streak: number;
}

interface Duel {
  readonly one: Entrant;
  readonly two: Entrant;
  /** The same number gives the same fight. */
  readonly seed: number;
}

interface League {
  readonly id: number;
  readonly entrants: Entrant[];
  readonly reports: PointReport[];
  /**
   * Counts draws, including those that found no pair. Seeds and replay paths are made from it.
   */
  duels: number;
}

interface Match {
  readonly roundId: number;
  readonly one: Entrant;
  readonly two: Entrant;
  readonly games: { readonly duel: Duel; readonly hasOneWon: boolean; readonly path: string }[];
  /**
   * Filled when somebody first asks for the odds and then left alone, so a bet is paid at the odds
   * that were shown.
   */
  odds?: readonly [left: number, right: number];
}

interface Bet {
  readonly lvId: number;
  readonly roundId: number;
  readonly side: 1 | 2;
  readonly num: number;
  /**
   * Stays 0 until the bet is won.
   */
  obtain: number;
}

interface Tournament {
  /**
   * The full hour in shifted time, which also tells one tournament from the next and goes into its
   * seeds.
   */
  readonly start: number;
  readonly home: League;
  readonly across: League[];
  readonly trees: Map<number, Match[]>;
  /**
   * Keyed by the path that the reports carry, which is what a client sends back to see a replay.
   */
  readonly duels: Map<string, Duel>;
  readonly own: Map<string, PointReport[]>;
  readonly bets: Map<Player, Bet[]>;
  readonly greeted: Set<Player>;
  greetings: number;
  isPaid: boolean;
}

const score = ({ numOne, numTwo }: { numOne: number; numTwo: number }) => ({ numOne, numTwo });

function countOf({ games }: Match) {
  const numOne = games.filter(({ hasOneWon }) => hasOneWon).length;
  return score({ numOne, numTwo: games.length - numOne });
}

/**
 * More points first, then more lives, then more power.
 */
const byPoints = (a: Entrant, b: Entrant) =>
  b.points - a.points || b.lives - a.lives || Number(b.person.power) - Number(a.person.power);

/** One tournament an hour. It is fought as the clock runs, or at once up to now when somebody comes later. */
export function tournament(server: GameServer): void {
  const constant = (row: number) => Number(server.row('const', row)?.args ?? 0);
  // Seconds by which the developer command shifts the clock. `now` includes them; times sent to
  // clients have them taken out again.
  let offset = 0;
  let running: Tournament | undefined;
  // Stages count from 1, so with 0 the first tick sees a new stage.
  let lastStage = 0;
  let callOff = () => {};
  const watchers = new Set<Player>();

  const now = () => server.seconds() + offset;
  const startOf = (time: number) => time - (time % HOUR);
  const passed = () => now() % HOUR;
  // Counts the starts already behind us: in minute 10 those are 0, 3 and 8, so the stage is 3.
  const stage = () => STARTS.filter((minute) => minute * MINUTE <= passed()).length;
  // The reverse of `stage`: stage 3 begins at minute 8, 480 seconds into the hour.
  const beginOf = (id: number) => STARTS[id - 1]! * MINUTE;

  server.atReset(() => {
    running = undefined;
    offset = 0;
    lastStage = stage();
    watchers.clear();
  });

  // ---- fights ----

  /** Fights with a chance of their own, so that a replay is the same fight. */
  const withSeed = <T>(seed: number, run: () => T): T => {
    const usual = server.random;
    // `run` has to be synchronous. The usual chance is put back as soon as it returns, so anything
    // that continued later would no longer follow the seed.
    server.random = chance(seed);
    try {
      return run();
    } finally {
      server.random = usual;
    }
  };
  const sidesOf = ({ one, two }: Duel): [Side, Side] => {
    // Ranges from 0.8 to 1.2; a draw of 0.5 gives exactly 1. The draws use up chance, so this must
    // run inside `withSeed` and before the fight, both for the result and for the replay.
    const form = () => 1 - FORM + 2 * FORM * server.random();
    return [again(inForm(one.side(), form()), 'a', true), again(inForm(two.side(), form()), 'd', true)];
  };
  const hasOneWon = (duel: Duel): boolean =>
    withSeed(duel.seed, () => fightOut(server, ...sidesOf(duel), DUEL_BLOWS).won);

  // ---- who takes part ----

  const entrantsOf = (people: readonly Person[], measure: Side): Entrant[] =>
    people.map((person) => {
      let side: Side | undefined;
      const made = () => {
        // Built at his first fight and then kept, so later changes to the person do not reach his
        // remaining duels, and who never fights costs nothing.
        side ??= sideOf(server, person, measure);
        return side;
      };
      return { person, side: made, points: 0, lives: LIVES, streak: 0 };
    });

  const bracketOf = (level: number): number =>
    BRACKETS.find((row) => {
      // Both ends belong to the range. A missing row becomes 0 to 0, and a level that fits no row
      // falls into bracket 1.
      const [first = 0, last = 0] = (server.row('theone_dengjd', row)?.dengjd ?? '').split('_').map(Number);
      return first <= level && level <= last;
    }) ?? 1;

  const newTournament = (measure: Side): Tournament => {
    const places = constant(Row.entered);
    // Players need a good enough rank in the ring, others do not. Players are sorted to the front,
    // so cutting the list drops the others first, the weakest before the stronger.
    const people = everybody(server)
      .filter(({ player }) => !player || ringRank(player) <= places)
      .sort((a, b) => Number(Boolean(b.player)) - Number(Boolean(a.player)) || Number(b.power) - Number(a.power));
    const league = (id: number, of: readonly Person[]): League => ({
      id,
      entrants: entrantsOf(of, measure),
      reports: [],
      duels: 0,
    });
    const inBracket = (id: number) => {
      const own = people.filter(({ level }) => bracketOf(level) === id);
      // A thin bracket is filled with whoever is nearest to it.
      const others = people.filter((person) => !person.player && !own.includes(person));
      // With 200 places, 10 people of its own are filled up to 32, 150 stay 150, and 300 are cut
      // to 200. Players are never used to fill a foreign bracket.
      return [...own, ...others].slice(0, Math.max(TREE, Math.min(own.length, places)));
    };
    return {
      start: startOf(now()),
      home: league(0, people.slice(0, places)),
      across: BRACKETS.map((id) => league(id, inBracket(id))),
      trees: new Map(),
      duels: new Map(),
      own: new Map(),
      bets: new Map(),
      greeted: new Set(),
      greetings: 0,
      isPaid: false,
    };
  };

  // ---- points ----

  const drawTwo = ({ entrants, duels }: League): [Entrant, Entrant] | undefined => {
    const standing = entrants.filter(({ lives }) => lives > 0);
    const players = standing.filter(({ person }) => person.player);
    // An empty list gives undefined, which `drawTwo` passes on as no pair.
    const pick = (from: readonly Entrant[]) => from[Math.floor(server.random() * from.length)];
    // Draws 0, 3, 6 and so on take a player first if one still has lives. His opponent comes from
    // all who stand.
    const one = duels % PLAYER_EVERY === 0 && players.length > 0 ? pick(players) : pick(standing);
    const two = pick(standing.filter((other) => other !== one));
    return one && two && [one, two];
  };

  const duelIn = (made: Tournament, league: League): void => {
    // The draw has a seed of its own, taken before the count goes up, so the pairing does not
    // depend on what else used the server's chance.
    const two = withSeed(made.start + league.id * 7919 + league.duels * 31, () => drawTwo(league));
    // Has to go up even if nobody could be paired. Otherwise the loop in `advance` would never
    // reach its target once fewer than two are standing.
    league.duels++;
    if (!two) return;
    const duel: Duel = { one: two[0], two: two[1], seed: made.start + league.id * 1000 + league.duels };
    const [won, lost] = hasOneWon(duel) ? [duel.one, duel.two] : [duel.two, duel.one];
    const path = `tournament/${made.start}/${league.id}/${league.duels}`;
    made.duels.set(path, duel);
    won.streak++;
    lost.streak = 0;
    lost.lives--;
    // The victory itself already counts in the streak: the second in a row brings 10 points, the
    // third 10 + 6, the fourth 10 + 8.
    const add = won.streak >= STREAK ? won.streak * STREAK_POINTS : 0;
    won.points += POINTS + add;
    const of = (type: number, one: Entrant, other: Entrant): PointReport =>
      create('PointReport', {
        type,
        nameOne: one.person.name,
        nameTwo: other.person.name,
        qualityOne: one.person.quality,
        qualityTwo: other.person.quality,
        point: POINTS,
        path,
        rid: one.person.rid,
        cut: type === 0 ? won.streak : 0,
        add,
      });
    const victory = of(0, won, lost);
    const defeat = of(1, lost, won);
    // Who belongs to the server reads of his own defeat, too.
    league.reports.push(lost.person.player ? defeat : victory);
    // The league's feed runs from old to new, so the oldest report is dropped and `sendNews` finds
    // the latest at the end. The personal lists below run the other way.
    if (league.reports.length > FEED) league.reports.shift();
    for (const report of [victory, defeat]) {
      made.own.set(report.rid, [report, ...(made.own.get(report.rid) ?? [])].slice(0, FEED));
    }
  };

  const entryOf = ({ person, points, lives }: Entrant, index: number): RankEntry =>
    create('RankEntry', {
      rank: index + 1,
      name: person.name,
      point: points,
      rid: person.rid,
      head: person.head,
      lift: lives,
      score: person.power,
      quality: String(person.quality),
    });

  const pointsOf = ({ id, entrants, reports }: League, player: Player): Fields<PointInfo> => {
    // Sorts a copy. `drawTwo` picks by position, so sorting the entrants themselves would let a
    // mere look at the list change the next draw.
    const rankList = [...entrants].sort(byPoints).map(entryOf);
    // Searched in the full list before it is cut, so somebody in place 150 still learns his rank.
    const myRank = rankList.find(({ rid }) => rid === player.rid);
    return { id, rankList: rankList.slice(0, SHOWN), repeatList: reports, ...(myRank && { myRank }) };
  };

  // ---- the tree ----

  const beginRound = (made: Tournament, round: number): void => {
    for (const league of made.across) {
      const matches = made.trees.get(league.id) ?? [];
      made.trees.set(league.id, matches);
      const first = ROUNDS[round]!;
      // The round has been drawn already. `advance` comes by here again and again, and a second
      // draw would double the matches.
      if (matches.some(({ roundId }) => roundId >= first)) continue;
      if (round === 0) {
        const best = [...league.entrants].sort(byPoints).slice(0, TREE);
        for (const [index, seed] of SEEDS.entries()) {
          // The two places add up to 33: the first meets the 32nd, the 16th meets the 17th. If an
          // entrant is missing, the match is not made.
          const [one, two] = [best[seed - 1], best[TREE - seed]];
          if (one && two) matches.push({ roundId: index + 1, one, two, games: [] });
        }
        continue;
      }
      const winners = new Map<number, Entrant[]>();
      for (const match of matches) {
        if (roundOf(match.roundId) !== round - 1) continue;
        // An undecided match would count for the second entrant. This relies on the earlier round
        // being fought out, which `advance` sees to by taking the rounds in order.
        const won = winner(countOf(match)) === 1 ? match.one : match.two;
        winners.set(next(match.roundId), [...(winners.get(next(match.roundId)) ?? []), won]);
      }
      for (const [roundId, [one, two]] of winners) if (one && two) matches.push({ roundId, one, two, games: [] });
    }
  };

  const playRound = (made: Tournament, round: number, games: number): boolean => {
    let hasChanged = false;
    for (const [bracket, matches] of made.trees) {
      for (const match of matches) {
        if (roundOf(match.roundId) !== round) continue;
        // Only games still missing are fought, so repeated calls are harmless, and a decided match
        // stops early.
        while (match.games.length < games && winner(countOf(match)) === null) {
          const number = match.games.length + 1;
          // Bracket, match and game each have their own decimal places: with start 7200, bracket
          // 2, match 5 and game 3 the seed is 207703.
          const seed = made.start + bracket * 100_000 + match.roundId * 100 + number;
          const path = `tournament/${made.start}/tree/${bracket}/${match.roundId}/${number}`;
          const duel = { one: match.one, two: match.two, seed };
          made.duels.set(path, duel);
          match.games.push({ duel, hasOneWon: hasOneWon(duel), path });
          hasChanged = true;
          // Reached once in a match, at the deciding game, since the loop does not touch a decided
          // match again. That keeps bets from being paid twice.
          if (winner(countOf(match)) !== null) payBets(made, bracket, match);
        }
      }
    }
    return hasChanged;
  };

  const chartOf = (match: Match): Chart => {
    const [{ person: one }, { person: two }] = [match.one, match.two];
    return create('Chart', {
      ...countOf(match),
      roundId: match.roundId,
      ...{ nameOne: one.name, headOne: one.head, oneId: one.rid, qualityOne: one.quality },
      ...{ nameTwo: two.name, headTwo: two.head, twoId: two.rid, qualityTwo: two.quality },
      chartReport: match.games.map((game) => {
        const { name, head, quality, rid, power } = game.hasOneWon ? one : two;
        return create('ChartReport', { name, head, quality, rid, score: power, path: game.path });
      }),
    });
  };
  const chartsOf = (made: Tournament): PushFields<3903> => ({
    type: stage(),
    chartList: [...made.trees].map(([lvId, matches]) => ({ lvId, charts: matches.map(chartOf) })),
  });

  // ---- bets ----

  /** The chance of a single game comes from trial fights, the odds from that of the whole match. */
  const oddsOf = (match: Match): readonly [number, number] => {
    if (match.odds) return match.odds;
    const { one, two, roundId } = match;
    const wins = Array.from({ length: TRIALS }, (_, index) => hasOneWon({ one, two, seed: roundId * 1000 + index }));
    // The added half keeps the chance away from 0 and 1: 20 wins of 20 give 20.5 / 21, about
    // 0.976, and 10 wins give exactly 0.5.
    const game = (wins.filter(Boolean).length + 0.5) / (TRIALS + 1);
    const other = 1 - game;
    // The chance of reaching three wins with no, one or two games lost on the way. For 0.5 that is
    // 0.125 * (1 + 1.5 + 1.5) = 0.5. The formula is fixed to three wins and does not read
    // `GAMES_TO_WIN`.
    const whole = game ** 3 * (1 + 3 * other + 6 * other ** 2);
    // A share of 0.5 gives 0.9 / 0.5 = 1.8. A share of 0.9 would give 1 and is raised to 1.05; one
    // of 0.01 would give 90 and is held at 30.
    const odds = (share: number) => Math.round(Math.min(MOST_ODDS, Math.max(LEAST_ODDS, BANK / share)) * 100) / 100;
    match.odds = [odds(whole), odds(1 - whole)];
    return match.odds;
  };

  const betsOf = (made: Tournament, player: Player): Bet[] => {
    const bets = made.bets.get(player) ?? [];
    // A new list is stored at once, so that what a caller pushes into it is kept.
    made.bets.set(player, bets);
    return bets;
  };
  const matchIn = (made: Tournament, lvId: number, id: number) =>
    made.trees.get(lvId)?.find(({ roundId }) => roundId === id);
  const betAmong = (bets: readonly Bet[], lvId: number, match: Match) =>
    bets.find((bet) => bet.lvId === lvId && bet.roundId === match.roundId);

  const pairingOf = (made: Tournament, player: Player, lvId: number, match: Match): NowBet => {
    const [{ person: left }, { person: right }] = [match.one, match.two];
    const [leftOdds, rightOdds] = oddsOf(match);
    const all = [...made.bets.values()].flat().filter((bet) => bet.lvId === lvId && bet.roundId === match.roundId);
    // Invented bettors who follow the odds: 33 at 1.8, but only 2 at 30. Real bets are added on
    // top.
    const crowd = (odds: number) => Math.round(CROWD / odds);
    const own = betAmong(betsOf(made, player), lvId, match);
    // `onlyId` holds the hour, the bracket and the match: start 7200, bracket 2 and match 5 give
    // 7200205. Request 3888 finds its match by it, so an id from an earlier hour fits nothing.
    return create('NowBet', {
      onlyId: String(made.start * 1000 + lvId * 100 + match.roundId),
      ...{ leftHead: left.head, leftName: left.name, leftScore: left.power, leftQuality: left.quality },
      ...{ rightHead: right.head, rightName: right.name, rightScore: right.power, rightQuality: right.quality },
      ...{ leftRid: left.rid, rightRid: right.rid, leftOdds, rightOdds },
      leftNum: crowd(leftOdds) + all.filter(({ side }) => side === 1).length,
      rightNum: crowd(rightOdds) + all.filter(({ side }) => side === 2).length,
      pledge: own?.side ?? 0,
      stake: own?.num ?? 0,
    });
  };

  const shownBet = (made: Tournament, { lvId, roundId, side, num, obtain }: Bet): MyBet => {
    // A bet is only made on a match found in the tree, and matches are not removed, so there is
    // one here.
    const match = matchIn(made, lvId, roundId)!;
    const { name, quality } = (side === 1 ? match.one : match.two).person;
    const won = winner(countOf(match));
    const isRunning = match.games.length > 0 || passed() >= beginOf(Stage.tree + roundOf(roundId)) + BETTING;
    // -1 while bets are still open, 0 while the match is undecided after that, 1 for a won bet and
    // 2 for a lost one.
    const state = won === null ? (isRunning ? 0 : -1) : won === side ? 1 : 2;
    return create('MyBet', { type: Stage.tree + roundOf(roundId), name, quality, num, obtain, state });
  };

  const payBets = (made: Tournament, lvId: number, match: Match): void => {
    const won = winner(countOf(match));
    for (const [player, bets] of made.bets) {
      const bet = betAmong(bets, lvId, match);
      if (!bet) continue;
      if (bet.side === won) {
        // The stake is part of the sum: 100 at odds of 1.8 bring 180, rounded down. Side 1 reads
        // the first of the two odds.
        bet.obtain = Math.floor(bet.num * oddsOf(match)[won - 1]!);
        const coins = [{ type: constant(Row.currency), id: 0, num: bet.obtain }];
        bring(player, `${server.row('open', SysId.THEONE)?.name}竞猜`, coins);
      }
      // Winners and losers both get the dot; who did not bet on this match was skipped above.
      sendDot(player, SysId.ARENA_THEONE_JC, 1);
    }
  };

  // ---- the clock ----

  const payRewards = (made: Tournament): void => {
    if (made.isPaid) return;
    // Set before anything is sent, because `advance` calls this again for as long as the last
    // stage lasts.
    made.isPaid = true;
    for (const player of server.players.values()) {
      if (!made.home.entrants.some(({ person }) => person.rid === player.rid)) continue;
      const results = [...made.trees.values()].map((matches) => reached(matches.map(chartOf), player.rid));
      // Takes the best result over all brackets. The champion gets row 1, somebody who reached
      // none of these gets row 7.
      const place = RESULTS.findIndex((result) => results.includes(result));
      const row = server.row('theone_reward', place < 0 ? RESULTS.length + 1 : place + 1);
      if (row && isFirstToday(player, 'tournament'))
        post(player, LETTER, [row.name ?? ''], parseThings(row.reward ?? ''));
    }
  };

  /** Fights everything that the clock has passed; true when something has happened. */
  const advance = (made: Tournament): boolean => {
    let hasChanged = false;
    const until = passed();
    // How many duels should have been fought by now: 100 seconds into the stage 16, and never more
    // than the 50 that five minutes hold. Before the stage begins the number is negative and the
    // loop stays idle.
    const duelsUntil = (begin: number, end: number) => Math.floor((Math.min(until, end) - begin) / DUEL_EVERY);
    const leagues = [
      { league: made.home, id: Stage.home },
      ...made.across.map((league) => ({ league, id: Stage.across })),
    ];
    for (const { league, id } of leagues) {
      while (league.duels < duelsUntil(beginOf(id), beginOf(id + 1))) {
        duelIn(made, league);
        hasChanged = true;
      }
    }
    for (const round of ROUNDS.keys()) {
      const begin = beginOf(Stage.tree + round);
      // Later rounds begin later still, so the first one that has not begun ends the search.
      if (until < begin) break;
      beginRound(made, round);
      // The first game falls exactly on the end of betting: 179 seconds into the round give 0
      // games, 180 give 1, 200 give 2. The cap below is the longest a match can last.
      const games = Math.floor((until - begin - BETTING) / GAME_EVERY) + 1;
      if (games > 0 && playRound(made, round, Math.min(games, GAMES_TO_WIN * 2 - 1))) hasChanged = true;
    }
    // Comes after the rounds, so that the whole tree is decided before results are read from it.
    if (stage() === Stage.over) payRewards(made);
    return hasChanged;
  };

  /** The tournament of this hour, up to now. */
  const current = (player: Player): Tournament => {
    const start = startOf(now());
    if (running?.start !== start) {
      // The one who happens to look first lends his side as the measure by which the sides of the
      // entrants are made.
      const made = newTournament(ownSide(player));
      running = made;
      // Whoever looks: its last fights, and with them its bets and prizes, are settled when the hour ends.
      callOff();
      callOff = atEnd(server, start + HOUR - offset, () => advance(made));
    }
    // Runs on each call, so no caller sees a state older than the clock.
    advance(running);
    return running;
  };

  const timeFor = (player: Player): PushFields<3901> => {
    // Turned back into the server's own time, because the client knows nothing of the offset.
    const start = startOf(now()) - offset;
    const isAnnounced = stage() === Stage.announced;
    const time = start + (isAnnounced ? beginOf(Stage.home) : HOUR);
    return { state: isAnnounced ? 0 : 1, time, contestRank: ringRank(player) };
  };

  const sendAll = (player: Player): void => {
    const made = current(player);
    const id = stage();
    const leagues = id === Stage.home ? [made.home] : made.across;
    // The tree is included only from its first round on. In the last stage the number of greetings
    // grows by one every 9 seconds besides the real ones.
    player.send(3881, {
      type: id,
      pointData: { type: id, pointData: leagues.map((league) => pointsOf(league, player)) },
      ...(id >= Stage.tree && { chartList: chartsOf(made) }),
      allWorship: made.greetings + (id === Stage.over ? Math.floor((passed() - beginOf(id)) / 9) : 0),
      worship: Number(made.greeted.has(player)),
      islv: 1,
      contestRank: ringRank(player),
    });
  };

  // The small update between two full views: only what the present stage shows, while `sendAll`
  // sends everything when a stage begins.
  const sendNews = (made: Tournament, player: Player): void => {
    const id = stage();
    if (id === Stage.home) {
      const { rankList, myRank } = pointsOf(made.home, player);
      player.send(3883, { report: made.home.reports.at(-1) });
      player.send(3882, { rankList, ...(myRank && { myRank }) });
    } else if (id === Stage.across) {
      player.send(3885, { crossRank: made.across.map((league) => pointsOf(league, player)) });
    } else player.send(3903, chartsOf(made));
  };

  const tick = (): void => {
    const id = stage();
    const isNew = id !== lastStage;
    // Remembered even if nobody is online, so a stage that began in an empty server is not
    // announced late.
    lastStage = id;
    const [first] = server.online;
    if (!first) return;
    // An hour that nobody looks at is fought when somebody does, or at its end.
    if (isNew && id !== Stage.announced) current(first);
    // Only the first two stages change what `timeFor` tells, so later ones are not announced to
    // everybody.
    if (isNew && id <= Stage.home) for (const player of server.online) player.send(3901, timeFor(player));
    // A tournament of an earlier hour is not touched here. The fights come before the loop, so
    // watchers get their results in the same tick.
    const hasChanged = running?.start === startOf(now()) && advance(running);
    for (const player of watchers) {
      if (isNew && id > Stage.home) sendAll(player);
      else if (hasChanged && running) sendNews(running, player);
    }
  };
  setInterval(tick, TICK).unref();

  // ---- requests ----

  server.atLogin((player) => ({ theOneTime: timeFor(player) }));

  server.on(3881, (player) => {
    if (stage() === Stage.announced) {
      player.send(3901, timeFor(player));
      return;
    }
    // He gets updates from the tick until he looks away or logs out.
    watchers.add(player);
    sendAll(player);
  });
  const lookAway = (player: Player) => void watchers.delete(player);
  server.on(3894, lookAway);
  server.afterLogout(lookAway);
  server.on(3884, (player) => player.send(3884, { reports: current(player).own.get(player.rid) ?? [] }));

  server.on(3904, (player, { path }) => {
    const duel = current(player).duels.get(path);
    if (!duel) {
      tell(player, '这一场没人记得了。');
      return;
    }
    const rules = { warType: FIGHT, stage: 0, map: FIELDS.arena, rewards: [], force: DUEL_BLOWS };
    // Seed, form and number of blows are those of the first time, and the form is drawn in the
    // same order, so that the replay follows the counted fight.
    const { record } = withSeed(duel.seed, () => fight(player, ...sidesOf(duel), rules));
    player.send(1801, { ...record, atkRid: duel.one.person.rid });
  });

  server.on(3905, (player) => {
    const made = current(player);
    // One greeting for each player and tournament, and only in the last stage.
    if (stage() !== Stage.over || made.greeted.has(player)) return;
    made.greeted.add(player);
    made.greetings++;
    give(player, parseThings(GREETING));
    player.send(3905, { allWorship: made.greetings + Math.floor((passed() - beginOf(Stage.over)) / 9), worship: 1 });
  });

  /** Everybody finds some coins for his first bets of a day. */
  const purse = perDay(() => ({ isFilled: false }));

  const ownBracket = (player: Player): number => bracketOf(personOfPlayer(player).level);
  const openMatches = (made: Tournament, lvId: number): Match[] => {
    // Outside the tree stages the round is out of range and no match is open. Matches stay listed
    // after betting has closed; `closing` has to be checked apart.
    const round = stage() - Stage.tree;
    const isTree = round >= 0 && round < ROUNDS.length;
    return isTree ? (made.trees.get(lvId) ?? []).filter(({ roundId }) => roundOf(roundId) === round) : [];
  };
  const closing = () => startOf(now()) - offset + beginOf(stage()) + BETTING;

  server.on(3887, (player, request) => {
    const made = current(player);
    // Without a bracket in the request the player sees the one of his own level.
    const lvId = request.lvId || ownBracket(player);
    const state = purse(player);
    if (!state.isFilled) {
      // Marked before the coins are given, so opening the list again on the same day adds nothing.
      state.isFilled = true;
      give(player, [{ type: constant(Row.currency), id: 0, num: COINS }]);
    }
    const matches = openMatches(made, lvId);
    player.send(3887, {
      type: stage(),
      time: matches.length > 0 ? closing() : 0,
      nowBets: matches.map((match) => pairingOf(made, player, lvId, match)),
      myBets: betsOf(made, player).map((bet) => shownBet(made, bet)),
      lvId,
    });
  });

  server.on(3888, (player, { onlyId, pledge, lvId: asked }) => {
    const made = current(player);
    const lvId = asked || ownBracket(player);
    const match = openMatches(made, lvId).find((one) => pairingOf(made, player, lvId, one).onlyId === onlyId);
    if (!match || (pledge !== 1 && pledge !== 2)) {
      tell(player, '这一场已经换人了，再看看盘口。');
      return;
    }
    // `closing` has the offset taken out, so it is compared with the plain server time and not
    // with `now`.
    if (server.seconds() >= closing()) {
      tell(player, '封盘。现在只许紧张，不许改主意。');
      return;
    }
    const num = constant(Row.stake);
    // One bet for each match and player. A second one is dropped without a word, before anything
    // is taken.
    if (betAmong(betsOf(made, player), lvId, match)) return;
    if (!take(player, [{ type: constant(Row.currency), id: 0, num }])) {
      tell(player, '竞猜币不够了，先去擂台上挣几枚。');
      return;
    }
    const bet: Bet = { lvId, roundId: match.roundId, side: pledge, num, obtain: 0 };
    betsOf(made, player).push(bet);
    player.send(3888, { update: pairingOf(made, player, lvId, match), add: shownBet(made, bet), lvId });
  });

  /** `tournament 25`: it is the 25th minute of the hour. */
  developerCommand(server, 'tournament', (player, minute = '0') => {
    // `passed` includes the offset, so the old one must go first. At minute 10, `tournament 25`
    // gives 1500 - 600 = 900 seconds.
    offset = 0;
    offset = Number(minute) * MINUTE - passed();
    // The next look makes a new tournament and fights it up to the new minute.
    running = undefined;
    lastStage = stage();
    for (const one of server.online) one.send(3901, timeFor(one));
    if (watchers.has(player) && stage() !== Stage.announced) sendAll(player);
  });
}

/** What the list of challenges says of it. */
export const tournamentState = (server: GameServer): { state: number; time: number } => {
  // The minute alone decides, without a running tournament: state 2 before minute 3, state 3 from
  // then on.
  const minute = Math.floor((server.seconds() % HOUR) / MINUTE);
  return { state: minute < STARTS[1] ? 2 : 3, time: 0 };
};
