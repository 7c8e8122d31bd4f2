/*
 * Keeps the season's missions and the week's missions by id. One request fills both maps and the
 * end of the week; the answers to the two claims then replace single entries in place.
 */
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_4131, GC_4132, GC_4133, MissionVo, WuLinVo } from '../../../proto';

/** The missions of the season, which guilds do together, and those of the week. */
export const PBwulinz = new (class PBwulinz extends Store {
  readonly saijiMissionMap = new Map<number, WuLinVo>();
  readonly weekMissionMap = new Map<number, MissionVo>();
  weekendTime = 0;

  readonly reqWuLinInfo = request(4131);
  readonly reqGetWeek = request(4132, 'id');
  readonly reqGetSaiji = request(4133, 'id');

  NDGC_4131({ tasks, weekTasks, weekTaskEnd }: GC_4131): void {
    for (const task of tasks) this.saijiMissionMap.set(task.id, task);
    for (const task of weekTasks) this.weekMissionMap.set(task.id, task);
    this.weekendTime = weekTaskEnd;
  }

  NDGC_4132({ update }: GC_4132): void {
    // An update for a mission that was not loaded is dropped, so the map holds only ids that came
    // with the full answer.
    if (this.weekMissionMap.has(update.id)) this.weekMissionMap.set(update.id, update);
  }

  NDGC_4133({ updateOne }: GC_4133): void {
    if (this.saijiMissionMap.has(updateOne.id)) this.saijiMissionMap.set(updateOne.id, updateOne);
  }
})();
