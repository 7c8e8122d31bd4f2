import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { JianWenLuHelp } from '../../../state/journal/JianWenLuHelp';
import { TaskDailyHelp } from '../../../state/task/TaskDailyHelp';

/** Whether an entry of the "more" menu can be used; two of them have a condition of their own. */
export function isMoreEntryOpen(sysId: number): boolean {
  if (!SysOpenMng.gInst().checkOpenSys(sysId, false)) return false;
  if (sysId === SysId.KNOWLEDGE) return JianWenLuHelp.isOpenSys();
  if (sysId === SysId.TASK_DAILY) return TaskDailyHelp.isOpenSys();
  return true;
}

/** The systems of the "more" menu. */
export function moreSystems(): number[] {
  const menu = TableMng.getTB('gengd');
  return menu.aIds.map((id) => menu.v_n(id, 'tapy')).filter((sysId) => sysId > 0);
}
