/*
 * Runs the daily orders of season 2: deeds move tasks, finished tasks are claimed for things and
 * points, and points open reward steps. Tasks and claimed steps live in one state per player and
 * season, while the points are held by the player under AttrId.Miling. Tasks go from OPEN to READY
 * to CLAIMED and are reached through tasksOf, which first adds those whose day has come. What is
 * still unclaimed when the season ends is worked out in one go.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import type { PrincessTask } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { leavesWithSeason } from '../../kits/left';
import { give } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import { perSeason, seasonDay, seasonOf } from '../../state/season';
import { onSeasonDeed } from './deeds';

const SEASON = 2;
const OPEN = 0;
const READY = 1;
const CLAIMED = 2;

interface Orders {
  readonly tasks: Map<number, PrincessTask>;
  /** Claimed steps. */
  readonly steps: number[];
}

/** Orders of the second season: a few tasks a day, and what their points bring. */
export function seasonOrders(server: GameServer): void {
  const rowOf = (id: number) => server.row('princess_task', id) ?? {};
  const days = () => server.idsOf('princess_task').map((id) => Number(rowOf(id).ts));
  const newOrders = (): Orders => ({ tasks: new Map(), steps: [] });
  // Points are compared and not spent, so the list of claimed steps is what keeps a step from
  // being given twice.
  const stepsWith = (points: number, { steps }: Orders): number[] =>
    server.idsOf('princess_reward').filter((id) => {
      const needed = parseThings(server.row('princess_reward', id)?.dianshu ?? '')[0]?.num ?? 0;
      return !steps.includes(id) && needed <= points;
    });
  const thingsOf = (steps: readonly number[]): Thing[] =>
    steps.flatMap((id) => parseThings(server.row('princess_reward', id)?.jl ?? ''));
  const stateOf = perSeason(newOrders);
  leavesWithSeason(server, SysId.JUNZHU_MILING, (player) => {
    const own = stateOf(player);
    const ready = [...own.tasks.values()].filter(({ status }) => status === READY);
    const earned = ready.flatMap(({ taskId }) => parseThings(rowOf(taskId).rwjl ?? ''));
    const isPoint = ({ type }: Thing) => type === AttrId.Miling;
    // Points of unclaimed tasks count towards the steps as well: 40 held and two ready tasks of 10
    // reach the steps up to 60. They must be summed before the balance is set to 0 below.
    const points = earned.filter(isPoint).reduce((sum, { num }) => sum + num, player.get(AttrId.Miling));
    player.set([AttrId.Miling, 0]);
    return [...earned.filter((thing) => !isPoint(thing)), ...thingsOf(stepsWith(points, own))];
  });
  // Stops at the last day in the table: with tasks up to day 7, day 10 of the season still gives
  // 7.
  const openDays = (player: Player) => Math.min(Math.max(0, ...days()), seasonDay(player));

  /** Tasks are there from their day on. */
  const tasksOf = (player: Player): PrincessTask[] => {
    const { tasks } = stateOf(player);
    for (const id of server.idsOf('princess_task')) {
      const isOpen = Number(rowOf(id).ts) <= openDays(player);
      if (isOpen && !tasks.has(id)) tasks.set(id, { taskId: id, progress: 0, status: OPEN });
    }
    // A new array, but of the stored tasks themselves, so what callers change in them stays.
    return [...tasks.values()];
  };

  onSeasonDeed(server, (player, deed, times) => {
    if (seasonOf(player) !== SEASON) return;
    const moved = tasksOf(player).filter(({ taskId, status }) => status === OPEN && rowOf(taskId).does === deed);
    for (const task of moved) {
      // Progress may run past the goal; once READY, a task is no longer picked here.
      task.progress += times;
      if (task.progress >= Number(rowOf(task.taskId).rwjd)) task.status = READY;
    }
    if (moved.length > 0) player.send(5853, { update: moved });
  });

  server.on(5851, (player) => {
    if (seasonOf(player) !== SEASON) return;
    player.send(5851, { openDays: openDays(player), claimedIds: stateOf(player).steps, tasks: tasksOf(player) });
  });

  server.on(5852, (player, { taskId }) => {
    const task = tasksOf(player).find((one) => one.taskId === taskId);
    // Covers an unknown task, an unfinished one and one that has been claimed.
    if (task?.status !== READY) return;
    task.status = CLAIMED;
    give(player, parseThings(rowOf(taskId).rwjl ?? ''));
    player.send(5853, { update: [task] });
  });

  // All steps at once.
  server.on(5854, (player) => {
    const { steps } = stateOf(player);
    const reached = stepsWith(player.get(AttrId.Miling), stateOf(player));
    if (reached.length === 0) return;
    // Pushes into the stored array, which also goes out in the reply with all steps claimed so
    // far.
    steps.push(...reached);
    give(player, thingsOf(reached));
    player.send(5854, { claimedIds: steps });
  });
}
