/*
 * Opens, peoples and settles the fights over cities, and answers the client's questions about
 * them. A war begins when somebody looks at a city or when a timer sends a foreign guild; the
 * callbacks of `cityWar` then choose sides and defenders, and `settle` hands the city over, pays
 * and tells those who were there. The map `attackers` and the city records, changed through
 * `changeCity`, are the state shared by all of it. Who holds a city depends on the season of the
 * player who asks: a guild, or a power in season 2. It is to be called once for a server, as a
 * further call would set a second timer for threats.
 */
import { SysId } from '../../../src/defs/SysId';
import type { HaoLingRank } from '../../../src/proto/gen/types';
import { hourOf, midnight, secondsOf, tomorrow } from '../days';
import { developerCommand } from '../developer';
import { atEachEnd } from '../ends';
import type { GameServer } from '../GameServer';
import { type Guild, guildOf, guildsOf } from '../guilds';
import { parseThings } from '../items';
import { type City, changeCity, citiesHeldBy, citiesOf, endOrder, onMap, partsOfMap } from '../jianghu';
import { areRaiding } from '../lands/troubles';
import { post } from '../mail';
import { hasOffice, helpOfOffices, Office } from '../manor';
import type { Player } from '../Player';
import { everybody, personOf } from '../people';
import { wallsOf } from '../powers/buildings';
import { callRest } from '../powers/callToArms';
import { powerAt, standTogether } from '../powers/lands';
import { guardGrowth, powerOf, powerOfGuild, powersOf } from '../powers/powers';
import { raidOf } from '../raids';
import { atSeasonOver, seasonOf } from '../season';
import type { PushFields } from '../wire';
import { worldLevel } from '../worldLevel';
import { aidLeft } from './aid';
import { FIRST_WAR, fieldOf, firstWarOf } from './firstWar';
import { PlaceWar, type WarKind, waitsOf, warsOf } from './listWars';
import { machinesOf } from './machines';
import type { Troop } from './queue';
import { guardTroop, personTroop, type Range, Share } from './troops';
import { earnScore } from './warScore';

const SECT_CITY = '2';
/** Its cities belong to powers, and raiders come to them. */
const SEASON = 2;
const MATES = 4;
const MATE_EVERY = 3_000;
const CITIES_AT_ONCE = 3;
const GUARDS = [495_011, 495_012, 495_013, 495_014];
const CITY_SCORE = 100;
/** Rows of tables `jianghuconst` and `s2jianghuconst`: the hours for wars. */
const Hours = { usual: 8, powers: 55 } as const;
/** Who comes late still has so many seconds. */
const LEAST_TIME = 15 * 60;
/** Rows of table `mail`. */
const Letter = { order: 188, raid: 189 };
const RAID_REWARDS = ['yuanblxjl', 'yuanblxjl1', 's2yuanblxjl'];
/** So many people sit in a city where something goes on. */
const GUESTS = 20;
/** How often another guild comes, and how long before it says so. */
const THREAT_EVERY = 8 * 60_000;
const WARNING = 60_000;
/** In the hours of the night a watchman sees them coming so much earlier. */
const WATCHED = 15 * 60_000;
/**
 * The night runs over midnight, so `warningFor` joins its two tests with "or": the hours 19 to 23
 * pass the first one, 0 to 4 the second.
 */
const NIGHT = { from: 19, until: 5 };

/** Wars over the cities of the world map. */
export function cityWars(server: GameServer): void {
  // The guild in whose name a war is attacked. A war without an entry is merely looked at and does
  // not count as hot; the weak keys let an entry go together with its war.
  const attackers = new WeakMap<PlaceWar, Guild>();
  const isPowerWar = (player: Player) => seasonOf(player) === SEASON;
  /** Guilds fight for themselves, or for the power that they stand with. */
  const sidesWith = (player: Player, guild: Guild | undefined) => {
    if (isPowerWar(player)) return standTogether(server, powerOfGuild(server, guild), powerOf(player)?.id ?? 0);
    // A player without a guild must not side with a city without a holder, which comparing two
    // undefined values would allow.
    return guild !== undefined && guild === guildOf(server, player.rid);
  };
  const holds = (player: Player, place: number) => {
    if (isPowerWar(player)) return standTogether(server, powerAt(server, place), powerOf(player)?.id ?? 0);
    return sidesWith(player, citiesOf(server).get(place)?.holder);
  };
  /** In whose name somebody attacks: his guild's, or that of another one of his power. */
  const bannerOf = (player: Player) => {
    const own = guildOf(server, player.rid);
    // His own guild goes first. A guildless player of a power borrows the first guild that stands
    // with it, because `attackers` and the holder of a city are guilds, not powers.
    if (own || !isPowerWar(player)) return own;
    return guildsOf(server).find((guild) => powerOfGuild(server, guild) === powerOf(player)?.id);
  };
  /** Whose people stand on the walls. */
  const holderOf = (place: number, first: Player): Guild | undefined => {
    if (!isPowerWar(first)) return citiesOf(server).get(place)?.holder;
    const power = powerAt(server, place);
    // A power of 0 stands for none. Without that test a guild that belongs to no power could pass
    // for the holder of a place that no power has.
    return guildsOf(server).find((guild) => power > 0 && powerOfGuild(server, guild) === power);
  };
  /** A guild as the player's season tells of it: by itself, or as its power. */
  const shown = (player: Player, guild: Guild | undefined) => {
    if (!isPowerWar(player)) return { id: guild?.id ?? '0', name: guild?.name ?? '' };
    // Both seasons send the id as text and use '0' for nobody, so the client reads the same fields
    // either way.
    const power = powersOf(server).find(({ id }) => id === powerOfGuild(server, guild));
    return { id: String(power?.id ?? 0), name: power?.name ?? '' };
  };
  const isSect = (place: number) => server.row('lingdi', place)?.type === SECT_CITY;

  /** Sects only fight until the hour for it is over. */
  const endAt = (place: number, first: Player): number => {
    const isPower = isPowerWar(first);
    if (server.row(isPower ? 's2lingdi' : 'lingdi', place)?.type !== SECT_CITY) return 0;
    // The row lists hours as `begin_end`, parted by commas, and both ends are counted from today's
    // midnight. An entry whose end is smaller than its begin therefore never matches.
    const row = isPower ? server.row('s2jianghuconst', Hours.powers) : server.row('jianghuconst', Hours.usual);
    const now = server.seconds();
    const hours = (row?.args ?? '').split(',').map((entry) => {
      const [begin = 0, end = 0] = entry.split('_').map((time) => midnight(server) + secondsOf(time));
      return { begin, end };
    });
    const current = hours.find(({ begin, end }) => begin <= now && now < end);
    // If the hour ends at 21:00 and the war opens at 20:50, it runs until 21:05, because a quarter
    // of an hour is the least. Outside the hours the answer is 0, as it is for a city that is no
    // sect.
    return current ? Math.max(current.end, now + LEAST_TIME) : 0;
  };

  // All wars over cities share this one object, and `ownWars` knows them by its identity. A copy
  // of it would drop out of the lists, the counts and the end of the season.
  const cityWar: WarKind = {
    systems: [SysId.JIANGHU_MENPAIZHAN, SysId.JIANGHU_MENPAIZHAN2],
    isPaid: true,
    hasWall: true,
    map: (place) => fieldOf(server, place),
    help: helpOfOffices,
    ends: endAt,
    defenders: (war, first) =>
      defendersOf(war, holderOf(war.place, first), isPowerWar(first) && areRaiding(server, war.place)),
    attacks(player, war) {
      // There are three answers: true for an attacker, false for one whose side holds the place,
      // and a text that tells why he can't attack. As long as nobody attacks, the player's own
      // banner is compared with himself, so he may be the first.
      const own = bannerOf(player);
      if (!own) return '攻城要有帮会，不然打下来谁看门？';
      if (holds(player, war.place)) return false;
      return sidesWith(player, attackers.get(war) ?? own) || '别家帮会先到，正在排队。';
    },
    show: (player, war) => {
      const { solo, join } = waitsOf(player);
      player.send(1521, {
        cityId: war.place,
        ownerId: shown(player, holderOf(war.place, player)).id,
        ...{ endTime: war.ends, fightCnt: 0, myShadowCnt: 0, callCd: callRest(player) },
        ...{ fightCD: join, soloCD: solo, fightMax: CITIES_AT_ONCE, inFight: war.has(player) },
        ...{ scene: war.queue.lengths, countdown: war.countdown, initdata: war.lineUps },
        ...{ yuanjun: aidLeft(player), qixie: machinesOf(player) },
      });
    },
    joined(player, war, attacks) {
      sendMine(player);
      const own = bannerOf(player);
      // Only the first attacker gets past this line. Those who follow find the war in `attackers`,
      // so the city is not marked again and no further mates are called.
      if (!attacks || !own || attackers.has(war)) return;
      // This has to come before `tellHot`, which counts just the wars that have an entry here.
      attackers.set(war, own);
      changeCity(server, war.place, { inFight: true });
      tellHot();
      bringMates(own, war);
    },
    left(player, war) {
      player.send(1527, { cityId: war.place, cd: waitsOf(player).join });
      sendMine(player);
    },
    decided: (war, attackersWon) => settle(war, attackersWon),
  };

  /** The holder's people and guards; a sect sends its own. Raiders at the gate keep half the guards busy. */
  const defendersOf = (war: PlaceWar, holder: Guild | undefined, isRaided: boolean): Troop[] => {
    const { place, measure } = war;
    const atHome = isSect(place);
    const members = (holder?.members ?? []).flatMap(({ rid }) => personOf(server, rid) ?? []);
    const strangers = everybody(server).filter(({ rid }) => !guildOf(server, rid));
    // Only people whom nobody is playing right now are put on the walls. Members of the holder
    // come first and guildless strangers fill the rest: with two members free, a common city takes
    // one stranger, a sect two.
    const people = [...members, ...strangers].filter(({ player }) => !player).slice(0, atHome ? 4 : 3);
    // The growth is in percent and raises the factor of the walls. Walls of 1.5 with a growth of
    // 20 give 1.8, which turns a range of 0.5 to 0.8 into 0.9 to 1.44.
    const walls = wallsOf(server, place) * (1 + guardGrowth(server) / 100);
    const behindWalls = ([least, most]: Range): Range => [least * walls, most * walls];
    const guards = behindWalls(atHome ? Share.disciple : Share.guard);
    const others = behindWalls(atHome ? Share.disciple : Share.townsman);
    // The slice only sets how many guards come; which ones follows from the place. Place 1102
    // leaves 2 when divided by 4, so it begins with the third id and goes round: 495_013, 495_014,
    // 495_011, 495_012. Under a raid just the first two of these come.
    return [
      ...GUARDS.slice(isRaided ? GUARDS.length / 2 : 0).map((_, index) =>
        guardTroop(server, GUARDS[(place + index) % GUARDS.length]!, measure, guards),
      ),
      ...people.map((person) => personTroop(server, person, measure, others)),
    ];
  };

  /** Some of the guild come along, one after another. */
  const bringMates = (own: Guild, war: PlaceWar) => {
    // Members who are being played decide for themselves, and those who already stand in some war
    // are left there.
    const mates = own.members
      .flatMap(({ rid }) => personOf(server, rid) ?? [])
      .filter((person) => !person.player && !warsOf(server).some((other) => other.has(person)));
    for (const [index, person] of mates.slice(0, MATES).entries()) {
      // The war can be over before a mate's turn comes, so he looks for it in the list again when
      // his timer fires.
      const come = () => {
        if (warsOf(server).includes(war)) war.join(personTroop(server, person, war.measure, Share.mate), true);
      };
      // The four come after 3, 6, 9 and 12 seconds. With `unref` a waiting mate does not keep the
      // process alive.
      setTimeout(come, (index + 1) * MATE_EVERY).unref();
    }
  };

  const warningFor = (player: Player): number => {
    const isNight = hourOf(server) >= NIGHT.from || hourOf(server) < NIGHT.until;
    return WARNING + (isNight && hasOffice(player, Office.night) ? WATCHED : 0);
  };

  /** Another guild wants a city of somebody who is here; he can see it coming and defend it. */
  const threaten = (
    player = server.online.find(({ rid }) => citiesHeldBy(server, rid).length > 0),
    wanted = 0,
    warning = player ? warningFor(player) : 0,
  ) => {
    // The timer calls without arguments and gets the first player online who holds a city; the
    // developer's command names all three. Cities that the player's season does not count as his
    // side's are left out.
    const held = player ? citiesHeldBy(server, player.rid).filter(({ id }) => holds(player, id)) : [];
    // A warning may last 16 minutes while threats come every 8, so a city whose attack is still to
    // come must be passed over. A city asked for by number is only refused while it is fought
    // over.
    const isQuiet = ({ inFight, comesAt }: City) => !inFight && comesAt <= server.seconds();
    const city = held.find((one) => (wanted ? one.id === wanted && !one.inFight : isQuiet(one)));
    const enemies = guildsOf(server).filter((guild) => player && !sidesWith(player, guild));
    // With five enemies a random 0.7 picks index 3. With none the index is 0 and finds nothing,
    // and the next line gives up.
    const enemy = enemies[Math.floor(server.random() * enemies.length)];
    if (!player || !city || !enemy) return;
    // `comesAt` is in seconds but the warning in milliseconds: 60_000 adds 60, and with the
    // watchman 960_000 adds 960.
    changeCity(server, city.id, { declaredBy: enemy, comesAt: server.seconds() + warning / 1000 });
    const attack = () => {
      // The city may have changed hands during the warning, and then nobody comes.
      if (!citiesHeldBy(server, player.rid).includes(city)) return;
      const war = PlaceWar.over(player, cityWar, city.id);
      // If others have begun to attack meanwhile, the enemy stays away, for going on would
      // overwrite their entry in `attackers`.
      if (war.queue.attackers.length > 0) return;
      attackers.set(war, enemy);
      changeCity(server, city.id, { inFight: true });
      tellHot();
      for (const { rid } of enemy.members.slice(0, MATES)) {
        const person = personOf(server, rid);
        if (person) war.join(personTroop(server, person, war.measure, Share.mate), true);
      }
    };
    setTimeout(attack, warning).unref();
  };
  setInterval(() => threaten(), THREAT_EVERY).unref();

  /** A declaration of war is for its day. */
  atEachEnd(server, tomorrow, () => {
    for (const { id, declaredBy, inFight } of citiesOf(server).values()) {
      // A city that is being fought over keeps its declaration; `settle` clears it when the fight
      // is decided.
      if (declaredBy && !inFight) changeCity(server, id, { declaredBy: undefined, comesAt: 0 });
    }
  });

  /** Nobody fights on for a city of the map of powers when the next season brings another map. */
  atSeasonOver(server, (players) => {
    // One player of the map of powers, fighting or only watching, is enough to end a war when his
    // season is over.
    const isOver = ({ company, watchers }: PlaceWar) =>
      players.some((player) => isPowerWar(player) && (company.has(player) || watchers.has(player)));
    // The filter makes a list of its own, so the loop is not upset when an ended war leaves the
    // server's list.
    for (const war of ownWars().filter(isOver)) {
      war.end();
      changeCity(server, war.place, { inFight: false, declaredBy: undefined });
    }
  });

  /** `war city 1102`: the player's guild holds it, and another one attacks. */
  developerCommand(server, 'war city', (player, id) => {
    const own = guildOf(server, player.rid);
    if (own && citiesOf(server).has(Number(id))) changeCity(server, Number(id), { holder: own });
    // A missing or unreadable number becomes 0, which stands for whichever quiet city he holds.
    // The warning of 0 lets the attack come as soon as timers run again.
    threaten(player, Number(id) || 0, 0);
  });

  const settle = (war: PlaceWar, attackersWon: boolean) => {
    const { place: cityId, queue } = war;
    // Help alone can win a city, too. A guild that has ended meanwhile holds nothing.
    const attacker = [attackers.get(war), guildOf(server, queue.attackers[0]?.rid ?? '')].find(
      (guild) => guild && guildsOf(server).includes(guild),
    );
    const people = [...war.watchers, ...war.company];
    // The old holders must be read before `changeCity`, since `holderOf` looks at the city as it
    // is now. They differ by player because each sees the city by his season. The map also keeps
    // somebody who both watches and fights from being told and paid twice.
    const before = new Map(people.map((player) => [player, holderOf(cityId, player)]));
    const change = { inFight: false, declaredBy: undefined };
    changeCity(server, cityId, attackersWon ? { ...change, holder: attacker } : change);
    // The order on a city is only ended when attackers win; after a successful defence it stays
    // open and nobody is paid for it.
    const wasOrdered = attackersWon && endOrder(server, cityId);
    if (wasOrdered) payOrder(war);
    tellHot(war);
    for (const [player, holder] of before) {
      // After a defence both names are that of the old holder. After a victory the owner is the
      // attacker, and nobody if no guild was found for him.
      const [owner, old] = [shown(player, attackersWon ? attacker : holder), shown(player, holder)];
      // Score goes to those still in the war whose side has the city now, whether they took it or
      // kept it. A raid on the city pays the same people.
      if (war.company.has(player) && sidesWith(player, attackersWon ? attacker : holder)) {
        earnScore(player, CITY_SCORE);
        if (raidOf(server)?.cityIds.includes(cityId)) payRaid(player, cityId);
      }
      sendMine(player);
      if (!war.watchers.has(player)) continue;
      player.send(1522, {
        cityId,
        ...{ ownerId: owner.id, ownerName: owner.name, oldOwnerId: old.id },
        ...{ atkDieNum: queue.fallen.attackers, atkLastNum: queue.attackers.length },
        ...{ defDieNum: queue.fallen.defenders, defLastNum: queue.defenders.length },
      });
    }
  };

  // ---- what the map and its lists tell

  const ownWars = () => warsOf(server).filter(({ kind }) => kind === cityWar);
  const citiesWith = (player: Player) =>
    ownWars()
      .filter((war) => war.has(player))
      .map(({ place }) => place);
  const count = (player: Player, id: SysId, cnt: number) =>
    player.send(1010, { updateIcon: [{ id, cnt, leftTime: 0 }] });
  const sendMine = (player: Player) => {
    const myFightCity = citiesWith(player);
    player.send(isPowerWar(player) ? 4825 : 1105, { myFightCity });
    count(player, SysId.JIANGHU_Team, myFightCity.length);
  };
  /** How many cities are fought over, without one whose war is being settled. */
  const tellHot = (settled?: PlaceWar) => {
    // The war being settled has to be named, because its entry in `attackers` is not removed and
    // would still be counted.
    const cnt = ownWars().filter((war) => war !== settled && attackers.has(war)).length;
    for (const player of server.online) count(player, SysId.JIANGHU_Hot, cnt);
  };

  onMap(server, (player) => ({ myFightCity: citiesWith(player) }));

  server.on(1521, (player, { cityId }) => {
    const kind = cityId === FIRST_WAR ? firstWarOf(player) : cityWar;
    // Unknown ids are dropped here, so that a client can't open a city war over a place that isn't
    // on the map. The first war has a kind of its own and needs no such city.
    if (kind !== cityWar || citiesOf(server).has(cityId)) PlaceWar.over(player, kind, cityId).watch(player);
  });

  server.on(1523, (player, { cityId }) => {
    const own = guildOf(server, player.rid);
    // A guild can declare war only on a known city that its side does not hold. The city remembers
    // one declaration, so a later one takes the place of an earlier.
    if (!own || !citiesOf(server).has(cityId) || holds(player, cityId)) return;
    changeCity(server, cityId, { declaredBy: own });
    for (const { rid } of own.members) personOf(server, rid)?.player?.send(1523, { cityId: [cityId] });
  });

  server.on(1108, (player) => {
    // A player can stand in a queue more than once, himself and as a shadow; each entry gives a
    // row of its own, with number 1.
    const armyList = ownWars().flatMap(({ place: cityId, queue }) => {
      const { atkList, defList } = queue.list();
      return [...atkList, ...defList]
        .filter(({ rid }) => rid === player.rid)
        .map(({ status, isShadow }) => ({ cityId, status, isShadow, number: 1 }));
    });
    player.send(1108, { armyList });
  });

  server.on(1110, (player) => {
    const own = guildOf(server, player.rid);
    const time = server.seconds();
    // The types are 1 for a war that the own guild has declared, 2 for one declared on a city of
    // its own, 3 for raids, 4 for running fights and 5 for the event on the map. Where `time` is
    // not replaced, it is the present.
    const entry = (type: number, cityId: number, guild: Guild | undefined) => {
      return { type, cityId, time, sectName: guild?.name ?? '', joinCnt: 0 };
    };
    const declared = [...citiesOf(server).values()].flatMap(({ id, declaredBy, comesAt, holder }) => {
      if (!declaredBy || !own) return [];
      if (declaredBy === own) return entry(1, id, own);
      return holder === own ? { ...entry(2, id, declaredBy), time: comesAt } : [];
    });
    const running = ownWars().filter(({ queue }) => queue.attackers.length > 0);
    const { beginTs = 0, cityIds = [], yugaoCityIds = [] } = raidOf(server) ?? {};
    const raids = [...cityIds, ...yugaoCityIds].map((id) => ({ ...entry(3, id, undefined), time: beginTs }));
    const { jhsjState }: PushFields<1101> = partsOfMap(server, player);
    const events = jhsjState
      ? [{ ...entry(5, jhsjState.cityId ?? 0, undefined), time: jhsjState.endTs ?? 0, joinCnt: GUESTS }]
      : [];
    const fights = running.map((war) => entry(4, war.place, attackers.get(war)));
    player.send(1110, { warList: [...declared, ...events, ...raids, ...fights] });
  });

  /** Who has driven off most, people and guilds. */
  const ranksIn = (war: PlaceWar | undefined) => {
    // Without a war, as when 1524 asks about a quiet city, the lists stay empty and nobody has a
    // rank.
    const roleRanks = ranked([...(war?.kills ?? [])].flatMap(([rid, count]) => beaten(rid, count)));
    const guilds = new Map<string, Hunter>();
    // The kills of a guild are the sum of its people's. If hunters have 5, 4 and 3 and the first
    // and last share a guild, it comes first with 8 and the other guild second with 4. Guildless
    // hunters appear only among the people.
    for (const one of roleRanks) {
      const killNum = one.killNum + (guilds.get(one.guildId)?.killNum ?? 0);
      if (one.guildId) guilds.set(one.guildId, { ...one, killNum });
    }
    const sectRanks = ranked([...guilds.values()]);
    const ownRanks = (player: Player) => ({
      myRank: roleRanks.find(({ rid }) => rid === player.rid),
      mySectRank: sectRanks.find(({ guildId }) => guildId === guildOf(server, player.rid)?.id),
    });
    return { roleRanks, sectRanks, ownRanks };
  };

  server.on(1524, (player, { cityId }) => {
    // `ownRanks` is a function and must not go into the message; only what it finds for this
    // player does.
    const { ownRanks, ...ranks } = ranksIn(ownWars().find(({ place }) => place === cityId));
    player.send(1524, { ...ranks, ...ownRanks(player) });
  });

  /** Whoever has driven off somebody has what the order promises, and what his place brings. */
  const payOrder = (war: PlaceWar) => {
    const { ownRanks } = ranksIn(war);
    const city = server.row('lingdi', war.place);
    // This goes through everybody the server knows as a player, not just the company, so one who
    // drove off somebody and then left is paid too.
    for (const player of server.players.values()) {
      const { myRank, mySectRank } = ownRanks(player);
      // Orders are given before the first season.
      if (!myRank || seasonOf(player) > 0) continue;
      // Three rewards add up: that of the city, that of his own rank and that of his guild's rank.
      // One that has no text is read as an empty one.
      const rewards = [
        city?.haolingjl,
        server.row('haolingrank', myRank.rank)?.reward,
        server.row('haolingrank', mySectRank?.rank ?? 0)?.sectReward,
      ];
      const things = rewards.flatMap((text) => parseThings(text ?? ''));
      post(player, Letter.order, [city?.name ?? '', `第${myRank.rank}名`], things);
    }
  };

  const payRaid = (player: Player, cityId: number) => {
    const last = server.idsOf('menpnpc').at(-1) ?? 1;
    // The world level is kept within the rows: a level of 0 reads row 1, and if the last row is
    // 60, a level of 75 reads row 60. The last id listed is taken for the highest.
    const row = server.row('menpnpc', Math.min(last, Math.max(1, worldLevel(server))));
    const name = server.row(isPowerWar(player) ? 's2lingdi' : 'lingdi', cityId)?.name ?? '';
    post(player, Letter.raid, [name], parseThings(row?.[RAID_REWARDS[seasonOf(player)] ?? ''] ?? ''));
  };

  // The result is a list so that `flatMap` simply drops an unknown `rid`. The rank of 0 only fills
  // the field until `ranked` sets it.
  const beaten = (rid: string, killNum: number): Hunter[] => {
    const person = personOf(server, rid);
    const guild = guildOf(server, rid);
    if (!person) return [];
    const { name, quality: qulity, level: lv, head: headId, frame: headBox } = person;
    const { id: guildId = '', name: sectName = '', flag: sectFlag = 0 } = guild ?? {};
    return [{ rid, guildId, rank: 0, killNum, name, qulity, lv, headId, headBox, sectName, sectFlag }];
  };
}

/** Somebody who has driven off others, and his guild; without one its id is empty. */
interface Hunter extends HaoLingRank {
  readonly rid: string;
  readonly guildId: string;
}

/**
 * Sorts a copy, so the caller's list keeps its order. Equal counts still get different ranks, in
 * the order they came: 7, 4 and 4 become 1, 2 and 3.
 */
const ranked = (entries: readonly Hunter[]): Hunter[] =>
  [...entries].sort((a, b) => b.killNum - a.killNum).map((entry, index) => ({ ...entry, rank: index + 1 }));
