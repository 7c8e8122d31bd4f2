/*
 * Runs two sets of missions: chapters that follow one another, and daily tasks whose points open
 * activity boxes. Requests move the missions on, claims pay out, and red dots count what waits. A
 * chapter ends when its missions and its box are claimed, in whichever order; then goOn opens the
 * next one or notes it as locked until the level suffices. The state object of a player is changed
 * in place, and several functions rely on holding the same one.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { GC_3961, MissionVo } from '../../src/proto/gen/types';
import { give } from './bag';
import { perDay, tomorrow } from './days';
import type { GameServer } from './GameServer';
import { leadToClaim } from './guide';
import { parseThings, type Thing } from './items';
import { leavesWithEach } from './left';
import { post } from './mail';
import { advanceMission, isClaimable, newMission } from './missions';
import { atDawn } from './newDay';
import { hasSystem } from './offerDots';
import { type Player, perPlayer } from './Player';
import { privilegeOf } from './privileges';

/** How a claim in a chapter ends. */
const DONE = 1;
const NEXT_CHAPTER = 2;
const NO_MORE = 3;
/**
 * The next chapter exists, but asks for a higher level.
 */
const LOCKED = 5;
/** In place of a chapter that waits: there is none. */
const NOT_OFFERED = 1;
/** The privilege that fills the activity boxes further. */
const FULLER_BOXES = 12;

type TaskTable = 'chaptertask' | 'taskdaily';

/**
 * At most one of chapter and locked is set; with both at 0 the chapters are over.
 */
interface Tasks {
  /** 0 after the last one, and while the next one is locked. */
  chapter: number;
  /** The chapter that waits for a level, or 0. */
  locked: number;
  missions: MissionVo[];
  /**
   * 1 once the chapter's own reward is claimed, otherwise 0.
   */
  box: number;
}

interface Day {
  readonly daily: MissionVo[];
  /** Claimed activity boxes. */
  readonly boxes: number[];
}

/** The missions of the chapters, and the tasks of the day with their activity boxes. */
export function tasks(server: GameServer): void {
  const things = (table: string, id: number, column: string) => parseThings(server.row(table, id)?.[column] ?? '');

  // Tells whether the mission has changed, which the callers use to pick what they report.
  const advance = (player: Player, table: TaskTable, mission: MissionVo, command: number): boolean => {
    const goal = { counts: server.row(table, mission.id)?.counts, target: server.number(table, mission.id, 'degree') };
    return advanceMission(player, mission, goal, command);
  };

  const fresh = (player: Player, table: TaskTable, ids: readonly number[]): MissionVo[] => {
    const missions = ids.map(newMission);
    // Command 0 stands for no request: new missions go through advance once before any comes.
    for (const mission of missions) advance(player, table, mission, 0);
    return missions;
  };

  /** A role that is there from the start has done some of its tasks. */
  const doSome = (player: Player, table: TaskTable, missions: readonly MissionVo[], count: number) => {
    if (!player.isVeteran) return;
    for (const mission of missions.slice(0, count)) {
      // Finished but not claimed: receive is left as it was.
      Object.assign(mission, { progress: String(server.number(table, mission.id, 'degree')), finish: 1 });
    }
  };

  const missionsOf = (player: Player, chapter: number) =>
    fresh(
      player,
      'chaptertask',
      server.idsOf('chaptertask').filter((id) => server.number('chaptertask', id, 'chapter') === chapter),
    );

  /** Nobody is asked for what his level keeps closed. */
  const canDo = (player: Player, task: number): boolean =>
    hasSystem(player, server.number('taskdaily', task, 'system'));
  const dailyOf = (player: Player, known: readonly MissionVo[] = []) => {
    // Leaves out tasks already in the list, so it can be asked again during the day for those that
    // a new level has opened.
    const isNew = (task: number) => !known.some(({ id }) => id === task) && canDo(player, task);
    return fresh(player, 'taskdaily', server.idsOf('taskdaily').filter(isNew));
  };

  const tasksOf = perPlayer((player): Tasks => {
    const missions = missionsOf(player, 1);
    doSome(player, 'chaptertask', missions, 3);
    return { chapter: 1, locked: 0, missions, box: 0 };
  });

  const firstDay = (player: Player): Day => {
    const daily = dailyOf(player);
    doSome(player, 'taskdaily', daily, 4);
    return { daily, boxes: [] };
  };
  const today = perDay(firstDay, {
    renew: (player) => {
      // Points belong to one day, and left standing they would open the new day's boxes at once.
      if (player.get(AttrId.TaskDailyScore)) player.set([AttrId.TaskDailyScore, 0]);
      return { daily: dailyOf(player), boxes: [] };
    },
  });

  /** Activity boxes that wait to be opened. */
  const openBoxes = (player: Player, score = player.get(AttrId.TaskDailyScore)) =>
    server.idsOf('taskdailyactivity').filter((id) => {
      // The score can be handed in, so that boxes can be worked out for points not yet claimed.
      return !today(player).boxes.includes(id) && score >= server.number('taskdailyactivity', id, 'target');
    });
  const boxOf = (player: Player, id: number): Thing[] => {
    const isFuller = privilegeOf(player, FULLER_BOXES) !== undefined;
    return [
      ...things('taskdailyactivity', id, 'reward'),
      ...(isFuller ? things('taskdailyactivity', id, 'jiangjutq') : []),
    ];
  };
  /** What a task of the day brings: points for the boxes, and experience. */
  const taskBrings = (player: Player, id: number): Thing[] => {
    // A level worth 100 and a task with multiple 3 bring 300.
    const experience = server.number('rolelv', player.level, 'meiribiz') * server.number('taskdaily', id, 'multiple');
    return [...things('taskdaily', id, 'point'), { type: AttrId.Exp, id: 0, num: experience }];
  };

  // Works out what was earned but not claimed. Points of finished tasks are added first, since
  // they may fill more boxes: 60 and two tasks of 20 reach a box at 100. The points themselves are
  // left out of the result.
  leavesWithEach(server, tomorrow, '当天的差事', (player) => {
    const isPoint = ({ type }: Thing) => type === AttrId.TaskDailyScore;
    const done = today(player).daily.filter(isClaimable);
    const earned = done.flatMap(({ id }) => taskBrings(player, id));
    const score = earned.filter(isPoint).reduce((sum, { num }) => sum + num, player.get(AttrId.TaskDailyScore));
    const boxes = openBoxes(player, score).flatMap((id) => boxOf(player, id));
    return [...earned.filter((thing) => !isPoint(thing)), ...boxes];
  });

  const sendRedDots = (player: Player) => {
    const { chapter, missions, box } = tasksOf(player);
    const { daily } = today(player);
    // The box can be claimed when the missions are finished, even if their rewards are not yet
    // taken.
    const boxWaits = chapter > 0 && box === 0 && missions.every(({ finish }) => finish === 1);
    const counts: [SysId, number][] = [
      [SysId.TASK_CHAPTER, missions.filter(isClaimable).length + Number(boxWaits)],
      [SysId.TASK_DAILY, daily.filter(isClaimable).length + openBoxes(player).length],
    ];
    player.send(1010, { updateIcon: counts.map(([id, cnt]) => ({ id, cnt, leftTime: 0 })) });
  };

  const chapterOf = (player: Player): GC_3961 => {
    const { missions, box, chapter, locked } = tasksOf(player);
    // A running chapter sends 0, a waiting one its number, and no chapter at all NOT_OFFERED.
    return { missions, box, mg: chapter, toUnLock: chapter || locked ? locked : NOT_OFFERED };
  };

  const openChapter = (player: Player, chapter: number) => {
    const opened = { chapter, locked: 0, missions: chapter ? missionsOf(player, chapter) : [], box: 0 };
    // Written into the existing object, because goOn still holds it and sets locked on it
    // afterwards.
    Object.assign(tasksOf(player), opened);
    // A task that asks for a letter brings one.
    for (const { id } of opened.missions) {
      const letter = server.number('chaptertask', id, 'letter');
      if (letter) post(player, letter, [], things('mail', letter, 'items'));
    }
  };

  /** After the last claim of a chapter the next one begins, if the role is ready for it. */
  const goOn = (player: Player) => {
    const state = tasksOf(player);
    // Both kinds of claim call this, as either may be the last; until then the chapter stays.
    if (state.box === 0 || state.missions.some(({ receive }) => receive === 0)) return { state: DONE };
    const next = state.chapter + 1;
    const isLocked = server.number('chapterreward', next, 'lv') > player.level;
    const exists = server.row('chapterreward', next) !== undefined;
    openChapter(player, exists && !isLocked ? next : 0);
    if (!exists) return { state: NO_MORE };
    if (!isLocked) return { state: NEXT_CHAPTER, chapterData: chapterOf(player) };
    // Has to follow openChapter, which sets locked back to 0.
    state.locked = next;
    return { state: LOCKED, toUnLock: next };
  };

  server.atLogin((player) => ({ chapterData: chapterOf(player) }));
  server.afterLogin(sendRedDots);
  atDawn(server, sendRedDots);

  server.on(3962, (player, { id }) => {
    const update = tasksOf(player).missions.find((mission) => mission.id === id);
    if (!update || !isClaimable(update)) return;
    // Marked before goOn, which looks at receive to see whether this was the last claim.
    update.receive = 1;
    give(player, things('chaptertask', id, 'reward'));
    player.send(3962, { update, ...goOn(player) });
  });

  server.on(3963, (player) => {
    const state = tasksOf(player);
    if (!state.chapter || state.box || state.missions.some(({ finish }) => finish === 0)) return;
    state.box = 1;
    give(player, things('chapterreward', state.chapter, 'reward'));
    player.send(3963, { box: 1, ...goOn(player) });
  });

  server.on(3971, (player) => {
    const { daily, boxes } = today(player);
    // Added to the day's own list, so that the new tasks can advance and be claimed later.
    daily.push(...dailyOf(player, daily));
    player.send(3971, { missions: daily, rew: boxes });
  });

  server.on(3972, (player, { id }) => {
    const update = today(player).daily.find((mission) => mission.id === id);
    if (!update || !isClaimable(update)) return;
    update.receive = 1;
    give(player, taskBrings(player, id));
    player.send(3972, { update });
  });

  server.on(3973, (player, { id }) => {
    const { boxes } = today(player);
    // Covers boxes already claimed as well as those the score does not reach.
    if (!openBoxes(player).includes(id)) return;
    boxes.push(id);
    give(player, boxOf(player, id));
    player.send(3973, { rew: boxes });
  });

  server.afterRequest((player, command) => {
    const { locked } = tasksOf(player);
    // The level may have risen in any request, so the waiting chapter is looked at after each one.
    if (locked && server.number('chapterreward', locked, 'lv') <= player.level) {
      openChapter(player, locked);
      player.send(3804, { chapterData: chapterOf(player) });
    }
    // The filter does the work too: it advances the day's tasks and keeps those that changed.
    const daily = today(player).daily.filter((mission) => advance(player, 'taskdaily', mission, command));
    // A claim alters the dots even when no task has moved.
    const isClaim = command === 3962 || command === 3963 || command === 3972 || command === 3973;
    if (daily.length || isClaim) sendRedDots(player);
  });

  server.afterSuccess((player, command) => {
    // Chapter missions advance only here, after a success, unlike the daily ones above.
    const update = tasksOf(player).missions.filter((mission) => advance(player, 'chaptertask', mission, command));
    if (update.length === 0) return;
    player.send(3964, { update });
    if (update.some(isClaimable)) leadToClaim(player);
    sendRedDots(player);
  });
}
