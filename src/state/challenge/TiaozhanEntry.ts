import { TableMng } from '../../core/data/TableMng';
import { OpenTimeSlot, SlotState } from '../../core/time/OpenTimeSlot';
import { TiaozhanTabType } from '../../defs/TiaozhanTabType';
import { SysOpenMng } from '../../framework/SysOpenMng';

/** Also the order in which entries are listed. */
export enum TiaozhanOpenState {
  openandrun = 1,
  /** Open, but its hours are not now. */
  openunrun = 2,
  unopen = 3,
  /** A picture without a system. */
  isblank = 4,
}

export type TiaozhanTable = 'arena' | 'challenge' | 'timelimit';

/** The window of time that counts now, of a system's hours. */
export function slotOf(opentime: string): OpenTimeSlot | undefined {
  const slots: OpenTimeSlot[] = [];
  OpenTimeSlot.parseMoreSlot(opentime, slots, null);
  return OpenTimeSlot.getSlot(slots);
}

/** One challenge in the hub's lists. */
export class TiaozhanEntry {
  tbid = 0;
  tbname: TiaozhanTable = 'challenge';
  btnType = TiaozhanTabType.Tiaozhan;
  funcId = 0;
  tbSortType = 0;
  sorttype = TiaozhanOpenState.isblank;
  /** The hours of a challenge that isn't always on. */
  opentime = '';
  ischoice = false;

  intData(id: number, table: TiaozhanTable, tab: TiaozhanTabType): void {
    this.tbid = id;
    this.tbname = table;
    this.btnType = tab;
    this.funcId = TableMng.v_n(table, id, 'jumpSys');
    this.tbSortType = TableMng.v_n(table, id, 'sort');
    if (tab === TiaozhanTabType.XianShi && this.funcId > 0) {
      this.opentime = SysOpenMng.gInst().getOpenTime(this.funcId);
    }
  }

  checkStatus(): void {
    if (this.funcId > 0) this.sorttype = this.stateNow();
  }

  private stateNow(): TiaozhanOpenState {
    if (!SysOpenMng.gInst().checkOpenSys(this.funcId, false)) return TiaozhanOpenState.unopen;
    const isOff = this.opentime !== '' && slotOf(this.opentime)?.tsArrive !== SlotState.inprog;
    return isOff ? TiaozhanOpenState.openunrun : TiaozhanOpenState.openandrun;
  }
}
