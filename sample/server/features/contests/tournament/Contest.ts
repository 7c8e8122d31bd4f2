/*
 * Plays one tournament up to a given second of its hour. The constructor chooses the people and
 * builds one home league, one league per level bracket, and a tree on top of each bracket league.
 * advance() compares what has been fought with what should have been by then and makes up the
 * difference, so calling it late or twice for the same second gives the same state. Each duel is
 * stored by its path for later replay, and the reports are filed by rid. Decided matches settle
 * their bets, and the last stage pays the prizes.
 */
import { ROUNDS, reached } from '../../../../../src/features/contests/tournament/bracket';
import { Stage } from '../../../../../src/features/contests/tournament/Stage';
import type { PointReport } from '../../../../../src/proto/gen/types';
import { isFirstToday } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import type { PushFields } from '../../../core/wire';
import type { Side } from '../../../kits/battle/fight';
import { parseThings } from '../../../state/items';
import { post } from '../../../state/people/mail';
import { everybody, type Person } from '../../../state/people/people';
import { ringRank } from '../challenge/ring/holders';
import { Bets } from './Bets';
import { type Duel, entrantsOf } from './duels';
import { FEED, League } from './League';
import { BETTING, beginOf, stageAt } from './schedule';
import { chartOf, PLACES, Tree, winnerOf } from './Tree';

const BRACKETS = [1, 2, 3] as const;
/** In the points stages somebody fights so often, in the tree each match goes on so often, in seconds. */
const DUEL_EVERY = 6;
const GAME_EVERY = 20;
/** The champion is greeted so often. */
const GREETED_EVERY = 9;
const LETTER = 171;
/** Row of table `const`: so many of the ring arena may take part. */
const ENTERED = 260;
/**
 * Best result first, because the position picks the reward row: 'yajun' at index 1 takes row 2,
 * and whoever has none of these takes row 7.
 */
const RESULTS = ['guanjun', 'yajun', '4q', '8q', '16q', '32q'] as const;

/**
 * A level outside the range of each row falls back to bracket 1.
 */
export const bracketOf = (server: GameServer, level: number): number =>
  BRACKETS.find((row) => {
    const [first = 0, last = 0] = (server.row('theone_dengjd', row)?.dengjd ?? '').split('_').map(Number);
    return first <= level && level <= last;
  }) ?? 1;

/** The tournament of one hour. It is fought as far as somebody asks for it. */
export class Contest {
  readonly home: League;
  readonly across: readonly League[];
  readonly trees: readonly Tree[];
  readonly bets: Bets;
  readonly duels = new Map<string, Duel>();
  private readonly reports = new Map<string, PointReport[]>();
  private readonly greeted = new Set<Player>();
  private isPaid = false;

  constructor(
    private readonly server: GameServer,
    readonly start: number,
    measure: Side,
  ) {
    const places = Number(server.setting(ENTERED));
    // Players of the server enter only with a good enough ring rank, while the others need none.
    // The sort puts players before the rest and the stronger before the weaker, so the later
    // slices cut off the weakest non-players first.
    const people = everybody(server)
      .filter(({ player }) => !player || ringRank(player) <= places)
      .sort((a, b) => Number(Boolean(b.player)) - Number(Boolean(a.player)) || Number(b.power) - Number(a.power));
    // Each league gets entrants of its own, so points and lives from the home league don't carry
    // over to a bracket, even for the same person.
    const league = (id: number, of: readonly Person[]) =>
      new League(server, start, id, entrantsOf(server, of, measure));
    this.home = league(0, people.slice(0, places));
    this.across = BRACKETS.map((id) => league(id, this.peopleOf(id, people, places)));
    this.trees = this.across.map((one) => new Tree(server, start, one));
    this.bets = new Bets(server, start);
  }

  reportsOf({ rid }: Player): PointReport[] {
    return this.reports.get(rid) ?? [];
  }

  hasGreeted(player: Player): boolean {
    return this.greeted.has(player);
  }

  greet(player: Player): void {
    this.greeted.add(player);
  }

  /** How often the champion has been greeted up to a second of the hour, also by people of the road. */
  greetings(second: number): number {
    const others = stageAt(second) === Stage.over ? Math.floor((second - beginOf(Stage.over)) / GREETED_EVERY) : 0;
    return this.greeted.size + others;
  }

  charts(second: number): PushFields<3903> {
    const chartList = this.trees.map(({ bracket, matches }) => ({ lvId: bracket, charts: matches.map(chartOf) }));
    return { type: stageAt(second), chartList };
  }

  /** Fights everything up to a second of the hour; true when something has happened. */
  advance(second: number): boolean {
    // The results are collected in a list, not joined with ||, so that one true doesn't skip the
    // steps after it. The order matters: a tree reads the final ranks of its league, and each
    // round reads the winners of the round before.
    const isNews = [this.fightFor(this.home, Stage.home, second)];
    for (const league of this.across) isNews.push(this.fightFor(league, Stage.across, second));
    for (const round of ROUNDS.keys()) isNews.push(this.playRound(round, second));
    if (stageAt(second) === Stage.over) this.payRewards();
    return isNews.includes(true);
  }

  /** A thin bracket is filled with whoever is nearest to it. */
  private peopleOf(bracket: number, people: readonly Person[], places: number): Person[] {
    const own = people.filter(({ level }) => bracketOf(this.server, level) === bracket);
    const others = people.filter((person) => !person.player && !own.includes(person));
    // A bracket holds at least 32 if there are people enough, and more only from its own levels.
    // With 100 places, 10 own people are joined by 22 others, while 150 own people are cut to 100.
    return [...own, ...others].slice(0, Math.max(PLACES, Math.min(own.length, places)));
  }

  private fightFor(league: League, stage: number, second: number): boolean {
    const begin = beginOf(stage);
    // The second is capped at the start of the next stage, so a stage of 300 seconds has 50 duels
    // at most. Before the stage begins the number is negative and the loop doesn't run.
    const duels = Math.floor((Math.min(second, beginOf(stage + 1)) - begin) / DUEL_EVERY);
    const isNews = league.duels < duels;
    while (league.duels < duels) {
      const told = league.fight();
      // fight() counts a duel even when it finds no pair, which is what lets this loop end.
      if (!told) continue;
      this.duels.set(told.path, told.duel);
      for (const report of told.reports) this.keepReport(report);
    }
    return isNews;
  }

  private keepReport(report: PointReport): void {
    this.reports.set(report.rid, [report, ...(this.reports.get(report.rid) ?? [])].slice(0, FEED));
  }

  private playRound(round: number, second: number): boolean {
    const begin = beginOf(Stage.tree + round);
    if (second < begin) return false;
    // The first game falls due when betting closes: 180 seconds into the round gives 1, 200 gives
    // 2, and anything earlier gives 0 or less. The number grows on after the round, but Tree.play
    // stops at a decided match.
    const games = Math.floor((second - begin - BETTING) / GAME_EVERY) + 1;
    let isNews = false;
    for (const tree of this.trees) {
      tree.begin(round);
      for (const { match, game } of tree.play(round, games)) {
        this.duels.set(game.path, game.duel);
        // One call may play several games of a match. Only its last game passes this test, so the
        // bets on a match are paid once.
        if (game === match.games.at(-1) && winnerOf(match) !== null) this.bets.pay(match);
        isNews = true;
      }
    }
    return isNews;
  }

  private payRewards(): void {
    // advance() comes here again and again during the last stage, so the flag lets the prizes
    // through only once for this contest.
    if (this.isPaid) return;
    this.isPaid = true;
    const { server } = this;
    for (const player of server.players.values()) {
      if (!this.home.entrants.some(({ person }) => person.rid === player.rid)) continue;
      const results = this.trees.map(({ matches }) => reached(matches.map(chartOf), player.rid));
      // A player may stand in more than one tree; the best of his results counts.
      const place = RESULTS.findIndex((result) => results.includes(result));
      const row = server.row('theone_reward', place < 0 ? RESULTS.length + 1 : place + 1);
      if (row && isFirstToday(player, 'tournament')) {
        post(player, LETTER, [row.name ?? ''], parseThings(row.reward ?? ''));
      }
    }
  }
}
