/*
 * Answers for one row of table `jingyhq` whether its system is open, and which text to show while
 * it is locked. The constructor reads the fixed values and then the state; `checkInfo` can be
 * called again later to renew `isopen` and `des`. The rule for each system is in `getOpenInfo`.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { SysId } from '../../../../defs/SysId';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { PBtaskchapter } from '../../../../state/task/PBtaskchapter';
import { TaskDailyHelp } from '../../../../state/task/TaskDailyHelp';
import { FuBenHelp } from '../FuBenHelp';
import { SWEEP_CHAPTER } from '../stage/FuBenSD';

/** Row of table `const` with the level that opens the daily tasks. */
const DAILY_LEVEL = 835;

/** A way to experience: the system behind it, and why that is still locked. */
export class FuBenOpenInfo {
  readonly tubiao: string;
  readonly gongnid: number;
  isopen = false;
  /**
   * Filled even when the system is open, so look at `isopen` before showing it.
   */
  des = '';

  constructor(readonly tbid: string) {
    this.tubiao = TableMng.v_s('jingyhq', tbid, 'tubiao');
    this.gongnid = TableMng.v_n('jingyhq', tbid, 'gongnid');
    // Must come after `gongnid` is set, because the check reads it.
    this.checkInfo();
  }

  checkInfo(): void {
    [this.isopen, this.des] = FuBenOpenInfo.getOpenInfo(this.gongnid);
  }

  private static getOpenInfo(sysId: number): [open: boolean, locked: string] {
    // Puts the number from the given row of the constants into a language text, so the locked
    // message follows the table when the number changes.
    const text = (section: string, key: string, row: number) =>
      GameUtil.format(Lang.v(section, key), ConstHelp.getConstNumber(row));
    // Three systems have a check of their own; for the others `SysOpenMng` gives both the state
    // and the text.
    switch (sysId) {
      case SysId.TASK_CHAPTER:
        return [!PBtaskchapter.isHideChapter(), Lang.v('fuben', 'zanweikf')];
      case SysId.FUBEN_SZ:
        return [FuBenHelp.status_sd, text('fuben', 'tgzxfbdjz', SWEEP_CHAPTER)];
      case SysId.TASK_DAILY:
        return [TaskDailyHelp.isOpenSys(), text('common', 'openlv', DAILY_LEVEL)];
      default:
        return [SysOpenMng.gInst().checkOpenSys(sysId, false), SysOpenMng.gInst().getOpenDes(sysId)];
    }
  }
}
