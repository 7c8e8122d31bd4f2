/*
 * Draws one source of an item and opens the system behind it. `refreshData` reads the table row,
 * keeps the system id and argument for `go`, and shows either the button or the lock.
 * `isSourceOpen` makes that choice, asking a dated event before the general open check, and
 * `lockText` words the reason.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { events } from '../../../kits/events/event';
import { isRunning } from '../../../kits/events/openEvent';
import { TaskDailyHelp } from '../../../state/task/TaskDailyHelp';
import { ToolsGetLocalUnitUI } from './ToolsGetLocal.ui';

const DAILY_TASK_LEVEL = 835;
/** Where the row ends for the text of the lock. */
const END = 720;

/** One place where an item can be had; leads there. */
export class ToolsGetLocalUnit extends ToolsGetLocalUnitUI {
  /**
   * The x from the layout, taken before any shift. A row can be filled again with another source,
   * so `showLock` must start from this and not from where the last text left the lock.
   */
  private readonly lockX = this.img_lock.x;
  private sysId = 0;
  private argument = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_go, this, this.go, [], true);
  }

  /** `source` is a row of table `hqtjtpye`. */
  refreshData(source: string): void {
    this.lb_name.text = TableMng.v_s('hqtjtpye', source, 'name');
    this.lb_des.text = TableMng.v_s('hqtjtpye', source, 'miaoshu');
    this.img_icon.skin = TableMng.v_s('hqtjtpye', source, 'tubiao');
    // '102_7' gives system 102 with argument 7. With no second part the argument falls back to 0,
    // so nothing stays from the source shown before.
    [this.sysId = 0, this.argument = 0] = TableMng.v_s('hqtjtpye', source, 'lianjie').split('_').map(Number);
    const isOpen = isSourceOpen(this.sysId);
    this.btn_go.visible = isOpen;
    this.img_bg.gray = this.img_icon.gray = !isOpen;
    this.img_lock.visible = !isOpen;
    if (!isOpen) this.showLock(lockText(this.sysId));
  }

  private showLock(text: string): void {
    this.lb_lock.text = text;
    // Long texts push the lock left so that they end at END. With the label at 46, a text 200 wide
    // moves it to 720 - 46 - 200 = 474; one 100 wide would allow 574, so it stays at 548.
    this.img_lock.x = Math.min(this.lockX, END - this.lb_lock.x - this.lb_lock.textWidth);
  }

  private go(): void {
    if (!this.sysId) return;
    UILayerMng.gInst().removeTLy();
    // An argument of 0 counts as none and is passed as undefined.
    SysOpenMng.gInst().OpenSys(this.sysId, this.argument || undefined);
  }
}

/** The dated event that is behind a system or has it as one of its pages. */
function eventOf(sysId: number) {
  const parent = SysOpenMng.gInst().getParentId(sysId);
  return [...events.values()].find(({ system }) => system === sysId || system === parent);
}

function isSourceOpen(sysId: number): boolean {
  const event = eventOf(sysId);
  // An event decides alone: if it isn't running, the source is locked even where the general check
  // would let the player in.
  if (event) return isRunning(event);
  if (sysId === SysId.TASK_DAILY) return TaskDailyHelp.isOpenSys();
  // Without a registered helper the source counts as closed.
  if (sysId === SysId.YONGCNG) return use('YongChuangHelp')?.canShowWAS() ?? false;
  return SysOpenMng.gInst().checkOpenSys(sysId, false);
}

function lockText(sysId: number): string {
  if (sysId === SysId.TASK_DAILY) {
    return GameUtil.format(Lang.v('common', 'openlv'), ConstHelp.getConstNumber(DAILY_TASK_LEVEL));
  }
  if (sysId === SysId.YONGCNG) return Lang.v('common', 'hefuhkq');
  return SysOpenMng.gInst().getOpenDes(sysId) || Lang.v('activity', 'tip_0');
}
