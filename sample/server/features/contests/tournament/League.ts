/*
 * Fights the points stage of one group of entrants, one duel per call of fight(). Each call draws
 * two who still have lives, lets them fight, and changes their points, lives and streaks in place.
 * The caller gets the duel, its path and a report for each side, while a shorter feed stays here
 * for whoever looks on. Chance comes from seeds made of the start, the id and the number of duels
 * so far, but who can be drawn depends on earlier results, so duels can't be skipped or reordered.
 */
import { create, type Fields } from '../../../../../src/proto';
import type { PointInfo, PointReport, RankEntry } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { type Duel, type Entrant, hasOneWon, withSeed } from './duels';

const POINTS = 10;
const STREAK = 3;
const STREAK_POINTS = 2;
/** Every so often a player of the server is among the two. */
const PLAYER_EVERY = 3;
const SHOWN = 100;
export const FEED = 50;

/** What a league tells of a duel. */
export interface Told {
  readonly duel: Duel;
  readonly path: string;
  readonly reports: readonly PointReport[];
}

/**
 * Equal points are split by lives left, then by power.
 */
const byPoints = (a: Entrant, b: Entrant) =>
  b.points - a.points || b.lives - a.lives || Number(b.person.power) - Number(a.person.power);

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

/** The points stage of a bracket: duel after duel, until the lives are gone. */
export class League {
  duels = 0;
  private readonly reports: PointReport[] = [];

  constructor(
    private readonly server: GameServer,
    /** When its tournament began. */
    private readonly start: number,
    readonly id: number,
    readonly entrants: readonly Entrant[],
  ) {}

  get news(): PointReport | undefined {
    return this.reports.at(-1);
  }

  best(count: number): Entrant[] {
    // Sorts a copy, because drawTwo() picks from entrants and its seeded draws rely on an order
    // that stays the same.
    return [...this.entrants].sort(byPoints).slice(0, count);
  }

  /** The next duel; nothing when fewer than two stand. */
  fight(): Told | undefined {
    const { server, start, id } = this;
    const two = withSeed(server, start + id * 7919 + this.duels * 31, () => this.drawTwo());
    // Counted before the check for a pair, since the caller loops until this number is reached.
    // The path and the duel's seed use the raised number, so the first duel is number 1.
    this.duels++;
    if (!two) return undefined;
    const duel: Duel = { one: two[0], two: two[1], seed: start + id * 1000 + this.duels };
    const path = `tournament/${start}/${id}/${this.duels}`;
    const [won, lost] = hasOneWon(server, duel) ? [duel.one, duel.two] : [duel.two, duel.one];
    return { duel, path, reports: this.settle(won, lost, path) };
  }

  pointsFor(player: Player): Fields<PointInfo> {
    const rankList = this.best(this.entrants.length).map(entryOf);
    // Looked up in the full ranking, before the cut to 100, so a player in place 140 still gets
    // his own rank. Who isn't an entrant gets no myRank.
    const myRank = rankList.find(({ rid }) => rid === player.rid);
    return {
      id: this.id,
      rankList: rankList.slice(0, SHOWN),
      repeatList: this.reports,
      ...(myRank && { myRank }),
    };
  }

  private drawTwo(): [Entrant, Entrant] | undefined {
    const { server } = this;
    const standing = this.entrants.filter(({ lives }) => lives > 0);
    const players = standing.filter(({ person }) => person.player);
    // Holds for the counts 0, 3, 6 and so on, so the very first duel has a player in it if one
    // still stands.
    const one = this.duels % PLAYER_EVERY === 0 && players.length > 0 ? server.oneOf(players) : server.oneOf(standing);
    const two = server.oneOf(standing.filter((other) => other !== one));
    return one && two && [one, two];
  }

  private settle(won: Entrant, lost: Entrant, path: string): PointReport[] {
    won.streak++;
    lost.streak = 0;
    lost.lives--;
    // The streak already includes this win. A third win in a row brings 10 + 6 points, a fourth 10
    // + 8.
    const add = won.streak >= STREAK ? won.streak * STREAK_POINTS : 0;
    won.points += POINTS + add;
    // The report belongs to the first of the two, whose rid it carries. Both sides are told the
    // winner's points and bonus.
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
    const [victory, defeat] = [of(0, won, lost), of(1, lost, won)];
    // Who belongs to the server reads of his own defeat, too.
    this.reports.push(lost.person.player ? defeat : victory);
    if (this.reports.length > FEED) this.reports.shift();
    return [victory, defeat];
  }
}
