import { Store } from '../core/data/Store';
import { TableMng } from '../core/data/TableMng';
import { ServerTime } from '../core/time/ServerTime';
import { SysId } from '../defs/SysId';
import { RedTipMng } from '../framework/RedTipMng';
import { SysOpenMng } from '../framework/SysOpenMng';
import type { IconInfo } from '../proto';

/** Smaller times are seconds from now, larger ones server times. */
const SERVER_TIMES_FROM = 10_000_000;

/** A system's time-limited icon: `leftTime` is its end in server seconds, 0 for none. */
export type DynIcon = Pick<IconInfo, 'id' | 'cnt' | 'leftTime'>;

function toDynIcon({ id, cnt, leftTime }: IconInfo): DynIcon {
  const isRelative = leftTime > 0 && leftTime < SERVER_TIMES_FROM;
  return { id, cnt, leftTime: isRelative ? leftTime + ServerTime.GetServerTimeSec() : leftTime };
}

function hasTimeLeft({ leftTime }: DynIcon): boolean {
  return leftTime === 0 || leftTime > ServerTime.GetServerTimeSec();
}

function isOpen(sysId: number): boolean {
  return SysOpenMng.gInst().checkOpenSys(sysId, false);
}

/** The systems above this one, the nearest first. */
function parentsOf(sysId: number): number[] {
  const systems = SysOpenMng.gInst();
  const parent = systems.getParentId(sysId);
  return [parent, systems.getParentTbParent(parent)].filter((id) => id !== 0 && id !== sysId);
}

/** The part of the role's store that keeps the time-limited icons of the main view. */
export abstract class DynIcons extends Store {
  mainDynIconList: DynIcon[] = [];

  getDynIcon(sysId: number): DynIcon | null {
    return this.mainDynIconList.find(({ id }) => id === sysId) ?? null;
  }

  deleteDynIcon(sysId: number): void {
    this.mainDynIconList = this.mainDynIconList.filter(({ id }) => id !== sysId);
  }

  /** Removes one icon that ends at that time. */
  deleteDynIconTimeOut(sysId: number, end: number): void {
    const index = this.mainDynIconList.findLastIndex(({ id, leftTime }) => id === sysId && leftTime === end);
    if (index < 0) return;
    this.mainDynIconList.splice(index, 1);
    this.changed();
  }

  deleteDynAllTimeO(): void {
    const now = ServerTime.GetServerTimeSec();
    this.mainDynIconList = this.mainDynIconList.filter(({ leftTime }) => leftTime === 0 || leftTime + 1 > now);
  }

  /** The open systems with an icon that lie one or two levels below this one. */
  getDynIconChildIds(parent: number): number[] {
    return this.mainDynIconList.map(({ id }) => id).filter((id) => parentsOf(id).includes(parent) && isOpen(id));
  }

  /** Copies of the icons of open systems: those for the warning row, or those for the activity bar. */
  copyDynIconData(warningRow: boolean): DynIcon[] {
    const belongs = warningRow ? isWarning : isActivity;
    return this.mainDynIconList.filter(({ id }) => isOpen(id) && belongs(id)).map((icon) => ({ ...icon }));
  }

  protected replaceDynIcons(icons: readonly IconInfo[]): void {
    this.mainDynIconList = icons.map(toDynIcon).filter(hasTimeLeft);
  }

  protected updateDynIcon(changed: IconInfo): void {
    const icon = toDynIcon(changed);
    if (icon.id <= 0 || !hasTimeLeft(icon)) return;
    const index = this.mainDynIconList.findIndex(({ id }) => id === icon.id);
    if (index >= 0) this.mainDynIconList[index] = icon;
    else this.mainDynIconList.push(icon);
  }

  protected removeDynIcon(sysId: number): void {
    this.deleteDynIcon(sysId);
    RedTipMng.deleteRedStatus(sysId);
  }
}

/** An icon whose parent has a place in neither row is shown with the warnings. */
function isWarning(sysId: number): boolean {
  if (sysId === SysId.SAIJI2_SHANG_CI) return false;
  const systems = SysOpenMng.gInst();
  if (systems.iconDynLB(sysId)) return true;
  const parent = systems.getParentId(sysId);
  if (parent === 0 || TableMng.v_s('open', parent, 'zjmacticon')) return false;
  console.log('功能开放表没配图标，默认放上面===》', parent);
  return true;
}

function isActivity(sysId: number): boolean {
  return sysId !== SysId.JIEYI_YAOQ && SysOpenMng.gInst().iconSysRT(sysId) !== '';
}
