/*
 * Shows the idle award that has gathered, for how long, and the rates of the cleared floor. The
 * items are drawn once in init from PBwanansi.checkAwardStr, while the clock is redrawn every
 * second from PBwanansi.yetTime, which is only read here; WanansiSys counts it up. The button asks
 * for the award, and the view closes when 3766 comes in.
 */
import { ServerTime } from '../../../../core/time/ServerTime';
import { GoodsPrefab } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import type { Item } from '../../../../proto';
import { PBwanansi } from '../../../../state/challenge/PBwanansi';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { WanansiGuajiUI, WanansiRateUI } from './WanansiGuaji.ui';
import { text, WanansiHelp } from './WanansiHelp';

const SECOND = 1000;
const PER_LINE = 4;
/**
 * Four cells take 4 * 136 + 3 * 16 = 592, which fits the panel's width of 648.
 */
const CELLS = { w: 136, h: 136, spaceX: 16, spaceY: 16, center: true };

/** A kind of idle award: the first one with its amount an hour. */
class WanansiRate extends WanansiRateUI {
  /**
   * With units of 10 minutes there are 6 an hour, so 120 a unit reads as 720. Rows after the first
   * get a fixed text without an amount.
   */
  refreshData(item: Item, index: number): void {
    this.img_icon.skin = ConsumeHelp.getItemInfo(item).iconskin;
    this.lb_rate.text = index === 0 ? text('tip0', WanansiHelp.unitsPerHour() * item.num) : text('gailv');
  }
}

/** What has gathered while the player was away. */
export class WanansiGuaji extends view(WanansiGuajiUI) {
  override init(): void {
    super.init();
    this.hear(3766, () => this.close());
    const { ui } = this;
    UIHelp.AddClick(ui.btn_get, PBwanansi, PBwanansi.askGuajiAward, [], true);
    const gathered = PBwanansi.checkAwardStr;
    const items = ItemCreateHelp.itemsIn(gathered);
    if (items.length > 0) {
      const cells = GoodsItemMng.CreateGoodsNum(ui.spr_items, GoodsPrefab.noname, items.length, CELLS, PER_LINE);
      GoodsItemMng.UpdateGoodsItems(cells, items);
    }
    const floor = WanansiHelp.clearedFloor();
    const random = WanansiHelp.randomAward(floor).slice(0, 1);
    UIHelp.fillList(ui.list_rate, WanansiRate, [...WanansiHelp.idleAward(floor), ...random]);
    this.showTime();
    this.every(SECOND, () => this.showTime());
  }

  private showTime(): void {
    const { yetTime } = PBwanansi;
    const cap = WanansiHelp.idleCap();
    // Held between 0 and the cap: with a cap of 43200 seconds, 50000 shows as 12 hours, and a
    // negative time, when nothing gathers yet, shows as zero.
    const clock = ServerTime.toClockHMS(Math.min(Math.max(0, yetTime), cap));
    if (yetTime < 0) this.ui.lb_time.text = clock;
    else this.ui.lb_time.text = yetTime < cap ? text('tip11', clock) : `${text('tip11', clock)} ${text('tip12')}`;
  }
}
