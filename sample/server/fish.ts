/*
 * Registers the requests of the water and the payout of its places. A player sits down with 3321,
 * lands one random fish per cycle with 3326 and empties the net into the bag with 3323, while
 * 3324, 3334 and 3325 list and rob the nets of others. Nets and logs are kept per player, score
 * and robberies left per day; a traveller's net and score are drawn on first need. A player's
 * catch or robbery ends in `showRanks`, which reaches everybody sitting there with a connection.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { create, type FishGrabRecord, type FishInfo } from '../../src/proto';
import { give } from './bag';
import { perDay, tomorrow } from './days';
import { atEachEnd } from './ends';
import type { GameServer } from './GameServer';
import { guildOf } from './guilds';
import { WEEK } from './mail';
import { type Player, perPlayer, perServer } from './Player';
import { type Person, personOf, strengthOf, tell, travellersOf } from './people';
import { payPlaces, placeOf, placesBy } from './places';
import { placeText, rankedGuilds, rankPrize } from './rankPrize';

const LOOTS = 10;
/** What the places of a day bring. */
const LETTER = 186;
const LASTS = 2 * 60 * 60;
const LISTED = 50;
/** Sorts of log records. */
const ROBBED_BY_ME = 1;
const ROBBED = 2;
/** One catch in so many is robbed by somebody. */
const ROBBERS = 0.15;
/**
 * Length of a target list, the step to the next one, and the number of travellers from whom
 * `robbed` draws.
 */
const TARGETS = 6;
const KEPT_LOGS = 50;

/** Somebody of the road. */
interface Angler {
  readonly net: FishInfo[];
  readonly score: number;
}

/** The fishing event: a catch at the end of each cycle, and nets that others may rob. */
export function fish(server: GameServer): void {
  const kinds = () => server.idsOf('fish');
  const worthOf = (id: number) => Number(server.row('fish', id)?.score ?? 0);
  const cycle = () => Number(server.row('const', 118)?.args);
  const strangers = perServer(() => new Map<string, Angler>());
  /** Who sits at the water. */
  const inside = perServer(() => new Set<Player>());
  const watching = () => [...inside(server)].filter(({ connection }) => connection);

  const stateOf = perPlayer(() => ({
    net: kinds().map((id) => ({ id, num: 0 })),
    since: 0,
    show: 0,
    log: [] as FishGrabRecord[],
    /** Whose nets the list begins with. */
    first: 0,
  }));

  const dayOf = perDay(() => ({ loots: LOOTS, score: 0 }));

  // Draws a kind by weight. With weights 5, 3 and 2 and a draw of 0.6, `left` starts at 6, falls
  // to 1 and then to -2, so the second kind bites. A kind of weight 0 can't be drawn.
  const bite = (): number => {
    const weights = kinds().map((id) => Number(server.row('fish', id)?.weight ?? 0));
    let left = server.random() * weights.reduce((sum, weight) => sum + weight, 0);
    return kinds().find((_, i) => {
      left -= weights[i] ?? 0;
      return left < 0;
    })!;
  };

  // Draws 0 to 3 of each kind and a score from 50 to 449, and remembers both. Without the map each
  // look would show other fish, and a robbery would leave no trace.
  const anglerOf = (rid: string): Angler => {
    const all = strangers(server);
    const known = all.get(rid);
    if (known) return known;
    const net = kinds().map((id) => ({ id, num: Math.floor(server.random() * 4) }));
    const angler = { net, score: 50 + Math.floor(server.random() * 400) };
    all.set(rid, angler);
    return angler;
  };
  // Hands out the kept array itself, so `take` on it changes what the owner and the next target
  // list see.
  const netOf = ({ rid, player }: Person) => (player ? stateOf(player).net : anglerOf(rid).net);
  const take = (net: readonly FishInfo[], id: number): boolean => {
    const own = net.find((entry) => entry.id === id);
    if (!own?.num) return false;
    own.num--;
    return true;
  };

  /** The people of the city fish; those of the guilds throw a line now and then. */
  const isHere = (rid: string) => travellersOf(server).some((someone) => someone.rid === rid);
  // Three sources: the day's score for a player, the drawn one for a traveller on the road, and
  // the level for anybody else, such as a guild member who isn't travelling.
  const scoreOf = ({ rid, player }: Pick<Person, 'rid' | 'player'>): number => {
    if (player) return dayOf(player).score;
    return isHere(rid) ? anglerOf(rid).score : strengthOf(rid).lv;
  };
  const places = () => placesBy(server, scoreOf);
  const guildPlaces = () => rankedGuilds(server, (rid) => scoreOf(personOf(server, rid) ?? { rid }));

  // `showRanks` passes both lists in, so that they are worked out once for all watchers. Someone
  // without a place gets rank and score 0; without a ranked guild `myArmyInfo` is left out.
  const ranksFor = (player: Player, all = places(), guilds = guildPlaces()) => {
    const record = ({ name, quality, model, frame }: Person, rank: number, score: number) =>
      create('FishPersonalRankInfo', { name, quality, image: model, headBox: frame, rank, score });
    const mine = placeOf(all, player.rid);
    const own = guilds.find(({ id }) => id === guildOf(server, player.rid)?.id);
    const guildRecord = ({ name, rank, score }: (typeof guilds)[number]) =>
      create('FishArmyRankInfo', { armyName: name, rank, score });
    return {
      personalRankList: all.slice(0, LISTED).map(({ person, rank, score }) => record(person, rank, score)),
      armyRankList: guilds.map(guildRecord),
      myPersonalInfo: record(personOf(server, player.rid)!, mine?.rank ?? 0, mine?.score ?? 0),
      ...(own && { myArmyInfo: guildRecord(own) }),
    };
  };
  /** Whoever sits at the water sees who is ahead. */
  const showRanks = (): void => {
    const lists = [places(), guildPlaces()] as const;
    for (const player of watching()) player.send(3327, ranksFor(player, ...lists));
  };

  atEachEnd(server, tomorrow, () => {
    const guilds = guildPlaces();
    const guildRank = (rid: string) => guilds.find(({ id }) => id === guildOf(server, rid)?.id)?.rank ?? 0;
    payPlaces(places(), {
      letter: LETTER,
      lasts: WEEK,
      says: ({ rank, person }) => [placeText(rank), placeText(guildRank(person.rid))],
      prize: ({ rank, person }) => [
        ...rankPrize(server, 'fishrank', rank),
        ...rankPrize(server, 'fishrank2', guildRank(person.rid)),
      ],
    });
    // Only after `places()` has been read: cleared earlier, the travellers would be paid by
    // freshly drawn scores. The next look gives them new nets.
    strangers(server).clear();
  });

  /** Players whose nets hold something come first; each look at the water shows others. */
  const targetsOf = (player: Player) => {
    const all = places();
    // `netOf` would invent a net for anybody without a player, so those who aren't on the road are
    // left out first.
    const people = all.map(({ person }) => person).filter((one) => one.player || isHere(one.rid));
    const others = people.filter((one) => one.rid !== player.rid && netOf(one).some(({ num }) => num > 0));
    others.sort((a, b) => Number(Boolean(b.player)) - Number(Boolean(a.player)));
    // Starts the list at `first`, folded into its length. With 8 others and `first` at 12 it
    // begins at index 4 and shows 4, 5, 6, 7, 0 and 1.
    const from = others.length > 0 ? stateOf(player).first % others.length : 0;
    return [...others.slice(from), ...others.slice(0, from)].slice(0, TARGETS).map((one) => {
      const { rid, name, quality, model, power } = one;
      const { rank = 0, score = 0 } = placeOf(all, rid) ?? {};
      const looks = { rid, name, quality, image: model, zhanli: power, armyName: guildOf(server, rid)?.name ?? '' };
      return create('FishGrabTarget', { ...looks, score, rank, fishList: netOf(one) });
    });
  };
  const sendTargets = (player: Player) =>
    player.send(3324, { grabCD: 0, targetList: targetsOf(player), refreshTime: server.seconds() });

  server.on(3321, (player) => {
    const state = stateOf(player);
    const now = server.seconds();
    state.since = now;
    inside(server).add(player);
    const { show, net } = state;
    player.send(3321, {
      ...ranksFor(player),
      grabCnt: dayOf(player).loots,
      endTime: now + LASTS,
      fishStartTime: now,
      show,
      fishList: net,
    });
  });

  server.on(3326, (player) => {
    const state = stateOf(player);
    // Too early is ignored without an answer: with `since` at 100 and a cycle of 30, nothing bites
    // before 130.
    if (server.seconds() < state.since + cycle()) return;
    const id = bite();
    const own = state.net.find((entry) => entry.id === id);
    if (own) own.num++;
    dayOf(player).score += worthOf(id);
    // Counts from now, not from the end of the last cycle, so a long wait yields one fish and not
    // several.
    state.since = server.seconds();
    player.send(3326, { id, fishStartTime: state.since });
    showRanks();
    if (server.random() < ROBBERS) robbed(player);
  });

  const note = (player: Player, type: number, name: string, fishId: number): void => {
    const { log } = stateOf(player);
    log.push({ type, time: server.seconds(), name, fishId });
    if (log.length > KEPT_LOGS) log.shift();
  };
  /** Somebody has taken a fish out of the player's net. */
  const tellRobbed = (player: Player, robber: string, fishId: number): void => {
    note(player, ROBBED, robber, fishId);
    player.send(3331, { rid: player.rid, fishList: stateOf(player).net });
    player.send(3330, {});
  };
  const robbed = (player: Player) => {
    const robber = travellersOf(server)[Math.floor(server.random() * TARGETS)];
    // `take` is both test and deed: `find` stops at the first kind it could take one of. With
    // fewer than six travellers the index may hit nobody, and nothing is stolen.
    const id = robber && kinds().find((kind) => take(stateOf(player).net, kind));
    if (id) tellRobbed(player, robber.name, id);
  };

  server.on(3323, (player, { id }) => {
    // An `id` of 0 asks for the whole net. These are the net's own entries, so setting `num` to 0
    // below empties it.
    const caught = stateOf(player).net.filter((entry) => entry.num > 0 && (id === 0 || entry.id === id));
    if (caught.length === 0) {
      tell(player, '篓里还空着，等竿再动一动。');
      return;
    }
    give(
      player,
      caught.map((entry) => ({ type: AttrId.Tool, id: entry.id, num: entry.num })),
    );
    // One less than the fish taken: 3 and 2 give 4 notes, a single fish none. The sum must come
    // before the entries are set to 0.
    const more = caught.reduce((sum, { num }) => sum + num, -1);
    for (const entry of caught) entry.num = 0;
    player.send(3323, { id });
    for (let i = 0; i < more; i++) server.noteDone(player, 3323);
  });

  server.on(3324, sendTargets);
  server.on(3334, (player) => {
    const state = stateOf(player);
    state.first += TARGETS;
    sendTargets(player);
  });

  server.on(3325, (player, { rid, id }) => {
    const day = dayOf(player);
    const victim = rid === player.rid ? undefined : personOf(server, rid);
    // `take` comes last because it removes the fish: tried before the count of robberies, it would
    // cost the victim a fish that nobody gets.
    if (!victim || day.loots === 0 || !take(netOf(victim), id)) {
      tell(player, '手慢了，没抢着');
      sendTargets(player);
      return;
    }
    day.loots--;
    day.score += worthOf(id);
    note(player, ROBBED_BY_ME, victim.name, id);
    give(player, [{ type: AttrId.Tool, id, num: 1 }]);
    player.send(3325, { id, addScore: worthOf(id), grabCnt: day.loots, grabCD: 0 });
    // The victim is skipped, as `tellRobbed` sends him his net itself.
    for (const other of watching()) if (other.rid !== rid) other.send(3331, { rid, fishList: netOf(victim) });
    if (victim.player) tellRobbed(victim.player, player.name, id);
    showRanks();
  });

  server.on(3328, (player) => void inside(server).delete(player));
  // Someone who logs out without sending 3328 would otherwise stay in the set.
  server.afterLogout((player) => void inside(server).delete(player));
  server.on(3329, (player) => player.send(3329, { recordList: stateOf(player).log }));
  server.on(3332, (player, { msg }) => {
    if (!msg.trim()) return;
    player.send(3332, { msg, bcd: server.seconds() });
    for (const other of watching()) if (other !== player) other.send(3332, { msg, bcd: 0 });
  });
  server.on(3333, (player, { show }) => {
    stateOf(player).show = show;
    player.send(3333, { show });
  });
}
