/*
 * Decides which task pages are offered, how their buttons look and what a mission's button says.
 * Only the chapter page can be hidden, and the main view's entry stays while either the chapter or
 * the daily tasks can be used.
 */
import { Lang } from '../../core/text/Lang';
import { SysId } from '../../defs/SysId';
import { RedTipMng } from '../../framework/RedTipMng';
import type { MissionVo } from '../../proto';
import { isClaimed, isFinished } from './missions';
import { PBtaskchapter } from './PBtaskchapter';
import { TaskDailyHelp } from './TaskDailyHelp';

/** A page of the task view, as its button shows it. */
export interface TaskPageData {
  readonly sysId: number;
  readonly isSelect: boolean;
  readonly red: boolean;
}

/** What the pages of the task view have in common. */
export class TaskHelp {
  static getTaskPageDatas(pages: readonly number[], current: number): TaskPageData[] {
    return pages
      .filter(TaskHelp.isShowPage)
      .map((sysId) => ({ sysId, isSelect: sysId === current, red: RedTipMng.getRedStatus1([sysId]) }));
  }

  /**
   * Claimed is tested first, because a claimed mission usually still carries its finish flag and
   * would otherwise offer its reward again. An unfinished one leads to its task.
   */
  static getStateStr(mission: MissionVo, isChapter: boolean): string {
    if (isClaimed(mission)) return Lang.v('task', 'btn_func_already');
    if (!isFinished(mission)) return Lang.v('task', 'btn_func_goto');
    return Lang.v('task', isChapter ? 'btn_func_get' : 'btn_func_finish');
  }

  static isShowPage(sysId: number): boolean {
    return sysId !== SysId.TASK_CHAPTER || PBtaskchapter.isShowPage();
  }

  static isShowMainTask(): boolean {
    return !PBtaskchapter.isHideChapter() || TaskDailyHelp.isOpenSys();
  }
}
