/*
 * Runs a ladder of duels that lasts a season, with opponents to draw, tries to buy, rewards for
 * duels made and prizes by place. `standing` keeps points, tries and reports, `opponents` chooses
 * whom one may meet, and the handlers here join both with the fight and the messages. A duel
 * begins with 3849: the opponent is found, a try used, the fight fought and reported, the points
 * moved and the new state sent. At the end of a season the old places are paid before the new
 * season begins.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../src/defs/SysId';
import type { Fields } from '../../../../../src/proto';
import type { YDRankInfo, YDReplay } from '../../../../../src/proto/gen/types';
import { periodsOf } from '../../../core/days';
import { newsDot } from '../../../core/dots';
import { atEachEnd } from '../../../core/ends';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { addNews, DUEL_BLOWS, fight, News, ownSide } from '../../../kits/battle/fight';
import { Replays } from '../../../kits/battle/replays';
import { inForm, sideOf } from '../../../kits/battle/sideOf';
import { enemiesWith } from '../../../kits/battle/strength';
import { payPlaces } from '../../../kits/places';
import { rankedGuilds, rankPrize } from '../../../kits/rankPrize';
import { give, take } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { guildOf } from '../../../state/people/guilds';
import { postLeft } from '../../../state/people/mail';
import { type Person, personOf, personOfPlayer } from '../../../state/people/people';
import { asTheyAre, drawOpponents, type Opponent, recordOf } from './opponents';
import {
  addScore,
  beginSeason,
  keepReport,
  LADDER,
  ladderOf,
  newLadder,
  placesIn,
  rankOf,
  reachedBy,
  recovered,
  scoreOf,
  showWaiting,
  useTry,
} from './standing';

const SEASON = periodsOf(28);
const RULES = { warType: 100, stage: 0, map: FIELDS.arena, rewards: [], force: DUEL_BLOWS };
const RANKS = 50;
const NO_RANK = '未上榜';
const FORM = 0.2;
/**
 * What the beaten side loses, be it the challenger or his rival.
 */
const LOSS = 6;
/** Row of table `mail`. */
const LETTER = 197;
/** Which rows of the prizes are for players, and which for their guilds. */
const Prize = { player: 1, guild: 2 } as const;
/** Row of table `const`. */
const PURCHASES = 182;

/** The season's ladder: duels for points with people of about one's own strength. */
export function ladder(server: GameServer): void {
  endSeasons(server);
  server.afterLogin(showWaiting);
  server.on(3841, sendState);
  server.on(3845, (player) => {
    // Stored before the state is sent, because `sendState` draws by itself only when the list is
    // empty.
    ladderOf(player).opponents = drawOpponents(player);
    sendState(player);
  });
  server.on(3844, (player) => {
    // `buy` has already told the player why it failed.
    if (!buy(player)) return;
    const { left, bought } = ladderOf(player);
    player.send(3844, { leftCnt: left, buyCnt: bought });
  });
  duels(server);
  rewards(server);
}

function endSeasons(server: GameServer): void {
  // One table holds the prizes of players and guilds; `type` picks the rows.
  const prize = (rank: number, type: number) =>
    rankPrize(server, 'display_rank', rank, { rank: 'ranking', only: { type } });

  atEachEnd(server, SEASON.end, () => {
    const guilds = rankedGuilds(server, (rid) => scoreOf(server, rid));
    const title = server.row('open', LADDER)?.name ?? '';
    const guildRank = (rid: string) => guilds.find(({ id }) => id === guildOf(server, rid)?.id)?.rank ?? 0;
    payPlaces(placesIn(server), {
      letter: LETTER,
      // It pays for both places.
      says: ({ rank, person }) => {
        const guild = guildRank(person.rid);
        // With place 3 and guild place 2 the text is `3名，帮会第2`; without a place for the guild it
        // is just `3`.
        return [title, guild > 0 ? `${rank}名，帮会第${guild}` : String(rank)];
      },
      prize: ({ rank, person }) => [...prize(rank, Prize.player), ...prize(guildRank(person.rid), Prize.guild)],
    });
    // Must follow `payPlaces`, which needs the places of the season that ends.
    beginSeason(server);
    for (const player of server.players.values()) {
      // Read before the ladder is replaced below, since it depends on what the player has reached
      // this season.
      const waiting = reachedBy(player).map((id) => server.row('display_challenge', id)?.reward ?? '');
      postLeft(player, title, parseThings(waiting.join(',')));
      // Who was away still wants to know who has beaten him.
      Object.assign(ladderOf(player), { ...newLadder(player), reports: ladderOf(player).reports });
    }
  });
}

function sendState(player: Player): void {
  const { server } = player;
  const state = recovered(player);
  // Opponents already drawn stay and are only brought up to date, so asking for the state doesn't
  // shuffle them.
  state.opponents = state.opponents.length > 0 ? asTheyAre(player, state.opponents) : drawOpponents(player);
  player.send(3841, {
    playerInfos: state.opponents.map((opponent) => recordOf(server, opponent)),
    rank: rankOf(player),
    score: scoreOf(server, player.rid),
    challengeCnt: state.made,
    seasonEnd: SEASON.end(server),
    leftCnt: state.left,
    recoverTime: state.returns,
    buyCnt: state.bought,
    receivedRewards: state.claimed,
    showTheOne: 0,
  });
}

/** The next purchase; who has bought all of them is told. */
function buy(player: Player): boolean {
  const { server } = player;
  const state = ladderOf(player);
  const rows = server.idsOf('display_buy');
  // Purchases beyond the last row cost as much as that row: with rows 1 to 5, 3 bought lead to row
  // 4 and 9 bought to row 5.
  const row = server.row('display_buy', Math.min(state.bought + 1, rows.at(-1) ?? 0));
  const more = server.number('vip', player.get(AttrId.VipLv), 'type13');
  // The VIP level adds its own number to the common limit. This is tested before anything is taken
  // from the bag.
  if (state.bought >= Number(server.setting(PURCHASES)) + more) {
    tell(player, '今日的次数都买完了。');
    return false;
  }
  // `take` stands last among the checks, so the price is paid only when nothing else can stop the
  // purchase.
  if (!row || !take(player, parseThings(row.price ?? ''))) {
    tell(player, '元宝不够，场子不等人。');
    return false;
  }
  state.bought++;
  state.left += Number(row.get);
  return true;
}

function duels(server: GameServer): void {
  const replays = new Replays(server, 'ladder');
  const markReports = newsDot(server, SysId.YDCONTEST_REPORT);

  const meet = (player: Player, { npcId, power }: Opponent, rival: Person | undefined) => {
    const own = ownSide(player);
    // Gives a factor round 1: a random 0 makes 0.8, 0.5 makes 1, and the top stays just below 1.2.
    // It is drawn anew for each duel.
    const form = () => 1 - FORM + 2 * FORM * server.random();
    // A rival who is a person fights with his own side; otherwise enemies are built from `npcId`
    // and `power`.
    const enemies = rival ? sideOf(server, rival, own, form()) : inForm(enemiesWith(server, npcId, own, power), form());
    return fight(player, own, enemies, RULES);
  };

  const report = (player: Player, npcId: number, rival: Person | undefined, attWin: boolean, filePath: string) => {
    const { name, quality, head, level } = personOfPlayer(player);
    const entry: Fields<YDReplay> = {
      attWin,
      attAvatar: head,
      attName: name,
      attQuality: quality,
      attLv: level,
      npcId,
      filePath,
      ...(rival && { defAvatar: rival.head, defName: rival.name, defQuality: rival.quality, defLv: rival.level }),
    };
    keepReport(player, entry);
    if (!rival?.player) return;
    // The rival gets the same entry, so `attWin` tells in both logs whether the challenger won.
    keepReport(rival.player, entry);
    markReports(rival.player, true);
  };

  server.on(3849, (player, { targetRid, targetNpcId, isBuy }) => {
    const state = recovered(player);
    // A person is found by `targetRid`, anyone else by `targetNpcId`. Who isn't in the player's
    // own list can't be challenged.
    const chosen = state.opponents.find(({ person, npcId }) =>
      targetRid ? person?.rid === targetRid : npcId === targetNpcId,
    );
    if (!chosen) {
      tell(player, '人已经走了，看看新来的。');
      sendState(player);
      return;
    }
    // `buy` runs only if no try is left and the client asked for it. As it gives its own reasons,
    // the text below is for those who didn't ask.
    if (state.left <= 0 && !(isBuy && buy(player))) {
      if (!isBuy) tell(player, '今天的次数用完了，歇两刻钟再来。');
      return;
    }
    // The try is used before the fight, so a defeat costs one too.
    useTry(player);
    // Looked up again, as the person in the list dates from when it was last sent or drawn; it
    // stays undefined for an opponent without a person.
    const rival = chosen.person && personOf(server, chosen.person.rid);
    const { record, won } = meet(player, chosen, rival);
    report(player, chosen.npcId, rival, won, replays.keep(record, rival?.rid));
    // Kept before the points move, because the news below compares old and new.
    const [rank, score] = [rankOf(player), scoreOf(server, player.rid)];
    addScore(server, player.rid, won ? chosen.win : -LOSS);
    // A beaten rival who stands at 0 loses nothing. One who is a player is told and sent his new
    // state.
    if (rival && won && scoreOf(server, rival.rid) > 0) {
      addScore(server, rival.rid, -LOSS);
      if (rival.player) {
        tell(rival.player, `有人在会武场上赢了你，少了${LOSS}分。`);
        sendState(rival.player);
      }
    }
    // After a defeat the same opponents stay and can be tried again.
    if (won) state.opponents = drawOpponents(player);
    const now = [rankOf(player) || NO_RANK, scoreOf(server, player.rid)] as const;
    // Has to be added before the record is sent. Rank 0, which means no place, is shown as
    // `NO_RANK`.
    addNews(record, News.rankAndScore, rank || NO_RANK, now[0], score, now[1]);
    player.send(1801, record);
    sendState(player);
    showWaiting(player);
  });

  server.on(3842, (player) => {
    player.send(3842, { replays: ladderOf(player).reports });
    // Opening the reports puts out the dot that `report` lit.
    markReports(player, false);
  });
  server.on(3850, (player, { filePath }) => replays.show(player, filePath));
}

function rewards(server: GameServer): void {
  server.on(3846, (player, { rewardId }) => {
    const state = ladderOf(player);
    const row = server.row('display_challenge', rewardId);
    // A reward is given once and only after enough duels; any other request gets no answer.
    if (!row || state.claimed.includes(rewardId) || state.made < Number(row.challenge)) return;
    state.claimed.push(rewardId);
    give(player, parseThings(row.reward ?? ''));
    player.send(3846, { rewardId });
    showWaiting(player);
  });

  server.on(3848, (player) => {
    const playerRanks = placesIn(server)
      .slice(0, RANKS)
      .map(({ rank, score, person }): Fields<YDRankInfo> => {
        return { rank, name: person.name, score, playerQuality: person.quality };
      });
    const armyRanks = rankedGuilds(server, (rid) => scoreOf(server, rid));
    // Who has no ranked guild is sent 0 for its place and score.
    const own = armyRanks.find(({ id }) => id === guildOf(server, player.rid)?.id);
    player.send(3848, { playerRanks, armyRanks, armyRank: own?.rank ?? 0, armyScore: own?.score ?? 0 });
  });
}
