import type { MissionVo } from '../../src/proto/gen/types';
import type { Player } from './Player';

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
