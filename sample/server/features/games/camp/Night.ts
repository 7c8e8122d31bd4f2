/*
 * Runs a single battle from countdown to prizes on a one-second timer. Players and server-chosen
 * followers are put into two camps. Each tick either lets followers volunteer as commander or
 * advances the Battle object by one step, and the results go out as messages to everybody
 * connected in the hall. Calls for help from players and followers pass through the same summoning
 * path into Battle, which holds the deeds and scores. When a leader falls or time runs out, the
 * timer stops, part of the losers' score changes hands, ranks are built from the changed deeds,
 * and only then are prizes given and the owner told through onEnd.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { create } from '../../../../../src/proto';
import type { QlfBroadcast, QlfPlayer, QlfPlayerRank } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { award } from '../../../kits/places';
import { announcement } from '../../../kits/timetable';
import { parseThings } from '../../../state/items';
import { LEFT } from '../../../state/people/mail';
import { type Person, personOf, personOfPlayer } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';
import { Battle, CAMPS, type Camp, type Kind, otherCamp, PHASES, type Phase, STOPPED } from './Battle';

const SECOND = 1000;
/**
 * Also the offset for LEADERS_AT: those seconds count from a full countdown, so a shorter one
 * skips the early volunteers. With 20 seconds the first tick already gives -19 + 45 = 26, and only
 * 27 is still to come.
 */
export const PREPARES = 45;
const LASTS = 240;
/** Rows of table `qlf_const`. */
const FASTER = 8;
const LAST = 12;
/** Rows of table `qlf_broadcast`. */
const News = { command: 4, boss: 5, stopped: 9 };
const StreakNews: Readonly<Record<number, number>> = { 5: 6, 10: 7, 20: 8, [STOPPED]: News.stopped };
const MATES = 3;
const FOLLOWERS = 12;
/**
 * Followers stop calling for a camp with this many fighters. It is tested before the call, so a
 * call at 33 may go beyond it, and calls by players are not held to it.
 */
const FULL = 34;
const LEADERS_AT = [6, 16, 27];
/** How many calls of the followers come with an art. */
const ARTS = 0.08;
const ROBBED = 0.3;
const LEADS = 1.1;
const TOP = 30;

/**
 * Turns the person's field names into those the messages use: head becomes headId and frame
 * becomes headBox.
 */
const looks = ({ name, quality, head, frame }: Person) => ({ name, quality, headId: head, headBox: frame });

/** One battle for the lamp: who is in which camp, what happens each second, and what it brings. */
export class Night {
  private readonly battle: Battle;
  private readonly followers: Readonly<Record<Camp, readonly Person[]>>;
  private readonly commanders: Partial<Record<Camp, Person>> = {};
  /**
   * Entries stay when a player leaves, so who returns gets the same camp and whoever joined is
   * still reached when the prizes are given.
   */
  private readonly camps = new Map<Player, Camp>();
  /**
   * Starts with the object itself, so the countdown is ticked through as well. unref() keeps a
   * running battle from holding the process open.
   */
  private readonly timer = setInterval(() => this.pass(), SECOND).unref();
  /** Who has gone before it began: the prize of the day waits for a battle in which he fights. */
  private readonly leftEarly = new Set<Player>();
  /** Whose helpers fight on. */
  private readonly callers = new Set<string>();
  /**
   * One flag for both camps, so this news comes at most once in a battle.
   */
  private bossIsAngry = false;

  constructor(
    private readonly server: GameServer,
    /** Who is in the hall, and hears what happens. */
    private readonly inside: ReadonlySet<Player>,
    /** In seconds. */
    readonly start: number,
    private readonly onEnd: () => void,
  ) {
    const people = travellersOf(server).flatMap(({ rid }) => personOf(server, rid) ?? []);
    // Deals people out in turn: index 0 goes to camp 1, index 1 to camp 2, index 2 to camp 1
    // again, then cuts each side at FOLLOWERS.
    const side = (wanted: Camp) => people.filter((_, i) => (i % 2) + 1 === wanted).slice(0, FOLLOWERS);
    this.followers = { 1: side(1), 2: side(2) };
    const rids = (camp: Camp) => this.followers[camp].map(({ rid }) => rid);
    const troops = { 1: this.troopsOf(1), 2: this.troopsOf(2) };
    this.battle = new Battle(() => server.random(), troops, { 1: rids(1), 2: rids(2) });
  }

  stop(): void {
    clearInterval(this.timer);
  }

  campOf(player: Player): Camp | undefined {
    return this.camps.get(player);
  }

  leave(player: Player): void {
    // Only tools used through summon() make somebody a caller; the fighters that come with joining
    // or with a battle cry do not count here. Coming back in takes the mark away again.
    if (this.server.seconds() < this.start && !this.callers.has(player.rid)) this.leftEarly.add(player);
  }

  /** Who comes for the first time joins the smaller camp, and brings some fighters. */
  enter(player: Player, saidAt: number): void {
    this.leftEarly.delete(player);
    const camp = this.camps.get(player) ?? this.join(player);
    const commander = this.commanderOf(camp);
    player.send(1450, {
      startTime: this.start,
      ...this.scores(),
      chatCdTime: saidAt,
      npcs: this.battle.npcs(),
      ...(commander && { commander }),
      myCampId: camp,
    });
  }
  private join(player: Player): Camp {
    // Counts only those connected in the hall now. The newcomer has no camp yet and so counts for
    // neither side; a tie goes to camp 1.
    const camp: Camp = this.watching(1).length <= this.watching(2).length ? 1 : 2;
    this.camps.set(player, camp);
    this.callSoldiers(player, camp, 0, MATES);
    return camp;
  }

  /** Soldiers of one of the camp's kinds. */
  callSoldiers(player: Player, camp: Camp, kind: 0 | 1, count: number): void {
    this.battle.summon(this.troopsOf(camp).soldiers[kind], camp, player.rid, count);
    this.showArrived();
  }

  /** What a tool of table `qlf_prop` brings to the field. */
  summon(person: Person, camp: Camp, tool: number): void {
    const all = this.server.row('qlf_prop', tool)?.summon ?? '';
    // Entries read camp_kind_count, divided by commas. From "1_3_2,2_4_5" camp 2 gets five
    // fighters of kind 4. Without an entry for the camp, count stays 0 and the method returns
    // before anybody is noted as a caller or any news goes out.
    const called = all.split(',').map((entry) => entry.split('_').map(Number));
    const [, kind = 0, count = 0] = called.find(([wanted]) => wanted === camp) ?? [];
    if (!count) return;
    this.callers.add(person.rid);
    this.battle.summon(this.kindOf(kind), camp, person.rid, count);
    this.showArrived();
    this.broadcast({ ...looks(person), campId: camp, itemId: tool });
  }
  private showArrived(): void {
    // Taken once, outside the loop, so that each watcher is sent the same arrivals.
    const addNpcs = this.battle.takeArrived();
    for (const player of this.watching()) player.send(1454, { addNpcs, ...this.scores() });
  }

  /** The strongest who wants to leads his camp. */
  command(camp: Camp, person: Person | undefined): void {
    const before = this.commanders[camp];
    // Equal power takes the lead over: against 900 another 900 succeeds and 899 does not. A
    // missing person, as when a camp has fewer followers than volunteers' turns, changes nothing.
    if (!person || (before && Number(before.power) > Number(person.power))) return;
    this.commanders[camp] = person;
    const commander = this.commanderOf(camp);
    for (const player of this.watching(camp)) player.send(1456, commander ? { commander } : {});
    this.broadcast({ id: News.command, ...looks(person), campId: camp });
  }

  say(person: Person, camp: Camp, content: string): void {
    const leads = this.commanders[camp]?.rid === person.rid;
    const { name, quality: _, ...head } = looks(person);
    // Only the commander's words carry his portrait and frame. Quality is left out for everybody.
    const shown = leads ? head : {};
    for (const player of this.watching()) {
      player.send(1451, { rid: person.rid, name, content, campId: camp, ...shown });
    }
  }

  /** Less than a point is shown as none, and brings neither place nor prize. */
  ranks(): QlfPlayerRank[] {
    // Order follows the exact score, so 12.4 stands before 12.3 although both are shown as 12.
    // Rounding lets 0.5 in and keeps 0.4 out.
    return [...this.battle.deeds.values()]
      .filter(({ score }) => Math.round(score) > 0)
      .sort((a, b) => b.score - a.score)
      .map(({ rid, score, kills }, i) => {
        const { name = '', quality = 1 } = personOf(this.server, rid) ?? {};
        return create('QlfPlayerRank', { rid, name, quality, rank: i + 1, score: Math.round(score), killNum: kills });
      });
  }

  // ---- what happens each second

  private pass(): void {
    const passed = this.server.seconds() - this.start;
    if (this.server.random() < 0.4) this.chatter();
    if (passed < 0) {
      const leader = LEADERS_AT.indexOf(passed + PREPARES);
      // The turn is found by an exact match, so a second that no tick lands on passes without its
      // volunteer.
      if (leader >= 0) for (const camp of CAMPS) this.command(camp, this.followers[camp][leader]);
      return;
    }
    if (passed % 2 === 0) this.reinforce();
    this.fight(this.phaseAt(passed));
    // Looked up after the step, so the watchers have seen the final blow before the result. If
    // neither leader has fallen when time is up, the victor stays undefined and the scores decide.
    const fallen = CAMPS.find((camp) => !this.battle.bossOf(camp));
    if (fallen || passed >= LASTS) this.end(fallen && otherCamp(fallen));
  }
  private phaseAt(passed: number): Phase {
    // The table holds minutes: a value of 2 means 120 seconds. The row for FASTER has to come
    // earlier than the one for LAST, or the middle phase is never reached.
    const minute = (row: number) => Number(this.server.row('qlf_const', row)?.args) * 60;
    if (passed < minute(FASTER)) return PHASES.normal;
    return passed < minute(LAST) ? PHASES.faster : PHASES.last;
  }

  private fight(phase: Phase): void {
    const { added, dead, attacks, moves, streaks } = this.battle.step(phase);
    for (const player of this.watching()) {
      player.send(1455, { attackList: attacks, npcs: moves });
      player.send(1454, { addNpcs: added, delNpcUids: dead, ...this.scores() });
    }
    for (const { rid, mark } of streaks) {
      const person = personOf(this.server, rid);
      const camp = this.battle.deeds.get(rid)?.camp ?? 1;
      if (person) this.broadcast({ id: StreakNews[mark] ?? News.stopped, ...looks(person), campId: camp });
    }
    for (const camp of CAMPS) this.announceBoss(camp);
  }
  /** The first leader with half of his health left is angry. */
  private announceBoss(camp: Camp): void {
    const boss = this.battle.bossOf(camp);
    // Exactly half is enough: a leader with 6000 health sets this off at 3000.
    if (this.bossIsAngry || !boss || boss.hp > boss.kind.hp / 2) return;
    this.bossIsAngry = true;
    const name = this.server.row('qlf_npc', camp)?.name ?? '';
    this.broadcast({ id: News.boss, name, quality: 5, campId: camp });
  }

  /** Followers call for help, more often those whose camp has fewer people left. */
  private reinforce(): void {
    const weaker: Camp = this.battle.count(1) <= this.battle.count(2) ? 1 : 2;
    const camp = this.server.random() < 0.85 ? weaker : otherCamp(weaker);
    // A full camp means no call at all this time; the turn does not pass to the other side.
    if (this.battle.count(camp) < FULL) this.summon(this.pick(this.followers[camp]), camp, this.toolOfFollower());
  }
  /** Arts take the whole field, so they are rare. */
  private toolOfFollower(): number {
    const wantsArt = this.server.random() < ARTS;
    const hasArt = (tool: number) => Number(this.server.row('qlf_prop', tool)?.skill) > 0;
    // The draw settles the group first and the tool second, so the share of arts does not depend
    // on how many of them the table has.
    return this.pick(this.server.idsOf('qlf_prop').filter((tool) => hasArt(tool) === wantsArt));
  }

  private chatter(): void {
    const camp = this.pick(CAMPS);
    const leader = this.commanders[camp];
    // Speeches are spoken only by a commander who is not a player, so no words are put into a
    // player's mouth. Otherwise a follower who does not lead shouts.
    const leads = leader && !leader.player && this.server.random() < 0.25;
    const moment = leads ? 'speech' : 'shout';
    const lines = this.server
      .idsOf('qlf_word')
      .map((id) => this.server.row('qlf_word', id)!)
      .filter((row) => row.camp === String(camp) && row.moment === moment);
    const speaker = leads ? leader : this.pick(this.followers[camp].filter(({ rid }) => rid !== leader?.rid));
    this.say(speaker, camp, this.pick(lines).content ?? '');
  }

  // ---- the end

  private end(victor: Camp | undefined): void {
    this.stop();
    const { scores } = this.battle;
    // A tie of scores goes to camp 1.
    const winner = victor ?? (scores[1] >= scores[2] ? 1 : 2);
    // Worked out before share() changes the deeds. If the losers have 1000 points, 300 are taken.
    const robbed = Math.round(scores[otherCamp(winner)] * ROBBED);
    this.share(robbed, winner);
    // Has to follow share(), since places and prizes go by the scores after the taking.
    const places = this.ranks();
    for (const [player, camp] of this.camps) {
      const myRank = rankOf(player, places);
      const isThere = this.inside.has(player);
      const things = this.leftEarly.has(player) ? [] : parseThings(this.rewardOf(myRank.rank, camp === winner));
      const isUnpaid = !award(player, 'camps', {
        things,
        isThere,
        letter: LEFT,
        says: [this.server.row('open', SysId.DM_QLFGAME)?.name ?? ''],
      });
      if (isThere) {
        // What a place brings depends on who has won, so each side sees its own people.
        const playerRanks = places.filter(({ rid }) => this.battle.deeds.get(rid)?.camp === camp).slice(0, TOP);
        // Places were numbered over both camps before the list was narrowed, so one side may see
        // ranks such as 2, 5 and 7.
        player.send(1459, { playerRanks, myRank, campRobScore: robbed, winCamp: winner, isUnpaid });
      }
      player.send(1017, announcement(player));
    }
    this.onEnd();
  }
  /** What the winners take from the others goes to each by what he has done, and more to who has led. */
  private share(robbed: number, winner: Camp): void {
    const everybody = [...this.battle.deeds.values()];
    const winners = everybody.filter(({ camp }) => camp === winner);
    for (const deeds of everybody) if (deeds.camp !== winner) deeds.score *= 1 - ROBBED;
    // Summed before the loop raises any score, or later shares would shrink. The 1 avoids dividing
    // by zero when no winner has points.
    const all = winners.reduce((sum, { score }) => sum + score, 0) || 1;
    for (const deeds of winners) {
      // With 300 taken and winners at 600 and 400, the parts are 180 and 120, giving 780 and 520.
      // If the first one leads, he ends with 858.
      const part = (robbed * deeds.score) / all;
      deeds.score = (deeds.score + part) * (this.commanders[winner]?.rid === deeds.rid ? LEADS : 1);
    }
  }
  private rewardOf(rank: number, wins: boolean): string {
    const row = this.server
      .idsOf('qlf_rank')
      .map((id) => this.server.row('qlf_rank', id)!)
      .find(({ rank: range = '' }) => {
        // Both ends belong to the range, so "4_10" covers 4 to 10. A single place must be written
        // as "1_1", because a missing end counts as 0 and matches nothing.
        const [first = 0, last = 0] = range.split('_').map(Number);
        return first <= rank && rank <= last;
      });
    return (wins ? row?.win_reward : row?.defeat_reward) ?? '';
  }

  // ---- what the others need

  private watching(camp?: Camp): Player[] {
    return [...this.inside].filter((player) => player.connection && (!camp || this.camps.get(player) === camp));
  }
  private broadcast(fields: Partial<QlfBroadcast>): void {
    for (const player of this.watching()) player.send(1452, { broadcasts: [create('QlfBroadcast', fields)] });
  }
  private commanderOf(camp: Camp): QlfPlayer | undefined {
    const person = this.commanders[camp];
    return person && create('QlfPlayer', { ...looks(person), rid: person.rid, zhanli: person.power });
  }
  private scores() {
    const { scores } = this.battle;
    return { campScore1: Math.round(scores[1]), campScore2: Math.round(scores[2]) };
  }
  private kindOf(id: number): Kind {
    return { id, hp: Number(this.server.row('qlf_npc', id)?.hp) };
  }
  /** Each camp has its kinds by turns: a leader, then two kinds of soldiers. */
  private troopsOf(camp: Camp): { boss: Kind; soldiers: [Kind, Kind] } {
    // Camp 1 gets leader 1 with soldiers 3 and 5, camp 2 gets leader 2 with soldiers 4 and 6.
    // announceBoss() relies on a leader's id being the camp's number.
    return { boss: this.kindOf(camp), soldiers: [this.kindOf(camp + 2), this.kindOf(camp + 4)] };
  }
  private pick<T>(list: readonly T[]): T {
    // The list must have at least one entry, since callers use the result without a check.
    return this.server.oneOf(list)!;
  }
}

/** The player's own place; who has no points yet has none. */
export function rankOf(player: Player, all: readonly QlfPlayerRank[]): QlfPlayerRank {
  const { rid, name, quality } = personOfPlayer(player);
  return all.find((one) => one.rid === rid) ?? create('QlfPlayerRank', { rid, name, quality });
}
