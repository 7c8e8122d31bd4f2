/*
 * Turns the day's scores into rankings of players and guilds and pays for the places when the day
 * ends. `standings` works out both lists once, and `ranksFor` cuts from them what one player is
 * shown. `payEachDay` builds the same lists itself, posts the prizes and only then clears the
 * travellers' catches.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { create } from '../../../../../src/proto';
import { tomorrow } from '../../../core/days';
import { atEachEnd } from '../../../core/ends';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { placeOf, placesBy } from '../../../kits/places';
import { placesText, rankedGuilds, rankPrize } from '../../../kits/rankPrize';
import { hasSystem } from '../../../state/offerDots';
import { guildOf } from '../../../state/people/guilds';
import { post, WEEK } from '../../../state/people/mail';
import { type Person, personOf } from '../../../state/people/people';
import { scoreOf, strangersOf } from './nets';

/** What the places of a day bring. */
const LETTER = 186;
const LISTED = 50;

export const places = (server: GameServer) => placesBy(server, (person) => scoreOf(server, person));
const guildPlaces = (server: GameServer) =>
  rankedGuilds(server, (rid) => {
    const person = personOf(server, rid);
    // A member who can't be found adds nothing to his guild.
    return person ? scoreOf(server, person) : 0;
  });

/** Today's best players and guilds, the same for everybody. */
export const standings = (server: GameServer) => ({ all: places(server), guilds: guildPlaces(server) });
type Standings = ReturnType<typeof standings>;

const record = ({ name, quality, model, frame }: Person, rank: number, score: number) =>
  create('FishPersonalRankInfo', { name, quality, image: model, headBox: frame, rank, score });
const guildRecord = ({ name, rank, score }: Standings['guilds'][number]) =>
  create('FishArmyRankInfo', { armyName: name, rank, score });

export function ranksFor({ server, rid }: Player, { all, guilds }: Standings) {
  const mine = placeOf(all, rid);
  // Without a guild, or with one that isn't ranked, this is undefined and `myArmyInfo` is left
  // out. A player without a place gets rank and score 0.
  const own = guilds.find(({ id }) => id === guildOf(server, rid)?.id);
  return {
    personalRankList: all.slice(0, LISTED).map(({ person, rank, score }) => record(person, rank, score)),
    armyRankList: guilds.map(guildRecord),
    myPersonalInfo: record(personOf(server, rid)!, mine?.rank ?? 0, mine?.score ?? 0),
    ...(own && { myArmyInfo: guildRecord(own) }),
  };
}

/** Each day ends with letters to those who were good, and fresh nets on the road. */
export function payEachDay(server: GameServer): void {
  atEachEnd(server, tomorrow, () => {
    // Both lists are made before the loop, so all letters speak of the same order.
    const guilds = guildPlaces(server);
    const guildRank = (rid: string) => guilds.find(({ id }) => id === guildOf(server, rid)?.id)?.rank ?? 0;
    const all = places(server);
    // What a guild has won is for all its members, also for those who haven't fished.
    for (const player of [...server.players.values()].filter((one) => hasSystem(one, SysId.FISH))) {
      const [rank, guild] = [placeOf(all, player.rid)?.rank ?? 0, guildRank(player.rid)];
      const things = [...rankPrize(server, 'fishrank', rank), ...rankPrize(server, 'fishrank2', guild)];
      // Rank 0 means no place. A letter goes out if either place brings something; one for the
      // guild's place alone is posted with `WEEK`.
      if (things.length > 0) post(player, LETTER, [placesText(rank, guild)], things, rank > 0 ? undefined : WEEK);
    }
    // Has to come last, as the travellers' scores count in both lists. Nets and scores are drawn
    // anew when next asked for.
    strangersOf(server).clear();
  });
}
