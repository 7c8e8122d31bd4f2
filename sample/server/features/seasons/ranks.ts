import { AttrId } from '../../../../src/defs/GameEnum';
import type { ArmySeasonRank, RoleSeasonRank } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { holderOfCapital } from '../../kits/cities/capital';
import { citiesOfPower, Land } from '../../kits/cities/lands';
import { leaderOfPower, type Power, powerOf, powerOfGuild, powersOf } from '../../kits/cities/powers';
import { onDeed } from '../../kits/events/deeds';
import { type Place, placeOf, placesBy } from '../../kits/places';
import { placeText, rankPrize } from '../../kits/rankPrize';
import { type Guild, guildOf, guildsOf } from '../../state/people/guilds';
import { post } from '../../state/people/mail';
import { everybody, nameOf, type Person } from '../../state/people/people';
import { earn } from '../../state/role';
import {
  atSeasonEnd,
  atSeasonOver,
  POWERS_SEASON,
  perSeason,
  seasonDay,
  seasonEnd,
  seasonOf,
  seasonPhase,
  seasonStart,
  sharedInSeason,
} from '../../state/season';

const PLACES = 50;
const GUILD_PLACES = 10;
/** Row of table `mail`. */
const LETTER = 5;
/** What a deed is worth; fighting for cities counts most. */
const WAR = 30;
const OTHER = 10;
/** The best of the road earns so much a day, the next a little less. */
const BEST = 180;
const STEP = 0.965;
/** What a ready role has earned each day before. */
const READY = 40;
const TITLE_ROW = 101;

/** Head frames for the best of a season, with the last place that has them. */
export const SEASON_FRAMES = [
  { frame: 113, last: PLACES },
  { frame: 114, last: 10 },
  { frame: 115, last: 1 },
];

/** Points that came as a reward, for example for building in a city. */
const rewarded = (player: Player): number =>
  player.get(seasonOf(player) === POWERS_SEASON ? AttrId.SaiJiRankJiFen2 : AttrId.SaiJiRankJiFen);

/** Who holds the two great cities. */
interface Titles {
  readonly guild: Guild | undefined;
  readonly power: Power | undefined;
}

interface Ranks {
  readonly places: readonly Place[];
  readonly guilds: readonly (ArmySeasonRank & { readonly id: string })[];
  readonly powers: readonly (ArmySeasonRank & { readonly id: number })[];
}

/**
 * Who has held them to the end of the main phase bears the titles through the extension, whatever he loses there. The
 * places stand, too, whoever builds or leaves his guild.
 */
const settled = sharedInSeason(() => ({
  titles: undefined as Titles | undefined,
  ranks: undefined as Ranks | undefined,
}));

function titlesOf(player: Player): Titles {
  const { server } = player;
  const holdsGreat = (power: Power) => citiesOfPower(server, power, Land.great).length > 0;
  return settled(player).titles ?? { guild: holderOfCapital(server), power: powersOf(server).find(holdsGreat) };
}

/** Not who comes first to the city: each guild has some of the best. */
const luckOf = ({ rid }: Person) => (Number(rid) * 7919) % 1009;

/** The rankings of the season, and who bears its title. */
export function seasonRanks(server: GameServer): void {
  const earned = perSeason(
    (player) => ({ score: player.isVeteran ? READY * seasonDay(player) : 0 }),
    () => ({ score: 0 }),
  );
  onDeed(server, (player, deed) => {
    // Who sweeps a stage has won it, too: it counts once.
    if (seasonPhase(player) === 'main' && deed !== 'sweep') earned(player).score += deed === 'war' ? WAR : OTHER;
  });

  /** Everybody who plays this season, the best first. */
  const placesIn = (player: Player): Place[] => {
    const days = Math.min(seasonDay(player), PLACES);
    const road = everybody(server).filter((person) => !person.player);
    const order = new Map(road.sort((a, b) => luckOf(a) - luckOf(b)).map(({ rid }, index) => [rid, index]));
    return placesBy(server, (person) => {
      if (!person.player) return Math.round(BEST * days * STEP ** (order.get(person.rid) ?? 0));
      const isHere = seasonStart(person.player) === seasonStart(player) && seasonOf(person.player) === seasonOf(player);
      return isHere ? earned(person.player).score + rewarded(person.player) : 0;
    });
  };

  const ranksFor = (player: Player): Ranks => {
    const { ranks } = settled(player);
    if (ranks) return ranks;
    const places = placesIn(player);
    return { places, guilds: guildPlaces(places), powers: powerPlaces(player) };
  };

  atSeasonEnd(server, (players) => {
    const [first] = players;
    if (!first) return;
    const ranks = ranksFor(first);
    Object.assign(settled(first), { titles: titlesOf(first), ranks });
    const season = seasonOf(first);
    const { places, guilds, powers } = ranks;
    const only = { season };
    // What the guild and the power have won is for all of their people.
    for (const player of players) {
      const rank = placeOf(places, player.rid)?.rank ?? 0;
      const guild = guilds.find(({ id }) => id === guildOf(server, player.rid)?.id)?.rank ?? 0;
      const power = powers.find(({ id }) => id === powerOf(player)?.id)?.rank ?? 0;
      const prizes = {
        个人: rankPrize(server, 'seasonrank_single', rank, { only }),
        帮会: rankPrize(server, 'seasonrank_army', guild, { only, lastHolds: true }),
        势力: rankPrize(server, 'seasonrank_force', power, { only, lastHolds: true }),
      };
      const won = Object.entries(prizes).filter(([, things]) => things.length > 0);
      const sides = won.map(([side]) => side).join('、');
      const things = won.flatMap(([, ofSide]) => ofSide);
      if (things.length > 0) post(player, LETTER, [placeText(rank), sides], things);
      for (const { frame, last } of SEASON_FRAMES) if (rank > 0 && rank <= last) earn(player, 'frames', frame);
    }
  });
  // The places are to be seen until the next season begins.
  atSeasonOver(server, (players) => {
    for (const player of players) player.set([AttrId.SaiJiRankJiFen, 0], [AttrId.SaiJiRankJiFen2, 0]);
  });

  const recordOf = ({ person, score, rank }: Place): RoleSeasonRank => {
    const { name, head, frame: headBox, quality } = person;
    return { rank, score, name, head, quality, headBox };
  };

  const powerPlaces = (player: Player) =>
    (seasonOf(player) === POWERS_SEASON ? [...powersOf(server)] : [])
      .sort((a, b) => b.level - a.level || b.experience - a.experience)
      .map(({ id, level, experience, name }, index) => ({
        id,
        rank: index + 1,
        score: level,
        armyName: name,
        flagId: experience,
      }));

  const guildPlaces = (all: readonly Place[]): (ArmySeasonRank & { id: string })[] => {
    const byRid = new Map(all.map(({ person, score }) => [person.rid, score]));
    return guildsOf(server)
      .map(({ id, name, flag, members }) => {
        const score = members.reduce((sum, { rid }) => sum + (byRid.get(rid) ?? 0), 0);
        return { id, rank: 0, score, armyName: name, flagId: flag };
      })
      .sort((a, b) => b.score - a.score)
      .map((place, index) => ({ ...place, rank: index + 1 }));
  };

  server.on(2714, (player) => {
    if (seasonOf(player) === 0) return;
    const { places, guilds, powers } = ranksFor(player);
    const mine = placeOf(places, player.rid);
    const own = guilds.find(({ id }) => id === guildOf(server, player.rid)?.id);
    const ownPower = powers.find(({ id }) => id === powerOf(player)?.id);
    player.send(2714, {
      endTime: seasonEnd(player),
      roleSeasonRanks: places.slice(0, PLACES).map(recordOf),
      armySeasonRanks: guilds.slice(0, GUILD_PLACES),
      shiliRanks: [...powers],
      ...(mine && { myRoleSeasonRank: recordOf(mine) }),
      ...(own && { myArmySeasonRank: own }),
      ...(ownPower && { myShiliRank: ownPower }),
    });
  });

  server.on(2716, (player) => {
    const { guild } = titlesOf(player);
    player.send(2716, { id: TITLE_ROW, armyId: guild?.id ?? '0', armyName: guild?.name ?? '' });
  });

  /** What the player's power has of both titles. */
  server.on(4826, (player) => {
    const power = powerOf(player);
    const held = titlesOf(player);
    const supreme = power?.id === powerOfGuild(server, held.guild);
    player.send(4826, { supreme: Number(supreme), baZhu: Number(power !== undefined && power === held.power) });
  });

  server.on(2719, (player) => {
    const { power } = titlesOf(player);
    player.send(2719, { num: '0', name: power ? nameOf(server, leaderOfPower(server, power)) : '' });
  });
}
