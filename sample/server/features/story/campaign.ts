import { AttrId } from '../../../../src/defs/GameEnum';
import { type MissionVo, TipEnum } from '../../../../src/proto';
import { developerCommand } from '../../core/developer';
import type { GameServer } from '../../core/GameServer';
import { levelUp, type Player, perPlayer } from '../../core/Player';
import type { PushFields } from '../../core/wire';
import { STORY_COURSE } from '../../kits/battle/FightRounds';
import { addNews, fight, News, ownSide } from '../../kits/battle/fight';
import { measuredEnemies } from '../../kits/battle/strength';
import { did } from '../../kits/events/deeds';
import { asGiven, give } from '../../state/bag';
import { parseThings, type Thing, textOf } from '../../state/items';
import { progressOf, tellPassed } from '../../state/story';
import { withWorldBonus } from '../../state/worldLevel';
import { fieldOfStage } from './storyPlaces';

const CAMPAIGN_FIGHT = 3;
const EVERY_REWARD = -1;
const LEAST_EXPERIENCE = 40;
/** For each level of the role. */
const HERO_EXPERIENCE = 60;
/** What heroes learn from a defeat, for each level of the role. */
const LESSON = 360;
/** From this chapter on, opponents who have won so often at a stage are tired: so much of their strength is left. */
const TIRED = { chapter: 4, after: 2, strength: 0.8 };
/** Words between the blows of a stage's fight, after so many steps. */
export const STORIES_INSIDE: Readonly<Record<number, number>> = { 8003: 80033 };
const STORY_AFTER = 4;
/** Rows of table `const`: the chapter that unlocks sweeping, and what one sweep costs. */
const SWEEP_CHAPTER = 444;
const SWEEP_COST = 448;

const defeatsOf = perPlayer(() => ({ stage: 0, lost: 0 }));
/** The scene and the group that somebody has reached in the introduction. */
const introductionOf = perPlayer(() => ({ reached: '' }));

function storiesInside(stage: number) {
  const juqingId = STORIES_INSIDE[stage];
  return juqingId ? [{ round: STORY_AFTER, attack: [], defense: [], fightOrder: [], juqingId }] : [];
}

/** The story campaign: its stages are fought one after the other. */
export function campaign(server: GameServer): void {
  const nextStage = (player: Player): number => {
    const { pass } = progressOf(player);
    return pass ? server.number('trunk_event', pass, 'next') : (server.idsOf('trunk_event')[0] ?? 0);
  };

  /** The last chapter whose every stage is passed. */
  const clearedChapter = (player: Player): number => {
    const { pass } = progressOf(player);
    const chapter = server.number('trunk_event', pass, 'chapter');
    const next = nextStage(player);
    return next && server.number('trunk_event', next, 'chapter') === chapter ? chapter - 1 : chapter;
  };

  /** Each clue of the story lies behind a stage. */
  const missionsOf = (player: Player): MissionVo[] => {
    const { pass, missions } = progressOf(player);
    for (const id of server.idsOf('fubenjqsj')) {
      if (id > pass || missions.some((mission) => mission.id === id)) continue;
      missions.push({ id, type: 0, progress: '1', finish: 1, receive: 0 });
    }
    return missions;
  };

  /** Whoever follows the story grows with it: up to the level of the next stage. */
  const experienceOf = (player: Player, stage: number): Thing[] => {
    const level = server.number('trunk_event', server.number('trunk_event', stage, 'next'), 'level');
    let num = -player.get(AttrId.Exp);
    for (let next = player.level + 1; next <= level; next++) num += server.number('rolelv', next, 'maxExp');
    return [
      { type: AttrId.Exp, id: 0, num: Math.max(num, LEAST_EXPERIENCE) },
      { type: AttrId.GeneralExp, id: 0, num: HERO_EXPERIENCE * player.level },
    ];
  };

  const tellGrowth = (player: Player, record: PushFields<1801>, gained: number) => {
    const grown = new Map(levelUp(player, gained));
    const exp = grown.get(AttrId.Exp) ?? 0;
    addNews(record, News.growth, grown.get(AttrId.Lv) ?? player.level, exp, '', gained);
  };

  /** Who loses rises a level, unless he is ahead of the stage. So his heroes can, too, and have learnt enough for it. */
  const lessonOf = (player: Player, stage: number): Thing[] => {
    const lesson = { type: AttrId.GeneralExp, id: 0, num: LESSON * player.level };
    if (player.level > server.number('trunk_event', stage, 'level')) return [lesson];
    const needed = server.number('rolelv', player.level + 1, 'maxExp') - player.get(AttrId.Exp);
    return [lesson, { type: AttrId.Exp, id: 0, num: needed }];
  };

  /** Only the first defeat at a stage teaches something. */
  const learn = (player: Player, stage: number) => {
    const defeats = defeatsOf(player);
    defeats.lost = defeats.stage === stage ? defeats.lost + 1 : 1;
    defeats.stage = stage;
    if (defeats.lost === 1) give(player, lessonOf(player, stage), null);
  };

  const strengthLeft = (player: Player, stage: number): number => {
    const { stage: lostAt, lost } = defeatsOf(player);
    const areTired = lostAt === stage && lost >= TIRED.after;
    return areTired && server.number('trunk_event', stage, 'chapter') >= TIRED.chapter ? TIRED.strength : 1;
  };

  const moveOn = (player: Player, stage: number) => {
    const before = clearedChapter(player);
    progressOf(player).pass = stage;
    const companion = server.number('trunk_chapter', clearedChapter(player), 'reward_xk');
    if (companion && clearedChapter(player) > before) {
      give(player, [{ type: AttrId.General, id: companion, num: 1 }], null);
    }
    tellPassed(player, stage);
    player.send(4293, { update: missionsOf(player) });
  };

  server.atLogin((player) => ({
    trunkData: { ...progressOf(player), missions: missionsOf(player) },
    jianghuJuqing: introductionOf(player).reached,
  }));

  server.on(1043, (player, { jianghuJuqing }) => {
    if (/^\d+_\d+$/.test(jianghuJuqing)) introductionOf(player).reached = jianghuJuqing;
  });

  server.on(3742, (player, { id }) => {
    // After the last stage there is none.
    if (id === 0 || id !== nextStage(player)) return;
    const row = server.row('trunk_event', id);
    const rewards = [...parseThings(row?.reward ?? ''), ...experienceOf(player, id)];
    const own = ownSide(player);
    const enemies = measuredEnemies(server, Number(row?.npc), own, strengthLeft(player, id));
    const { record, won } = fight(player, own, enemies, {
      warType: CAMPAIGN_FIGHT,
      stage: id,
      map: fieldOfStage(server, id, progressOf(player).plotId),
      rewards,
      course: STORY_COURSE,
    });
    const gained = rewards.reduce((sum, { type, num }) => (type === AttrId.Exp ? sum + num : sum), 0);
    tellGrowth(player, record, withWorldBonus(player, gained));
    player.send(1801, { ...record, juqingdata: storiesInside(id) });
    if (won) {
      moveOn(player, id);
      give(player, rewards, null);
    } else learn(player, id);
    player.send(3742, { pass: progressOf(player).pass });
  });

  server.on(3745, (player, { id }) => {
    const progress = progressOf(player);
    const open = server
      .idsOf('trunk_chapter')
      .filter((chapter) => chapter <= clearedChapter(player) && !progress.rewards.includes(chapter));
    const claimed = id === EVERY_REWARD ? open : open.filter((chapter) => chapter === id);
    if (!claimed.length) return;
    progress.rewards.push(...claimed);
    give(
      player,
      claimed.flatMap((chapter) => parseThings(server.row('trunk_chapter', chapter)?.reward ?? '')),
    );
    player.send(3745, { rewards: progress.rewards });
  });

  server.on(3746, (player, { plotId }) => {
    progressOf(player).plotId = Math.max(progressOf(player).plotId, plotId);
  });

  server.on(4292, (player, { id }) => {
    if (id > clearedChapter(player)) return;
    progressOf(player).maxId = Math.max(progressOf(player).maxId, id);
    player.send(4292, { id: progressOf(player).maxId });
  });

  server.on(3743, (player, { id, type: count }) => {
    if (clearedChapter(player) < server.number('const', SWEEP_CHAPTER, 'args')) return;
    const [cost] = parseThings(server.setting(SWEEP_COST));
    if (!cost || count < 1 || player.get(cost.type) < cost.num * count) return;
    const reward = server.row('rolelv', player.level)?.zhuxiansaod ?? '';
    player.set([cost.type, player.get(cost.type) - cost.num * count]);
    const things = parseThings(reward).map((thing) => ({ ...thing, num: thing.num * count }));
    const shown = asGiven(player, parseThings(reward)).map(textOf);
    give(player, things, null);
    player.send(3743, { id, type: count, rew: Array.from({ length: count }, () => shown.join(',')) });
    did(player, 'sweep', count);
    // Who has won all stages goes on by sweeping them.
    did(player, 'stage', count);
  });

  // The hint at sweeping has been seen: nothing to keep.
  server.on(3747, () => {});

  server.on(4293, (player) => {
    const ready = missionsOf(player).filter(({ receive }) => !receive);
    for (const mission of ready) mission.receive = 1;
    give(
      player,
      ready.flatMap(({ id }) => parseThings(server.row('fubenjqsj', id)?.jiangli ?? '')),
    );
    player.send(4293, { update: ready });
  });

  developerCommand(server, 'stage', (player, stage) => {
    moveOn(player, Number(stage));
    player.send(3742, { pass: progressOf(player).pass });
  });

  /** Some stages are passed by their story alone. */
  server.on(4295, (player) => {
    const stage = nextStage(player);
    if (server.number('trunk_event', stage, 'heping') !== 1) return;
    const rewards = [...parseThings(server.row('trunk_event', stage)?.reward ?? ''), ...experienceOf(player, stage)];
    moveOn(player, stage);
    player.send(4295, { pass: stage });
    give(player, rewards, TipEnum.REWARD_SIMPLE);
    server.noteDone(player, 3742);
  });
}
