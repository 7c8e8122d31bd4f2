/*
 * Draws one mission's marker on the map: an update keeps the end time, picks the picture and calls
 * tick, which rewrites the time line from that kept value and the server clock.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { ServerTime } from '../../../../core/time/ServerTime';
import type { Marker } from '../../../../kits/map/MarkerSet';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import type { TaskCity } from './PBjianghuplustask';
import { TaskSignUI } from './task.ui';

/** A mission of the player's power at its city: to attack it or to hold it. */
export class TaskSign extends TaskSignUI implements Marker<TaskCity> {
  private endTime = 0;

  update({ endTime, info }: TaskCity): void {
    this.endTime = endTime;
    this.img_pk.skin = `res/war/mark_${info.oldForce === PBrole.getMyPowerId() ? 'council' : 'war'}.png`;
    this.tick();
  }

  tick(): void {
    // An end equal to the current second counts as over, and so does the initial 0.
    const isAhead = this.endTime > ServerTime.GetServerTimeSec();
    this.lb_time.html = isAhead
      ? JiangHuPlusHelp.getLangStr('time_0', ServerTime.distServerTimeStr(this.endTime))
      : JiangHuPlusHelp.getLangStr('time_end');
  }
}
