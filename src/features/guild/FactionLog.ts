/*
 * Asks for the guild's log on opening and draws it once, from the first message that
 * `refByNetData` finds; `isShown` blocks later ones. The entries are sorted in a copy, turned into
 * `FactionLogItem` objects and placed in the panel by `placeLog`.
 */
import { view } from '../../framework/view';
import { PBfaction } from '../../state/guild/PBfaction';
import { FactionLogItem } from './FactionLogItem';
import { FactionLogDateUnitUI, FactionLogUI, FactionLogUnitUI } from './log.ui';
import { placeLog } from './placeLog';

/** What happened in the guild, the newest first. */
export class FactionLog extends view(FactionLogUI) {
  private isShown = false;

  override init(): void {
    super.init();
    // Hidden at first, since only the message tells whether the log is empty.
    this.ui.lb_zwrz.visible = false;
    PBfaction.askLog();
  }

  /** The log doesn't change while it is read. */
  override refByNetData(): void {
    const message = PBfaction.msg_GC_2563;
    if (!message || this.isShown) return;
    this.isShown = true;
    const newestFirst = [...message.logs].sort((a, b) => b.ts - a.ts);
    this.ui.lb_zwrz.visible = newestFirst.length === 0;
    placeLog(this.ui.pn_cnt, FactionLogItem.getInfoList(newestFirst), FactionLogDateUnitUI, FactionLogUnitUI);
  }
}
