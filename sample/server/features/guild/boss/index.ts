import { SysId } from '../../../../../src/defs/SysId';
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import type { Fields } from '../../../../../src/proto';
import type { BossRobRecord } from '../../../../../src/proto/gen/types';
import { perDay } from '../../../core/days';
import { newsDot } from '../../../core/dots';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { isWritten } from '../../../core/words';
import { FIELDS } from '../../../kits/battle/battlefields';
import { addNews, enemySide, fight, News, ownSide } from '../../../kits/battle/fight';
import { strengthened } from '../../../kits/battle/fighter';
import { effectsOf, type Pairs } from '../../../state/attributes';
import { guildOf } from '../../../state/people/guilds';
import { type Person, personOf, personOfPlayer } from '../../../state/people/people';
import { Stage } from './Stage';

const BOSS = 490002;
const BOSS_CONFIG = 1;
const FRIENDLY_FIGHT = 100;
/**
 * So much of what a hero has the leader has for each who comes: one more hero brings more points, and all stay on their
 * feet, for only who has won is told what points it has brought.
 */
const BOSS_SHARE = 0.075;
const PAUSE = 30;
const ROB = 120;
const RECORDS = 30;

const newDay = () => ({
  robs: 5,
  robEnd: 0,
  challenges: 3,
  challengeEnd: 0,
  records: [] as Fields<BossRobRecord>[],
});
const dayOf = perDay(newDay, { renew: (_, { records }) => ({ ...newDay(), records }) });

/** The leader of the jianghu, who is always on his stage. Players and travellers fight him side by side. */
export function guildBoss(server: GameServer): void {
  // The next one follows at once, so nobody hears that there is no leader any more.
  const stage = new Stage(server, (player) => {
    const { robs: robCnt, challenges: challCnt } = dayOf(player);
    show(player, stage);
    player.send(3920, { bossId: BOSS, bossConfigId: BOSS_CONFIG, robCnt, challCnt, endTime: stage.times.end });
  });
  server.atReset(() => stage.clear());
  visits(server, stage);
  robbery(server, stage);
  challenges(server, stage);
}

function show(player: Player, stage: Stage): void {
  const { robs, robEnd, challenges, challengeEnd } = dayOf(player);
  const { begun, end } = stage.times;
  player.send(3911, {
    robCnt: robs,
    robCd: robEnd,
    challCnt: challenges,
    challCd: challengeEnd,
    startTime: begun,
    endTime: end,
    bossId: BOSS,
    bossConfigId: BOSS_CONFIG,
    models: stage.models,
    rankInfo: stage.ranksFor(player),
  });
}

function visits(server: GameServer, stage: Stage): void {
  server.on(3911, (player) => {
    stage.enter(player);
    show(player, stage);
  });

  server.on(3912, (player) => {
    stage.leave(player);
    player.send(3912, {});
  });
  server.afterLogout((player) => stage.leave(player));

  server.on(3919, (player) => player.send(3919, stage.ranksFor(player)));

  server.on(3925, (player, { content }) => {
    if (!isWritten(player, content)) return;
    player.send(3925, {});
    const { name, quality } = personOfPlayer(player);
    for (const other of stage.watching) other.send(3924, { name, quality, content });
  });
}

/** Players take points from each other. */
function robbery(server: GameServer, stage: Stage): void {
  const markRecords = newsDot(server, SysId.FACTION_BOSS_ROB_RECORD);
  /** What one's own guild has earned counts for oneself, too. */
  const isRival = (player: Player, rid = ''): boolean => {
    const own = guildOf(server, player.rid);
    return rid !== player.rid && (!own || guildOf(server, rid) !== own);
  };

  server.on(3914, (player) => {
    const others = stage.playerRanks().filter(({ id, score }) => isRival(player, id) && (score ?? 0) > 0);
    const players = others.map(({ id = '', name, quality, score, rank }) => {
      const armyName = guildOf(server, id)?.name ?? '';
      return { rid: id, name, quality, score, rank, armyName, zhanli: personOf(server, id)?.power ?? '0' };
    });
    player.send(3914, { players });
  });

  const note = (player: Player, other: Person, isRob: boolean, scoreDiff: number): void => {
    const { records } = dayOf(player);
    const armyName = guildOf(server, other.rid)?.name ?? '';
    records.push({ isRob, name: other.name, armyName, scoreDiff, ts: server.seconds(), quality: other.quality });
    records.splice(0, records.length - RECORDS);
  };

  /** Why a player can't take so much now; "" when he can. */
  const refusal = (player: Player, booty: number): string => {
    const { robs, robEnd } = dayOf(player);
    if (robs <= 0) return '今天抢够了，给别人留一点。';
    if (robEnd > server.seconds()) return '手还酸着，歇一歇再抢。';
    return booty <= 0 ? '他身上一分积分也没有了。' : '';
  };

  server.on(3916, (player, { targetRid }) => {
    const target = personOf(server, targetRid);
    const booty = Math.min(ROB, stage.scoreOf(targetRid));
    if (!target) return;
    // He may have joined the guild meanwhile.
    const refused = isRival(player, targetRid) ? refusal(player, booty) : '如今是一个帮会的人，积分不用抢了。';
    if (refused) {
      tell(player, refused);
      return;
    }
    const today = dayOf(player);
    today.robs--;
    today.robEnd = server.seconds() + PAUSE;
    stage.earn(player.rid, booty);
    stage.earn(targetRid, -booty);
    note(player, target, true, booty);
    if (target.player) {
      note(target.player, personOfPlayer(player), false, booty);
      markRecords(target.player, true);
    }
    player.send(3916, { robCnt: today.robs, robCd: today.robEnd });
    stage.showRanks();
    tell(player, `从${escapeHtml(target.name)}那里抢来${booty}积分。`);
  });

  server.on(3918, (player) => {
    player.send(3918, { records: dayOf(player).records });
    markRecords(player, false);
  });
}

/** Whoever hits harder gets more: ten times the damage brings a hundred points more. */
const pointsFor = (damage: number): number => Math.max(100, Math.round(100 * Math.log10(damage + 1)) - 200);

/** The leader's arts, which stand beside him, do what their texts say. */
const artsOf = (server: GameServer): Pairs =>
  (server.row('jtboss', BOSS_CONFIG)?.key ?? '')
    .split('_')
    .flatMap((art) => effectsOf(server, server.row('jtbossxinf', art)?.desc));

function challenges(server: GameServer, stage: Stage): void {
  server.on(3917, (player) => {
    const today = dayOf(player);
    if (today.challenges <= 0 || today.challengeEnd > server.seconds()) return;
    today.challenges--;
    today.challengeEnd = server.seconds() + PAUSE;
    const own = ownSide(player);
    const rules = { warType: FRIENDLY_FIGHT, stage: 0, map: FIELDS.hall, rewards: [] };
    const boss = enemySide(server, BOSS, own, BOSS_SHARE * own.fighters.length);
    const fighters = boss.fighters.map((one) => strengthened(one, artsOf(server)));
    const { record } = fight(player, own, { ...boss, fighters }, rules);
    const damage = own.fighters.reduce((sum, one) => sum + one.damage, 0);
    const before = stage.scoreOf(player.rid);
    stage.earn(player.rid, pointsFor(damage));
    addNews(record, News.score, before, stage.scoreOf(player.rid));
    player.send(1801, record);
    player.send(3917, { challCnt: today.challenges, challCd: today.challengeEnd });
    stage.showStrike(personOfPlayer(player), damage);
    stage.showRanks();
  });
}
