/*
 * Keeps the bets on the matches of one tournament, works out their odds and pays the winners. The
 * first look at a match settles its odds by trial fights; they are kept, so pay uses the same ones
 * that pairing has shown. A bet goes in through place, appears in shown and gets its winnings in
 * pay, once the match has a winner. Bets and odds are found by the match object itself, so callers
 * must pass the same object throughout.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { roundOf } from '../../../../../src/features/contests/tournament/bracket';
import { Stage } from '../../../../../src/features/contests/tournament/Stage';
import { create } from '../../../../../src/proto';
import type { MyBet, NowBet } from '../../../../../src/proto/gen/types';
import { sendDot } from '../../../core/dots';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import type { Thing } from '../../../state/items';
import { bring } from '../../../state/people/mail';
import { hasOneWon } from './duels';
import { BETTING, beginOf } from './schedule';
import { type Match, winnerOf } from './Tree';

const TRIALS = 20;
/**
 * The share of a fair payout that is paid out: an even match brings 0.9 / 0.5 = 1.8 instead of 2.
 */
const BANK = 0.9;
const LEAST_ODDS = 1.05;
/** So few trial fights say nothing of smaller chances. */
const MOST_ODDS = 30;
const CROWD = 60;
/** Row of table `const`. */
const CURRENCY = 272;

type Odds = readonly [left: number, right: number];

interface Bet {
  readonly match: Match;
  readonly side: 1 | 2;
  readonly num: number;
  obtain: number;
}

export const coins = (server: GameServer, num: number): Thing => ({
  type: Number(server.setting(CURRENCY)),
  id: 0,
  num,
});

/** The bets on a tournament's matches. */
export class Bets {
  private readonly placed = new Map<Player, Bet[]>();
  private readonly odds = new Map<Match, Odds>();

  constructor(
    private readonly server: GameServer,
    /** When the tournament began. */
    private readonly start: number,
  ) {}

  has(player: Player, match: Match): boolean {
    return this.betOn(player, match) !== undefined;
  }

  /**
   * Needs has to be false for this match: betOn finds only the first bet on it, so a second one
   * would never be paid.
   */
  place(player: Player, match: Match, side: 1 | 2, num: number): void {
    this.placed.set(player, [...(this.placed.get(player) ?? []), { match, side, num, obtain: 0 }]);
  }

  /** A match on which bets are taken, as a player sees it. */
  pairing(player: Player, bracket: number, match: Match): NowBet {
    const [{ person: left }, { person: right }] = [match.one, match.two];
    const [leftOdds, rightOdds] = this.oddsOf(match);
    const all = [...this.placed.values()].flat().filter((bet) => bet.match === match);
    // Invented bettors, more of them for the favourite: odds of 1.8 give 33, odds of 30 give 2.
    // The players' own bets are added on top.
    const crowd = (odds: number) => Math.round(CROWD / odds);
    const own = this.betOn(player, match);
    return create('NowBet', {
      onlyId: String(this.start * 1000 + bracket * 100 + match.roundId),
      leftHead: left.head,
      leftName: left.name,
      leftScore: left.power,
      leftQuality: left.quality,
      rightHead: right.head,
      rightName: right.name,
      rightScore: right.power,
      rightQuality: right.quality,
      leftRid: left.rid,
      rightRid: right.rid,
      leftOdds,
      rightOdds,
      leftNum: crowd(leftOdds) + all.filter(({ side }) => side === 1).length,
      rightNum: crowd(rightOdds) + all.filter(({ side }) => side === 2).length,
      pledge: own?.side ?? 0,
      stake: own?.num ?? 0,
    });
  }

  /** The bets of a player, as they stand at a second of the hour. */
  shown(player: Player, second: number): MyBet[] {
    return (this.placed.get(player) ?? []).map(({ match, side, num, obtain }) => {
      const { name, quality } = (side === 1 ? match.one : match.two).person;
      const type = Stage.tree + roundOf(match.roundId);
      // A match runs from its first game or from the end of the betting time, whichever is seen
      // first. Before that the state is -1, then 0 until there is a winner, then 1 for a won bet
      // or 2 for a lost one.
      const isRunning = match.games.length > 0 || second >= beginOf(type) + BETTING;
      const won = winnerOf(match);
      const state = won === null ? (isRunning ? 0 : -1) : won === side ? 1 : 2;
      return create('MyBet', { type, name, quality, num, obtain, state });
    });
  }

  /** The match is decided. */
  pay(match: Match): void {
    const won = winnerOf(match);
    for (const player of this.placed.keys()) {
      const bet = this.betOn(player, match);
      if (!bet) continue;
      if (bet.side === won) {
        // The fraction is dropped: 15 staked at 1.05 bring 15, not 15.75. The winner is 1 or 2,
        // hence the index one lower.
        bet.obtain = Math.floor(bet.num * this.oddsOf(match)[won - 1]!);
        const title = `${this.server.row('open', SysId.THEONE)?.name}竞猜`;
        bring(player, title, [coins(this.server, bet.obtain)]);
      }
      // Losers get the dot too, since their bet is decided as well.
      sendDot(player, SysId.ARENA_THEONE_JC, 1);
    }
  }

  private betOn(player: Player, match: Match): Bet | undefined {
    return this.placed.get(player)?.find((bet) => bet.match === match);
  }

  /** The chance of a single game comes from trial fights, the odds from that of the whole match. */
  private oddsOf(match: Match): Odds {
    const known = this.odds.get(match);
    if (known) return known;
    const { one, two, roundId } = match;
    const trial = (_: unknown, index: number) => hasOneWon(this.server, { one, two, seed: roundId * 1000 + index });
    const wins = Array.from({ length: TRIALS }, trial).filter(Boolean).length;
    // The added half keeps the chance off 0 and 1: 20 wins out of 20 give 20.5 / 21, about 0.98,
    // and no win gives about 0.02.
    const game = (wins + 0.5) / (TRIALS + 1);
    const other = 1 - game;
    // The chance to be first with three wins, after none, one or two lost games. Even games give
    // 0.125 × (1 + 1.5 + 1.5) = 0.5.
    const whole = game ** 3 * (1 + 3 * other + 6 * other ** 2);
    const oddsFor = (share: number) => Math.round(Math.min(MOST_ODDS, Math.max(LEAST_ODDS, BANK / share)) * 100) / 100;
    const odds: Odds = [oddsFor(whole), oddsFor(1 - whole)];
    this.odds.set(match, odds);
    return odds;
  }
}
