/*
 * Runs the war for the capital and the offices that its holder gives away. `bigWar` keeps at most
 * one `BigWar`, the moment the last one ended and the posts, and passes messages on to the
 * warriors on the field. The first entry through open gates starts a war. `BigWar` adds hit
 * points, streaks, guards and points to the walking and meeting of `WalkingWar`. Its `finish` pays
 * the fighters and calls `finished`, which hands over the city, closes the war and starts the
 * pauses before the next one.
 */
import { SysId } from '../../../../../src/defs/SysId';
import type { BsNpcInfo, BsPlayerInfo, BsPost, ScenePlayer } from '../../../../../src/proto/gen/types';
import { fieldPoint } from '../../../../art/src/wars/battleground';
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import type { Side } from '../../../kits/battle/fight';
import { survivors } from '../../../kits/battle/sideOf';
import { CAPITAL, capital, holderOfCapital, takeCapital } from '../../../kits/cities/capital';
import { citiesOf, onCityChange } from '../../../kits/cities/jianghu';
import { award } from '../../../kits/places';
import { placeText } from '../../../kits/rankPrize';
import type { Place } from '../../../kits/wars/field';
import { type Fighter, meeting, type Plan, REACH, ranked, WalkingWar } from '../../../kits/wars/WalkingWar';
import { parseThings } from '../../../state/items';
import { titleOf } from '../../../state/offerDots';
import { type Guild, guildOf, guildsOf, leaderOf, membersHere, withGuild } from '../../../state/people/guilds';
import { inform } from '../../../state/people/mail';
import { personOf } from '../../../state/people/people';

/** Row of table `mail`. */
const LETTER = 192;
/**
 * In seconds, as are `PAUSES` and `BUFF`. `BACK_AFTER` is in milliseconds, the unit of timers and
 * of `server.now()`.
 */
const LASTS = 10 * 60;
const SECOND = 1000;
const [TALLY, LISTED, RUNS] = [1, 2, 3];
/** Seconds of the tally and of the time until the gates open, after a war. */
const PAUSES = [120, 60] as const;
const HP = 1000;
/** The strength of somebody who has hardly any hit points left. */
const TIRED = 0.6;
/** The strength of somebody who has won three times in a row. */
const INSPIRED = 1.1;
/**
 * `fight` goes to the winner against another fighter; the other two go to whoever gives a guard
 * the last blow.
 */
const POINTS = { fight: 10, guard: 20, boss: 200 } as const;
const STREAK_FOR_BUFF = 3;
const BUFF = 30;
const BACK_AFTER = 45_000;
const BOSS = 495_013;
const GUARDS = [495_011, 495_012, 495_014];
/** What one blow of somebody of the road, or a won fight of a player, takes from a guard. */
const BLOW = 60;
/**
 * Half of a guard's 1000 hit points, so two won fights bring him down. The boss has 4000 and takes
 * eight.
 */
const FOUGHT = 500;
/** Row of table `qinglfincl`: so many cities a guild needs to be on the list. */
const LANDS = 7;
/** So far from a guard people of the road stand. */
const AROUND = 110;

/**
 * `streak` counts wins over other fighters; a won fight with a guard leaves it as it is.
 */
interface Warrior extends Fighter {
  hp: number;
  streak: number;
  /** Second until which he is stronger. */
  buff: number;
}

/**
 * A fallen guard is taken out of the map, and a new record with the same `uId` and place comes
 * later.
 */
interface Guard {
  readonly uId: number;
  readonly npcId: number;
  readonly place: Place;
  readonly isBoss: boolean;
  hp: number;
}

/** The guilds fight over the big city, on the same field as the guilds' war. */
export function bigWar(server: GameServer): void {
  let war: BigWar | undefined;
  // Zero puts the last war so far back that both pauses are over and the gates stand open.
  let endedAt = 0;
  let posts: BsPost[] = [];
  const end = () => {
    war?.close();
    war = undefined;
  };
  server.atReset(() => {
    end();
    endedAt = 0;
    posts = [];
  });

  // Without a guild there are no lands, so callers needn't check for one first.
  const landsOf = (guild: Guild | undefined) =>
    guild ? [...citiesOf(server).values()].filter((city) => city.holder === guild).length : 0;
  const isListed = (guild: Guild | undefined) => landsOf(guild) >= server.number('qinglfincl', LANDS, 'args');
  const listed = () => guildsOf(server).filter(isListed);

  const statusOf = (player: Player) => {
    const since = server.seconds() - endedAt;
    const [tally, pause] = PAUSES;
    // Nothing stores the phase; it follows from the time since the last end. After 90 seconds the
    // tally is on, after 150 the list is shown, and from 180 the gates are open.
    const status = since < tally ? TALLY : since < tally + pause ? LISTED : RUNS;
    const own = guildOf(server, player.rid);
    // Who has a camp stays in the war, whatever his guild loses meanwhile.
    const canPartIn = isListed(own) || (war?.hasCamp(player) ?? false);
    const startTime = endedAt + tally + pause;
    return { occupyCnt: landsOf(own), status, canPartIn, startTime, endTime: war?.ends ?? 0 };
  };
  server.atLogin((player) => ({ jadePeakInfo: statusOf(player) }));
  // Serves the wish to go home and the logout alike. Without a war it does nothing.
  const leave = (player: Player) => war?.leave(player);
  server.on(1264, leave);
  server.afterLogout(leave);
  server.afterLogin((player) => {
    player.send(5502, { armyName: holderOfCapital(server)?.name ?? '' });
  });

  const tellPlayer = (player: Player) => player.send(5505, statusOf(player));
  const tellStatus = () => server.online.forEach(tellPlayer);
  withGuild(server, tellPlayer);
  onCityChange(server, (_, change) => {
    // Other changes to a city don't alter how many a guild holds.
    if ('holder' in change) server.online.forEach(tellPlayer);
  });

  /** Who is on the field sees it himself. */
  const tellLoss = (loser: Guild, winner: Guild) => {
    const city = server.row('lingdi', CAPITAL)?.name;
    for (const { rid } of loser.members) {
      const player = personOf(server, rid)?.player;
      // Skips members with no player behind them and those on the field. It needs the war to be
      // there still, so `finished` calls this before `end`.
      if (!player || war?.field.walkers.has(rid)) continue;
      inform(player, loser.name, `${city}丢了，城头插着「${winner.name}」的旗。`);
    }
  };

  const finished = (winner: string) => {
    // Read before `takeCapital`, as afterwards the former holder couldn't be found.
    const before = holderOfCapital(server);
    // Posts belong to the guild that gave them. If the holder keeps his city, they stay; the
    // comparison must come before the handover.
    if (capital(server).holder !== winner) posts = [];
    takeCapital(server, winner);
    const now = holderOfCapital(server);
    if (before && now && before !== now) tellLoss(before, now);
    // Set before anybody is told, since `statusOf` works out the phase from it.
    endedAt = server.seconds();
    end();
    for (const player of server.online) {
      player.send(5502, { armyName: holderOfCapital(server)?.name ?? '' });
      tellPlayer(player);
    }
    // Nobody else knows when the gates open.
    for (const pause of [PAUSES[0], PAUSES[0] + PAUSES[1]]) {
      // These run 120 and 180 seconds after the end, when the phase changes. `unref` keeps them
      // from holding the process open.
      setTimeout(tellStatus, pause * SECOND).unref();
    }
  };

  server.on(1260, (player, { openId }) => {
    if (openId !== SysId.JIANGHU_BIG_WAR) return;
    const { status, canPartIn } = statusOf(player);
    if (status !== RUNS || !canPartIn) {
      tell(player, status === RUNS ? '名单上没有你们帮会' : '城门还没开');
      return;
    }
    // The first player through the open gates starts the war, with the guilds listed at that
    // moment. Later ones join the same war.
    war ??= new BigWar(server, player, listed(), finished);
    // Being on the list isn't enough: without a camp for his guild in this war he stays outside.
    if (war.hasCampOf(player)) war.enter(player);
  });

  // Drops messages from players who aren't on the field, so the handlers below can count on a war
  // and a warrior.
  const onField = (player: Player, run: (now: BigWar, one: Warrior) => void) => {
    const one = war?.field.walkers.get(player.rid);
    if (war && one) run(war, one);
  };
  server.on(1262, (player, { route }) => onField(player, (now, one) => now.field.takeRoute(one, route)));
  server.on(1263, (player, { posX, posY, stop = false }) => {
    onField(player, (now, one) => now.field.correct(one, { x: posX, y: posY }, stop));
  });
  server.on(5504, (player) => player.send(5504, { bsRankInfos: war?.ranks() ?? [], ifReq: true }));
  server.on(5509, (player, { roleId, npcUId }) => {
    // A guard's number goes before a player's. Guards count from 1, so 0 can mean that none is
    // meant.
    onField(player, (now, one) => (npcUId ? now.fightGuard(player, one, npcUId) : now.meet(player, one, roleId)));
  });

  /** `war big`: the gates are open; `war big end`: the war is decided. */
  developerCommand(server, 'war big', (_player, what) => {
    // An end of 0 lies in the past. While a war runs, any other word changes nothing and only
    // sends the status.
    if (what === 'end' && war) war.ends = 0;
    else if (!war) endedAt = 0;
    tellStatus();
  });

  // ---- the city

  server.on(5501, (player) => {
    const own = guildOf(server, player.rid);
    const guilds = meeting(isListed(own) ? own : undefined, listed());
    const records = guilds.map((guild) => ({ armyName: guild.name, landCnt: landsOf(guild) }));
    // Sorted by cities first and numbered afterwards, so `index` is the place on the list, from 1.
    const partInArmyInfos = records.sort((a, b) => b.landCnt - a.landCnt).map((one, at) => ({ ...one, index: at + 1 }));
    player.send(5501, { partInArmyInfos });
  });

  // The leader's post 1 is worked out anew each time and isn't kept in `posts`. It thus follows a
  // change of leader by itself.
  const headOf = (): BsPost | undefined => {
    const guild = holderOfCapital(server);
    const person = guild && personOf(server, leaderOf(guild)?.rid ?? '');
    return person && postOf(person.rid, 1);
  };
  const postOf = (rid: string, post: number): BsPost => {
    // For a rid that nobody has, the defaults still give a complete record.
    const { head = 0, name = '', quality = 2, frame = 0 } = personOf(server, rid) ?? {};
    return { roleId: rid, head, name, quality, headBox: frame, post };
  };
  /** Whoever has left the guild has lost his post. */
  const sendPosts = (player: Player) => {
    // Checked when the posts are sent, so leaving the guild needs no step of its own here.
    const held = posts.filter(({ roleId }) => guildOf(server, roleId)?.id === capital(server).holder);
    player.send(5512, { bsPosts: [headOf(), ...held].filter((one) => one !== undefined) });
  };
  server.on(5512, sendPosts);
  server.on(5513, (player) => {
    const own = guildOf(server, player.rid);
    const head = own && leaderOf(own)?.rid;
    const bsPostConfers = (own?.members ?? []).flatMap(({ rid }) => {
      // He has the highest post already.
      const person = rid === head ? undefined : personOf(server, rid);
      const { post: _, ...shown } = postOf(rid, 0);
      return person ? [{ ...shown, power: person.power }] : [];
    });
    player.send(5513, { bsPostConfers });
  });
  server.on(5514, (player, { roleId, post }) => {
    const own = guildOf(server, player.rid);
    // Post 1 belongs to the leader and can't be given away, and other posts must have a row in the
    // table.
    if (!own || own !== holderOfCapital(server) || post <= 1 || !server.row('qinglfguanzhi', post)) return;
    if (leaderOf(own)?.rid !== player.rid) {
      tell(player, '城里的差事，帮主说了算。');
      return;
    }
    const isMember = roleId !== player.rid && own.members.some(({ rid }) => rid === roleId);
    // Clears the post and also whatever the person held, so one post has one person and the
    // reverse. If A has 4 and B has 3, giving 3 to A leaves just A with 3. A rid outside the
    // guild, or the leader's own, only empties the post.
    posts = posts.filter((one) => one.post !== post && one.roleId !== roleId);
    if (isMember) posts.push(postOf(roleId, post));
    for (const member of membersHere(server, own)) sendPosts(member);
  });
}

/**
 * The base class walks people about and calls the overridden methods when something has to be
 * decided or told. Time, speed and camps are given to it in the constructor.
 */
class BigWar extends WalkingWar<Warrior> {
  /**
   * Holds only guards who are standing; a number that isn't here belongs to one who is down.
   */
  private readonly guards = new Map<number, Guard>();

  constructor(
    server: GameServer,
    first: Player,
    guilds: readonly Guild[],
    /** Hears which guild has won. */
    private readonly finished: (guildId: string) => void,
  ) {
    super(server, first, { lasts: LASTS, speed: server.number('qinglfincl', 13, 'args'), guilds });
    // Numbers start at 1, because message 5509 treats 0 as no guard.
    for (const [index, npcId] of GUARDS.entries()) this.post(index + 1, npcId, fieldPoint(-560, 0, index), false);
    this.post(GUARDS.length + 1, BOSS, fieldPoint(0, 0, 0), true);
  }

  enter(player: Player): void {
    // Joining comes first, so that the lists sent to him contain his own record. The message at
    // the end gives his record to the field.
    const me = this.join(player);
    player.send(1260, {
      openId: SysId.JIANGHU_BIG_WAR,
      players: [...this.field.walkers.values()].map((one) => this.recordOf(one)),
    });
    player.send(5503, {
      endTime: this.ends,
      bsRankInfos: this.ranks().slice(0, 3),
      bsNpcInfo: [...this.guards.values()].map((guard) => this.guardRecord(guard)),
    });
    player.send(5511, { bsPlayerInfos: [...this.field.walkers.values()].map((one) => this.stateOf(one)) });
    this.say(1261, { updates: [this.recordOf(me)] }, player);
  }

  protected override dress(one: Fighter): Warrior {
    return { ...one, hp: HP, streak: 0, buff: 0 };
  }

  protected override freshness({ hp, buff }: Warrior): number {
    // Strength falls with hit points, but not below 0.6. At 500 of 1000 it is 0.6 + 0.4 * 0.5 =
    // 0.8, and with the buff 0.88.
    return (TIRED + (1 - TIRED) * (hp / HP)) * (buff > this.server.seconds() ? INSPIRED : 1);
  }

  // ---- what is told

  protected override tellWay({ rid, pace }: Warrior, route: string): void {
    this.say(1262, { moveRid: rid, moveRoute: { route, speed: pace } });
  }

  protected override tellPlace({ rid }: Warrior, { x, y }: Place, stop: boolean): void {
    this.say(1263, { moveRid: rid, posX: x, posY: y, stop });
  }

  protected override tellGone({ rid }: Warrior): void {
    this.say(5506, { rId: rid });
  }

  private recordOf(one: Warrior): ScenePlayer {
    const { rid, person, army } = one;
    // The field is asked for the place at this moment, as he may be in the middle of a route.
    const { x, y } = this.field.at(one);
    return {
      rid,
      name: person.name,
      armyId: army,
      quality: person.quality,
      headId: person.head,
      headBox: person.frame,
      modelId: person.model,
      posX: x,
      posY: y,
      armyName: this.armyOf(one).name,
      moveRoute: { route: this.field.routeOf(one), speed: one.pace },
    };
  }

  private stateOf({ rid, hp, wakes, buff, streak }: Warrior): BsPlayerInfo {
    // Whoever is down is shown with 0, although `fall` has already given him full hit points.
    // `wakes` is in milliseconds and is rounded up to seconds for the client.
    const isDown = wakes > this.server.now();
    const state = { rId: rid, curHp: String(isDown ? 0 : hp), maxHp: String(HP), liveTime: Math.ceil(wakes / SECOND) };
    return { ...state, addEndTime: buff, isFight: false, killSeries: streak };
  }

  private guardRecord({ uId, npcId, place, isBoss, hp }: Guard): BsNpcInfo {
    const maxHp = String(isBoss ? 4 * HP : HP);
    return { npcId, uId, posX: place.x, posY: place.y, curHp: String(hp), maxHp, ifBoss: isBoss };
  }

  ranks() {
    const people = [...this.field.walkers.values()];
    return ranked(this.armies).map(({ id, name, score }, index) => {
      // A guild shows the longest buff among its people on the field. The leading 0 is the answer
      // when it has nobody there.
      const addEndTime = Math.max(0, ...people.filter(({ army }) => army === id).map(({ buff }) => buff));
      return { armyName: name, rank: index + 1, score: String(score), armyId: id, addEndTime };
    });
  }

  private show(...people: readonly Warrior[]): void {
    this.say(5511, { bsPlayerInfos: people.map((one) => this.stateOf(one)) });
  }

  // ---- guards

  private post(uId: number, npcId: number, [x, y]: readonly [number, number], isBoss: boolean): void {
    // Used for the first guards and for each return, with full hit points either way.
    const guard = { uId, npcId, place: { x, y }, isBoss, hp: isBoss ? 4 * HP : HP };
    this.guards.set(uId, guard);
    this.say(5507, { bsNpcInfo: [this.guardRecord(guard)] });
  }

  fightGuard(player: Player, one: Warrior, uId: number): void {
    const guard = this.guards.get(uId);
    // A guard is 0.8 as strong as the player and the boss 1.1. Undefined means that no fight took
    // place, and then nothing is told.
    const won = guard && this.meetGuard(player, one, guard.npcId, guard.place, guard.isBoss ? 1.1 : 0.8);
    if (!guard || won === undefined) return;
    // A win takes hit points from the guard but brings no points unless he falls. A defeat sends
    // the player down as one by another fighter would.
    if (won) this.wound(one, guard, FOUGHT);
    else this.fall(one);
    this.show(one);
  }

  /** Whoever gives the last blow has the points. */
  private wound(one: Warrior, guard: Guard, blow: number): void {
    guard.hp = Math.max(0, guard.hp - blow);
    if (guard.hp > 0) {
      this.say(5507, { bsNpcInfo: [this.guardRecord(guard)] });
      return;
    }
    const { uId, npcId, place, isBoss } = guard;
    // Taken out before the points are given. He is back after 45 seconds at the same place and
    // under the same number.
    this.guards.delete(uId);
    this.say(5508, { npcUId: uId });
    this.earn(one, isBoss ? POINTS.boss : POINTS.guard);
    this.later(BACK_AFTER, () => this.post(uId, npcId, [place.x, place.y], isBoss));
  }

  // ---- fights

  protected override decided(winner: Warrior, loser: Warrior, attacker: Warrior): void {
    // The attacker has to rest whether he wins or not.
    this.tire(attacker);
    this.earn(winner, POINTS.fight);
    // Each win costs 200 hit points, down to a floor of 200: 1000, 800, 600, 400, 200 and then no
    // less.
    winner.hp = Math.max(HP / 5, winner.hp - HP / 5);
    winner.streak++;
    // The third win in a row starts the buff, and so do the sixth and the ninth, each for 30
    // seconds from then.
    if (winner.streak % STREAK_FOR_BUFF === 0) winner.buff = this.server.seconds() + BUFF;
    // The old plan may lead to the one just beaten.
    winner.plan = null;
    // Before `show`, so that the loser is already told as lying down.
    this.fall(loser);
    this.show(winner, loser);
  }

  protected override fall(one: Warrior): void {
    one.streak = 0;
    one.hp = HP;
    // Goes before the timer below, which reads `wakes` to know when he gets up.
    super.fall(one);
    // He stands up in his camp, with all his strength.
    this.later(one.wakes - this.server.now(), () => {
      // He may have gone home while he was down; then nobody hears of him.
      if (!this.field.walkers.has(one.rid)) return;
      this.say(1261, { updates: [this.recordOf(one)] });
      this.show(one);
    });
  }

  protected override report(player: Player, one: Warrior, atkWin: boolean, [atk, def]: readonly [Side, Side]): void {
    player.send(5515, { atkWin, atkRid: one.rid, atkResults: survivors(atk), defResults: survivors(def) });
  }

  // ---- people of the road

  protected override planOf(one: Warrior): Plan | null {
    const { random } = this.server;
    // Only rested people look for a foe, and not each time: a skill of 0.8 gives a chance of 0.4.
    // Otherwise they turn to a guard.
    const foe = one.rests <= this.server.now() && random() < one.skill / 2 ? this.foeNear(one) : undefined;
    if (foe) return this.planToAttack(one, foe);
    // The boss is among them and is as likely to be picked as any other.
    const all = [...this.guards.values()];
    const guard = all[Math.floor(random() * all.length)];
    if (!guard) return null;
    // Everybody comes from another side.
    const side = Number(one.rid);
    const at = {
      x: guard.place.x + Math.round(Math.cos(side) * AROUND),
      y: guard.place.y + Math.round(Math.sin(side) * AROUND),
    };
    return {
      // Asked again during the plan: once the guard is down there is no place to go to.
      at: () => (this.guards.has(guard.uId) ? at : null),
      reach: REACH / 3,
      run: () => {
        if (one.rests > this.server.now()) return;
        // No fight is played out here. Somebody with skill 0.8 takes 60 * 0.8 = 48 hit points, and
        // then has to rest.
        this.wound(one, guard, Math.round(BLOW * one.skill));
        this.tire(one);
      },
    };
  }

  protected override passSecond(): void {
    // Everybody gets the first three unasked, which `ifReq` false marks. The answer to message
    // 5504 holds all guilds and says true.
    this.say(5504, { bsRankInfos: this.ranks().slice(0, 3), ifReq: false });
  }

  protected override finish(): void {
    // The window at the end shows what the last places bring.
    this.passSecond();
    const ranks = this.ranks();
    const { armyName = '', armyId = '' } = ranks[0] ?? {};
    // Ranks everybody who took part, not only those still on the field, so somebody who went home
    // keeps his place.
    const people = ranked(this.everybody);
    const paid = new Set<Player>();
    for (const { player, one, isThere } of this.fighters()) {
      // The prize goes by the place of the guild he fought for. Whether he gets the leader's or
      // the members' column goes by the guild he is in now.
      const rank = ranks.find(({ armyId }) => armyId === one.army)?.rank ?? 0;
      const row = this.server.row('qinglufjiangli', rank);
      const guild = guildOf(this.server, player.rid);
      const leads = guild !== undefined && leaderOf(guild)?.rid === player.rid;
      const things = parseThings((leads ? row?.bangzjl : row?.chengyjl) ?? '');
      const title = titleOf(this.server, SysId.JIANGHU_BIG_WAR);
      // The letter's words in order: his own place, his guild, its place and the name of the war.
      const says = [placeText(people.indexOf(one) + 1), this.armyOf(one).name, placeText(rank), title];
      if (award(player, 'big war', { things, isThere, letter: LETTER, says })) paid.add(player);
    }
    // Sent after the payments, because the window says whether he got anything.
    for (const player of this.here) player.send(5510, { armyName, isUnpaid: !paid.has(player) });
    // Comes last, since it closes this war and lets go of it.
    this.finished(armyId);
  }
}
