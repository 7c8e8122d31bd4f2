/*
 * Runs the war in which guilds gather goods, steal flags and fight on one field. guildWar keeps at
 * most one war at a time, begins it when a player comes and passes his messages on to it; GuildWar
 * holds the goods, tasks and points, while WalkingWar is the base for movement, meetings and time.
 * Goods go from the field onto a shoulder and from there to the camp, where they become points.
 * Players and the people of the road use the same gather and handIn, so a rule changed there holds
 * for both. At the end the standings decide the prizes.
 */
import { SysId } from '../../../../src/defs/SysId';
import type { WenDingJhPlayer, WenDingJhResource } from '../../../../src/proto/gen/types';
import { CAMPS, fieldPoint } from '../../../art/src/wars/battleground';
import { developerCommand } from '../../core/developer';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import type { Side } from '../../kits/battle/fight';
import { survivors } from '../../kits/battle/sideOf';
import { award } from '../../kits/places';
import { placeText, rankPrize } from '../../kits/rankPrize';
import type { Place } from '../../kits/wars/field';
import {
  type Army,
  between,
  type Fighter,
  type Plan,
  pointOf,
  REACH,
  ranked,
  WalkingWar,
} from '../../kits/wars/WalkingWar';
import { give } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import { titleOf } from '../../state/offerDots';
import { guildOf } from '../../state/people/guilds';
import { bring } from '../../state/people/mail';

const LASTS = 5 * 60;
/** Row of table `mail`. */
const LETTER = 192;
const SECOND = 1000;
/** Milliseconds until goods lie there again. */
const BACK_AFTER = 10_000;
/** What the client counts to the end may arrive a little early here. */
const EARLY = 400;
const FLAG_REACH = 540;
const THROW = 520;
/** Row of table `guildwar_const`: so many seconds nobody can do anything to who has just stood up. */
const SAFE = 18;
const SNARED = 8;
const POINTS = { fight: 5, guard: 10 } as const;
const [GRAIN, SILK, FLAG, CRACKER, SNARE, SANDALS] = [1, 2, 3, 4, 5, 6] as const;
const TOOL = '3';
/**
 * A kind without an entry is a tool: it can't be handed in for points, and people of the road
 * leave it lying.
 */
const SCORES: Readonly<Record<number, number>> = { [GRAIN]: 10, [SILK]: 30, [FLAG]: 60 };
const TASKS = { grain: 1, fights: 2, flag: 3 } as const;
/** State of a task whose reward waits. */
const DONE = 1;
/**
 * The place in this list is also the number of the camp where the guard stands, so the order
 * matters.
 */
const GUARDS = [495_011, 495_013, 495_012];
const GUARD_SHARE = 0.7;
/** How often somebody of the road goes for a person or a flag instead of for what lies about. */
const BRAVE = 0.22;
/**
 * The chance is drawn for each foreign flag whenever somebody of the road looks for a new aim.
 */
const COVETS_FLAGS = 0.05;

/**
 * The place stays with the good on the server, so that the same kind can be laid there again; it
 * is taken out of what clients get.
 */
interface Good extends WenDingJhResource {
  readonly spot: Place;
}

interface Gatherer extends Fighter {
  /** The thing on his shoulder; 0 for none. */
  carries: number;
  /**
   * Counts by kind of tool. A used up tool may stay with the count 0, so ask for more than 0 and
   * not whether the key exists.
   */
  readonly tools: Map<number, number>;
  /** What was thrown at him, with the second until which it works. */
  readonly effects: Map<number, number>;
  readonly progress: Map<number, number>;
  readonly claimed: Set<number>;
  /**
   * What he is gathering and the millisecond at which he began; null when he gathers nothing.
   */
  gathers: { readonly uid: number; readonly since: number } | null;
}

function spot(good: number, ahead: number, aside: number, camp: number): [good: number, place: Place] {
  const [x, y] = fieldPoint(ahead, aside, camp);
  return [good, { x, y }];
}

/** Twelve heaps of grain between the camps and the middle, five bales of silk there, and tools around it. */
const SPOTS = [
  ...CAMPS.flatMap((_, camp) => [
    ...[spot(GRAIN, 930, 60, camp), spot(GRAIN, 760, -50, camp)],
    ...[spot(GRAIN, 520, 760, camp), spot(GRAIN, 320, 560, camp)],
    ...[spot(SILK, 150, 0, camp), spot(CRACKER, 470, 30, camp), spot(SNARE, 250, 410, camp)],
  ]),
  ...[spot(SILK, -60, 0, 0), spot(SILK, -60, 0, 1), spot(SANDALS, -470, 0, 0), spot(SANDALS, -470, 0, 1)],
];

/** Three guilds carry home what lies on a field, and fight for it. A war begins when a player comes. */
export function guildWar(server: GameServer): void {
  let war: GuildWar | undefined;
  // Forgetting the war is what lets the next player who comes begin another.
  const end = () => {
    war?.close();
    war = undefined;
  };
  server.atReset(end);

  server.on(5051, (player) => {
    if (!guildOf(server, player.rid)) {
      tell(player, '先找个帮会，才有灶可守');
      return;
    }
    // Whoever comes at the last moment takes nobody's end away.
    if (war?.isOver) {
      // The war that is over must be settled before it is closed, or its fighters would lose their
      // end. Then the same request begins a new war.
      war.settle();
      end();
    }
    war ??= new GuildWar(server, player);
    // A player whose guild has no camp in the running war isn't let in.
    if (war.hasCampOf(player)) war.enter(player);
  });
  const leave = (player: Player) => war?.leave(player);
  server.on(5062, leave);
  server.afterLogout(leave);
  /** `war guild`: the next one who comes begins a new war; `war guild end`: it is decided. */
  developerCommand(server, 'war guild', (_player, what) => {
    // With an end of 0 the time is already up, so the war finishes in its usual way instead of
    // being dropped.
    if (what === 'end' && war) war.ends = 0;
    else if (what !== 'end') end();
  });

  // Messages from somebody who isn't on the field, or that come when there is no war, are ignored.
  const onField = (player: Player, run: (now: GuildWar, one: Gatherer) => void) => {
    const one = war?.field.walkers.get(player.rid);
    if (war && one) run(war, one);
  };
  server.on(5054, (player, { route }) => onField(player, (now, one) => now.field.takeRoute(one, route)));
  server.on(5055, (player, { posX, posY, stop = false }) => {
    onField(player, (now, one) => now.field.correct(one, { x: posX, y: posY }, stop));
  });
  server.on(5056, (player) => onField(player, (now, one) => now.tellRanks(player, one)));
  server.on(5057, (player, { uid, step }) => onField(player, (now, one) => now.gather(one, uid, step)));
  server.on(5060, (player, { targetRid, npcUid }) => {
    onField(player, (now, one) => (npcUid ? now.fightGuard(player, one, npcUid) : now.meet(player, one, targetRid)));
  });
  server.on(5064, (player) => onField(player, (now, one) => now.handIn(one)));
  server.on(5065, (player, { targetRid, buffId }) => {
    // The target may be undefined if he isn't on the field; throwAt turns that away.
    onField(player, (now, one) => now.throwAt(player, one, now.field.walkers.get(targetRid), buffId));
  });
  server.on(5068, (player, { id }) => onField(player, (now, one) => now.claim(player, one, id)));
}

class GuildWar extends WalkingWar<Gatherer> {
  private readonly goods = new Map<number, Good>();
  private readonly guards = GUARDS.map((npcid, index) => {
    const [posX, posY] = fieldPoint(-190, 0, index);
    return { uid: index + 1, npcid, posX, posY };
  });
  /**
   * Goods get numbers from 101 upwards, clear of the guards, who have 1 to 3.
   */
  private lastUid = 100;

  constructor(server: GameServer, first: Player) {
    super(server, first, { lasts: LASTS, speed: server.number('guildwar_const', 2, 'args') });
    for (const [id, place] of SPOTS) this.lay(id, place);
    // A flag belongs to the guild in whose camp it lies, while other goods keep the owner '0'.
    for (const { id, camp } of this.armies) this.lay(FLAG, this.siteOf(camp, 'flagScope'), id);
  }

  enter(player: Player): void {
    // Read before he joins, so that it tells how things stood before this arrival.
    const comesBack = this.gone.has(player.rid);
    const me = this.join(player);
    // The flag itself was laid back in a camp when he left. Only his shoulder is cleared here;
    // calling empty would lay a second flag.
    if (comesBack && me.carries === FLAG) {
      me.carries = 0;
      tell(player, '你一走，旗自己回家了。');
    }
    player.send(5051, {
      players: [...this.field.walkers.values()].map((one) => this.recordOf(one)),
      resources: [...this.goods.values()].map(({ spot: _, ...good }) => good),
      armys: this.armyRecords(),
      ...this.best(),
      tasks: this.server.idsOf('guildwar_task').map((id) => this.taskOf(me, id)),
      endTime: this.ends,
      npcs: this.guards,
    });
    this.say(5052, { updates: [this.recordOf(me)] }, player);
  }

  protected override dress(one: Fighter): Gatherer {
    // The maps are made anew for each fighter, because sharing them would give everybody the same
    // tools and tasks.
    const nothing = { tools: new Map(), effects: new Map(), progress: new Map(), claimed: new Set<number>() };
    return { ...one, ...nothing, carries: 0, gathers: null };
  }

  // ---- what is told

  protected override tellWay({ rid, pace }: Gatherer, route: string): void {
    this.say(5054, { moveRid: rid, moveRoute: { route, speed: pace } });
  }

  protected override tellPlace({ rid }: Gatherer, { x, y }: Place, stop: boolean): void {
    this.say(5055, { moveRid: rid, posX: x, posY: y, stop });
  }

  /** The others neither see him nor can they choose him. A flag doesn't wait for him. */
  protected override tellGone(one: Gatherer): void {
    if (one.carries === FLAG) this.returnFlag();
    one.gathers = null;
    // Only the message says that he lies down until the end; his own wakes stays as it is, so he
    // can go on when he comes back.
    this.say(5052, { updates: [{ ...this.recordOf(one), liveTime: this.ends }] });
  }

  private show(...people: readonly Gatherer[]): void {
    this.say(5052, { updates: people.map((one) => this.recordOf(one)) });
  }

  private recordOf(one: Gatherer, rank = 0): WenDingJhPlayer {
    const { person, army, carries, score } = one;
    const { x, y } = this.field.at(one);
    return {
      rid: one.rid,
      name: person.name,
      armyId: army,
      quality: person.quality,
      modelId: person.model,
      headId: person.head,
      headBox: person.frame,
      posX: x,
      posY: y,
      curHp: '100',
      maxHp: '100',
      resourceId: carries,
      armyName: this.armyOf(one).name,
      rank,
      score,
      moveRoute: { route: this.field.routeOf(one), speed: one.pace },
      liveTime: Math.ceil(one.wakes / SECOND),
      cdTime: Math.ceil(one.rests / SECOND),
      buffList: [...one.tools].map(([id, num]) => ({ id, num, overTime: 0 })),
      debuffList: [...one.effects].map(([id, overTime]) => ({ id, num: 1, overTime })),
    };
  }

  private armyRecords() {
    return ranked(this.armies).map(({ id, name, camp, score }: Army, index) => {
      return { pos: camp, armyId: id, name, rank: index + 1, score };
    });
  }

  private peopleRecords(count: number): WenDingJhPlayer[] {
    const best = ranked(this.everybody).slice(0, count);
    return best.map((one, index) => this.recordOf(one, index + 1));
  }

  private best() {
    return { playerTop3: this.peopleRecords(3), armyTop3: this.armyRecords() };
  }

  /**
   * Compares the fighter object itself, so it needs the one that stands on the field and not a
   * copy.
   */
  private hasFought(me: Gatherer): boolean {
    return this.fighters().some(({ one }) => one === me);
  }

  /** Who has done nothing yet has no place: nobody would pay him for it. */
  tellRanks(player: Player, me: Gatherer): void {
    const rank = this.hasFought(me) ? ranked(this.everybody).indexOf(me) + 1 : 0;
    player.send(5056, {
      playerRanks: this.peopleRecords(20),
      myRank: this.recordOf(me, rank),
      armyRanks: this.armyRecords(),
    });
  }

  // ---- goods

  private siteOf(camp: number, column: 'flagScope' | 'goodsScope'): Place {
    return pointOf(this.server.row('guildwar_site', camp)?.[column]);
  }

  private lay(id: number, place: Place, armyId = '0'): void {
    // Each laying gets a new number, so whoever began to gather the old good can't finish on the
    // one that replaces it.
    const uid = ++this.lastUid;
    const record = { id, uid, posX: place.x, posY: place.y, armyId };
    const good = { ...record, collectRid: '', collectStartTime: 0, collectEndTime: 0 };
    this.goods.set(uid, { ...good, spot: place });
    this.say(5058, { updates: [good], npcUpdates: [] });
  }

  gather(one: Gatherer, uid: number, step: number): void {
    // Step 0 begins, step 2 throws away what he carries, and any other step ends the gathering.
    // Throwing away comes before the look at the goods, as it needs none.
    const [begins, throwsAway] = [step === 0, step === 2];
    if (throwsAway) {
      this.empty(one);
      this.show(one);
      return;
    }
    const good = this.goods.get(uid);
    // Checked at the beginning and again at the end: who has walked off, fallen or filled his
    // shoulder meanwhile gets nothing.
    if (!good || !this.canTake(one, good)) return;
    const now = this.server.now();
    if (begins) {
      one.gathers = { uid, since: now };
      return;
    }
    // Without a beginning for this very good, the time counts as 0. If the table says 3 seconds,
    // 3000 - 400 = 2600 ms are enough.
    const since = one.gathers?.uid === uid ? one.gathers.since : now;
    // Cleared whether it succeeds or not, so each attempt needs its own beginning.
    one.gathers = null;
    if (now - since >= this.timeOf(good) - EARLY) this.take(one, good);
  }

  private timeOf({ id }: Good): number {
    return Number(this.server.row('guildwar_goods', id)?.pick) * SECOND;
  }

  private canTake(one: Gatherer, { id, armyId, spot: place }: Good): boolean {
    // Tools don't lie on the shoulder, so they can be picked up while he carries something.
    const hasRoom = one.carries === 0 || this.server.row('guildwar_goods', id)?.type === TOOL;
    const isNear = between(this.field.at(one), place) <= (id === FLAG ? FLAG_REACH : REACH);
    // The last condition keeps a guild from taking a flag out of its own camp; goods with the
    // owner '0' are open to all.
    return hasRoom && isNear && this.isUp(one) && armyId !== one.army;
  }

  private take(one: Gatherer, { id, uid, spot: place }: Good): void {
    if (this.server.row('guildwar_goods', id)?.type === TOOL) one.tools.set(id, (one.tools.get(id) ?? 0) + 1);
    else one.carries = id;
    this.goods.delete(uid);
    this.say(5059, { uid, npcUid: 0 });
    // A flag doesn't grow back by time. It returns only when it is handed in or let go.
    if (id !== FLAG) this.later(BACK_AFTER, () => this.lay(id, place));
    // What he took may have been sandals.
    this.paceOf(one);
    this.show(one);
  }

  private empty(one: Gatherer): void {
    // Must look at the shoulder before it is cleared, or the flag would vanish from the field.
    if (one.carries === FLAG) this.returnFlag();
    one.carries = 0;
  }

  /** A flag that somebody lets go returns to a camp that has none. */
  private returnFlag(): void {
    // Goods with the owner '0' are in this set too, but match no army. If two camps lack a flag,
    // the one that comes first among the armies gets it, whoever had it before.
    const held = new Set([...this.goods.values()].map(({ armyId }) => armyId));
    const { id, camp } = this.armies.find((army) => !held.has(army.id)) ?? this.armies[0]!;
    this.lay(FLAG, this.siteOf(camp, 'flagScope'), id);
  }

  handIn(one: Gatherer): void {
    const { carries } = one;
    const isFlag = carries === FLAG;
    const place = this.siteOf(one.camp, isFlag ? 'flagScope' : 'goodsScope');
    // Flags may be handed in from up to 540 away, other goods from up to 2 * 130 = 260.
    if (!carries || between(this.field.at(one), place) > (isFlag ? FLAG_REACH : 2 * REACH)) return;
    one.carries = 0;
    // The flag now lies in his camp and belongs to his guild, so a guild can hold several and
    // others can take them.
    if (isFlag) this.lay(FLAG, place, one.army);
    this.earn(one, SCORES[carries] ?? 0);
    // Silk counts for the grain task as well, since everything but a flag does.
    this.count(one, isFlag ? TASKS.flag : TASKS.grain);
    one.player?.send(5064, {});
    this.show(one);
  }

  throwAt(player: Player, one: Gatherer, target: Gatherer | undefined, tool: number): void {
    const held = one.tools.get(tool) ?? 0;
    // A tool can't be thrown at one's own guild. letsMeet stands last, so it is asked only when
    // the other conditions hold.
    if (held <= 0 || !target || target.army === one.army || !this.letsMeet(player, target)) return;
    const place = this.field.at(target);
    if (between(this.field.at(one), place) > THROW) {
      tell(player, '太远了，扔不到');
      return;
    }
    one.tools.set(tool, held - 1);
    if (tool === CRACKER) {
      // Empties the target's shoulder; a flag goes back to a camp instead of to the thrower.
      this.empty(target);
      this.say(5069, { rid: target.rid, posX: place.x, posY: place.y, targetRid: one.rid });
    } else target.effects.set(tool, this.server.seconds() + SNARED);
    // Someone of the road has to choose a new aim, as the old one may no longer fit what he
    // carries.
    target.plan = null;
    this.paceOf(target);
    player.send(5065, { targetRid: target.rid, buffId: tool });
    this.show(one, target);
  }

  /** Sandals make faster, snares slower. */
  private paceOf(one: Gatherer): void {
    const hasSandals = (one.tools.get(SANDALS) ?? 0) > 0;
    // With sandals and a snare together he has 4/3 * 0.5, two thirds of the usual pace. More pairs
    // of sandals change nothing.
    this.field.setPace(one, (hasSandals ? 4 / 3 : 1) * (one.effects.has(SNARE) ? 0.5 : 1));
  }

  // ---- tasks

  private taskOf({ progress, claimed }: Gatherer, id: number) {
    const finish = Number(this.server.row('guildwar_task', id)?.finish);
    // The count goes on past the goal, but the client sees no more than the goal: 5 of 3 is shown
    // as 3.
    const done = Math.min(finish, progress.get(id) ?? 0);
    // Status 2 means that the reward is claimed, and it goes before DONE.
    return { id, progress: done, status: claimed.has(id) ? 2 : done >= finish ? DONE : 0 };
  }

  private taskBrings(id: number): Thing[] {
    return parseThings(this.server.row('guildwar_task', id)?.reward ?? '');
  }

  private count(one: Gatherer, task: number): void {
    one.progress.set(task, (one.progress.get(task) ?? 0) + 1);
    one.player?.send(5067, { task: this.taskOf(one, task) });
  }

  claim(player: Player, one: Gatherer, id: number): void {
    // Only a finished and unclaimed task passes. The claim is noted before the reward is given, so
    // a second request finds status 2.
    if (this.taskOf(one, id).status !== DONE) return;
    one.claimed.add(id);
    give(player, this.taskBrings(id));
    player.send(5067, { task: this.taskOf(one, id) });
  }

  // ---- fights

  fightGuard(player: Player, one: Gatherer, uid: number): void {
    const guard = this.guards.find((other) => other.uid === uid);
    if (!guard) return;
    const won = this.meetGuard(player, one, guard.npcid, { x: guard.posX, y: guard.posY }, GUARD_SHARE);
    // Undefined is neither won nor lost, so nobody gets points or falls.
    if (won === undefined) return;
    if (won) {
      this.earn(one, POINTS.guard);
      this.count(one, TASKS.fights);
    } else this.fall(one);
    this.show(one);
  }

  protected override canBeMet(one: Gatherer): boolean {
    // A stand-up time of 0 gives no shield. With 99,200 ms it is second 100, and a shield of five
    // seconds holds through second 104.
    const stoodUp = Math.ceil(one.wakes / SECOND);
    const isSafe = stoodUp > 0 && this.server.seconds() < stoodUp + this.server.number('guildwar_const', SAFE, 'args');
    return !isSafe && super.canBeMet(one);
  }

  /** The beaten one goes home without his goods. */
  protected override decided(winner: Gatherer, loser: Gatherer, attacker: Gatherer): void {
    // The goods change hands before the loser falls, since falling empties his shoulder. If the
    // winner already carries something, the loser's goods are lost, and a flag returns to a camp.
    if (winner.carries === 0) [winner.carries, loser.carries] = [loser.carries, 0];
    this.tire(attacker);
    this.earn(winner, POINTS.fight);
    this.count(winner, TASKS.fights);
    this.fall(loser);
    winner.plan = null;
    this.show(winner, loser);
  }

  protected override fall(one: Gatherer): void {
    this.empty(one);
    one.gathers = null;
    // The effects have to go before the pace is set, or a snare would still slow him when he gets
    // up. His tools stay with him.
    one.effects.clear();
    this.paceOf(one);
    super.fall(one);
  }

  protected override report(player: Player, one: Gatherer, atkWin: boolean, [atk, def]: readonly [Side, Side]): void {
    // This is what the receiver of the report carries, which needn't be what the attacker named
    // beside it has.
    const resourceId = this.field.walkers.get(player.rid)?.carries ?? 0;
    const results = { atkResults: survivors(atk), defResults: survivors(def) };
    player.send(5066, { atkWin, atkRid: one.rid, resourceId, ...results });
  }

  // ---- people of the road

  protected override planOf(one: Gatherer): Plan | null {
    // Who carries something takes it home before he thinks of anything else.
    if (one.carries > 0) {
      const at = this.siteOf(one.camp, one.carries === FLAG ? 'flagScope' : 'goodsScope');
      return { at: () => at, reach: REACH, run: () => this.handIn(one) };
    }
    const { random } = this.server;
    // Someone with skill 0.5 looks for a foe in 0.22 * 0.5 = 11 of 100 cases, and not at all while
    // he must rest.
    const isBrave = random() < BRAVE * one.skill && one.rests <= this.server.now();
    const foe = isBrave ? this.foeNear(one) : undefined;
    if (foe) return this.planToAttack(one, foe);
    const here = this.field.at(one);
    const wanted = [...this.goods.values()].filter((good) => {
      const { id, armyId } = good;
      if (id === FLAG) return armyId !== one.army && random() < COVETS_FLAGS;
      return SCORES[id] !== undefined && !this.isLeftToPlayer(good, one);
    });
    // Points against distance, with some luck from 0.4 to 1.4. Grain 200 away gives 10 / 500 =
    // 0.02 and silk 900 away 30 / 1200 = 0.025, so either may win.
    const worth = ({ id, spot: place }: Good) => ((SCORES[id] ?? 0) / (300 + between(here, place))) * (0.4 + random());
    const best = ranked(wanted.map((good) => ({ good, score: worth(good) })))[0]?.good;
    if (!best) return null;
    // Asked again on the way: null when the good is gone or a player of his guild has turned to it
    // meanwhile.
    const at = () => (this.goods.has(best.uid) && !this.isLeftToPlayer(best, one) ? best.spot : null);
    return { at, reach: REACH / 2, stays: true, run: () => this.pick(one, best) };
  }

  /** A player of the same guild is on his way there, or gathers it. */
  private isLeftToPlayer({ spot: place }: Good, { army }: Gatherer): boolean {
    return [...this.here].some(({ rid }) => {
      const player = this.field.walkers.get(rid);
      // The last point of the way is where the player is heading. One who already carries
      // something doesn't keep a good for himself.
      return player?.army === army && player.carries === 0 && between(player.way.at(-1)!, place) <= REACH;
    });
  }

  private pick(one: Gatherer, good: Good): void {
    const { gathers } = one;
    // The first call stops him and begins to gather; later calls finish it once the full time is
    // over, without the allowance that gather makes for clients.
    if (gathers?.uid !== good.uid) {
      this.field.stop(one);
      this.gather(one, good.uid, 0);
    } else if (this.server.now() - gathers.since >= this.timeOf(good)) {
      this.gather(one, good.uid, 1);
      one.plan = null;
    }
  }

  protected override passSecond(): void {
    const now = this.server.seconds();
    for (const one of this.field.walkers.values()) {
      for (const [effect, until] of one.effects) if (until <= now) one.effects.delete(effect);
      // Set for everybody each second, so that a snare which has just run out no longer slows.
      this.paceOf(one);
    }
    this.say(5061, this.best());
  }

  protected override finish(): void {
    const people = ranked(this.everybody);
    const armies = ranked(this.armies);
    const { server } = this;
    const paid = new Set<Player>();
    for (const { player, one, isThere } of this.fighters()) {
      // Rewards of finished tasks that were not claimed are brought now, so nobody loses them with
      // the end of the war.
      const done = server.idsOf('guildwar_task').filter((id) => this.taskOf(one, id).status === DONE);
      bring(
        player,
        titleOf(server, SysId.WENDINGJH),
        done.flatMap((id) => this.taskBrings(id)),
        null,
      );
      const [place, armyPlace] = [people.indexOf(one) + 1, armies.indexOf(this.armyOf(one)) + 1];
      const things = [
        ...parseThings(server.row('guildwar_const', 9)?.args ?? ''),
        ...rankPrize(server, 'guildwar_sreward', place),
        ...rankPrize(server, 'guildwar_treward', armyPlace),
      ];
      const says = [placeText(place), this.armyOf(one).name, placeText(armyPlace), titleOf(server, SysId.WENDINGJH)];
      // Whoever gets no award here is told below that he is unpaid.
      if (award(player, 'guild war', { things, isThere, letter: LETTER, says })) paid.add(player);
    }
    // A second pass, because paid has to be complete before anybody hears the result. It reaches
    // only those who are still here, while the prizes above go to all fighters.
    for (const player of this.here) {
      const me = this.field.walkers.get(player.rid)!;
      const places = { myPlayerRank: people.indexOf(me) + 1, myArmyRank: armies.indexOf(this.armyOf(me)) + 1 };
      // Places of 0 tell someone who has done nothing that he isn't ranked.
      const shown = this.hasFought(me) ? places : { myPlayerRank: 0, myArmyRank: 0 };
      player.send(5063, { ...shown, isUnpaid: !paid.has(player) });
    }
  }
}
