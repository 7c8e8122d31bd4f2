/*
 * Lists the rewards of the seats, one row for each table row of the period, with the rewards
 * picked by season.
 */
import { view } from '../../../framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { SJShouWeiAwardShowUI, SJShouWeiAwardUI } from './trial.ui';
import { bySeason, rowsOfPeriod, sayTrial, titleOf } from './trialRows';

const PITCH = 196;
const CELLS = { center: true, w: 120, spaceX: 9 };

/** What the holders of the seats get when the period ends. */
export class SJShouWeiAwardShow extends view(SJShouWeiAwardShowUI) {
  override init(): void {
    super.init();
    this.ui.lb_note.text = sayTrial('swAwardTips');
    // The order of the rows decides the seat: index 0 is seat 1 at y 0, index 2 is seat 3 at y
    // 392.
    for (const [index, id] of rowsOfPeriod('saijiqxdsw').entries()) {
      const row = this.ui.box_awards.addChild(new SJShouWeiAwardUI());
      row.y = index * PITCH;
      row.lb_seat.text = titleOf(index + 1);
      GoodsItemMng.CreateAndUpdate(row.sp_good, bySeason('saijiqxdsw', id, 'qiandxs', 'S2qiandxs'), CELLS);
    }
  }
}
