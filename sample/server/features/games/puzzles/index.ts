/*
 * Deals the puzzles of the regions, judges and times the moves, and keeps scores, ranking and star
 * rewards. A start puts the dealt puzzle into `running` under the player's rid; moves go to its
 * judge until there is a verdict, or the player ends it himself. Both ways lead through finish,
 * which updates the score first and then sends the result. That result is also remembered, so that
 * it can be told again when no puzzle is running.
 */
import type { GC_3950, RegionRankInfo } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { everybody } from '../../../state/people/people';
import { isRegionOpen } from '../journeys';
import { commentsFor, puzzleBoard } from './board';
import { DEALS, type Deal, type Verdict } from './deals';

const REGIONS = 'travel_region';
const GAMES = 'travel_game';
/** Row of table `const` with the seconds before the start. */
const WAIT = 353;
const MOST_STARS = 3;
const PLACES = 20;
const NONE = -1;

interface Running extends Deal {
  readonly region: number;
  /**
   * In milliseconds, with the wait already added, so it lies ahead when the puzzle is dealt.
   */
  readonly begins: number;
}

interface Score {
  star: number;
  /** In seconds; -1 for none. */
  time: number;
  /**
   * Numbers of the stars whose reward was claimed.
   */
  received: number[];
}

const scoresOf = perPlayer(() => new Map<number, Score>());
/** How often each region's puzzle was begun. */
const begunOf = perPlayer(() => new Map<number, number>());
/** How the last puzzle ended: who goes on with it hasn't heard of its end, because his line broke. */
const endOf = perPlayer((): { told?: GC_3950 } => ({}));

/**
 * Stores an empty score on the first look, so an entry doesn't mean that the puzzle was won; only
 * a time other than -1 does.
 */
function scoreOf(player: Player, region: number): Score {
  const scores = scoresOf(player);
  const score = scores.get(region) ?? { star: 0, time: NONE, received: [] };
  scores.set(region, score);
  return score;
}

/** The puzzle of each region: dealt, judged and remembered here. */
export function puzzles(server: GameServer): void {
  // One puzzle for each player: a new start replaces an open one without a result.
  const running = new Map<string, Running>();
  server.atReset(() => running.clear());
  puzzleBoard(server);

  const gameOf = (region: number) => Number(server.row(REGIONS, region)?.game_id);
  const rowOf = (game: number) => server.row(GAMES, game) ?? {};
  const limitOf = (region: number) => Number(rowOf(gameOf(region)).time ?? 0);

  /** The stars that a time brings; none where they are to be picked up. */
  const starsIn = (region: number, time: number): number => {
    const { star1, star2, star3 } = rowOf(gameOf(region));
    // Counts the bounds that the time keeps. With upper ends of 30, 60 and 90, a time of 45 keeps
    // two and brings two stars. A missing column gives NaN, which no time keeps.
    return [star1, star2, star3].filter((bounds = '') => time <= Number(bounds.split('_')[1])).length;
  };

  /** A region has its own puzzle, and others for those who come again. */
  const nextGame = (player: Player, region: number): number => {
    const own = gameOf(region);
    // The own puzzle comes first, then its substitutes, and then it starts over: with two
    // substitutes the fourth start brings the own one again. Starts are counted, not wins, so
    // giving up moves on as well.
    const games = [own, ...server.idsOf(GAMES).filter((id) => Number(rowOf(id).instead_of) === own)];
    const begun = begunOf(player).get(region) ?? 0;
    begunOf(player).set(region, begun + 1);
    return games[begun % games.length]!;
  };

  /** The travellers have tried most puzzles, each as well as his number wants it. */
  const ranking = (region: number): RegionRankInfo[] => {
    const limit = limitOf(region);
    const all = everybody(server).flatMap(({ rid, name, head, quality, player }) => {
      // Reads the map directly, as scoreOf would store an empty score for everybody who is looked
      // at.
      const known = player && scoresOf(player).get(region);
      const seed = (Number(rid.slice(-4)) * (region + 7)) % 97;
      // The seed, 0 to 96, comes from the rid alone, so a traveller keeps his time from call to
      // call. With a limit of 120 and seed 48 it is 120 * 0.596, rounded to 72.
      const time = player ? (known?.time ?? NONE) : Math.round(limit * (0.25 + (seed / 97) * 0.7));
      const picked = 1 + (seed < 60 ? 1 : 0) + (seed < 25 ? 1 : 0);
      const star = player ? (known?.star ?? 0) : starsIn(region, time) || picked;
      return time === NONE || (!player && seed % 3 === 0) ? [] : [{ rid, name, avatar: head, quality, star, time }];
    });
    // More stars go before a shorter time.
    return all
      .sort((a, b) => b.star - a.star || a.time - b.time)
      .slice(0, PLACES)
      .map((row, index) => ({ ...row, rank: index + 1 }));
  };
  const bestTime = (region: number) => Math.min(...ranking(region).map(({ time }) => time));

  const finish = (player: Player, { region, begins }: Running, verdict: Verdict): void => {
    // Taken out first, so a late move finds no puzzle and can't end it twice.
    running.delete(player.rid);
    const won = verdict?.won ?? false;
    // Part of a second counts as a whole one: 12.3 becomes 13. A win during the wait would give a
    // negative time and counts as 1.
    const time = Math.min(limitOf(region), Math.max(1, Math.ceil((server.now() - begins) / 1000)));
    const star = won ? Math.min(MOST_STARS, verdict?.stars ?? starsIn(region, time)) : 0;
    const score = scoreOf(player, region);
    if (won) {
      // Best stars and best time are kept apart and may come from different rounds.
      score.star = Math.max(score.star, star);
      score.time = score.time === NONE ? time : Math.min(score.time, time);
    }
    // The score must be stored by now, because bestTime reads it back through the ranking.
    const told = { time, star, succ: won, myBestTime: score.time, bestTime: bestTime(region) };
    endOf(player).told = told;
    player.send(3950, told);
  };

  const tellEndAgain = (player: Player): void => {
    const { told } = endOf(player);
    if (told) player.send(3950, told);
  };

  server.on(3941, (player) => {
    const open = server.idsOf(REGIONS).filter((region) => isRegionOpen(player, region));
    const games = open.map((id) => {
      const { star, time } = scoreOf(player, id);
      return { id, myStar: star, myTime: time, bestTime: bestTime(id) };
    });
    player.send(3941, { games });
  });

  server.on(3942, (player, { id }) => {
    const { star, time, received } = scoreOf(player, id);
    const comments = commentsFor(player, id);
    player.send(3942, {
      id,
      receivedReward: received,
      myTime: time,
      bestTime: bestTime(id),
      comments,
      hasComment: comments.some(({ rid }) => rid === player.rid),
      star,
    });
  });

  server.on(3945, (player, { id }) => player.send(3945, { rankInfos: ranking(id) }));

  server.on(3947, (player, { id }) => {
    const own = gameOf(id);
    // The type of the own puzzle also decides how a substitute is dealt, so both must be of the
    // same type.
    const deal = DEALS[Number(rowOf(own).type)];
    if (!deal || !isRegionOpen(player, id)) {
      tell(player, '这道题还没摆出来。');
      return;
    }
    const wait = Number(server.setting(WAIT));
    // Comes after the refusal above, since it counts the start.
    const game = nextGame(player, id);
    const dealt = deal(rowOf(game), server);
    running.set(player.rid, { ...dealt, region: id, begins: server.now() + wait * 1000 });
    // A substitute puts its number before the data, as in "12:", while the own puzzle sends the
    // data alone. endTs is in seconds, unlike `begins`.
    player.send(3947, {
      endTs: server.seconds() + wait + limitOf(id),
      data: game === own ? dealt.data : `${game}:${dealt.data}`,
    });
  });

  server.on(3948, (player, { action }) => {
    const game = running.get(player.rid);
    // The move is answered before it is judged, so this reply goes out ahead of the result.
    player.send(3948, {});
    if (!game) tellEndAgain(player);
    const verdict = game?.judge(action);
    if (game && verdict) finish(player, game, verdict);
  });

  server.on(3949, (player, { id, star }) => {
    const score = scoreOf(player, id);
    // Any star up to the best result can be claimed, in any order, but each just once.
    if (star >= 1 && star <= score.star && !score.received.includes(star)) {
      score.received.push(star);
      give(player, parseThings(server.row(REGIONS, id)?.[`star_rew${star}`] ?? ''));
    }
    player.send(3949, { receivedReward: score.received });
  });

  server.on(3950, (player) => {
    const game = running.get(player.rid);
    // Ending it without a verdict counts as lost: no stars, and the score stays as it was.
    if (game) finish(player, game, undefined);
    else tellEndAgain(player);
  });
}
