/*
 * Lets guilds take cities from each other in wars. `kind` holds the answers a `PlaceWar` asks for:
 * who may attack, who defends, when it ends and what follows. A war gets its attacker in `begin`,
 * either because a player has joined as the first one or because a guild's people have marched
 * after `threaten` or `declare`; `settle` closes it and may hand over the city. `attackers` and
 * the city's `inFight`, `declaredBy` and `comesAt` carry the state between these steps, so the
 * timers look at the declaration again before they act.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import { hourOf, isWithin, midnight, secondsOf } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { builtIn, wallsOf } from '../../../kits/cities/buildings';
import { bannerOf, holderOf, holds, isCalledTo, isPowerWar, shownTo, sidesWith } from '../../../kits/cities/citySides';
import { GUARDS, isSectCity, townsmenOf } from '../../../kits/cities/garrison';
import { type City, changeCity, citiesHeldBy, citiesOf, endOrder, mayHoldMore } from '../../../kits/cities/jianghu';
import { hasOffice, helpOfOffices, Office } from '../../../kits/cities/offices';
import { callRest, guardGrowth } from '../../../kits/cities/powers';
import { aidLeft } from '../../../kits/wars/aid';
import { fieldOf } from '../../../kits/wars/firstWar';
import { PlaceWar, type WarKind, waitsOf, warsOf } from '../../../kits/wars/listWars';
import { machinesOf } from '../../../kits/wars/machines';
import type { Troop } from '../../../kits/wars/queue';
import { byPower, guardTroop, personTroop, Share } from '../../../kits/wars/troops';
import { earnScore } from '../../../kits/wars/warScore';
import { type Guild, guildOf, guildsOf, leaderOf } from '../../../state/people/guilds';
import { everybody, type Person, personOf } from '../../../state/people/people';
import { driveOff } from '../raids';
import { areRaiding } from '../season/troubles';
import { callOwners, newsFor, tellOvertaken, warnOwners } from './warNews';
import { payOrder, payRaid } from './warRewards';

/**
 * Used twice: `attack` calls for people so many times at once, while `bringMates` spreads as many
 * calls over time.
 */
const MATES = 4;
/**
 * In milliseconds, so the four calls of `bringMates` come after 3, 6, 9 and 12 seconds.
 */
const MATE_EVERY = 3_000;
const CITIES_AT_ONCE = 3;
/**
 * For each fighter whose side has the city after the war, whether it has attacked or defended.
 */
const CITY_SCORE = 100;
/** Rows of tables `jianghuconst` and `s2jianghuconst`: the hours for wars. */
const Hours = { usual: 8, powers: 55 } as const;
/** Who comes late still has so many seconds. */
const LEAST_TIME = 15 * 60;
/** How long before it comes another guild says so. */
const WARNING = 60_000;
/** Seconds in which a guild that has declared war can gather before its people march. */
const GATHERING = 3 * 60;
/** In the hours of the night a watchman sees them coming so much earlier. */
const WATCHED = 15 * 60_000;
/**
 * The span runs over midnight, so `warningFor` joins its halves with `||`: 19 to 23 and 0 to 4 are
 * night, 5 is day again.
 */
const NIGHT = { from: 19, until: 5 };

const FULL = '帮会看不住更多的城了，先升一级，或者让出一座。';

const tableFor = (player: Player) => (isPowerWar(player) ? 's2lingdi' : 'lingdi');

const countIcon = (player: Player, id: SysId, cnt: number) =>
  player.send(1010, { updateIcon: [{ id, cnt, leftTime: 0 }] });

/** The wars over cities that are fought now. */
export class CityWars {
  /** In whose name each war was begun. */
  private readonly attackers = new WeakMap<PlaceWar, Guild>();

  constructor(private readonly server: GameServer) {}

  /**
   * `all` picks out these wars by comparing with this very object, so it has to stay the same one;
   * a copy would match no war.
   */
  readonly kind: WarKind = {
    systems: [SysId.JIANGHU_MENPAIZHAN, SysId.JIANGHU_MENPAIZHAN2],
    isPaid: true,
    hasWall: true,
    map: (place) => fieldOf(this.server, place),
    // Buildings of the city help its defenders only; attackers have just what their offices give.
    help: (player, attacks, place) => {
      const built = attacks ? [] : builtIn(this.server, isPowerWar(player) ? 2 : 1, place);
      return [...helpOfOffices(player, attacks), ...built];
    },
    ends: (place, first) => this.endAt(place, first),
    defenders: (war, first) => this.defendersOf(war, first),
    // Answers true for whoever may attack, a text with the reason for whoever may not, and false
    // for a player who holds the city already.
    attacks: (player, war) => {
      const own = bannerOf(player);
      if (!own) return isPowerWar(player) ? '先选好跟哪一家，再来攻城。' : '攻城要有帮会，不然打下来谁看门？';
      if (holds(player, war.place)) return false;
      // The hours bind only whoever would begin. Once the war has an attacker, others may still
      // join after the hours are over.
      if (!this.attackers.has(war) && this.isTruce(player)) return '这会儿免战，城门上了闩。';
      // The city will belong to those who have begun.
      if (this.attackers.has(war) && isCalledTo(player, war.place)) return true;
      // The map of powers has no such limit. Whoever is called to a war already begun has passed
      // above, since his own guild gains no city by it.
      const isFull = !isPowerWar(player) && !mayHoldMore(player, own, war.place);
      if (isFull) return FULL;
      // Before anybody has begun there is no attacker to side with, so the player is compared with
      // his own banner.
      return sidesWith(player, this.attackers.get(war) ?? own) || '别家帮会先到，正在排队。';
    },
    show: (player, war) => this.show(player, war),
    joined: (player, war, attacks) => {
      this.sendOwn(player);
      const own = bannerOf(player);
      // Only the first attacker gets past this. Later ones find the war in `attackers`, so it
      // can't change its attacker or call for mates again.
      if (!attacks || !own || this.attackers.has(war)) return;
      this.begin(war, own);
      this.bringMates(war, isCalledTo(player, war.place) ? [own, ...guildsOf(this.server)] : [own]);
    },
    left: (player, war) => {
      player.send(1527, { cityId: war.place, cd: waitsOf(player).join });
      this.sendOwn(player);
    },
    decided: (war, attackersWon) => this.settle(war, attackersWon),
  };

  get all(): PlaceWar[] {
    return warsOf(this.server).filter(({ kind }) => kind === this.kind);
  }

  /** Nobody marches on a city outside the hours for wars. */
  isTruce(player: Player): boolean {
    return !isWithin(this.server, this.hoursFor(player));
  }

  private hoursFor(player: Player): string {
    const { server } = this;
    const row = isPowerWar(player)
      ? server.row('s2jianghuconst', Hours.powers)
      : server.row('jianghuconst', Hours.usual);
    return row?.args ?? '';
  }

  /** The hours for wars in server seconds. */
  private hoursToday(player: Player): { begin: number; end: number }[] {
    // An entry is two times with `_` between them, counted from today's midnight; commas part the
    // entries. One without a second time ends at 0, so it counts as over when compared with the
    // present.
    const entries = this.hoursFor(player).split(',');
    return entries.map((entry) => {
      const [begin = 0, end = 0] = entry.split('_').map((time) => midnight(this.server) + secondsOf(time));
      return { begin, end };
    });
  }

  attackerIn(war: PlaceWar): Guild | undefined {
    return this.attackers.get(war);
  }

  citiesWith(player: Player): number[] {
    return this.all.filter((war) => war.has(player)).map(({ place }) => place);
  }

  /** Another guild wants a city of somebody who is here; he can see it coming and defend it. */
  threaten(player: Player, wanted = 0, warning = this.warningFor(player)): void {
    const { server } = this;
    const held = citiesHeldBy(server, player.rid).filter(({ id }) => holds(player, id));
    const isQuiet = ({ inFight, declaredBy }: City) => !inFight && !declaredBy;
    // With `wanted` 0 the first city without fight or declaration is taken. A wanted city must
    // only be without a fight, so a declaration standing there is replaced by the new one.
    const city = held.find((one) => (wanted ? one.id === wanted && !one.inFight : isQuiet(one)));
    if (!city) return;
    // A player decides himself where his guild goes.
    const isLed = (guild: Guild) => Boolean(personOf(server, leaderOf(guild)?.rid ?? '')?.player);
    const isEnemy = (guild: Guild) => !sidesWith(player, guild) && !isLed(guild);
    const mayHold = (guild: Guild) => isPowerWar(player) || mayHoldMore(player, guild, city.id);
    const enemy = server.oneOf(guildsOf(server).filter((guild) => isEnemy(guild) && mayHold(guild)));
    if (!enemy) return;
    // `warning` is in milliseconds, `comesAt` in seconds: 60,000 gives one minute from now, and
    // 960,000, with the watchman at night, gives 16 minutes.
    const comesAt = server.seconds() + warning / 1000;
    this.announce(enemy, city, comesAt);
    // Whoever holds it by then.
    setTimeout(() => {
      // The declaration may have been dropped or replaced while the timer ran. The people march
      // only if both guild and time are still the ones announced above.
      if (city.declaredBy === enemy && city.comesAt === comesAt) this.attack(enemy, city, player);
    }, warning).unref();
  }

  /** Somebody declares war for his guild, whose people march after a while. Answers why he can't. */
  declare(player: Player, own: Guild, city: City): string {
    const { server } = this;
    const { declaredBy } = city;
    if (declaredBy) return `「${escapeHtml(declaredBy.name)}」先宣了战。`;
    if (!mayHoldMore(player, own, city.id)) return FULL;
    const now = server.seconds();
    // Hours that end before the guild has gathered are passed over. With hours from 1000 to 2000,
    // a declaration at 500 brings the people at 1000 and one at 1700 at 1880; at 1900 the next
    // hours are needed, as 2080 is too late.
    const hours = this.hoursToday(player).find(({ end }) => end > now + GATHERING);
    if (!hours) return '今天的战时过了，明天再来宣战。';
    const comesAt = Math.max(hours.begin, now + GATHERING);
    this.announce(own, city, comesAt);
    server.at(comesAt, () => {
      if (city.declaredBy === own && city.comesAt === comesAt) this.attack(own, city, player);
    });
    // An empty text means that war has been declared.
    return '';
  }

  /** Both sides hear of it. */
  private announce(guild: Guild, { id }: City, comesAt: number): void {
    const { server } = this;
    changeCity(server, id, { declaredBy: guild, comesAt });
    // With a warning of 0 the guild comes at once, and there is nothing to announce to the owners.
    if (comesAt > server.seconds()) warnOwners(server, id, guild, comesAt);
    for (const { rid } of guild.members) personOf(server, rid)?.player?.send(1523, { cityId: [id] });
  }

  private attack(enemy: Guild, city: City, player: Player): void {
    const war = PlaceWar.over(player, this.kind, city.id);
    // Attackers already stand there, so the war is left to them and the guild doesn't take it
    // over.
    if (war.queue.attackers.length > 0) return;
    for (let mate = 0; mate < MATES; mate++) war.bring(this.peopleBeside(enemy), true);
    // The war begins only if somebody has really come. Otherwise the declaration is withdrawn, or
    // the city would never count as quiet for `threaten` again before the day ends.
    if (war.queue.attackers.length > 0) this.begin(war, enemy);
    else changeCity(this.server, city.id, { declaredBy: undefined });
  }

  private begin(war: PlaceWar, attacker: Guild): void {
    const { server } = this;
    // Who has said when he comes may come before.
    const { declaredBy, comesAt = 0 } = citiesOf(server).get(war.place) ?? {};
    // Owners have been warned only of this guild and this time. If it comes early, or another
    // guild comes, `callOwners` tells them now. The old declaration has to be read before
    // `changeCity` overwrites it below.
    const isExpected = declaredBy === attacker && comesAt <= server.seconds();
    // Has to be set before `countHot` runs, which counts only wars that have an attacker.
    this.attackers.set(war, attacker);
    changeCity(server, war.place, { inFight: true, declaredBy: attacker });
    if (!isExpected) callOwners(server, war, attacker);
    if (declaredBy && declaredBy !== attacker) tellOvertaken(server, war, declaredBy, attacker);
    this.countHot(server.online);
  }

  private warningFor(player: Player): number {
    const hour = hourOf(this.server);
    const isNight = hour >= NIGHT.from || hour < NIGHT.until;
    return WARNING + (isNight && hasOffice(player, Office.night) ? WATCHED : 0);
  }

  // ---- those who fight

  /** Sects only fight until the hour for it is over. */
  private endAt(place: number, first: Player): number {
    const { server } = this;
    // The answer is 0 for a city that is no sect's, and further down also when none of today's
    // hours are running.
    if (!isSectCity(server, tableFor(first), place)) return 0;
    const now = server.seconds();
    const current = this.hoursToday(first).find(({ begin, end }) => begin <= now && now < end);
    // If the hours end in 5 minutes, a war begun now still gets 15; if they end in an hour, it
    // gets the whole hour.
    return current ? Math.max(current.end, now + LEAST_TIME) : 0;
  }

  /** The holder's people and guards; a sect sends its own. Raiders at the gate keep half the guards busy. */
  private defendersOf({ place, measure }: PlaceWar, first: Player): Troop[] {
    const { server } = this;
    const table = tableFor(first);
    const atHome = isSectCity(server, table, place);
    const isRaided = isPowerWar(first) && areRaiding(server, place);
    // A growth of 20 percent makes this 1.2 times the walls. The factor goes into the guards'
    // share as well as into the townsmen's troops.
    const walls = wallsOf(server, place) * (1 + guardGrowth(server) / 100);
    const [least, most] = atHome ? Share.disciple : Share.guard;
    const townsmen = this.peopleBeside(holderOf(server, place, first));
    const near = byPower(townsmen, measure, atHome ? Share.disciple : Share.townsman);
    const people = near.slice(0, townsmenOf(server, table, place));
    // The slice only settles how many guards there are; which ones follows from the city's id. If
    // `GUARDS` had four entries, city 1102 would start at index 2 and go on with 3, 0 and 1, and
    // under a raid it would have just 2 and 3.
    return [
      ...GUARDS.slice(isRaided ? GUARDS.length / 2 : 0).map((_, index) =>
        guardTroop(server, GUARDS[(place + index) % GUARDS.length]!, measure, [least * walls, most * walls]),
      ),
      ...people.map((person) => personTroop(server, person, measure, walls)),
    ];
  }

  /** Its members, and after them those who belong to no guild. */
  private peopleBeside(guild: Guild | undefined): Person[] {
    const { server } = this;
    const strangers = everybody(server).filter(({ rid }) => !guildOf(server, rid));
    // Whoever is being played is left out, so nobody's character is sent to fight without him.
    // Without a guild only the strangers remain.
    return [...(guild ? this.membersOf(guild) : []), ...strangers].filter(({ player }) => !player);
  }

  private membersOf({ members }: Guild): Person[] {
    // A member whose person isn't found is dropped.
    return members.flatMap(({ rid }) => personOf(this.server, rid) ?? []);
  }

  /** Some of these guilds' people come along, one after another. */
  private bringMates(war: PlaceWar, guilds: readonly Guild[]): void {
    // Counting starts at 1, so with several guilds the first in the list, the attacker's own,
    // comes late: of four guilds 1, 2, 3 and then 0 send people. A single guild sends them each
    // time.
    for (let mate = 1; mate <= MATES; mate++) {
      const guild = guilds[mate % guilds.length];
      setTimeout(() => war.bring(this.peopleBeside(guild), true), mate * MATE_EVERY).unref();
    }
  }

  // ---- the end

  private settle(war: PlaceWar, attackersWon: boolean): void {
    const { server } = this;
    const { place } = war;
    const attacker = this.victor(war);
    const people = [...war.watchers, ...war.company.keys()];
    // Read before the city changes hands, and for each player by himself, since the holder depends
    // on the map he plays on. Whoever both watches and fights is in the map only once.
    const before = new Map(people.map((player) => [player, holderOf(server, place, player)]));
    // Has to be asked before `changeCity`, too: it notes who owns the city now, and the answer it
    // gives is called after the change.
    const tellOthers = newsFor(server, war, attacker);
    const change = { inFight: false, declaredBy: undefined };
    // Defenders who win keep the city, as `holder` isn't touched. If attackers win but no guild of
    // theirs is left, the city has no holder.
    changeCity(server, place, attackersWon ? { ...change, holder: attacker } : change);
    // `endOrder` is asked only after a victory of the attackers, so a city that has been defended
    // leaves its order open.
    const wasOrdered = attackersWon && endOrder(server, place);
    if (wasOrdered) payOrder(server, war);
    // This war still has its entry in `attackers`, so it is left out by hand.
    this.countHot(server.online, war);
    for (const [player, old] of before) {
      const holder = attackersWon ? attacker : old;
      if (war.company.has(player) && sidesWith(player, holder)) {
        earnScore(player, CITY_SCORE);
        if (driveOff(player, place)) payRaid(player, place);
      }
      this.sendOwn(player);
      if (war.watchers.has(player)) this.tellEnd(player, war, holder, old);
    }
    tellOthers(attackersWon);
  }

  /** Help alone can win a city, too. A guild that has ended meanwhile holds nothing. */
  private victor(war: PlaceWar): Guild | undefined {
    const { server } = this;
    // The guild that has begun goes first; the guild of the foremost attacker follows if that one
    // no longer exists.
    const claims = [this.attackers.get(war), guildOf(server, war.queue.attackers[0]?.rid ?? '')];
    return claims.find((guild) => guild && guildsOf(server).includes(guild));
  }

  private tellEnd(player: Player, { place, queue }: PlaceWar, holder?: Guild, old?: Guild): void {
    const owner = shownTo(player, holder);
    player.send(1522, {
      cityId: place,
      ownerId: owner.id,
      ownerName: owner.name,
      oldOwnerId: shownTo(player, old).id,
      atkDieNum: queue.fallen.attackers,
      atkLastNum: queue.attackers.length,
      defDieNum: queue.fallen.defenders,
      defLastNum: queue.defenders.length,
    });
  }

  // ---- what players are told

  private show(player: Player, war: PlaceWar): void {
    const { solo, join } = waitsOf(player);
    player.send(1521, {
      cityId: war.place,
      ownerId: shownTo(player, holderOf(this.server, war.place, player)).id,
      endTime: war.ends,
      fightCnt: 0,
      myShadowCnt: 0,
      callCd: callRest(player),
      fightCD: join,
      soloCD: solo,
      fightMax: CITIES_AT_ONCE,
      inFight: war.has(player),
      scene: war.queue.lengths,
      countdown: war.countdown,
      initdata: war.lineUps,
      yuanjun: aidLeft(player),
      qixie: machinesOf(player),
    });
  }

  /** Who comes back sees where it is fought, and where his people still stand. */
  showIcons(player: Player): void {
    this.countHot([player]);
    countIcon(player, SysId.JIANGHU_Team, this.citiesWith(player).length);
  }

  private sendOwn(player: Player): void {
    // Counted anew from the wars themselves each time, so list and icon can't disagree.
    const myFightCity = this.citiesWith(player);
    player.send(isPowerWar(player) ? 4825 : 1105, { myFightCity });
    countIcon(player, SysId.JIANGHU_Team, myFightCity.length);
  }

  /** How many cities are fought over, without one whose war is being settled. */
  private countHot(players: Iterable<Player>, settled?: PlaceWar): void {
    // A war that is merely watched has no attacker yet and isn't counted.
    const cnt = this.all.filter((war) => war !== settled && this.attackers.has(war)).length;
    for (const player of players) countIcon(player, SysId.JIANGHU_Hot, cnt);
  }
}
