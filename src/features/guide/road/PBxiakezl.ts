import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_4151, GC_4153, GC_4154, GC_4155, MissionVo } from '../../../proto';

/** The hero's road: its tasks by id, and the awards that were claimed. */
export const PBxiakezl = new (class PBxiakezl extends Store {
  missionMap = new Map<number, MissionVo>();
  awards: number[] = [];
  /** The first answer has come. */
  ask4151_back = false;

  reqInfo(): void {
    this.ask4151_back = false;
    request(4151, {});
  }

  readonly reqGetTask = request(4153, 'id');
  readonly reqGetAward = request(4154, 'id');

  NDGC_4151({ missions, ponitRew }: GC_4151): void {
    this.missionMap = new Map(missions.map((mission) => [mission.id, mission]));
    this.awards = [...ponitRew];
    this.ask4151_back = true;
  }

  NDGC_4153({ mission: { id } }: GC_4153): void {
    const mission = this.missionMap.get(id);
    if (mission) Object.assign(mission, { finish: 1, receive: 1 });
  }

  NDGC_4154({ id }: GC_4154): void {
    this.awards.push(id);
  }

  NDGC_4155({ missions }: GC_4155): void {
    for (const mission of missions) this.missionMap.set(mission.id, mission);
  }
})();
