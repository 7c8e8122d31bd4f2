import { type Fields, TipEnum } from '../../src/proto';
import type { BossPlayerModel, BossRankInfo, BossRobRecord } from '../../src/proto/gen/types';
import { strengthOf, travellersOf } from './crowd';
import { enemySide, fight, ownSide } from './fight';
import type { GameServer } from './GameServer';
import { guildOf, guildsOf } from './guilds';
import { type Player, perPlayer } from './Player';
import { looksOf } from './role';

const BOSS = 490002;
const BOSS_CONFIG = 1;
const ROUND = 1800;
const FRIENDLY_FIGHT = 100;
const BOSS_SHARE = 1.1;
const PAUSE = 30;
const ROB = 120;
const CHALLENGE = 300;
const BARRAGES = 2;
/** Somebody strikes at the boss every few seconds. */
const STRIKE_PAUSE = 5_000;

/** The leader of the jianghu, who is always on his stage here. The travellers fight him all day. */
export function guildBoss(server: GameServer): void {
  const stateOf = perPlayer(() => ({
    robs: 5,
    robEnd: 0,
    challenges: 3,
    challengeEnd: 0,
    score: 260,
    records: [] as Fields<BossRobRecord>[],
    strikes: undefined as NodeJS.Timeout | undefined,
  }));

  const strikers = () => travellersOf(server).slice(0, 9);
  const scoreOf = (rid: string) => strengthOf(rid).lv * 17;
  const now = () => server.seconds();

  const modelOf = (player: Player): Fields<BossPlayerModel> => ({
    rid: player.rid,
    name: player.name,
    modelId: player.heroId,
    quality: 2,
    title: looksOf(player).title,
  });

  const placed = (entries: readonly Fields<BossRankInfo>[]): Fields<BossRankInfo>[] =>
    [...entries].sort((a, b) => (b.score ?? 0) - (a.score ?? 0)).map((entry, index) => ({ ...entry, rank: index + 1 }));

  const ranksOf = (player: Player) => {
    const { score } = stateOf(player);
    const { head, frame } = looksOf(player);
    const others = strikers().map(({ rid, name, zizhi, modelId }) => ({
      id: rid,
      name,
      quality: zizhi,
      head: modelId,
      headBox: 101 + (Number(rid) % 6),
      score: scoreOf(rid),
    }));
    const playerRank = placed([
      ...others,
      { id: player.rid, name: player.name, quality: 2, head, headBox: frame, score },
    ]);
    const own = guildOf(server, player.rid);
    const armyRank = placed(
      guildsOf(server).map((guild) => ({
        id: guild.id,
        name: guild.name,
        score: guild.level * 900 + (guild === own ? score : 0),
      })),
    );
    const mine = armyRank.find(({ id }) => id === own?.id);
    return {
      playerRank,
      armyRank,
      myRank: playerRank.find(({ id }) => id === player.rid)?.rank ?? 0,
      myScore: score,
      myArmyRank: mine?.rank ?? 0,
      myArmySocre: mine?.score ?? 0,
    };
  };

  const strike = (player: Player): void => {
    const all = strikers();
    const attacker = all[Math.floor(server.random() * all.length)];
    if (!player.connection || !attacker) {
      clearInterval(stateOf(player).strikes);
      return;
    }
    const { rid, name, zizhi } = attacker;
    const damage = String(scoreOf(rid) * 37);
    player.send(3921, { attRid: rid });
    player.send(3923, { damage, confId: 1 + (Number(rid) % BARRAGES), name, quality: zizhi });
  };

  server.on(3911, (player) => {
    const { robs, robEnd, challenges, challengeEnd } = stateOf(player);
    const startTime = now() - (now() % ROUND);
    const models = [
      modelOf(player),
      ...strikers().map(({ rid, name, modelId, zizhi, title }) => ({ rid, name, modelId, title, quality: zizhi })),
    ];
    player.send(3911, {
      robCnt: robs,
      robCd: robEnd,
      challCnt: challenges,
      challCd: challengeEnd,
      startTime,
      endTime: startTime + ROUND,
      bossId: BOSS,
      bossConfigId: BOSS_CONFIG,
      models,
      rankInfo: ranksOf(player),
    });
    const state = stateOf(player);
    clearInterval(state.strikes);
    state.strikes = setInterval(() => strike(player), STRIKE_PAUSE).unref();
  });

  server.on(3912, (player) => {
    clearInterval(stateOf(player).strikes);
    player.send(3912, {});
  });

  server.on(3914, (player) => {
    const { playerRank } = ranksOf(player);
    const players = playerRank
      .filter(({ id }) => id !== player.rid)
      .map(({ id = '', name, quality, score, rank }) => ({
        rid: id,
        name,
        quality,
        score,
        rank,
        armyName: guildOf(server, id)?.name ?? '',
        zhanli: strengthOf(id).power,
      }));
    player.send(3914, { players });
  });

  server.on(3916, (player, { targetRid }) => {
    const state = stateOf(player);
    const target = strikers().find(({ rid }) => rid === targetRid);
    if (!target || state.robs <= 0 || state.robEnd > now()) return;
    state.robs--;
    state.robEnd = now() + PAUSE;
    state.score += ROB;
    const armyName = guildOf(server, targetRid)?.name ?? '';
    state.records.push({ isRob: true, name: target.name, armyName, scoreDiff: ROB, ts: now(), quality: target.zizhi });
    player.send(3916, { robCnt: state.robs, robCd: state.robEnd });
    player.send(3919, ranksOf(player));
    player.send(1005, { type: TipEnum.FLOWORD, content: `从${target.name}那里抢来${ROB}积分。` });
  });

  server.on(3917, (player) => {
    const state = stateOf(player);
    if (state.challenges <= 0 || state.challengeEnd > now()) return;
    state.challenges--;
    state.challengeEnd = now() + PAUSE;
    state.score += CHALLENGE;
    const own = ownSide(player);
    const rules = { warType: FRIENDLY_FIGHT, stage: 0, rewards: [] };
    player.send(1801, fight(player, own, enemySide(server, BOSS, own, BOSS_SHARE), rules).record);
    player.send(3917, { challCnt: state.challenges, challCd: state.challengeEnd });
    player.send(3919, ranksOf(player));
  });

  server.on(3918, (player) => player.send(3918, { records: stateOf(player).records }));
  server.on(3919, (player) => player.send(3919, ranksOf(player)));

  server.on(3925, (player, { content }) => {
    player.send(3925, {});
    player.send(3924, { name: player.name, quality: 2, content });
  });
}
