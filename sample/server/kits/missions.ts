import type { MissionVo } from '../../../src/proto/gen/types';
import type { Player } from '../core/Player';

/** In column `counts`: the task asks for a level of the role instead of a number of requests. */
const LEVEL = 'lv';

/** What a task counts, commands of requests ("1170_1171") or the role's level, and how far. */
export interface MissionGoal {
  readonly counts: string | undefined;
  readonly target: number;
}

export const newMission = (id: number): MissionVo => ({ id, type: 0, progress: '0', finish: 0, receive: 0 });

export const isClaimable = ({ finish, receive }: MissionVo): boolean => finish === 1 && receive === 0;

/** Counts a request, or with command 0 only looks at the level; true when the task has changed. */
export function advanceMission(
  player: Player,
  mission: MissionVo,
  { counts, target }: MissionGoal,
  command: number,
): boolean {
  if (mission.finish || (counts !== LEVEL && !counts?.split('_').includes(String(command)))) return false;
  const progress = counts === LEVEL ? player.level : Number(mission.progress) + 1;
  if (String(progress) === mission.progress) return false;
  mission.progress = String(progress);
  mission.finish = progress >= target ? 1 : 0;
  return true;
}

type TaskTable = 'chaptertask' | 'taskdaily';

/** Counts a request for a mission of a table; true when the mission has changed. */
export function advanceTask(player: Player, table: TaskTable, mission: MissionVo, command: number): boolean {
  const { server } = player;
  const goal = { counts: server.row(table, mission.id)?.counts, target: server.number(table, mission.id, 'degree') };
  return advanceMission(player, mission, goal, command);
}

/** The missions as they begin: those that ask for a level may be done at once. */
export function newTasks(player: Player, table: TaskTable, ids: readonly number[]): MissionVo[] {
  const missions = ids.map(newMission);
  for (const mission of missions) advanceTask(player, table, mission, 0);
  return missions;
}

/** A role that is there from the start has done some of its tasks. */
export function firstTasks(player: Player, table: TaskTable, missions: MissionVo[], done: number): MissionVo[] {
  if (!player.isVeteran) return missions;
  for (const mission of missions.slice(0, done)) {
    Object.assign(mission, { progress: String(player.server.number(table, mission.id, 'degree')), finish: 1 });
  }
  return missions;
}
