/*
 * Lists the rewards for levels. Showing the page clears the order and asks the server; the answer
 * sorts the rows once, and later answers only refresh them in place.
 */
import { SysId } from '../../../defs/SysId';
import { UIHelp } from '../../../framework/UIHelp';
import { ActivityChildBase } from '../../../kits/activity/ActivityChildBase';
import { LevelRow } from './LevelRow';
import { LvAwardUI } from './LvAward.ui';
import { LvAwardHelp } from './LvAwardHelp';
import { PBlvaward } from './PBlvaward';

/** A present for each level on the way. */
export class LvAward extends ActivityChildBase<LvAwardUI> {
  override funId = SysId.LV_REWARD;
  override titleSkin = 'res/activityfuli/lvaward/title_djlb.png';
  override tabSkin = 'res/activityfuli/tab_djjl.png';
  /** The rows keep their places until the page is shown again. */
  private order: readonly number[] = [];

  constructor() {
    super(LvAwardUI);
  }

  override createNode(): void {
    super.createNode();
    this.hear([5161, 5162], () => {
      if (!this.scene || !PBlvaward.info) return;
      if (this.order.length === 0) {
        // Sorted by the number of the status, then by level. getData makes a new array, so the
        // table's own order isn't touched.
        const rewards = LvAwardHelp.getData().sort((a, b) => a.status - b.status || a.id - b.id);
        this.order = rewards.map(({ id }) => id);
      }
      UIHelp.fillList(this.ui.lst_items, LevelRow, this.order);
    });
  }

  override updateInfo(): void {
    // An empty order is the sign to sort again, so it is cleared before the answer can come.
    this.order = [];
    PBlvaward.reqInfo();
  }
}
