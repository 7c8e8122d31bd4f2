import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { VexGlobal } from '../../core/host/VexGlobal';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import { SysId } from '../../defs/SysId';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { type ActivityInfo, create } from '../../proto';

const DAY = 86_400;
/** Marks entries of the icon bar that stand for a system, not for an activity of the server. */
const roleOther = 'roleOther';

type Records = Map<number, ActivityInfo>;
type ActivityTable = 'activity' | 'activity2';

const inOrder = (records: Records): ActivityInfo[] => [...records.values()].sort((a, b) => a.id - b.id);

/** The row that describes an activity: of the timed ones by their id, of the daily ones by their own field. */
const rowOf = ({ id, zj }: ActivityInfo): [table: ActivityTable, row: number] =>
  zj ? ['activity2', zj] : ['activity', id];

const systemOf = (activity: ActivityInfo): number => {
  const [table, row] = rowOf(activity);
  return TableMng.v_n(table, row, 'jumpSys');
};

/** Which activities the server runs, and how long. */
export class ActivityHelp {
  static readonly xianShiActDict: Records = new Map();
  static readonly dayActDict: Records = new Map();

  // ---- what the server tells ----

  /** A single activity is added; a longer list replaces what was known. */
  static updateXianShiAct(activities: readonly ActivityInfo[]): void {
    if (activities.length > 1) ActivityHelp.xianShiActDict.clear();
    for (const activity of activities) ActivityHelp.xianShiActDict.set(activity.id, activity);
  }

  static deleteXianShiAct(id: number): void {
    ActivityHelp.xianShiActDict.delete(id);
  }

  static saveDayAct(activities: readonly ActivityInfo[]): void {
    ActivityHelp.dayActDict.clear();
    for (const activity of activities) ActivityHelp.dayActDict.set(activity.id, activity);
  }

  static clearData(): void {
    ActivityHelp.xianShiActDict.clear();
    ActivityHelp.dayActDict.clear();
  }

  static deleteDynAllTimeO(): void {
    const now = ServerTime.GetServerTimeSec();
    for (const records of [ActivityHelp.xianShiActDict, ActivityHelp.dayActDict]) {
      for (const { id, endTime } of [...records.values()]) {
        if (endTime <= 0 || endTime >= now) continue;
        console.log('活动已结束，删除', id);
        records.delete(id);
      }
    }
  }

  // ---- single activities ----

  static getXianShiAct(sysId: number): ActivityInfo | null {
    return inOrder(ActivityHelp.xianShiActDict).find((activity) => systemOf(activity) === sysId) ?? null;
  }

  static getDayAct(sysId: number): ActivityInfo | null {
    return inOrder(ActivityHelp.dayActDict).find((activity) => systemOf(activity) === sysId) ?? null;
  }

  static getDayActInfo(id: number): ActivityInfo | null {
    return ActivityHelp.dayActDict.get(id) ?? null;
  }

  static actIsValid({ startTime, endTime }: ActivityInfo): boolean {
    return startTime < endTime && endTime > ServerTime.GetServerTimeSec();
  }

  static getXianShiChildAct(parentId: number): ActivityInfo[] {
    return inOrder(ActivityHelp.xianShiActDict).filter(
      (activity) =>
        ActivityHelp.actIsValid(activity) && TableMng.v_n('activity', activity.id, 'zhuhuodid') === parentId,
    );
  }

  /** The timed activities that run now below a common icon. */
  static getXianShiChildren(parent: number): number[] {
    const running = [...ActivityHelp.xianShiActDict.values()].filter(ActivityHelp.actIsValid).map(systemOf);
    return running.filter((system) => system !== parent && SysOpenMng.gInst().getParentId(system) === parent);
  }

  /** The system behind an entry of the icon bar. */
  static getRealOpenId(activity: ActivityInfo): number {
    return activity.params === roleOther ? activity.id : systemOf(activity);
  }

  /** Whether the page of an activity window may show. */
  static checkSysValid(sysId: number): boolean {
    const systems = SysOpenMng.gInst();
    if (sysId <= 0 || !systems.checkOpenSys(sysId, false)) return false;
    const parent = systems.getParentId(sysId);
    if (parent === SysId.ACTIVITY_XIANSHI) {
      const activity = ActivityHelp.getXianShiAct(sysId);
      return activity !== null && ActivityHelp.actIsValid(activity);
    }
    const icons = use('PBroleSys');
    if (parent === SysId.FK_GUAN_ZHU) return VexGlobal.isShowSubscribe && Boolean(icons?.getDynIcon(parent));
    return Boolean(icons?.getDynIcon(sysId));
  }

  // ---- how long ----

  static getTimeStr(endTime: number): string {
    if (endTime <= 0) return Lang.v('activity', 'time_0');
    if (ActivityHelp.isOver(endTime)) return Lang.v('activity', 'time_2');
    return ServerTime.toClockDH(endTime - ServerTime.GetServerTimeSec()) + Lang.v('activity', 'time_1');
  }

  static isOver(endTime: number): boolean {
    return endTime > 0 && endTime <= ServerTime.GetServerTimeSec();
  }

  /** When its windows close, some of them days before the end; an activity that isn't there any more has ended. */
  static closingTime(sysId: number, daysEarly = 0): number {
    return (endOf(sysId) ?? ServerTime.GetServerTimeSec()) - DAY * daysEarly;
  }

  static getActTimeStr(sysId: number, daysEarly = 0): string {
    return ActivityHelp.getTimeStr(ActivityHelp.closingTime(sysId, daysEarly));
  }

  static checkBeforActVis(sysId: number, daysEarly = 0): boolean {
    return ActivityHelp.closingTime(sysId, daysEarly) > ServerTime.GetServerTimeSec();
  }

  // ---- the icon bar ----

  static getXianShiActList(): ActivityInfo[] {
    return withParents(ActivityHelp.xianShiActDict);
  }

  static getDayActList(): ActivityInfo[] {
    return withParents(ActivityHelp.dayActDict);
  }
}

function endOf(sysId: number): number | undefined {
  const activity = ActivityHelp.getXianShiAct(sysId) ?? ActivityHelp.getDayAct(sysId);
  return activity?.endTime ?? use('PBroleSys')?.getDynIcon(sysId)?.leftTime;
}

/** The valid activities; those with a common parent show as that one, until the last of them ends. */
function withParents(records: Records): ActivityInfo[] {
  const shown = new Map<number, ActivityInfo>();
  const prolong = (entry: ActivityInfo, endTime: number) => {
    entry.endTime = Math.max(entry.endTime, endTime);
  };
  for (const activity of inOrder(records)) {
    if (!ActivityHelp.actIsValid(activity)) continue;
    const [table, row] = rowOf(activity);
    const known = shown.get(row);
    if (known) {
      prolong(known, activity.endTime);
      continue;
    }
    const system = systemOf(activity);
    if (system && !SysOpenMng.gInst().checkOpenSys(system, false)) continue;
    const parent = TableMng.v_n(table, row, 'zhuhuodid');
    const parentEntry = shown.get(parent);
    if (!parent) shown.set(row, activity);
    else if (parentEntry) prolong(parentEntry, activity.endTime);
    else shown.set(parent, parentOf(activity, parent));
  }
  return [...shown.values()];
}

function parentOf({ startTime, endTime, params, zj }: ActivityInfo, parent: number): ActivityInfo {
  const id = zj ? TableMng.v_n('activity2', parent, 'id') : parent;
  return create('ActivityInfo', { id, startTime, endTime, params, zj: zj ? parent : 0 });
}
