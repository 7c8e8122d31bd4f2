/*
 * Fills the window that tells who took points from whom, newest first. Opening it requests the
 * records, and each time they arrive the list is sorted, turned into text items by
 * FactionBossLogItem and built anew. A red dot for robberies that shows up while the window is
 * open requests them again.
 */
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { view } from '../../../framework/view';
import { PBfactionboss } from '../../../state/guild/PBfactionboss';
import { placeLog } from '../placeLog';
import { FactionBossLogItem } from './FactionBossLogItem';
import { FactionBossDateUnitUI, FactionBossLogUI, FactionBossLogUnitUI } from './popups.ui';

const RECORDS = 3918;
const DOTS = 1010;

/** Points that the player took, and those that were taken from him. */
export class FactionBossLog extends view(FactionBossLogUI) {
  override init(): void {
    super.init();
    this.hear(RECORDS, () => {
      const { img_empty, pn_cnt } = this.ui;
      // Sorting works in place, so it gets a copy and the order of the array from getRecords stays
      // as it is.
      const newestFirst = [...PBfactionboss.getRecords()].sort((a, b) => b.ts - a.ts);
      img_empty.visible = newestFirst.length === 0;
      pn_cnt.destroyChildren();
      placeLog(pn_cnt, FactionBossLogItem.getInfoList(newestFirst), FactionBossDateUnitUI, FactionBossLogUnitUI);
    });
    // Somebody takes more while he reads.
    this.hear(DOTS, () => {
      if (RedTipMng.getRedStatus(SysId.FACTION_BOSS_ROB_RECORD)) PBfactionboss.lookRecords();
    });
    // Hidden until the records are there, so that waiting does not look like an empty log.
    this.ui.img_empty.visible = false;
    PBfactionboss.lookRecords();
  }
}
