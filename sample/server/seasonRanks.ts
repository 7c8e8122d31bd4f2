import { AttrId } from '../../src/defs/GameEnum';
import type { ArmySeasonRank, RoleSeasonRank } from '../../src/proto/gen/types';
import { DEEDS, onDeed } from './events/deeds';
import type { GameServer } from './GameServer';
import { guildOf, guildsOf } from './guilds';
import { citiesOf } from './jianghu';
import { type Player, perPlayer } from './Player';
import { everybody, nameOf, type Person } from './people';
import { citiesOfPower, Land } from './powers/lands';
import { leaderOfPower, powerOf, powersOf } from './powers/powers';
import { seasonDay, seasonEnd, seasonOf } from './season';

const PLACES = 50;
const POWERS_SEASON = 2;
/** What a deed is worth; fighting for cities counts most. */
const WAR = 30;
const OTHER = 10;
/** The best of the road earns so much a day, the next a little less. */
const BEST = 180;
const STEP = 0.965;
/** What a ready role has earned each day before. */
const READY = 40;
/** The city whose holder bears the title of the first season. */
const CAPITAL = 61;
const TITLE_ROW = 101;
/** The power whose people bore it at the end of the first season. */
const FIRST_WINNER = 1;

/** Points that came as a reward, for example for building in a city. */
const rewarded = (player: Player): number =>
  player.get(seasonOf(player) === POWERS_SEASON ? AttrId.SaiJiRankJiFen2 : AttrId.SaiJiRankJiFen);

/** Not who comes first to the city: each guild has some of the best. */
const luckOf = ({ rid }: Person) => (Number(rid) * 7919) % 1009;

interface Scored {
  readonly person: Person;
  readonly score: number;
}

/** The rankings of the season, and who bears its title. */
export function seasonRanks(server: GameServer): void {
  const earned = perPlayer((player) => ({ score: player.level > 1 ? READY * seasonDay(player) : 0 }));
  onDeed(server, (player, isDone) => {
    if (isDone('war')) earned(player).score += WAR;
    else if (Object.keys(DEEDS).some(isDone)) earned(player).score += OTHER;
  });

  /** Everybody who plays this season, the best first. */
  const scores = (player: Player): Scored[] => {
    const days = Math.min(seasonDay(player), PLACES);
    const people = everybody(server);
    const ofRoad = people
      .filter((person) => !person.player)
      .sort((a, b) => luckOf(a) - luckOf(b))
      .map((person, index) => ({ person, score: Math.round(BEST * days * STEP ** index) }));
    const players = people.flatMap((person) =>
      person.player && seasonOf(person.player) === seasonOf(player)
        ? [{ person, score: earned(person.player).score + rewarded(person.player) }]
        : [],
    );
    return [...ofRoad, ...players].sort((a, b) => b.score - a.score);
  };

  const placeOf = ({ person, score }: Scored, index: number): RoleSeasonRank => {
    const { name, head, frame: headBox, quality } = person;
    return { rank: index < PLACES && score > 0 ? index + 1 : 0, score, name, head, quality, headBox };
  };

  const guildPlaces = (all: readonly Scored[]): (ArmySeasonRank & { id: string })[] => {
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
    const all = scores(player);
    const places = all.map(placeOf);
    const mine = places[all.findIndex(({ person }) => person.player === player)];
    const guilds = guildPlaces(all);
    const own = guilds.find(({ id }) => id === guildOf(server, player.rid)?.id);
    const powers = seasonOf(player) === POWERS_SEASON ? [...powersOf(server)] : [];
    const shiliRanks = powers
      .sort((a, b) => b.level - a.level || b.experience - a.experience)
      .map(({ level, experience, name }, index) => ({
        rank: index + 1,
        score: level,
        armyName: name,
        flagId: experience,
      }));
    const ownPower = shiliRanks.find(({ armyName }) => armyName === powerOf(player)?.name);
    player.send(2714, {
      endTime: seasonEnd(player),
      roleSeasonRanks: places.slice(0, PLACES),
      armySeasonRanks: guilds,
      shiliRanks,
      ...(mine && { myRoleSeasonRank: mine }),
      ...(own && { myArmySeasonRank: own }),
      ...(ownPower && { myShiliRank: ownPower }),
    });
  });

  server.on(2716, (player) => {
    const holder = citiesOf(server).get(CAPITAL)?.holder;
    player.send(2716, { id: TITLE_ROW, armyId: holder?.id ?? '0', armyName: holder?.name ?? '' });
  });

  /** What the player's power has of both titles. */
  server.on(4826, (player) => {
    const power = powerOf(player);
    const supreme = power?.id === FIRST_WINNER ? 1 : 0;
    player.send(4826, { supreme, baZhu: citiesOfPower(server, power, Land.great).length });
  });

  server.on(2719, (player) => {
    const power = powersOf(server).find((one) => citiesOfPower(server, one, Land.great).length > 0);
    player.send(2719, { num: '0', name: power ? nameOf(server, leaderOfPower(server, power)) : '' });
  });
}
