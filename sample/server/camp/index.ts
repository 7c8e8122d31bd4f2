/*
 * Runs a battle between two camps in which players and travellers call fighters, bid for command
 * and earn points. Everything about one battle hangs on `night`, which `prepare` makes, a timer
 * drives through `pass` once a second, and `end` clears. `inside` holds who is looking on, while
 * `camps` of the night remembers the side of everybody who has come, so leaving costs neither side
 * nor reward. Fighting itself happens in `Battle`; the code here feeds it, sends its results to
 * those who watch, and shares out the points.
 */
import { SysId } from '../../../src/defs/SysId';
import { create } from '../../../src/proto';
import type { QlfBroadcast, QlfPlayer, QlfPlayerRank } from '../../../src/proto/gen/types';
import { take } from '../bag';
import { developerCommand } from '../developer';
import type { GameServer } from '../GameServer';
import { parseThings } from '../items';
import { LEFT } from '../mail';
import { type Player, perPlayer } from '../Player';
import { type Person, personOf, personOfPlayer, tell, travellersOf } from '../people';
import { award } from '../places';
import { announcement } from '../timetable';
import { Battle, CAMPS, type Camp, type Kind, otherCamp, PHASES, type Phase, STOPPED } from './Battle';

const SECOND = 1000;
const PREPARES = 45;
const LASTS = 240;
/** Rows of table `qlf_const`. */
const COMMENT_PAUSE = 6;
/**
 * This row and the next hold minutes, counted from the start of the battle.
 */
const FASTER = 8;
const LAST = 12;
/**
 * Seconds before the start at which players can no longer bid for command.
 */
const COUNTDOWN = 18;
/** Rows of table `qlf_broadcast`. */
const News = { command: 4, boss: 5, stopped: 9 };
const StreakNews: Readonly<Record<number, number>> = { 5: 6, 10: 7, 20: 8, [STOPPED]: News.stopped };
/** Row of table `yugao`. */
const PREVIEW = 2;
/** Somebody with this name for a battle cry brings one more fighter. */
const CALL = '666';
const MATES = 3;
const FOLLOWERS = 12;
/**
 * Followers stop calling once their camp has this many. Calls by players aren't bound by it.
 */
const FULL = 34;
/**
 * Seconds after the preparation began at which the first, second and third follower of each camp
 * bid for command.
 */
const LEADERS_AT = [6, 16, 27];
/** How many calls of the followers come with an art. */
const ARTS = 0.08;
const ROBBED = 0.3;
const LEADS = 1.1;
const TOP = 30;

interface Night {
  /**
   * In server seconds, and ahead of now while the camps prepare.
   */
  readonly start: number;
  readonly battle: Battle;
  readonly followers: Readonly<Record<Camp, readonly Person[]>>;
  readonly commanders: Partial<Record<Camp, Person>>;
  readonly camps: Map<Player, Camp>;
  /**
   * One flag for both camps: the first boss down to half his strength makes the news, the other
   * doesn't.
   */
  bossIsAngry: boolean;
  timer?: NodeJS.Timeout;
}

/** The battle of two camps for a lamp. It begins as soon as somebody comes. */
export function camp(server: GameServer): void {
  const inside = new Set<Player>();
  const saidAt = perPlayer(() => ({ time: 0 }));
  let night: Night | undefined;
  server.atReset(() => {
    clearInterval(night?.timer);
    night = undefined;
    inside.clear();
  });

  const setting = (row: number) => Number(server.row('qlf_const', row)?.args);
  const kindOf = (id: number): Kind => ({ id, hp: Number(server.row('qlf_npc', id)?.hp) });
  const pick = <T>(list: readonly T[]): T => list[Math.floor(server.random() * list.length)]!;
  /** Each camp has its kinds by turns: a leader, then two kinds of soldiers. */
  const troopsOf = (side: Camp) => ({ boss: kindOf(side), soldiers: [kindOf(side + 2), kindOf(side + 4)] });

  // Only those inside who are connected; without a side, both camps.
  const watching = (side?: Camp): Player[] =>
    [...inside].filter((player) => player.connection && (!side || night?.camps.get(player) === side));
  const broadcast = (fields: Partial<QlfBroadcast>): void => {
    for (const player of watching()) player.send(1452, { broadcasts: [create('QlfBroadcast', fields)] });
  };
  const looks = ({ name, quality, head, frame }: Person) => ({ name, quality, headId: head, headBox: frame });
  const commanderOf = (side: Camp): QlfPlayer | undefined => {
    const person = night?.commanders[side];
    return person && create('QlfPlayer', { ...looks(person), rid: person.rid, zhanli: person.power });
  };

  // Returns the night without storing it, so the caller has to put it into `night`; until then
  // `pass` ignores its ticks.
  const prepare = (): Night => {
    clearInterval(night?.timer);
    const people = travellersOf(server).flatMap(({ rid }) => personOf(server, rid) ?? []);
    // Travellers are dealt out by turns: places 0, 2, 4 go to camp 1 and 1, 3, 5 to camp 2, up to
    // twelve each.
    const side = (wanted: Camp) => people.filter((_, i) => (i % 2) + 1 === wanted).slice(0, FOLLOWERS);
    const followers = { 1: side(1), 2: side(2) };
    const rids = (wanted: Camp) => followers[wanted].map(({ rid }) => rid);
    // Camp 1 fights with kinds 1, 3 and 5, camp 2 with kinds 2, 4 and 6.
    const battle = new Battle(() => server.random(), { 1: troopsOf(1), 2: troopsOf(2) }, { 1: rids(1), 2: rids(2) });
    const start = server.seconds() + PREPARES;
    const made: Night = { start, battle, followers, commanders: {}, camps: new Map(), bossIsAngry: false };
    made.timer = setInterval(() => pass(made), SECOND).unref();
    return made;
  };

  // ---- what happens each second

  const pass = (now: Night): void => {
    // A timer that belongs to another night must not touch the present one.
    if (night !== now) return;
    const passed = server.seconds() - now.start;
    if (server.random() < 0.4) chatter(now);
    if (passed < 0) {
      // `passed` is negative until the start: at -29, 16 seconds of 45 are over, and the second
      // follower bids. If the developer command sets 20 seconds, counting starts at 25, so just
      // the third one gets his turn.
      const leader = LEADERS_AT.indexOf(passed + PREPARES);
      if (leader >= 0) for (const side of CAMPS) command(side, now.followers[side][leader]);
      return;
    }
    const [faster, last] = [setting(FASTER) * 60, setting(LAST) * 60];
    // Every other second, and before the fight, so newcomers are on the field when the step is
    // reckoned.
    if (passed % 2 === 0) reinforce(now);
    fight(now, passed < faster ? PHASES.normal : passed < last ? PHASES.faster : PHASES.last);
    // A camp without a boss has lost. If time runs out first, no victor is passed on and `end`
    // compares the scores.
    const fallen = CAMPS.find((side) => !now.battle.bossOf(side));
    if (fallen || passed >= LASTS) end(now, fallen && otherCamp(fallen));
  };

  const fight = ({ battle }: Night, phase: Phase): void => {
    const { added, dead, attacks, moves, streaks } = battle.step(phase);
    for (const player of watching()) {
      player.send(1455, { attackList: attacks, npcs: moves });
      player.send(1454, { addNpcs: added, delNpcUids: dead, ...scores(battle) });
    }
    for (const { rid, mark } of streaks) {
      const person = personOf(server, rid);
      const side = battle.deeds.get(rid)?.camp ?? 1;
      if (person) broadcast({ id: StreakNews[mark] ?? News.stopped, ...looks(person), campId: side });
    }
    for (const side of CAMPS) announceBoss(battle, side);
  };
  const announceBoss = (battle: Battle, side: Camp): void => {
    const boss = battle.bossOf(side);
    // Exactly half is enough: a boss of 1000 is announced at 500.
    if (!night || night.bossIsAngry || !boss || boss.hp > boss.kind.hp / 2) return;
    night.bossIsAngry = true;
    broadcast({ id: News.boss, name: server.row('qlf_npc', side)?.name ?? '', quality: 5, campId: side });
  };
  // Rounded for the message alone; the battle keeps its exact scores.
  const scores = ({ scores: all }: Battle) => ({ campScore1: Math.round(all[1]), campScore2: Math.round(all[2]) });

  /** Followers call for help, more often those whose camp has fewer people left. */
  const reinforce = ({ battle, followers }: Night): void => {
    // With equal numbers camp 1 counts as the weaker. The weaker camp gets 85 of 100 calls, which
    // keeps the sides close.
    const weaker: Camp = battle.count(1) <= battle.count(2) ? 1 : 2;
    const side = server.random() < 0.85 ? weaker : otherCamp(weaker);
    if (battle.count(side) < FULL) summon(pick(followers[side]), side, toolOfFollower());
  };
  /** Arts take the whole field, so they are rare. */
  const toolOfFollower = (): number => {
    // Draws the sort of tool first and then one of that sort, so the share of arts doesn't depend
    // on how many tools the table has.
    const wantsArt = server.random() < ARTS;
    const hasArt = (tool: number) => Number(server.row('qlf_prop', tool)?.skill) > 0;
    return pick(server.idsOf('qlf_prop').filter((tool) => hasArt(tool) === wantsArt));
  };

  const summon = (person: Person, side: Camp, tool: number): void => {
    // Entries read camp_kind_count. From "1_3_4,2_4_5", camp 2 gets five fighters of kind 4. A
    // tool with no entry for the camp brings nobody and no news.
    const called = (server.row('qlf_prop', tool)?.summon ?? '').split(',').map((entry) => entry.split('_').map(Number));
    const [, kind = 0, count = 0] = called.find(([wanted]) => wanted === side) ?? [];
    if (!night || !count) return;
    night.battle.summon(kindOf(kind), side, person.rid, count);
    showArrived(night.battle);
    broadcast({ ...looks(person), campId: side, itemId: tool });
  };
  const showArrived = (battle: Battle): void => {
    const addNpcs = battle.takeArrived();
    for (const player of watching()) player.send(1454, { addNpcs, ...scores(battle) });
  };

  const command = (side: Camp, person: Person | undefined): void => {
    const before = night?.commanders[side];
    // Command passes to anyone at least as strong as its holder, so equal power is enough to
    // replace him.
    if (!night || !person || (before && Number(before.power) > Number(person.power))) return;
    night.commanders[side] = person;
    const commander = commanderOf(side);
    // The commander's record goes to his own camp, the news after it to both.
    for (const player of watching(side)) player.send(1456, commander ? { commander } : {});
    broadcast({ id: News.command, ...looks(person), campId: side });
  };

  const say = (person: Person, side: Camp, content: string): void => {
    const leads = night?.commanders[side]?.rid === person.rid;
    const { name, quality: _, ...head } = looks(person);
    // Only a commander's words come with his portrait; others appear with their name alone.
    const shown = leads ? head : {};
    for (const player of watching()) player.send(1451, { rid: person.rid, name, content, campId: side, ...shown });
  };
  const chatter = ({ followers, commanders }: Night): void => {
    const side = pick(CAMPS);
    const leader = commanders[side];
    // A player in command is never made to speak. For him and for a silent commander, another
    // follower shouts.
    const leads = leader && !leader.player && server.random() < 0.25;
    const moment = leads ? 'speech' : 'shout';
    const lines = server
      .idsOf('qlf_word')
      .map((id) => server.row('qlf_word', id)!)
      .filter((row) => row.camp === String(side) && row.moment === moment);
    const speaker = leads ? leader : pick(followers[side].filter(({ rid }) => rid !== leader?.rid));
    say(speaker, side, pick(lines).content ?? '');
  };

  // ---- the ranking and the end

  const ranks = ({ battle }: Night): QlfPlayerRank[] =>
    [...battle.deeds.values()]
      .filter(({ score }) => score > 0)
      .sort((a, b) => b.score - a.score)
      .map(({ rid, score, kills }, i) => {
        const { name = '', quality = 1 } = personOf(server, rid) ?? {};
        return create('QlfPlayerRank', { rid, name, quality, rank: i + 1, score: Math.round(score), killNum: kills });
      });
  // Who isn't in the list gets an entry with no rank or score of his own.
  const rankOf = (player: Player, all: readonly QlfPlayerRank[]) =>
    all.find(({ rid }) => rid === player.rid) ??
    create('QlfPlayerRank', { rid: player.rid, name: player.name, quality: 2 });

  const rewardOf = (rank: number, wins: boolean): string => {
    const row = server
      .idsOf('qlf_rank')
      .map((id) => server.row('qlf_rank', id)!)
      .find(({ rank: range = '' }) => {
        // A range such as "4_10" covers both its ends. A rank outside all ranges earns an empty
        // reward.
        const [first = 0, last = 0] = range.split('_').map(Number);
        return first <= rank && rank <= last;
      });
    return (wins ? row?.win_reward : row?.defeat_reward) ?? '';
  };

  const end = (now: Night, victor: Camp | undefined): void => {
    clearInterval(now.timer);
    const { battle, commanders, camps } = now;
    // Without a fallen boss the higher score wins, and a tie goes to camp 1.
    const winner = victor ?? (battle.scores[1] >= battle.scores[2] ? 1 : 2);
    const robbed = Math.round(battle.scores[otherCamp(winner)] * ROBBED);
    const winners = [...battle.deeds.values()].filter(({ camp: side }) => side === winner);
    // 1 replaces a sum of 0, which would otherwise divide by zero.
    const all = winners.reduce((sum, { score }) => sum + score, 0) || 1;
    for (const deeds of winners) {
      // If the losers have 1000 points, 300 are shared out. A winner with 200 of his camp's 600
      // gets 100 of them and ends at 300, or 330 as commander. The losers' own points aren't
      // lowered.
      const share = (robbed * deeds.score) / all;
      deeds.score = (deeds.score + share) * (commanders[winner]?.rid === deeds.rid ? LEADS : 1);
    }
    // Ranked after the sharing, since the loot can change the order and the rewards go by rank.
    const places = ranks(now);
    // Goes through everybody who took a side, including those who have left; `award` is told
    // whether they are still there.
    for (const [player, side] of camps) {
      const myRank = rankOf(player, places);
      const things = parseThings(rewardOf(myRank.rank, side === winner));
      award(player, 'camps', {
        things,
        isThere: inside.has(player),
        letter: LEFT,
        says: [server.row('open', SysId.DM_QLFGAME)?.name ?? ''],
      });
      if (inside.has(player))
        player.send(1459, { playerRanks: places.slice(0, TOP), myRank, campRobScore: robbed, winCamp: winner });
      player.send(1017, announcement(player));
    }
    night = undefined;
  };

  // ---- what players do

  const enter = (player: Player): void => {
    // The first to come starts the night. Between battles nothing runs.
    night ??= prepare();
    const { battle, camps, start } = night;
    inside.add(player);
    if (!camps.has(player)) {
      // He joins the camp with fewer people watching, camp 1 if equal. He is already inside but
      // has no side yet, so he isn't counted himself.
      const side: Camp = watching(1).length <= watching(2).length ? 1 : 2;
      camps.set(player, side);
      // Just on the first visit, so going out and in again brings no more soldiers.
      battle.summon(troopsOf(side).soldiers[0]!, side, player.rid, MATES);
      showArrived(battle);
    }
    const side = camps.get(player)!;
    const commander = commanderOf(side);
    player.send(1450, {
      startTime: start,
      ...scores(battle),
      chatCdTime: saidAt(player).time,
      npcs: battle.npcs(),
      ...(commander && { commander }),
      myCampId: side,
    });
  };
  server.on(1450, enter);
  server.on(1458, (player) => void inside.delete(player));
  // Who comes back asks to be let in again.
  server.afterLogout((player) => void inside.delete(player));

  server.on(1451, (player, { content }) => {
    const side = night?.camps.get(player);
    const now = server.seconds();
    // A line is dropped without an answer if it is blank, if it comes too soon after the last, or
    // if the player has no side.
    if (!night || !side || content.trim() === '' || now < saidAt(player).time + setting(COMMENT_PAUSE)) return;
    saidAt(player).time = now;
    say(personOfPlayer(player), side, content.slice(0, 30));
    // The whole line has to match; the call inside a longer sentence brings nobody.
    if (content !== CALL) return;
    night.battle.summon(troopsOf(side).soldiers[1]!, side, player.rid, 1);
    showArrived(night.battle);
  });

  server.on(1453, (player, { itemId }) => {
    const row = server.row('qlf_prop', itemId);
    const side = night?.camps.get(player);
    if (!row || !side) return;
    // A tool he owns is used up first, and the price is tried only if he has none.
    const isOwned = take(player, parseThings(`111_${itemId}_1`));
    const price = parseThings(row.cost ?? '');
    if (!isOwned && !take(player, price)) {
      tell(player, '元宝不足');
      return;
    }
    summon(personOfPlayer(player), side, itemId);
    player.send(1453, { itemId, useYb: isOwned ? 0 : (price[0]?.num ?? 0) });
  });

  server.on(1456, (player) => {
    const side = night?.camps.get(player);
    // Being early enough just allows the bid; `command` still compares his power with the
    // holder's.
    if (night && side && server.seconds() < night.start - setting(COUNTDOWN)) command(side, personOfPlayer(player));
  });

  server.on(1457, (player) => {
    const all = night ? ranks(night) : [];
    player.send(1457, { playerRanks: all.slice(0, 100), myRank: rankOf(player, all) });
  });

  // "game camp 20": a battle begins in 20 seconds, and everybody is invited.
  developerCommand(server, 'game', (_player, name, seconds = String(PREPARES)) => {
    if (name !== 'camp') return;
    // The new night has no camps yet, so those still inside enter once more below and are given a
    // side and soldiers again.
    night = prepare();
    // Moves the start before the first tick, so the whole preparation follows the new time.
    Object.assign(night, { start: server.seconds() + Number(seconds) });
    for (const player of server.online) player.send(1017, { id: PREVIEW, status: 1 });
    for (const player of watching()) enter(player);
  });
}
