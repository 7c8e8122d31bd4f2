import { provide } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_4601, GC_4602, GC_4603, GC_4604, MissionVo } from '../../../proto';

/** The pass of the season: points from tasks, and what has been taken of its two lines. */
export const PBsaijizhanling = new (class PBsaijizhanling extends Store {
  id = 1;
  point = 0;
  /** 1 once the second line is paid for. */
  up = 0;
  missionDict = new Map<number, MissionVo>();
  freeRew: readonly number[] = [];
  payRew: readonly number[] = [];
  /** What the last task brought, until it has been shown. */
  addPoint = 0;

  readonly askEnter = request(4601);
  readonly reqJifenAward = request(4602);
  readonly reqTaskAward = request(4603, 'id');

  NDGC_4601({ id, point, up, freeRew, payRew, mission }: GC_4601): void {
    Object.assign(this, { id, point, up, freeRew, payRew });
    this.missionDict = new Map(mission.map((task) => [task.id, task]));
  }

  NDGC_4602({ freeRew, payRew }: GC_4602): void {
    this.freeRew = freeRew;
    this.payRew = payRew;
  }

  NDGC_4603({ addPoint, update }: GC_4603): void {
    if (addPoint > 0) {
      this.point += addPoint;
      this.addPoint = addPoint;
    }
    for (const task of update) this.missionDict.set(task.id, task);
  }

  NDGC_4604({ up }: GC_4604): void {
    this.up = up;
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBsaijizhanling: typeof PBsaijizhanling;
  }
}
provide('PBsaijizhanling', PBsaijizhanling);
