/*
 * Runs two daily races side by side, each with a ranking, goals and packs of its own. Draws raise
 * the score of the race that belongs to their place, and requests 1901 to 1903 show the race,
 * claim a goal and fetch a pack. Payments mostly just raise the number of packs a player may
 * fetch. Which tables and which place belong to a race is read from `RACES`, so the handlers serve
 * both alike.
 */
import type { ChongBangGift, ChongBangRank } from '../../../../src/proto/gen/types';
import { give } from '../../bag';
import { perDay } from '../../days';
import { type DrawPlace, onDrawn } from '../../drawn';
import { parseThings } from '../../items';
import type { Player } from '../../Player';
import { giveExtra, onPaid } from '../../paid';
import { everybody, personOfPlayer, tell } from '../../people';
import type { Part } from '../frame';
import { column } from '../kinds';

/**
 * `places`, `goals` and `packs` are names of tables, to be read by `column` and `row`.
 */
interface Race {
  readonly place: DrawPlace;
  readonly places: string;
  readonly goals: string;
  readonly packs: string;
  /** What the best of the road has at the end of the day. */
  readonly best: number;
}

/** By the numbers that requests name. */
const RACES: Readonly<Record<number, Race>> = {
  1: { place: 'inn', places: 'zhaomlph', goals: 'zhaomlcj', packs: 'zhaomllibao', best: 140 },
  2: { place: 'library', places: 'cangjgph', goals: 'cangjcj', packs: 'cangjlibao', best: 110 },
};

const PLACES = 10;
const STEP = 0.8;
/**
 * A function, so that each race of each player gets its own lists instead of sharing them.
 */
const begin = () => ({ score: 0, goals: [] as number[], gifts: [] as ChongBangGift[] });

/** Both races; what was scored and bought holds for the day. */
export const races: Part = ({ server }) => {
  const days = perDay((): Record<number, ReturnType<typeof begin>> => ({ 1: begin(), 2: begin() }));
  // Holds only for the types in `RACES`; the request handlers check the type before they come
  // here.
  const stateOf = (player: Player, type: number) => days(player)[type]!;

  // Works the ranking out anew at each call, from the players' present scores and up to eight
  // people of the road. In race 1 these have 140, 112, 89 and so on, each value being rounded
  // down.
  const placesOf = (type: number): ChongBangRank[] => {
    const { places, best } = RACES[type]!;
    const entry = ({ name, head, frame, quality }: ReturnType<typeof personOfPlayer>, score: number) => ({
      rank: 0,
      name,
      head,
      headBox: frame,
      quailty: quality,
      score: String(Math.floor(score)),
    });
    const ofRoad = everybody(server).filter((person) => !person.player);
    const all = [
      ...ofRoad.slice(0, PLACES - 2).map((person, index) => entry(person, best * STEP ** index)),
      ...[...server.players.values()].map((player) => entry(personOfPlayer(player), stateOf(player, type).score)),
    ].sort((a, b) => Number(b.score) - Number(a.score));
    // Whoever lacks the points for a place takes the next one that he can hold.
    const held: ChongBangRank[] = [];
    // Goes from the best score down and tries the places after the last one held. If place 1 asks
    // for 100 and place 2 for 50, a best score of 80 takes place 2, and the next person can hold
    // place 3 at the earliest. Places may therefore stay empty, and who reaches none is left out.
    for (const person of all) {
      const rank = (held.at(-1)?.rank ?? 0) + 1;
      const free = Array.from({ length: Math.max(0, PLACES - rank + 1) }, (_, index) => rank + index).find(
        (place) => Number(person.score) >= least(places, place),
      );
      if (free) held.push({ ...person, rank: free });
    }
    return held;
  };
  const least = (table: string, place: number) => {
    // A row covers a span of places, both ends included: 4_10 stands for places 4 to 10.
    const row = server.idsOf(table).find((id) => {
      const [first = 0, last = 0] = column(server, table, id, 'mingc').split('_').map(Number);
      return place >= first && place <= last;
    });
    return Number(column(server, table, row ?? 0, 'jifen'));
  };

  const send = (player: Player, type: number) => {
    const { score, goals, gifts } = stateOf(player, type);
    const rankList = placesOf(type);
    const own = personOfPlayer(player).name;
    // 0 tells that the player holds no place.
    const myRank = rankList.find(({ name }) => name === own)?.rank ?? 0;
    player.send(1901, { rankList, myRank, myScore: score, chengJiuGetIds: goals, gifts });
  };

  onDrawn(server, (player, place, count) => {
    for (const [type, race] of Object.entries(RACES)) {
      // The keys of `RACES` come back as texts, hence the `Number`.
      if (race.place === place) stateOf(player, Number(type)).score += count;
    }
  });

  server.on(1901, (player, { type }) => {
    if (RACES[type]) send(player, type);
  });
  server.on(1902, (player, { type, id }) => {
    const race = RACES[type];
    if (!race || !server.row(race.goals, id)) return;
    const { score, goals } = stateOf(player, type);
    // A goal that is already claimed or not yet reached gets no answer.
    if (goals.includes(id) || score < Number(column(server, race.goals, id, 'mubiaotj'))) return;
    goals.push(id);
    give(player, parseThings(column(server, race.goals, id, 'jiangl')));
    player.send(1902, { id });
  });

  // Makes the record at the first need and puts it into the day's list, so changes to what it
  // returns are kept.
  const giftOf = (player: Player, type: number, id: number): ChongBangGift => {
    const { gifts } = stateOf(player, type);
    const known = gifts.find((gift) => gift.id === id);
    if (known) return known;
    const fresh = { id, buyNum: 0, getNum: 0 };
    gifts.push(fresh);
    return fresh;
  };
  server.on(1903, (player, { type, id }) => {
    const race = RACES[type];
    if (!race || !server.row(race.packs, id)) return;
    const gift = giftOf(player, type, id);
    const isFree = Number(column(server, race.packs, id, 'chongzid')) <= 0;
    // A free pack can be fetched once a day, a paid one as often as it was bought: with two bought
    // and one fetched, one more is left. One that was never bought stands at 0 and 0 and is
    // refused too.
    if (isFree ? gift.getNum > 0 : gift.buyNum <= gift.getNum) {
      tell(player, '已经领过了');
      return;
    }
    gift.getNum++;
    give(player, parseThings(column(server, race.packs, id, 'jiangl')));
    // A free pack was never bought, so the client may not know it yet.
    if (isFree) send(player, type);
    else player.send(1903, { id });
  });
  onPaid(server, (player, product) => {
    for (const [type, { packs }] of Object.entries(RACES)) {
      // Looks in both races, since the product number alone does not tell which one the pack
      // belongs to.
      const id = server.findRow(packs, { chongzid: String(product) })?.id;
      // Free packs have a number of 0 or less in this column, so such a product must not count as
      // a purchase.
      if (!id || product <= 0) continue;
      const gift = giftOf(player, Number(type), Number(id));
      // Beyond the limit `xiangou` the goods are handed out at once, and the counter stays as it
      // is.
      if (gift.buyNum >= Number(column(server, packs, Number(id), 'xiangou'))) {
        giveExtra(player, parseThings(column(server, packs, Number(id), 'jiangl')));
        continue;
      }
      // Nothing is given yet; the higher count lets request 1903 fetch the pack.
      gift.buyNum++;
      send(player, Number(type));
    }
  });
};
