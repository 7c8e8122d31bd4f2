import { TableMng } from '../../core/data/TableMng';
import { AttrId } from '../../defs/GameEnum';
import { SysId } from '../../defs/SysId';
import { SysOpenMng } from '../../framework/SysOpenMng';
import type { MissionVo } from '../../proto';
import { PBbag } from '../bag/PBbag';
import { PrivilegeHelp } from '../recharge/PrivilegeHelp';
import { sortMissions } from './missions';
import { PBtaskdaily } from './PBtaskdaily';

export const TaskDailyConst = {
  /** The full progress bar. */
  PROGRESS_W: 560,
  /** From one box to the next. */
  REWARD_ITEM_DISTANCE: 140,
} as const;

/** Brings its holder more from each box. */
const BOX_PRIVILEGE = 12;

/** One activity box. */
export interface ActivityBox {
  readonly id: number;
  /** Points that it asks for. */
  readonly target: number;
  readonly finish: boolean;
  readonly receive: boolean;
}

/** The rules of the daily tasks. */
export class TaskDailyHelp {
  static isOpenSys(): boolean {
    return SysOpenMng.gInst().checkOpenSys(SysId.TASK_DAILY, false);
  }

  static getScore(): number {
    return PBbag.getResouceNum(AttrId.TaskDailyScore, 0);
  }

  static getTaskDailyRewardDatas(): ActivityBox[] {
    const score = TaskDailyHelp.getScore();
    const claimed = PBtaskdaily.getRewardIds();
    return TableMng.getTB('taskdailyactivity').aIds.map((row) => {
      const id = Number(row);
      const target = TableMng.v_n('taskdailyactivity', row, 'target');
      return { id, target, finish: score >= target, receive: claimed.includes(id) };
    });
  }

  static getTaskDailyDatas(): MissionVo[] {
    return sortMissions(PBtaskdaily.getMissions(), ({ id }) => TableMng.v_n('taskdaily', id, 'sort'));
  }

  /** The bar reaches the first box with its points, and grows evenly from each box to the next. */
  static getProgressW(): number {
    const { PROGRESS_W, REWARD_ITEM_DISTANCE } = TaskDailyConst;
    const score = TaskDailyHelp.getScore();
    const targets = TaskDailyHelp.getTaskDailyRewardDatas().map(({ target }) => target);
    const next = targets.findIndex((target) => target > score);
    if (next < 0) return PROGRESS_W;
    // The first box stands at the start of the bar.
    if (next === 0) return 0;
    const from = targets[next - 1]!;
    return REWARD_ITEM_DISTANCE * (next - 1 + (score - from) / (targets[next]! - from));
  }

  static getBoxRewardStr(boxId: number): string {
    const reward = TableMng.v_s('taskdailyactivity', boxId, 'reward');
    const more = TableMng.v_s('taskdailyactivity', boxId, 'jiangjutq');
    return more && PrivilegeHelp.isActivePrivilege(BOX_PRIVILEGE) ? `${reward},${more}` : reward;
  }
}
