import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_5851, GC_5853, GC_5854, PrincessTask } from '../../../proto';

/** Orders of the second season: tasks that open day by day, and rewards for their points. */
export const PBsaiji2shilian = new (class PBsaiji2shilian extends Store {
  openDays = 0;
  /** The steps that have been claimed. */
  claimedIds: number[] = [];
  taskDict = new Map<number, PrincessTask>();

  readonly askEnter = request(5851);
  readonly askGet = request(5852, 'taskId');
  /** Claims all steps that the points reach. */
  readonly askOneKey = request(5854);

  NDGC_5851({ openDays, claimedIds, tasks }: GC_5851): void {
    this.openDays = openDays;
    this.claimedIds = claimedIds;
    this.taskDict = new Map(tasks.map((task) => [task.taskId, task]));
  }

  NDGC_5853({ update }: GC_5853): void {
    for (const task of update) this.taskDict.set(task.taskId, task);
  }

  NDGC_5854({ claimedIds }: GC_5854): void {
    this.claimedIds = claimedIds;
  }
})();
