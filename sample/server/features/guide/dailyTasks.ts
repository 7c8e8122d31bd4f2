/*
 * Gives a player a list of tasks for the day, moves them on with successful requests, and pays out
 * tasks and activity boxes. `today` holds the list and the opened boxes, while the score lives in
 * the player's TaskDailyScore attribute. A claimed task is paid through `taskBrings`, whose points
 * raise that score; `openBoxes` then compares the score with the targets in the table to decide
 * what 3973 may open. The same helpers work out what goes to `leavesWithEach` when tasks or boxes
 * were left unclaimed.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import type { MissionVo } from '../../../../src/proto/gen/types';
import { perDay, tomorrow } from '../../core/days';
import { sendDot } from '../../core/dots';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { leavesWithEach } from '../../kits/left';
import { advanceTask, firstTasks, isClaimable, newTasks } from '../../kits/missions';
import { give } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import { atDawn } from '../../state/newDay';
import { hasSystem } from '../../state/offerDots';
import { privilegeOf } from '../../state/privileges';

/** The privilege that fills the activity boxes further. */
const FULLER_BOXES = 12;

interface Day {
  readonly daily: MissionVo[];
  /** Claimed activity boxes. */
  readonly boxes: number[];
}

/** The tasks of the day with their activity boxes. */
export function dailyTasks(server: GameServer): void {
  const things = (table: string, id: number, column: string) => parseThings(server.row(table, id)?.[column] ?? '');

  /** Nobody is asked for what his level keeps closed. */
  const canDo = (player: Player, task: number): boolean =>
    hasSystem(player, server.number('taskdaily', task, 'system'));
  // Leaves out the tasks in `known`, so a caller can append the result to a running day without
  // duplicates or lost progress. With no `known` it yields a whole fresh day.
  const dailyOf = (player: Player, known: readonly MissionVo[] = []) => {
    const isNew = (task: number) => !known.some(({ id }) => id === task) && canDo(player, task);
    return newTasks(player, 'taskdaily', server.idsOf('taskdaily').filter(isNew));
  };

  const firstDay = (player: Player): Day => ({
    daily: firstTasks(player, 'taskdaily', dailyOf(player), 4),
    boxes: [],
  });
  const today = perDay(firstDay, {
    renew: (player) => {
      // Score and opened boxes have to start over together. If yesterday's points stayed while
      // `boxes` became empty, the same boxes could be opened again at once.
      if (player.get(AttrId.TaskDailyScore)) player.set([AttrId.TaskDailyScore, 0]);
      return { daily: dailyOf(player), boxes: [] };
    },
  });

  /** Activity boxes that wait to be opened. */
  const openBoxes = (player: Player, score = player.get(AttrId.TaskDailyScore)) =>
    server.idsOf('taskdailyactivity').filter((id) => {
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
    // The level is read at the moment of the call, so a task claimed after a level-up pays by the
    // new level's row.
    const experience = server.number('rolelv', player.level, 'meiribiz') * server.number('taskdaily', id, 'multiple');
    return [...things('taskdaily', id, 'point'), { type: AttrId.Exp, id: 0, num: experience }];
  };

  leavesWithEach(server, tomorrow, '当天的差事', (player) => {
    const isPoint = ({ type }: Thing) => type === AttrId.TaskDailyScore;
    const done = today(player).daily.filter(isClaimable);
    const earned = done.flatMap(({ id }) => taskBrings(player, id));
    // Points of finished but unclaimed tasks count as if they had been claimed. With a score of 30
    // and two such tasks of 10 points, boxes are checked against 50.
    const score = earned.filter(isPoint).reduce((sum, { num }) => sum + num, player.get(AttrId.TaskDailyScore));
    const boxes = openBoxes(player, score).flatMap((id) => boxOf(player, id));
    // The points have done their work in choosing the boxes, so they are left out of what is
    // handed over.
    return [...earned.filter((thing) => !isPoint(thing)), ...boxes];
  });

  const showDot = (player: Player) =>
    sendDot(player, SysId.TASK_DAILY, today(player).daily.filter(isClaimable).length + openBoxes(player).length);

  server.afterLogin(showDot);
  atDawn(server, showDot);

  server.on(3971, (player) => {
    const { daily, boxes } = today(player);
    // The push changes the stored list itself, so tasks opened by a level-up since the last look
    // stay for the rest of the day.
    daily.push(...dailyOf(player, daily));
    player.send(3971, { missions: daily, rew: boxes });
  });

  server.on(3972, (player, { id }) => {
    const update = today(player).daily.find((mission) => mission.id === id);
    if (!update || !isClaimable(update)) return;
    // Marked before anything is given, so a repeated request for the same id ends at the check
    // above.
    update.receive = 1;
    give(player, taskBrings(player, id));
    player.send(3972, { update });
  });

  server.on(3973, (player, { id }) => {
    const { boxes } = today(player);
    if (!openBoxes(player).includes(id)) return;
    boxes.push(id);
    give(player, boxOf(player, id));
    player.send(3973, { rew: boxes });
  });

  server.afterSuccess((player, command) => {
    // The filter is run for its side effect too: `advanceTask` has to see each task, so a call
    // that stops at the first hit would lose progress.
    const changed = today(player).daily.filter((task) => advanceTask(player, 'taskdaily', task, command));
    // A claim changes the dot's number even when it moves no task on.
    if (changed.length > 0 || command === 3972 || command === 3973) showDot(player);
  });
}
