import { Store } from '../../core/data/Store';
import { request } from '../../core/net/request';
import type { GC_3971, GC_3972, GC_3973, MissionVo } from '../../proto';
import { replaceMission } from './missions';

/** The tasks of the day and the activity boxes that were claimed, as the server sent them last. */
export const PBtaskdaily = new (class PBtaskdaily extends Store {
  missions: MissionVo[] = [];
  /** Claimed boxes. */
  rewardIds: number[] = [];

  readonly load = request(3971);
  readonly receiveMission = request(3972, 'id');
  readonly receiveBox = request(3973, 'id');

  getMissions(): MissionVo[] {
    return this.missions;
  }

  getRewardIds(): readonly number[] {
    return this.rewardIds;
  }

  NDGC_3971({ missions, rew }: GC_3971): void {
    this.missions = missions;
    this.rewardIds = rew;
  }

  NDGC_3972({ update }: GC_3972): void {
    replaceMission(this.missions, update);
  }

  NDGC_3973({ rew }: GC_3973): void {
    this.rewardIds = rew;
  }
})();
