/*
 * Shows one month card and lets the player buy it or claim today's award. `refresh` takes a fresh
 * reading of the card and sets the button, the marks and the time from it; `updateTime` and
 * `onClick` then go by that reading. The texts and goods that come from the tables are set once,
 * when the item is built.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { HaiwaiDadian } from '../../../../core/host/HaiwaiDadian';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { UIHelp } from '../../../../framework/UIHelp';
import { CommonHelp } from '../../../../state/CommonHelp';
import type { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { type MonthCard, MonthCardHelp } from './MonthCardHelp';
import { MonthCardItemUI } from './MonthCardView.ui';
import { PBmonthcard, SUPER_CARD } from './PBmonthcard';

const FOLDER = 'res/recharge/monthcard/';
const BUTTON = 'res/common/button/';
const CELL = { w: 120, h: 120, spaceX: 12, center: false };

const ORDINARY_LOOK = { ground: 'fljll_bg_01', title: 'flbiaoqianl_bg_01', color: '#efe9ff' };
const SUPER_LOOK = { ground: 'fljlh_bg_01', title: 'flbiaoqianh_bg_01', color: '#fffee9' };

/** A card for thirty days: what it brings at once, and day by day. */
export class MonthCardItem extends MonthCardItemUI {
  /**
   * Id 0 is no card, so until the first `refresh` it counts as not bought and `updateTime` does
   * nothing.
   */
  private card: MonthCard = MonthCardHelp.getItemData(0);
  private readonly salesText: string;
  private readonly boughtCells: readonly GoodsItem[];
  private readonly dailyCells: readonly GoodsItem[];

  constructor(private readonly cardId: number) {
    super();
    const look = cardId === SUPER_CARD ? SUPER_LOOK : ORDINARY_LOOK;
    // Must be saved before `showTime` writes the remaining time into the same label, for it comes
    // back when the card runs out.
    this.salesText = this.lb_des.text;
    this.img_bg.skin = `${FOLDER}${look.ground}.png`;
    this.img_title.skin = `${FOLDER}${look.title}.png`;
    for (const label of [this.lb_des, this.lb_buy, this.lb_day]) label.color = look.color;
    this.lb_name.text = TableMng.v_s('chongzhi', cardId, 'name');
    this.font_rebate.value = TableMng.v_s('meiyuefl', cardId, 'flbs');
    this.boughtCells = GoodsItemMng.CreateAndUpdate(this.sp_buy, TableMng.v_s('meiyuefl', cardId, 'ljfl'), CELL);
    this.dailyCells = GoodsItemMng.CreateAndUpdate(this.sp_day, TableMng.v_s('meiyuefl', cardId, 'mrfl'), CELL);
    UIHelp.AddClick(this.btn_ok, this, this.onClick, [], true);
  }

  refresh(): void {
    this.card = MonthCardHelp.getItemData(this.cardId);
    const { isBuy, isGet, receive } = this.card;
    // The card runs and today's award is taken: nothing to do until the next one. The button is
    // then disabled, and the daily goods are marked as taken.
    const waits = isBuy && isGet;
    this.btn_ok.label = isBuy
      ? Lang.v('monthcard', receive ? 'lingqu' : 'yilingqu')
      : CommonHelp.PayMoneyWithSym(this.cardId);
    // Red is for what can be claimed.
    this.btn_ok.skin = `${BUTTON}vq_mainbtn_0${receive ? 7 : waits ? 8 : 2}.png`;
    this.btn_ok.disabled = waits;
    // Nobody pays for a card that may run already.
    this.btn_ok.visible = PBmonthcard.info !== null;
    this.img_red.visible = receive;
    // What comes at once is marked for as long as the card runs, whereas the daily goods are
    // marked only after today's claim.
    for (const cell of this.boughtCells) cell.showEff_Ylq(isBuy);
    for (const cell of this.dailyCells) cell.showEff_Ylq(waits);
    this.showTime();
    if (isBuy && this.cardId === SUPER_CARD) {
      HaiwaiDadian.ft_evt3();
      HaiwaiDadian.yn_evt3();
    }
  }

  /** Every second: a card that runs out is for sale again. */
  updateTime(): void {
    // A card that isn't running has no time to count down.
    if (!this.card.isBuy) return;
    // Asks again, because the reading in `card` doesn't change by itself when the end passes. As
    // long as the card runs, renewing the time is enough; at its end the price, the marks and the
    // sales text must all come back.
    if (MonthCardHelp.getItemData(this.cardId).isBuy) this.showTime();
    else this.refresh();
  }

  private showTime(): void {
    const { isBuy, time } = this.card;
    const days = MonthCardHelp.getShengYuDay(time);
    // With 86,401 seconds left the label tells one day; with 86,399 there is no whole day any
    // more, and the text comes from `distServerTimeStr`.
    if (!isBuy) this.lb_des.text = this.salesText;
    else if (days > 0) this.lb_des.text = GameUtil.format(Lang.v('monthcard', 'shengyuday'), days);
    else this.lb_des.text = ServerTime.distServerTimeStr(time);
  }

  /**
   * Follows the same reading as the label, so the player gets what the button says. A card whose
   * award is already taken would fall through to payment, which is why `refresh` disables the
   * button in that state.
   */
  private onClick(): void {
    if (this.card.receive) PBmonthcard.reqGeAward(this.cardId);
    else VexGlobal.Pay(this.cardId);
  }
}
