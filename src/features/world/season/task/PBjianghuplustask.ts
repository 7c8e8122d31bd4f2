import { provide } from '../../../../core/data/registry/helpers';
import { Store } from '../../../../core/data/Store';
import { request } from '../../../../core/net/request';
import { textsOf } from '../../../../core/text/textsOf';
import { ServerTime } from '../../../../core/time/ServerTime';
import type { GC_5821, GC_5822, GC_5823, GC_5824, JHMissionInfo } from '../../../../proto';
import { EnterTipHelp } from '../../../../state/EnterTipHelp';

const INVITATION = 25;

const langOf = textsOf('jianghuplus');

/** What the icon of the task tells: 0 it comes, 1 it runs, 2 it is settled. */
export interface TaskIcon {
  readonly status: boolean;
  readonly type: 0 | 1 | 2;
  readonly str: string;
}

/** A city that the player's power is sent to, and until when. */
export interface TaskCity {
  readonly endTime: number;
  readonly info: JHMissionInfo;
}

/** Missions of the powers: cities to take and cities to hold while the task runs. */
export const PBjianghuplustask = new (class PBjianghuplustask extends Store {
  data: GC_5821 | null = null;
  icon: GC_5824 | null = null;
  /** The player is invited once in a run of the client. */
  autoTipEnter = false;

  readonly reqData = request(5821);
  readonly reqAward = request(5822, 'rewardId');

  protected override keep() {
    return ['autoTipEnter'] as const;
  }

  NDGC_5821(message: GC_5821): void {
    this.data = message;
  }

  NDGC_5822({ rewardId }: GC_5822): void {
    if (this.data) this.data.killNumReward = rewardId;
  }

  NDGC_5823({ mission }: GC_5823): void {
    if (this.data) this.data.mission = mission;
  }

  NDGC_5824(message: GC_5824): void {
    this.icon = message;
    const now = ServerTime.GetServerTimeSec();
    const isRunning = message.startTime < now && now < message.acountTime;
    if (isRunning) EnterTipHelp.offer(INVITATION);
  }

  /** The missions still run. */
  get isRunning(): boolean {
    return (this.data?.endTime ?? 0) > ServerTime.GetServerTimeSec();
  }

  getCityList(): TaskCity[] {
    const { data } = this;
    if (!data || !this.isRunning) return [];
    return data.mission.map((info) => ({ endTime: data.endTime, info }));
  }

  getIcon(): TaskIcon {
    const now = ServerTime.GetServerTimeSec();
    const { startTime = 0, acountTime = 0, endTime = 0 } = this.icon ?? {};
    const text = (key: 'task_time_0' | 'task_time_1', time: number) => langOf(key, ServerTime.distServerTimeStr(time));
    if (now >= endTime) return { status: false, type: 0, str: '' };
    if (now < startTime) return { status: true, type: 0, str: text('task_time_0', startTime) };
    if (now < acountTime) return { status: true, type: 1, str: text('task_time_1', acountTime) };
    return { status: true, type: 2, str: langOf('task_time_2') };
  }
})();

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    PBjianghuplustask: typeof PBjianghuplustask;
  }
}
provide('PBjianghuplustask', PBjianghuplustask);
