/*
 * Shows the calls in PBjianghuplus.orderList that still run, with a countdown for each. The rows
 * are rebuilt from the store every second, so a new list appears at the next tick without a
 * listener of its own.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { ServerTime } from '../../../core/time/ServerTime';
import { escapeHtml } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { CityPlace } from './CityPlace';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';
import { JiangHuPlusOrderUI } from './windows.ui';

/** Cities to which somebody of the player's power calls. */
export class JiangHuPlusOrder extends view(JiangHuPlusOrderUI) {
  override init(): void {
    super.init();
    this.every(1000, () => this.fill());
    // Somebody calls, or a war is over.
    this.hear(4808, () => PBjianghuplus.renewOrders());
    // Fills the list at once; otherwise it would stay empty until the first tick.
    this.fill();
  }

  private fill(): void {
    // The end itself is already too late: a call ending at 100 is listed at 99 and gone at 100.
    // The stored list keeps it.
    const calls = PBjianghuplus.orderList.filter(({ callEndTime }) => callEndTime > ServerTime.GetServerTimeSec());
    const places = calls.map(({ cityId, who, callEndTime }) => ({
      name: JiangHuPlusHelp.getCityNameHtml(cityId, false),
      note: `${escapeHtml(who)}　${JiangHuPlusHelp.getLangStr('time_0', ServerTime.distServerTimeStr(callEndTime))}`,
      go: () => UIOpen.JiangHuSysShow?.(cityId, true),
    }));
    UIHelp.fillList(this.ui.list_item, CityPlace, places);
    this.ui.img_list_no.visible = places.length === 0;
  }
}
