/*
 * Runs a boss fight in rounds of half an hour, in which players gain points by challenging the
 * boss or robbing one another. The scores of the running round are the shared state: `current`
 * opens a round when one is first needed and books its end, `earn` changes the scores, and the
 * rankings are worked out from them anew. News goes to the players in `stage` who are still
 * connected. At the end `payRound` posts the prizes and `nextRound` opens another round only if
 * somebody is watching. Daily tries and cooldowns are kept apart from the round, in `stateOf`.
 */
import { SysId } from '../../src/defs/SysId';
import { escapeHtml } from '../../src/engine/text/escapeHtml';
import type { Fields } from '../../src/proto';
import type { BossPlayerModel, BossRankInfo, BossRobRecord } from '../../src/proto/gen/types';
import { FIELDS } from './battlefields';
import { perDay } from './days';
import { sendDot } from './dots';
import { atEnd } from './ends';
import { addNews, enemySide, fight, News, ownSide } from './fight';
import type { GameServer } from './GameServer';
import { guildOf, guildsOf } from './guilds';
import { post, WEEK } from './mail';
import type { Player } from './Player';
import { type Person, personOf, personOfPlayer, strengthOf, tell, travellersOf } from './people';
import { rankPrize } from './rankPrize';

const BOSS = 490002;
const BOSS_CONFIG = 1;
const ROUND = 1800;
const FRIENDLY_FIGHT = 100;
const BOSS_SHARE = 1.1;
const PAUSE = 30;
const ROB = 120;
const CHALLENGE = 300;
const BARRAGES = 2;
/** Letters with the prizes of a round. */
const OWN_LETTER = 23;
const GUILD_LETTER = 24;
const STRIKERS = 9;
const RECORDS = 30;
/** Somebody strikes at the boss every few seconds. */
const STRIKE_PAUSE = 5_000;

/** The leader of the jianghu, who is always on his stage. Players and travellers fight him side by side. */
export function guildBoss(server: GameServer): void {
  // A function, not a constant, so that each player gets a `records` array of his own.
  const newDay = () => ({
    robs: 5,
    robEnd: 0,
    challenges: 3,
    challengeEnd: 0,
    records: [] as Fields<BossRobRecord>[],
  });
  // A new day brings back the tries and clears the cooldowns, but the records of robberies are
  // carried over.
  const stateOf = perDay(newDay, { renew: (_, { records }) => ({ ...newDay(), records }) });

  /** Players who have opened the stage. */
  const stage = new Set<Player>();
  let strikes: NodeJS.Timeout | undefined;
  server.atReset(() => stage.clear());

  const strikers = () => travellersOf(server).slice(0, STRIKERS);
  const now = () => server.seconds();

  /** The round that is on, with what everybody has earned in it, by role id. None runs while nobody fights. */
  let round: { begun: number; scores: Map<string, number> } | undefined;
  server.atReset(() => {
    round = undefined;
  });
  const current = () => {
    if (round) return round;
    // Rounds lie on fixed multiples of 1800 seconds, whenever the first caller comes: at second
    // 4000 the round began at 3600 and ends at 5400.
    const begun = now() - (now() % ROUND);
    // Travellers start with 17 points for each level, so a player finds somebody to rob at once:
    // level 40 begins with 680.
    round = { begun, scores: new Map(strikers().map(({ rid }) => [rid, strengthOf(rid).lv * 17])) };
    // `payRound` reads the standings through `current`, so it has to run while this round is still
    // set; once `nextRound` has dropped it, `current` would open a fresh one.
    atEnd(server, begun + ROUND, payRound);
    server.at(begun + ROUND, nextRound);
    return round;
  };
  const scoreOf = (rid: string): number => current().scores.get(rid) ?? 0;

  const watching = (): Player[] => [...stage].filter((player) => player.connection);
  // Points never fall below zero. Somebody without an entry counts as 0 and gets one here.
  const earn = (rid: string, gain: number): void => {
    current().scores.set(rid, Math.max(0, scoreOf(rid) + gain));
  };

  const modelOf = ({ rid, name, model, quality, title }: Person): Fields<BossPlayerModel> => ({
    rid,
    name,
    modelId: model,
    quality,
    title,
  });
  const modelsOf = (rids: readonly string[]) => rids.flatMap((rid) => personOf(server, rid) ?? []).map(modelOf);

  // Sorts a copy, highest first, and numbers it from 1. Equal scores don't share a place: 80, 50
  // and 50 become 1, 2 and 3, the last two in the order they came in.
  const placed = (entries: readonly Fields<BossRankInfo>[]): Fields<BossRankInfo>[] =>
    [...entries].sort((a, b) => (b.score ?? 0) - (a.score ?? 0)).map((entry, index) => ({ ...entry, rank: index + 1 }));

  const playerRanks = () =>
    placed(
      [...current().scores].flatMap(([rid, score]) => {
        const person = personOf(server, rid);
        if (!person) return [];
        const { name, quality, head, frame } = person;
        return { id: rid, name, quality, head, headBox: frame, score };
      }),
    );

  /** A guild has what its members have earned. */
  const guildRanks = () =>
    placed(
      guildsOf(server).map(({ id, name, members }) => ({
        id,
        name,
        score: members.reduce((sum, { rid }) => sum + scoreOf(rid), 0),
      })),
    );

  // The lists are parameters so that a caller who serves many players works them out once; by
  // default they are made anew. A player without a guild gets 0 for its rank and score.
  const ranksFor = (player: Player, playerRank = playerRanks(), armyRank = guildRanks()) => {
    const mine = armyRank.find(({ id }) => id === guildOf(server, player.rid)?.id);
    return {
      playerRank,
      armyRank,
      myRank: playerRank.find(({ id }) => id === player.rid)?.rank ?? 0,
      myScore: scoreOf(player.rid),
      myArmyRank: mine?.rank ?? 0,
      myArmySocre: mine?.score ?? 0,
    };
  };

  const showRanks = (): void => {
    const lists = [playerRanks(), guildRanks()] as const;
    for (const player of watching()) player.send(3919, ranksFor(player, ...lists));
  };

  /** Whoever has earned something is paid for his place and for his guild's; then the next leader comes. */
  const payRound = (): void => {
    const lists = [playerRanks(), guildRanks()] as const;
    for (const player of server.players.values()) {
      const { myRank, myScore, myArmyRank } = ranksFor(player, ...lists);
      const prize = rankPrize(server, 'banghuibossjifen', myRank);
      const share = rankPrize(server, 'jtbossjifen2', myArmyRank);
      if (myScore > 0 && prize.length > 0) post(player, OWN_LETTER, [String(myRank)], prize, WEEK);
      if (myScore > 0 && share.length > 0) post(player, GUILD_LETTER, [String(myArmyRank)], share, WEEK);
    }
  };
  const nextRound = (): void => {
    round = undefined;
    // Without watchers the round stays unset, and no new end is booked until somebody asks for the
    // scores again.
    if (watching().length === 0) return;
    const { begun, scores } = current();
    for (const player of watching()) {
      const { robs, challenges } = stateOf(player);
      const next = { bossId: BOSS, bossConfigId: BOSS_CONFIG, robCnt: robs, challCnt: challenges };
      // An entry of 0 puts the player into the ranking that `showRanks` sends below.
      scores.set(player.rid, 0);
      player.send(3922, { nextStart: begun });
      player.send(3920, { ...next, endTime: begun + ROUND });
    }
    showRanks();
  };

  /** Everybody on the stage sees somebody strike. */
  const showStrike = ({ rid, name, quality }: Person, damage: number): void => {
    const confId = 1 + (Number(rid) % BARRAGES);
    for (const player of watching()) {
      player.send(3921, { attRid: rid });
      player.send(3923, { damage: String(damage), confId, name, quality });
    }
  };

  // Plays a strike for show: no score changes, and the damage is the attacker's score times 37, so
  // 680 points show as 25160. With nobody watching the timer ends itself, and the next player to
  // open the stage starts it again.
  const strikeOn = (): void => {
    const all = strikers();
    const attacker = personOf(server, all[Math.floor(server.random() * all.length)]?.rid ?? '');
    if (watching().length > 0 && attacker) {
      showStrike(attacker, scoreOf(attacker.rid) * 37);
      return;
    }
    clearInterval(strikes);
    strikes = undefined;
  };

  server.on(3911, (player) => {
    const { begun: startTime, scores } = current();
    const { robs, robEnd, challenges, challengeEnd } = stateOf(player);
    // Asked before the player is added, since only a first entry is announced to the others;
    // opening the stage again tells them nothing.
    const isNew = !stage.has(player);
    stage.add(player);
    if (!scores.has(player.rid)) scores.set(player.rid, 0);
    player.send(3911, {
      robCnt: robs,
      robCd: robEnd,
      challCnt: challenges,
      challCd: challengeEnd,
      startTime,
      endTime: startTime + ROUND,
      bossId: BOSS,
      bossConfigId: BOSS_CONFIG,
      models: modelsOf([...watching(), ...strikers()].map(({ rid }) => rid)),
      rankInfo: ranksFor(player),
    });
    const entrance = { models: [modelOf(personOfPlayer(player))] };
    if (isNew) for (const other of watching()) if (other !== player) other.send(3913, entrance);
    strikes ??= setInterval(strikeOn, STRIKE_PAUSE).unref();
  });

  server.on(3912, (player) => {
    stage.delete(player);
    player.send(3912, {});
  });

  server.afterLogout((player) => void stage.delete(player));

  server.on(3914, (player) => {
    const others = playerRanks().filter(({ id, score }) => id !== player.rid && (score ?? 0) > 0);
    const players = others.map(({ id = '', name, quality, score, rank }) => ({
      rid: id,
      name,
      quality,
      score,
      rank,
      armyName: guildOf(server, id)?.name ?? '',
      zhanli: personOf(server, id)?.power ?? '0',
    }));
    player.send(3914, { players });
  });

  const note = (player: Player, other: Person, isRob: boolean, scoreDiff: number): void => {
    const { records } = stateOf(player);
    const armyName = guildOf(server, other.rid)?.name ?? '';
    records.push({ isRob, name: other.name, armyName, scoreDiff, ts: now(), quality: other.quality });
    // Keeps the newest 30: with 31 records one is cut from the front. While there are fewer the
    // count is negative, and `splice` takes that as 0.
    records.splice(0, records.length - RECORDS);
  };

  server.on(3916, (player, { targetRid }) => {
    const state = stateOf(player);
    const target = personOf(server, targetRid);
    // A target with 50 points yields 50, one with 500 yields 120. As the booty never exceeds what
    // he has, the robber gains exactly what the target loses.
    const booty = Math.min(ROB, scoreOf(targetRid));
    if (!target || targetRid === player.rid) return;
    const refusal =
      state.robs <= 0
        ? '今天抢够了，给别人留一点。'
        : state.robEnd > now()
          ? '手还酸着，歇一歇再抢。'
          : booty <= 0 && '他身上一分积分也没有了。';
    if (refusal) {
      tell(player, refusal);
      return;
    }
    state.robs--;
    state.robEnd = now() + PAUSE;
    earn(player.rid, booty);
    earn(targetRid, -booty);
    note(player, target, true, booty);
    // Only a player gets a record and a dot for having been robbed; a traveller just loses the
    // points.
    if (target.player) {
      note(target.player, personOfPlayer(player), false, booty);
      sendDot(target.player, SysId.FACTION_BOSS_ROB_RECORD, 1);
    }
    player.send(3916, { robCnt: state.robs, robCd: state.robEnd });
    showRanks();
    tell(player, `从${escapeHtml(target.name)}那里抢来${booty}积分。`);
  });

  server.on(3917, (player) => {
    const state = stateOf(player);
    if (state.challenges <= 0 || state.challengeEnd > now()) return;
    state.challenges--;
    state.challengeEnd = now() + PAUSE;
    const before = scoreOf(player.rid);
    // The points are earned for the attempt, whoever wins the fight. `before` has to be read
    // first, as the news shows the step from it.
    earn(player.rid, CHALLENGE);
    const own = ownSide(player);
    const rules = { warType: FRIENDLY_FIGHT, stage: 0, map: FIELDS.hall, rewards: [] };
    const { record } = fight(player, own, enemySide(server, BOSS, own, BOSS_SHARE), rules);
    const damage = own.fighters.reduce((sum, one) => sum + one.damage, 0);
    addNews(record, News.score, before, before + CHALLENGE);
    player.send(1801, record);
    player.send(3917, { challCnt: state.challenges, challCd: state.challengeEnd });
    showStrike(personOfPlayer(player), damage);
    showRanks();
  });

  server.on(3918, (player) => {
    player.send(3918, { records: stateOf(player).records });
    sendDot(player, SysId.FACTION_BOSS_ROB_RECORD, 0);
  });
  server.on(3919, (player) => player.send(3919, ranksFor(player)));

  server.on(3925, (player, { content }) => {
    if (!content.trim()) return;
    player.send(3925, {});
    for (const other of watching()) other.send(3924, { name: player.name, quality: 2, content });
  });
}
