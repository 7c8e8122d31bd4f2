/*
 * Deals a puzzle for a region, judges the moves that come in and keeps each player's best result,
 * along with rankings, rewards and a board of comments. Starting picks a game and a deal by its
 * type; the deal goes into `running` under the player's id, moves pass through its `judge`, and
 * the first verdict leads to `finish`. Scores, likes and the count of starts belong to the player,
 * while running puzzles and boards belong to the server and are cleared at a reset.
 */
import { movesOf, pull } from '../../src/features/games/puzzles/rescue/pull';
import { type Elements, type Grid, Kind } from '../../src/features/games/puzzles/rescue/rules';
import type { GameComment, RegionRankInfo } from '../../src/proto/gen/types';
import { give } from './bag';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { isRegionOpen } from './journeys';
import { type Player, perPlayer } from './Player';
import { everybody, tell } from './people';
import { looksOf } from './role';

const REGIONS = 'travel_region';
const GAMES = 'travel_game';
/** Row of table `const` with the seconds before the start. */
const WAIT = 353;
const MOST_STARS = 3;
const LONGEST = 60;
const PLACES = 20;
/**
 * Marks a missing time. It must be checked before comparing, since -1 would beat every real time.
 */
const NONE = -1;

/** What a puzzle makes of a move: still open, or decided. */
type Verdict = { readonly won: boolean; readonly stars?: number } | undefined;

/** A dealt puzzle: what the client gets, and how its moves are judged. */
interface Deal {
  readonly data: string;
  /**
   * Stays undefined while the puzzle is open. A deal may remember earlier moves, so it serves one
   * round only.
   */
  judge(action: string): Verdict;
}

interface Running extends Deal {
  readonly region: number;
  /**
   * In milliseconds, and later than the request by the waiting time, unlike the seconds sent to
   * the client.
   */
  readonly begins: number;
}

interface Score {
  star: number;
  /** In seconds; -1 for none. */
  time: number;
  /**
   * Star counts whose reward has been handed out.
   */
  received: number[];
}

/** Somebody wrote these before the player came; who likes a puzzle says so. */
const WORDS = [
  ['我解开了。手还在抖，先喝口水。', '三星那回，是我家鸡踩的。'],
  ['别急着动手，先看一圈。', '我看了一圈，时间到了。'],
  ['做到一半想起锅里还炖着汤。', '汤好了吗？'],
] as const;

/**
 * Each item draws its number once before sorting, so the comparisons agree with each other; the
 * list passed in stays as it was.
 */
const shuffled = <T>(items: readonly T[], random: () => number): T[] =>
  items
    .map((item) => ({ item, at: random() }))
    .sort((a, b) => a.at - b.at)
    .map(({ item }) => item);

/** Every row of moves that some order of pins can bring. */
function possibleRows(grid: Grid, elements: Elements): string[][] {
  // Walks through the orders of pulling depth first. Three pins have at most 3 × 2 × 1 = 6 orders,
  // and a branch ends early when a pull decides the game.
  const rows: string[][] = [];
  const go = (state: Grid, pins: readonly number[], row: readonly string[]): void => {
    // Rows of unfinished states are kept too, beginning with the empty one before any pin is
    // pulled.
    rows.push([...row]);
    for (const pin of pins) {
      const pulled = pull(state, elements, pin);
      const next = [...row, ...movesOf(pulled)];
      const left = pins.filter((other) => other !== pin);
      if (pulled.isOver) rows.push(next);
      else go(pulled.grid, left, next);
    }
  };
  const pins = [...elements.values()].filter(({ type }) => type === Kind.pin).map(({ id }) => id);
  go(grid, pins, []);
  return rows;
}

/** The puzzle of each region: dealt, judged and remembered here. */
export function puzzles(server: GameServer): void {
  const numberIn = (table: string, id: number, column: string) => Number(server.row(table, id)?.[column] ?? 0);
  const textIn = (table: string, id: number, column: string) => server.row(table, id)?.[column] ?? '';
  const gameOf = (region: number) => numberIn(REGIONS, region, 'game_id');
  const scoresOf = perPlayer(() => new Map<number, Score>());
  /** How often each region's puzzle was begun. */
  const begunOf = perPlayer(() => new Map<number, number>());
  /** A region has its own puzzle, and others for those who come again. */
  const nextGame = (player: Player, region: number): number => {
    const own = gameOf(region);
    // The region's own game comes first, then its substitutes. With two of them, four starts bring
    // the own game, the first, the second and the own game again.
    const games = [own, ...server.idsOf(GAMES).filter((id) => numberIn(GAMES, id, 'instead_of') === own)];
    const begun = begunOf(player).get(region) ?? 0;
    begunOf(player).set(region, begun + 1);
    return games[begun % games.length]!;
  };
  // Keyed by the player's id, so a new start replaces a puzzle that is still open.
  const running = new Map<string, Running>();
  const boards = new Map<number, GameComment[]>();
  let lastComment = 0;
  server.atReset(() => {
    running.clear();
    boards.clear();
    lastComment = 0;
  });

  // Reading a region that was never played already stores an empty score, which callers may then
  // change.
  const scoreOf = (player: Player, region: number): Score => {
    const scores = scoresOf(player);
    const score = scores.get(region) ?? { star: 0, time: NONE, received: [] };
    scores.set(region, score);
    return score;
  };

  // ---- who is best ----

  const ranking = (region: number): RegionRankInfo[] => {
    const limit = numberIn(GAMES, gameOf(region), 'time');
    const all = everybody(server).flatMap(({ rid, name, head, quality, player }) => {
      const known = player && scoresOf(player).get(region);
      // People without a player get results worked out from their id, the same at each call. An id
      // ending in 0005 gives 5 × 8 = 40 in region 1: with a limit of 100 seconds that makes a time
      // of 60 and two stars.
      const seed = (Number(rid.slice(-4)) * (region + 7)) % 97;
      const time = player ? (known?.time ?? NONE) : Math.round(limit * (0.35 + (seed / 97) * 0.6));
      const star = player ? (known?.star ?? 0) : 1 + (seed < 60 ? 1 : 0) + (seed < 25 ? 1 : 0);
      // Left out are players who haven't solved the puzzle and, so that not everybody appears,
      // people whose seed divides by three.
      return time === NONE || (!player && seed % 3 === 0) ? [] : [{ rid, name, avatar: head, quality, star, time }];
    });
    return all
      .sort((a, b) => b.star - a.star || a.time - b.time)
      .slice(0, PLACES)
      .map((row, index) => ({ ...row, rank: index + 1 }));
  };
  const bestTime = (region: number) => Math.min(...ranking(region).map(({ time }) => time));

  // ---- the puzzles ----

  const deals: Readonly<Record<number, (game: number) => Deal>> = {
    // Keys are the `type` of a game. Here each move names one entry of `xy`, and the puzzle is won
    // when all have been named; repeated or unknown ones change nothing.
    1: (game) => {
      const left = new Set(textIn(GAMES, game, 'xy').split(','));
      const judge = (action: string) => {
        left.delete(action);
        return left.size === 0 ? { won: true } : undefined;
      };
      return { data: '', judge };
    },
    2: (game) => {
      const group = textIn(GAMES, game, 'xy');
      const slots = server.idsOf('travel_puzzle').filter((id) => textIn('travel_puzzle', id, 'belong_type') === group);
      const dealt = shuffled(slots, server.random);
      const judge = (action: string) => {
        // The client names pieces by their position in the dealt order, with nothing for an empty
        // place. If slots 11, 12, 13 were dealt as 13, 11, 12, the solution is `1_2_0`.
        const placed = action.split('_').map((order) => (order === '' ? 0 : dealt[Number(order)]));
        return slots.every((id, index) => placed[index] === id) ? { won: true } : undefined;
      };
      return { data: dealt.join('_'), judge };
    },
    3: (game) => {
      const count = (column: string) => textIn(GAMES, game, column).split(',').length;
      const right = count('correct_tipe');
      // Right cards have the lowest numbers: with three right and two wrong ones, 0 to 2 are right
      // and 3 and 4 wrong. Shuffling hides this order on the table, and `judge` relies on it.
      const cards = Array.from({ length: right + count('error_tips') }, (_, index) => index);
      const judge = (action: string) => {
        const placed = new Set(
          action
            .split('_')
            .map(Number)
            .filter((id) => id >= 0 && id < right),
        );
        return placed.size === right ? { won: true } : undefined;
      };
      return { data: shuffled(cards, server.random).join('_'), judge };
    },
    4: (game) => {
      const grid = textIn(GAMES, game, 'xy')
        .split(',')
        .map((row) => row.split('_').map(Number));
      // Negative cells hold no element. An id that fills several cells becomes one element.
      const known = new Set(grid.flat().filter((id) => id >= 0));
      const typeOf = (id: number) => numberIn('travel_rescue_element', id, 'type');
      const elements: Elements = new Map([...known].map((id) => [id, { id, type: typeOf(id), rotation: 0 }]));
      // Worked out once for the deal, so judging a move is only a comparison of beginnings.
      const rows = possibleRows(grid, elements);
      const moves: string[] = [];
      const judge = (action: string): Verdict => {
        const next = [...moves, action];
        // A move counts only if some row begins with all moves so far and this one. Otherwise it
        // is ignored and not remembered, and the puzzle stays open.
        if (!rows.some((row) => next.every((move, index) => row[index] === move))) return undefined;
        moves.push(action);
        // A move is two element ids, who meets whom; their kinds decide what it means.
        const met = moves.map((move) => move.split('_').map((id) => typeOf(Number(id))) as [Kind, Kind]);
        const stars = met.filter(([who, whom]) => who === Kind.hero && whom === Kind.star).length;
        const [who, whom] = met.at(-1)!;
        const isMeeting = (one: Kind, other: Kind) => one === Kind.hero && other === Kind.friend;
        // Must come before the check for a loss, which would take a meeting with hero or friend as
        // second for a defeat.
        if (isMeeting(who, whom) || isMeeting(whom, who)) return { won: true, stars };
        // An enemy in a trap is no loss, but anybody else is.
        const isLost = whom === Kind.hero || whom === Kind.friend || (whom === Kind.trap && who !== Kind.enemy);
        return isLost ? { won: false } : undefined;
      };
      return { data: '', judge };
    },
  };

  const finish = (player: Player, { region, begins }: Running, verdict: Verdict): void => {
    // Removed first, so that later moves find no puzzle and can't finish it twice.
    running.delete(player.rid);
    const game = gameOf(region);
    const won = verdict?.won ?? false;
    const limit = numberIn(GAMES, game, 'time');
    // Kept between 1 second and the limit. An answer during the countdown would otherwise give
    // zero or a negative time.
    const time = Math.min(limit, Math.max(1, Math.ceil((server.now() - begins) / 1000)));
    // The second number of each star column is the longest time for it. With 60, 40 and 20, a time
    // of 35 meets two of them and so gives two stars.
    const inTime = ['star1', 'star2', 'star3'].filter((row) => time <= Number(textIn(GAMES, game, row).split('_')[1]));
    // A verdict with its own stars goes before those for time, and more than three are cut off.
    const star = won ? Math.min(MOST_STARS, verdict?.stars ?? inTime.length) : 0;
    const score = scoreOf(player, region);
    if (won) {
      // Best stars and best time are kept apart and may come from different rounds.
      score.star = Math.max(score.star, star);
      score.time = score.time === NONE ? time : Math.min(score.time, time);
    }
    player.send(3950, { time, star, succ: won, myBestTime: score.time, bestTime: bestTime(region) });
  };

  server.on(3947, (player, { id }) => {
    const deal = deals[numberIn(GAMES, gameOf(id), 'type')];
    if (!deal || !isRegionOpen(player, id)) {
      tell(player, '这道题还没摆出来。');
      return;
    }
    const wait = Number(server.row('const', WAIT)?.args ?? 1);
    const game = nextGame(player, id);
    const dealt = deal(game);
    running.set(player.rid, { ...dealt, region: id, begins: server.now() + wait * 1000 });
    // The limit is that of the region's own game, also for a substitute. A substitute's data
    // starts with its id and a colon, which tells the client what to show.
    player.send(3947, {
      endTs: server.seconds() + wait + numberIn(GAMES, gameOf(id), 'time'),
      data: game === gameOf(id) ? dealt.data : `${game}:${dealt.data}`,
    });
  });

  server.on(3948, (player, { action }) => {
    const game = running.get(player.rid);
    // The receipt goes out before judging, so it arrives ahead of a result and also when no puzzle
    // is running.
    player.send(3948, {});
    const verdict = game?.judge(action);
    if (game && verdict) finish(player, game, verdict);
  });

  server.on(3950, (player) => {
    const game = running.get(player.rid);
    // Without a verdict the round counts as lost: no stars, and the best result stays.
    if (game) finish(player, game, undefined);
  });

  // ---- the hall ----

  server.on(3941, (player) => {
    const open = server.idsOf(REGIONS).filter((region) => isRegionOpen(player, region));
    const games = open.map((id) => {
      const { star, time } = scoreOf(player, id);
      return { id, myStar: star, myTime: time, bestTime: bestTime(id) };
    });
    player.send(3941, { games });
  });

  // Filled when first asked for and then shared by all players; later comments, replies and likes
  // go into this same list.
  const boardOf = (region: number): GameComment[] => {
    const known = boards.get(region);
    if (known) return known;
    const people = everybody(server).filter(({ player }) => !player);
    const board = WORDS.map(([content, reply], index): GameComment => {
      // Writers are chosen by arithmetic, not by chance: in region 1 the first comment comes from
      // person 5 and its reply from person 16, wrapped around the number of people.
      const [writer, replier] = [
        people[(region * 5 + index) % people.length]!,
        people[(region * 7 + index + 9) % people.length]!,
      ];
      const ts = server.seconds() - (index + 1) * 5000 * region;
      const { rid, name, head: avatar } = writer;
      return {
        cid: String(++lastComment),
        avatar,
        name,
        rid,
        likes: 9 - index * 4,
        content,
        discuss: [`${replier.name}_${reply}`],
        ts,
        isLiked: false,
      };
    });
    boards.set(region, board);
    return board;
  };
  const likedBy = perPlayer(() => new Set<string>());

  server.on(3942, (player, { id }) => {
    const { star, time, received } = scoreOf(player, id);
    // The board is shared, so each player's own likes are marked on copies.
    const comments = boardOf(id).map((one) => ({ ...one, isLiked: likedBy(player).has(one.cid) }));
    const hasComment = comments.some(({ rid }) => rid === player.rid);
    player.send(3942, {
      id,
      receivedReward: received,
      myTime: time,
      bestTime: bestTime(id),
      comments,
      hasComment,
      star,
    });
  });

  const isText = (text: string) => text.trim() !== '' && text.length <= LONGEST;

  server.on(3943, (player, { id, content }) => {
    const board = boardOf(id);
    // Each player may write one comment per region; a second one gets no answer.
    if (!isText(content) || board.some(({ rid }) => rid === player.rid)) return;
    const { rid, name } = player;
    const comment = {
      cid: String(++lastComment),
      avatar: looksOf(player).head,
      name,
      rid,
      likes: 0,
      content,
      discuss: [],
      ts: server.seconds(),
      isLiked: false,
    };
    board.push(comment);
    player.send(3943, { hasComment: true, comment });
  });

  server.on(3944, (player, { regionId, cid, content }) => {
    const comment = boardOf(regionId).find((one) => one.cid === cid);
    if (!comment || !isText(content)) return;
    // Name and text are joined by an underscore, the same form as in the replies written
    // beforehand.
    const reply = `${player.name}_${content}`;
    comment.discuss.push(reply);
    player.send(3944, { regionId, cid, content: reply });
  });

  server.on(3946, (player, { regionId, cid }) => {
    const comment = boardOf(regionId).find((one) => one.cid === cid);
    const liked = likedBy(player);
    // Comment ids run on across all regions, so one set per player is enough to stop a second
    // like.
    if (!comment || liked.has(cid)) return;
    liked.add(cid);
    comment.likes += 1;
    player.send(3946, { regionId, cid, likes: comment.likes });
  });

  server.on(3945, (player, { id }) => player.send(3945, { rankInfos: ranking(id) }));

  server.on(3949, (player, { id, star }) => {
    const score = scoreOf(player, id);
    // A reward needs a best result of at least that many stars and is given once. The list goes
    // back either way, so a refused request still shows where the player stands.
    if (star >= 1 && star <= score.star && !score.received.includes(star)) {
      score.received.push(star);
      give(player, parseThings(textIn(REGIONS, id, `star_rew${star}`)));
    }
    player.send(3949, { receivedReward: score.received });
  });
}
