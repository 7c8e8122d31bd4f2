import { provide, use } from '../../../core/data/registry/helpers';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { SysId } from '../../../defs/SysId';
import { clock } from '../../../engine';

/** Saves that follow each other within this time are sent as one. */
const WINDOW = 500;

/** Keeps and sends the last story row that the player has seen, so that a story resumes where it was left. */
export class PlotSaveMng {
  private static inst: PlotSaveMng | null = null;

  private readonly havePlyID = new Map<number, number>();
  private sendTid = 0;
  private lastSendT = Number.NEGATIVE_INFINITY;

  static gInst(): PlotSaveMng {
    PlotSaveMng.inst ??= new PlotSaveMng();
    return PlotSaveMng.inst;
  }

  savePlyID(funcId: number, id: number): void {
    if (clock.now - this.lastSendT < WINDOW) TimerMgr.RemoveTimer(this.sendTid);
    else this.lastSendT = clock.now;
    if (funcId === SysId.FUBEN) use('PBfuben')?.savePlotId(id);
    this.sendTid = TimerMgr.AddTimer(WINDOW, 1, this, this.wanttoSend, [funcId, id]);
    this.havePlyID.set(funcId, id);
  }

  wanttoSend(funcId: number, id: number): void {
    if (funcId === SysId.FUBEN) use('PBfuben')?.sendPlotId(id);
  }

  /** The last row seen; campaigns on the hexagonal maps always start anew. */
  getSaveJuQingID(funcId: number): number {
    if (VexGlobal.IGNORE_STORYTAG) return this.havePlyID.get(funcId) ?? 0;
    return funcId === SysId.FUBEN ? (use('PBfuben')?.msg_GC_3741?.plotId ?? 0) : 0;
  }

  clear(): void {
    this.havePlyID.clear();
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PlotSaveMng: typeof PlotSaveMng;
  }
}
provide('PlotSaveMng', PlotSaveMng);
