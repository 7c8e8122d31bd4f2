/*
 * Holds the state of the seven-day tasks: periods, missions, scores and claimed rewards. The
 * answer 5131 replaces all of it, and the later messages change single entries. Missions of
 * different periods share one map, so readers have to pick out the current period themselves.
 */
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_5131, GC_5132, GC_5133, GC_5134, GC_5135, GC_5136, SLDayMission } from '../../../proto';

/** Seven days of tasks, in periods that follow each other. */
export const PBkaifushilian = new (class PBkaifushilian extends Store {
  periods: readonly number[] = [];
  curPeriod = 0;
  /**
   * 0 means that no answer has come yet; the page does not draw until then.
   */
  curDay = 0;
  /** In seconds. */
  endTs = 0;
  missions = new Map<number, SLDayMission>();
  scores = new Map<number, number>();
  receivedReward: number[] = [];

  readonly ask = request(5131);
  readonly reqTaskReward = request(5132, 'missionId');
  readonly reqReward = request(5134, 'id');

  NDGC_5131({ periods, receivedReward, curPeriod, curDay, endTs }: GC_5131): void {
    Object.assign(this, { curPeriod, curDay, endTs });
    this.periods = periods.map(({ period }) => period);
    // A copy, because NDGC_5134 pushes to this list and the message should stay as it came.
    this.receivedReward = [...receivedReward];
    this.missions = new Map(periods.flatMap(({ missions }) => missions).map((mission) => [mission.id, mission]));
    this.scores = new Map(periods.map(({ period, score }) => [period, score]));
  }

  NDGC_5132({ missionId }: GC_5132): void {
    // A mission that is not in the map is ignored.
    const mission = this.missions.get(missionId);
    if (mission) mission.receive = true;
  }

  NDGC_5133({ missionId }: GC_5133): void {
    const mission = this.missions.get(missionId);
    if (mission) mission.finish = true;
  }

  NDGC_5134({ id }: GC_5134): void {
    this.receivedReward.push(id);
  }

  NDGC_5135({ period, score }: GC_5135): void {
    this.scores.set(period, score);
  }

  NDGC_5136({ missions }: GC_5136): void {
    // Replaces whole missions and adds those that are new.
    for (const mission of missions) this.missions.set(mission.id, mission);
  }
})();
