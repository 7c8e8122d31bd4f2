/*
 * Ranks guilds and powers by the cities they hold, added up over the war days of a season, and
 * pays everybody by the place of his side when the season ends. addedUp keeps one snapshot a day
 * and reads today live; the rankings and the guild's treasure each have their own history through
 * it. The treasure opens boxes as the sum grows, and each member may choose one of twelve slots in
 * each box. Slots are shared by the guild, while the note of who has chosen goes with the player.
 */
import { SysId } from '../../../../src/defs/SysId';
import type { OccupyInfo, WuLinTreasure, ZiTreasure } from '../../../../src/proto/gen/types';
import { dayFrom, today, tomorrow } from '../../core/days';
import { keepDot } from '../../core/dots';
import { atEachEnd } from '../../core/ends';
import type { GameServer } from '../../core/GameServer';
import { type Player, perServer, tell } from '../../core/Player';
import { citiesOf } from '../../kits/cities/jianghu';
import { citiesOfPower, Land } from '../../kits/cities/lands';
import { type Power, powerOf, powersOf } from '../../kits/cities/powers';
import { leavesWithSeason } from '../../kits/left';
import { rankPrize } from '../../kits/rankPrize';
import { give } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import { titleOf } from '../../state/offerDots';
import { type Guild, guildOf, guildsOf } from '../../state/people/guilds';
import { post } from '../../state/people/mail';
import { personOf } from '../../state/people/people';
import {
  atSeasonEnd,
  POWERS_SEASON,
  perSeason,
  seasonDay,
  seasonEnd,
  seasonOf,
  sharedInSeason,
} from '../../state/season';

/** Row of table `const`: what a small and a large city bring a day. */
const YIELDS = 1091;
/** Cities of the first season from this type on are large. */
const LARGE = 2;
const SLOTS = 12;
/** What each member adds to his guild's treasure in a day. */
const A_MEMBER = 12;
/** People of the road choose this many slots before anybody else comes. */
const TAKEN_FIRST = 5;
/**
 * These numbers are sent to the client as stateForRole.
 */
const Box = { short: 0, open: 1, chosen: 2 } as const;

/**
 * How many cities of each size one side holds at this moment; yieldOf turns it into points.
 */
interface Holding {
  readonly small: number;
  readonly large: number;
}

/** So many days of the longest season are kept. */
const KEPT_DAYS = 75;
/** What the places of a war bring, by tables. */
const GUILDS_WAR = { system: SysId.SAIJI_WU_LIN, table: 'saijiwulzb_banghpm', rewards: ['reward1', 'reward'] };
/**
 * Both wars share one shape, so that the season's end can pick one of them and run the same steps.
 */
const POWERS_WAR = { system: SysId.SAIJI2_WU_LIN, table: 's2shilijl', rewards: ['S2shilijl1', 'S2shilijl'] };
/** Row of table `mail`: the place is that of the guild or power. */
const LETTER = 202;

/** The days of a player's season on which its wars are fought, up to today. They end with the main phase. */
function daysOfWar(player: Player): readonly number[] {
  const { server } = player;
  const since = Math.max(0, dayFrom(server, seasonEnd(player)));
  const day = seasonDay(player);
  // The list begins with the first day of the season and leaves out the days since its main phase
  // ended. With today 100, season day 10 and since 3, it has 7 entries, 91 to 97; with since 0 it
  // reaches 100.
  return Array.from({ length: day - since }, (_, index) => today(server) - day + 1 + index);
}

/**
 * Adds up what some days have brought: what changes hands today takes nothing of yesterday away. Days before the
 * server's start were like its first.
 */
function addedUp<Owner extends object>(
  server: GameServer,
  owners: () => readonly Owner[],
  ofToday: (owner: Owner) => number,
): (owner: Owner, days: readonly number[]) => number {
  // From the number of a day to what each owner was worth on it. Owners are keys as objects, so a
  // worth is found only with the very same guild or power.
  const daysOf = perServer(() => new Map<number, ReadonlyMap<Owner, number>>());
  const look = () => new Map(owners().map((owner) => [owner, ofToday(owner)]));
  atEachEnd(server, tomorrow, () => {
    // What the owners hold at the day's end is stored under that day. Saving day 100 drops day 25,
    // which leaves 26 to 100, the 75 days to be kept.
    const before = daysOf(server).set(today(server), look());
    before.delete(today(server) - KEPT_DAYS);
  });
  return (owner, days) => {
    const before = daysOf(server);
    // The earliest snapshot still kept stands in for days that have none.
    const [first] = before.values();
    const worthOn = (day: number) => {
      // Today is worked out live, so a city taken a minute ago counts already. An owner missing
      // from a snapshot was worth 0 that day, and before the first snapshot each day counts like
      // today.
      const known = day === today(server) ? undefined : (before.get(day) ?? first);
      return known ? (known.get(owner) ?? 0) : ofToday(owner);
    };
    // With 3 and 5 in the snapshots of two days and 4 today, the sum is 12.
    return days.reduce((sum, day) => sum + worthOn(day), 0);
  };
}

/** What the seasons' wars bring to guilds and powers. */
export function seasonWars(server: GameServer): void {
  const yieldOf = ({ small, large }: Holding): number => {
    // Of each part only the number after the underscore counts. A setting of 1_10,2_25, for
    // instance, gives 10 and 25, and one small and two large cities then bring 60.
    const [less = 0, more = 0] = server
      .setting(YIELDS)
      .split(',')
      .map((part) => Number(part.split('_')[1]));
    return small * less + large * more;
  };
  const holdingOf = (guild: Guild): Holding => {
    const held = [...citiesOf(server).values()].filter(({ holder }) => holder === guild);
    // Whatever isn't large is small: of 5 cities with 2 of type 2 or more, 3 are small.
    const large = held.filter(({ id }) => Number(server.row('lingdi', id)?.type) >= LARGE).length;
    return { small: held.length - large, large };
  };
  const scoreOf = addedUp(
    server,
    () => guildsOf(server),
    (guild) => yieldOf(holdingOf(guild)),
  );
  /** All guilds, the best first. */
  const guilds = (worthOf: (guild: Guild) => number) =>
    guildsOf(server)
      .map((guild) => ({ guild, score: worthOf(guild), armyName: guild.name }))
      .sort((a, b) => b.score - a.score)
      .map((place, index) => ({ ...place, rank: index + 1 }));
  // Without a guild nothing is found, and the handlers then leave the player's own place out of
  // the answer.
  const ownOf = <Place extends { guild: Guild }>(player: Player, places: readonly Place[]) =>
    places.find(({ guild }) => guild === guildOf(server, player.rid));

  const guildPlaces = (player: Player) => {
    // The days are worked out once, so that all guilds are measured over the same ones.
    const days = daysOfWar(player);
    return guilds((guild) => scoreOf(guild, days));
  };

  server.on(5655, (player) => {
    const places = guildPlaces(player);
    const mine = ownOf(player, places);
    player.send(5655, { endTime: seasonEnd(player), armyWuLinRanks: places, ...(mine && { myArmyWuLinRank: mine }) });
  });

  server.on(5656, (player) => {
    const places = guildPlaces(player);
    const mine = ownOf(player, places);
    player.send(5656, { info: places, ...(mine && { myinfo: mine }) });
  });

  server.on(5657, (player) => {
    // This ranks by today's cities alone, without the sum of the season. Inside this handler the
    // name hides the imported function today.
    const today = guilds((guild) => yieldOf(holdingOf(guild)));
    const places = today.map(({ guild, rank, armyName, score }): OccupyInfo & { guild: Guild } => {
      const { large, small } = holdingOf(guild);
      return { guild, rank, armyName, sect: large, door: small, srore: score };
    });
    const mine = ownOf(player, places);
    player.send(5657, { info: places, ...(mine && { myInfo: mine }) });
  });

  // A history apart from scoreOf, as it also freezes the number of members each day. A guild of 20
  // adds 240 a day to what its cities bring.
  const gathered = addedUp(
    server,
    () => guildsOf(server),
    (guild) => yieldOf(holdingOf(guild)) + guild.members.length * A_MEMBER,
  );
  guildTreasure(server, gathered);

  // Cities of the kind Land.great count for neither size and bring no points here.
  const heldBy = (power: Power): Holding => ({
    small: citiesOfPower(server, power, Land.hall).length,
    large: citiesOfPower(server, power, Land.sect).length,
  });
  const powerScoreOf = addedUp(
    server,
    () => powersOf(server),
    (power) => yieldOf(heldBy(power)),
  );
  const powers = (worthOf: (power: Power) => number) =>
    powersOf(server)
      .map((power) => ({ power, forceId: power.id, score: worthOf(power) }))
      .sort((a, b) => b.score - a.score)
      .map((place, index) => ({ ...place, rank: index + 1 }));

  const powerPlaces = (player: Player) => {
    const days = daysOfWar(player);
    return powers((power) => powerScoreOf(power, days));
  };
  const ownPower = <Place extends { forceId: number }>(player: Player, places: readonly Place[]) =>
    places.find(({ forceId }) => forceId === powerOf(player)?.id);

  // Everybody of a side has what its place brings.
  atSeasonEnd(server, (players) => {
    // One player stands for all who end the season together: his season and days give the
    // rankings, which are made once before the letters go out.
    const [first] = players;
    if (!first) return;
    const isOfPowers = seasonOf(first) === POWERS_SEASON;
    const { system, table, rewards } = isOfPowers ? POWERS_WAR : GUILDS_WAR;
    const [ofGuilds, ofPowers] = [guildPlaces(first), powerPlaces(first)];
    for (const player of players) {
      // Who has no guild or power keeps rank 0 and score 0 and so gets no letter.
      const { rank = 0, score = 0 } = (isOfPowers ? ownPower(player, ofPowers) : ownOf(player, ofGuilds)) ?? {};
      const gains = isOfPowers ? '' : server.row('saijiwulzb_hutj', rank)?.args;
      const things = [
        ...rewards.flatMap((reward) => rankPrize(server, table, rank, { reward })),
        ...parseThings(gains ?? ''),
      ];
      // Sides that held nothing have a rank, too, as the lists leave nobody out; the score keeps
      // them from being paid.
      if (score > 0 && things.length > 0) post(player, LETTER, [titleOf(server, system), String(rank)], things);
    }
  });

  server.on(5911, (player) => {
    const places = powerPlaces(player);
    const mine = ownPower(player, places);
    player.send(5911, { endTime: seasonEnd(player), forceWuLinRanks: places, ...(mine && { myForceWuLinRank: mine }) });
  });

  server.on(5912, (player) => {
    // Like 5657, this shows today's cities only, while 5911 shows the sum of the season.
    const info = powers((power) => yieldOf(heldBy(power))).map(({ power, forceId, rank, score }) => {
      const { large, small } = heldBy(power);
      return { forceId, rank, sect: large, door: small, srore: score };
    });
    player.send(5912, { info });
  });

  server.on(5913, (player) => {
    // Who holds a great city is asked live; 0 says that no power does.
    const holder = powersOf(server).find((power) => citiesOfPower(server, power, Land.great).length > 0);
    player.send(5913, { forceId: holder?.id ?? 0 });
  });
}

/** Boxes that open as a guild grows; each member chooses one slot of each. */
function guildTreasure(server: GameServer, worthOf: (guild: Guild, days: readonly number[]) => number): void {
  const boxes = () => server.idsOf('saijiwulbk_mub');
  const needs = (id: number) => Number(server.row('saijiwulbk_mub', id)?.baokz);
  // The slots that are gone, by guild and box: box 3 of guild 7 has the key 7_3. The map is shared
  // by the season, so members see each other's choices.
  const chosenIn = sharedInSeason(() => new Map<string, ZiTreasure[]>());
  /** The boxes from which a player has had something, in whichever guild he was. */
  const chosenBy = perSeason(() => new Set<number>());

  // Makes a choice without storing it; the caller has to push it. Without a site it draws one of
  // the free slots, and the site is 0 if none is left.
  const choose = (rid: string, taken: readonly ZiTreasure[], site?: number): ZiTreasure => {
    const free = Array.from({ length: SLOTS }, (_, index) => index + 1).filter(
      (slot) => !taken.some((other) => other.site === slot),
    );
    const rewards = server.idsOf('saijiwulbk_jl');
    return {
      roleName: personOf(server, rid)?.name ?? '',
      site: site ?? server.oneOf(free) ?? 0,
      rewardId: server.oneOf(rewards) ?? 0,
    };
  };

  const slotsOf = (player: Player, guild: Guild, id: number): ZiTreasure[] => {
    const all = chosenIn(player);
    const key = `${guild.id}_${id}`;
    const known = all.get(key);
    // The stored array itself is handed out, and take relies on that: what it pushes is seen by
    // the whole guild.
    if (known) return known;
    const slots: ZiTreasure[] = [];
    const ofRoad = guild.members.filter(({ rid }) => !personOf(server, rid)?.player);
    // The growing list goes into each call, so no two of them get the same slot.
    for (const { rid } of ofRoad.slice(0, TAKEN_FIRST)) slots.push(choose(rid, slots));
    all.set(key, slots);
    return slots;
  };

  // Stores the choice and marks the box as used, but checks nothing: callers make sure that the
  // box is open to the player and the slot is free.
  const take = (player: Player, id: number, slots: ZiTreasure[], site?: number): Thing[] => {
    const slot = choose(player.rid, slots, site);
    slots.push(slot);
    chosenBy(player).add(id);
    return parseThings(server.row('saijiwulbk_jl', slot.rewardId)?.baokz ?? '');
  };

  const stateOf = (player: Player, guild: Guild, id: number): number => {
    // The sum is asked first. After a change of guild, a box used before is short if the new
    // guild's sum is too low, and otherwise chosen, never open again.
    if (worthOf(guild, daysOfWar(player)) < needs(id)) return Box.short;
    return chosenBy(player).has(id) ? Box.chosen : Box.open;
  };

  // Who hasn't chosen when the next season begins gets what chance gives him.
  leavesWithSeason(server, SysId.SAIJI_BAO_KU, (player) => {
    const guild = guildOf(server, player.rid);
    if (!guild || seasonOf(player) === POWERS_SEASON) return [];
    return boxes().flatMap((id) => {
      const slots = slotsOf(player, guild, id);
      // Taking marks the box, so asking a second time brings nothing. A box with all 12 slots gone
      // brings nothing either.
      return stateOf(player, guild, id) === Box.open && slots.length < SLOTS ? take(player, id, slots) : [];
    });
  });

  keepDot(server, SysId.SAIJI_BAO_KU, (player) => {
    const guild = guildOf(server, player.rid);
    if (!guild || seasonOf(player) === POWERS_SEASON) return 0;
    // The dot shows how many boxes the player may still choose from.
    return boxes().filter((id) => stateOf(player, guild, id) === Box.open).length;
  });

  server.on(5658, (player) => {
    const guild = guildOf(server, player.rid);
    const treasureInfo = boxes().map((id): WuLinTreasure => {
      const state = guild ? stateOf(player, guild, id) : Box.short;
      return {
        id,
        num: SLOTS,
        stateForRole: state,
        openInfo: guild && state !== Box.short ? slotsOf(player, guild, id) : [],
      };
    });
    player.send(5658, {
      endTime: seasonEnd(player),
      value: guild ? worthOf(guild, daysOfWar(player)) : 0,
      treasureInfo,
    });
  });

  server.on(5659, (player, { id, site }) => {
    const guild = guildOf(server, player.rid);
    // The id and the site come from the client. An unknown box must stop here, before slotsOf
    // would store a list for it.
    if (!guild || !boxes().includes(id) || site < 1 || site > SLOTS) return;
    // This may let the people of the road choose right now, so it has to come before the slot is
    // checked.
    const slots = slotsOf(player, guild, id);
    if (stateOf(player, guild, id) !== Box.open || slots.some((slot) => slot.site === site)) {
      tell(player, '这一格有人挑过了');
      return;
    }
    give(player, take(player, id, slots, site));
    // take has just pushed the player's choice to this same array, so the last entry is his. All
    // members who are online get it, himself included.
    const slot = slots.at(-1);
    for (const other of server.online) if (guildOf(server, other.rid) === guild) other.send(5659, { id, ...slot });
  });
}
