/*
 * Runs a seasonal ladder in which players spend tries on duels and win or lose points. A player's
 * `Ladder` record holds his tries, opponents, claims and reports, while the points lie in one map
 * per server, from which ranks are worked out anew on demand. `sendState` recovers tries, draws
 * opponents if there are none and sends the whole picture; a duel spends a try, fights, keeps a
 * replay, moves the points and ends in `sendState` again. At the season's end prizes are paid from
 * the old points before points and records start over.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { Fields } from '../../src/proto';
import type { YDPlayerInfo, YDRankInfo, YDReplay } from '../../src/proto/gen/types';
import { give, take } from './bag';
import { FIELDS } from './battlefields';
import { perDay, periodsOf } from './days';
import { newsDot, sendDot } from './dots';
import { atEachEnd } from './ends';
import { addNews, DUEL_BLOWS, fight, News, ownSide } from './fight';
import type { GameServer } from './GameServer';
import { guildOf } from './guilds';
import { companyOf } from './heroes';
import { parseThings } from './items';
import { postLeft } from './mail';
import { type Player, perServer } from './Player';
import { everybody, type Person, personOf, personOfPlayer, tell } from './people';
import { payPlaces, placeOf, placesBy } from './places';
import { rankedGuilds, rankPrize } from './rankPrize';
import { Replays } from './replays';
import { companionsOf, inForm, sideOf } from './sideOf';
import { enemiesWith } from './strength';

const FIGHT = 100;
const SEASON = periodsOf(28);
const OPPONENTS = 6;
const REPORTS = 20;
const RANKS = 50;
/**
 * In seconds, as it is added to the server's clock.
 */
const RETURNS = 1_800;
const NO_RANK = '未上榜';
/** The ladder's own number. */
const LADDER = 162;
const FORM = 0.2;
/** Opponents are at most so much weaker or stronger, and bring points to match. */
const SPREAD = 0.2;
/**
 * Points for beating somebody of equal power; `worth` scales them by the square of the power
 * ratio.
 */
const WIN = 20;
const EXTRA = 10;
const LOSS = 6;
/** Row of table `mail`. */
const LETTER = 197;
/** Which rows of the prizes are for players, and which for their guilds. */
const Prize = { player: 1, guild: 2 } as const;
/** Rows of table `const`. */
const Row = { tries: 180, purchases: 182 } as const;

/**
 * Without a `person` it is a line-up of the game's own, raised to `power`. Power and points stay
 * as they were when it was drawn.
 */
interface Opponent {
  readonly person?: Person;
  readonly npcId: number;
  readonly power: number;
  readonly win: number;
}

interface Ladder {
  /**
   * Counts duels fought, won or lost; the challenge rewards go by it.
   */
  made: number;
  left: number;
  /** When the next try comes back; 0 when all are there. */
  returns: number;
  bought: number;
  claimed: number[];
  /**
   * Empty means that `sendState` has to draw new ones.
   */
  opponents: Opponent[];
  reports: Fields<YDReplay>[];
}

/** The season's ladder: duels for points with people of about one's own strength. */
export function ladder(server: GameServer): void {
  const constant = (row: number) => Number(server.row('const', row)?.args ?? 0);
  const now = () => server.seconds();
  const replays = new Replays(server, 'ladder');

  /** Points by role id; people of the road have had their fights already. */
  const roadScores = () =>
    new Map(everybody(server).flatMap(({ rid, level, player }) => (player ? [] : [[rid, level * 6] as const])));
  const season = perServer(() => ({ scores: roadScores() }));
  const places = () => placesBy(server, ({ rid }) => scoreOf(rid));

  atEachEnd(server, SEASON.end, () => {
    // Guild ranks come from the same points as the players' places, so both are worked out before
    // the map is replaced below.
    const guilds = rankedGuilds(server, scoreOf);
    const title = server.row('open', LADDER)?.name ?? '';
    payPlaces(places(), {
      letter: LETTER,
      says: ({ rank }) => [title, String(rank)],
      prize: ({ rank, person }) => [
        ...prize(rank, Prize.player),
        ...prize(guilds.find(({ id }) => id === guildOf(server, person.rid)?.id)?.rank ?? 0, Prize.guild),
      ],
    });
    season(server).scores = roadScores();
    for (const player of server.players.values()) {
      // `reachedBy` reads `made` and `claimed`, so unfetched rewards have to be gathered before
      // the record is reset.
      const waiting = reachedBy(player).map((id) => server.row('display_challenge', id)?.reward ?? '');
      postLeft(player, title, parseThings(waiting.join(',')));
      Object.assign(ladderOf(player), newLadder());
    }
  });
  const prize = (rank: number, type: number) =>
    rankPrize(server, 'display_rank', rank, { rank: 'ranking', only: { type } });

  const newLadder = (): Ladder => {
    const counts = { made: 0, left: constant(Row.tries), returns: 0, bought: 0 };
    return { ...counts, claimed: [], opponents: [], reports: [] };
  };
  /** Prices begin anew each day. */
  const ladderOf = perDay(newLadder, { renew: (_, before) => ({ ...before, bought: 0 }) });
  const scoreOf = (rid: string) => season(server).scores.get(rid) ?? 0;

  /** Players and travellers of about the player's power, and others for the places that are left. */
  const drawOpponents = (player: Player): Opponent[] => {
    const { rid, power } = personOfPlayer(player);
    const own = Number(power);
    // At a power of 1000, an opponent of 1200 brings 20 × 1.44, rounded to 29, and one of 800
    // brings 13.
    const worth = (other: number) => Math.max(5, Math.round(WIN * (other / own) ** 2));
    const isNear = (person: Person) => person.rid !== rid && Math.abs(Number(person.power) / own - 1) <= SPREAD;
    const near = everybody(server).filter(isNear);
    // Subtracting 1 for real players puts all of them ahead of the people of the road, with chance
    // deciding the order within either group.
    const people = near
      .map((person) => ({ person, order: server.random() - Number(Boolean(person.player)) }))
      .sort((a, b) => a.order - b.order)
      .slice(0, OPPONENTS)
      .map(
        ({ person }): Opponent => ({ person, npcId: 0, power: Number(person.power), win: worth(Number(person.power)) }),
      );
    // Only line-ups with at least three fighters qualify; empty and zero entries of `zdz` don't
    // count.
    const lineUps = server
      .idsOf('battleout')
      .filter((id) => (server.row('battleout', id)?.zdz ?? '').split(',').filter(Number).length > 2);
    // The free places are spread evenly over the allowed range: at a power of 1000, two of them
    // get 900 and 1100, the middles of the two halves between 800 and 1200.
    const rest = Array.from({ length: OPPONENTS - people.length }, (_, index): Opponent => {
      const strength = Math.round(
        own * (1 - SPREAD + (2 * SPREAD * (index + 0.5)) / Math.max(1, OPPONENTS - people.length)),
      );
      return { npcId: lineUps[Math.floor(server.random() * lineUps.length)]!, power: strength, win: worth(strength) };
    });
    return [...people, ...rest].sort((a, b) => a.power - b.power);
  };

  const heroesOf = (person: Person): Fields<YDPlayerInfo>['xiakes'] => {
    if (person.player) {
      const { heroes, formation } = companyOf(person.player);
      const placed = heroes.filter(({ id }) => formation.includes(id));
      return placed.map(({ sysId, quality, lv }) => ({ xiakeId: sysId, quality, lv }));
    }
    return companionsOf(server, person).map((xiakeId) => ({
      xiakeId,
      quality: Number(server.row('xiake', xiakeId)?.pinzhi),
      lv: person.level,
    }));
  };

  const recordOf = ({ person, npcId, power, win }: Opponent): Fields<YDPlayerInfo> => {
    const shown = { npcId, zl: String(power), winScore: win, extraScore: win > WIN ? EXTRA : 0 };
    if (!person) return shown;
    const { rid, name, model, quality } = person;
    const armyName = guildOf(server, rid)?.name ?? '';
    return { ...shown, rid, name, modelId: model, quality, armyName, score: scoreOf(rid), xiakes: heroesOf(person) };
  };

  // Catches up on all tries that fell due meanwhile. With 5 as the full count, 3 left, the next
  // due at 1000 and the clock at 3000, the first pass gives 4 and moves the time to 2800, the
  // second gives 5 and stops the timer with 0. Call it before `left` is read.
  const recover = (state: Ladder): void => {
    while (state.returns > 0 && state.returns <= now()) {
      state.left++;
      state.returns = state.left < constant(Row.tries) ? state.returns + RETURNS : 0;
    }
  };

  // 0 stands for no place; the whole ranking is sorted for each call.
  const rankOf = (player: Player): number => placeOf(places(), player.rid)?.rank ?? 0;

  const sendState = (player: Player): void => {
    const state = ladderOf(player);
    recover(state);
    if (state.opponents.length === 0) state.opponents = drawOpponents(player);
    player.send(3841, {
      playerInfos: state.opponents.map(recordOf),
      rank: rankOf(player),
      score: scoreOf(player.rid),
      challengeCnt: state.made,
      seasonEnd: SEASON.end(server),
      leftCnt: state.left,
      recoverTime: state.returns,
      buyCnt: state.bought,
      receivedRewards: state.claimed,
      showTheOne: 0,
    });
  };
  server.on(3841, sendState);

  /** Rewards for challenges that wait. */
  const reachedBy = (player: Player): number[] => {
    const { made, claimed } = ladderOf(player);
    // A row without a number compares as NaN and is never reached.
    const reached = (id: number) => Number(server.row('display_challenge', id)?.challenge) <= made;
    return server.idsOf('display_challenge').filter((id) => reached(id) && !claimed.includes(id));
  };
  const showWaiting = (player: Player): void => {
    sendDot(player, LADDER, reachedBy(player).length);
  };
  server.afterLogin(showWaiting);
  const markReports = newsDot(server, SysId.YDCONTEST_REPORT);

  server.on(3845, (player) => {
    ladderOf(player).opponents = drawOpponents(player);
    sendState(player);
  });

  // ---- tries ----

  /** The next purchase; who has bought all of them is told. */
  const buy = (player: Player): boolean => {
    const state = ladderOf(player);
    const rows = server.idsOf('display_buy');
    // Purchases beyond the last row cost as much as that row, which relies on the ids coming in
    // rising order.
    const row = server.row('display_buy', Math.min(state.bought + 1, rows.at(-1) ?? 0));
    const most = constant(Row.purchases) + Number(server.row('vip', player.get(AttrId.VipLv))?.type13 ?? 0);
    // The limit is checked before `take`, which already removes the price, so nobody pays for a
    // purchase that is refused.
    if (state.bought >= most) tell(player, '今日的次数都买完了。');
    else if (!row || !take(player, parseThings(row.price ?? ''))) tell(player, '元宝不够，场子不等人。');
    else {
      state.bought++;
      state.left += Number(row.get);
      return true;
    }
    return false;
  };

  server.on(3844, (player) => {
    if (!buy(player)) return;
    const { left, bought } = ladderOf(player);
    player.send(3844, { leftCnt: left, buyCnt: bought });
  });

  // ---- duels ----

  const report = (player: Player, entry: Fields<YDReplay>): void => {
    const { reports } = ladderOf(player);
    reports.unshift(entry);
    // The newest report stands first and the oldest drop out; the minimum keeps a short list from
    // being stretched with holes.
    reports.length = Math.min(reports.length, REPORTS);
  };

  server.on(3849, (player, { targetRid, targetNpcId, isBuy }) => {
    const state = ladderOf(player);
    recover(state);
    // Only somebody from the player's current draw can be challenged; an outdated choice gets the
    // present list instead.
    const chosen = state.opponents.find(({ person, npcId }) =>
      targetRid ? person?.rid === targetRid : npcId === targetNpcId,
    );
    if (!chosen) {
      tell(player, '人已经走了，看看新来的。');
      sendState(player);
      return;
    }
    // `buy` runs only when no try is left and the client has agreed to pay. It tells the player
    // itself why it failed, so the message below is for those who didn't ask to buy.
    if (state.left <= 0 && !(isBuy && buy(player))) {
      if (!isBuy) tell(player, '今天的次数用完了，歇半个时辰再来。');
      return;
    }
    // The timer starts when the count leaves its full value, so this has to come before the
    // decrement; with fewer left it keeps running.
    if (state.left === constant(Row.tries)) state.returns = now() + RETURNS;
    state.left--;
    state.made++;
    const own = ownSide(player);
    // One factor from 0.8 up to 1.2 for the whole enemy side, so equal power doesn't settle a
    // duel.
    const form = () => 1 - FORM + 2 * FORM * server.random();
    const rival = chosen.person && personOf(server, chosen.person.rid);
    const enemies = rival
      ? sideOf(server, rival, own, form())
      : inForm(enemiesWith(server, chosen.npcId, own, chosen.power), form());
    const { record, won } = fight(player, own, enemies, {
      warType: FIGHT,
      stage: 0,
      map: FIELDS.arena,
      rewards: [],
      force: DUEL_BLOWS,
    });
    // Message 3850 finds the record again by this path, which both duellists get in their reports.
    const filePath = replays.keep(record);
    const { name, quality, head, level } = personOfPlayer(player);
    const entry: Fields<YDReplay> = {
      attWin: won,
      attAvatar: head,
      attName: name,
      attQuality: quality,
      attLv: level,
      npcId: chosen.npcId,
      ...(rival && { defAvatar: rival.head, defName: rival.name, defQuality: rival.quality, defLv: rival.level }),
      filePath,
    };
    report(player, entry);
    // The rival gets the same entry, told from the attacker's side: `attWin` means that the rival
    // has lost.
    if (rival?.player) {
      report(rival.player, entry);
      markReports(rival.player, true);
    }
    const { scores } = season(server);
    // Read before the points change, since the news below shows old and new values side by side.
    const before = [rankOf(player), scoreOf(player.rid)] as const;
    // Points never fall below 0: a loss at 4 points leaves 0, not -2. A rival loses points when he
    // is beaten but gains none for holding out.
    scores.set(player.rid, Math.max(0, scoreOf(player.rid) + (won ? chosen.win : -LOSS)));
    if (rival && won) scores.set(rival.rid, Math.max(0, scoreOf(rival.rid) - LOSS));
    // After a defeat the same opponents stay, so the player can try them again.
    if (won) state.opponents = drawOpponents(player);
    const [rank, score] = before;
    addNews(record, News.rankAndScore, rank || NO_RANK, rankOf(player) || NO_RANK, score, scoreOf(player.rid));
    player.send(1801, record);
    sendState(player);
    showWaiting(player);
  });

  server.on(3842, (player) => {
    player.send(3842, { replays: ladderOf(player).reports });
    markReports(player, false);
  });
  server.on(3850, (player, { filePath }) => {
    const record = replays.find(filePath);
    if (record) player.send(1801, record);
  });

  // ---- rewards and ranks ----

  server.on(3846, (player, { rewardId }) => {
    const state = ladderOf(player);
    const row = server.row('display_challenge', rewardId);
    if (!row || state.claimed.includes(rewardId) || state.made < Number(row.challenge)) return;
    // Noted as claimed before the reward is given, so asking again brings nothing.
    state.claimed.push(rewardId);
    give(player, parseThings(row.reward ?? ''));
    player.send(3846, { rewardId });
    showWaiting(player);
  });

  server.on(3848, (player) => {
    const playerRanks = places()
      .slice(0, RANKS)
      .map(
        ({ rank, score, person: { name, quality } }): Fields<YDRankInfo> => ({
          rank,
          name,
          score,
          playerQuality: quality,
        }),
      );
    const guilds = rankedGuilds(server, scoreOf);
    // Somebody without a guild, or whose guild isn't ranked, finds nothing here and is shown 0 for
    // both.
    const own = guilds.find(({ id }) => id === guildOf(server, player.rid)?.id);
    player.send(3848, {
      playerRanks,
      armyRanks: guilds,
      armyRank: own?.rank ?? 0,
      armyScore: own?.score ?? 0,
    });
  });
}
