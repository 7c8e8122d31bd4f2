import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/GameEnum';
import { tweens } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { CommonHelp } from '../../../state/CommonHelp';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { setting } from '../../../ui/widgets/rows';
import { PBact231111 as store } from './PBact231111';
import { PreOrderUI } from './PreOrder.ui';

const DAILY_GOAL = 8;
const DAY = 86_400;
const CELL = { w: 126, h: 126, spaceX: 18, center: true };
enum Cut {
  missed,
  ready,
  done,
}
enum Gift {
  open,
  paid,
  taken,
}
const RULES = 146;
const SECOND = 1000;
/** Effects: the knife falls, and the new price stands there. */
const [KNIFE, PRICE] = [4_001_307, 4_001_312];
const POP = { scale: 1.5, takes: 300 };
const SHAKE = { far: 8, takes: 58, times: 5 };

const text = (key: string, ...values: readonly (string | number)[]) =>
  GameUtil.format(Lang.v('act2311', key), ...values);
const productAt = (cuts: number): number => TableMng.v_n('shuang11yugou', cuts, 'chongzid');
const priceAt = (cuts: number): string => text('huodongjia', CommonHelp.PayMoney(productAt(cuts)));

/** One pack before the sale: each day with enough paid in cuts its price, then it can be bought for that. */
export class PreOrder extends view(PreOrderUI) {
  private haggled = false;

  override init(): void {
    super.init();
    const { ui } = this;
    ui.img_sack.skin = 'res/act2311/act231111/thing_pouch_260x260.png';
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, TableMng.v_s('shuang11yugou', 0, 'jiangl'), CELL);
    UIHelp.AddClick(ui.btn_go, this, this.press, [], true);
    UIHelp.AddClick(ui.btn_sm, this, () => UIOpen.WanFaShouMShow?.(RULES), [], true);
    this.every(SECOND, () => this.showTime());
    this.hear(3981, () => this.draw());
    this.hear(3982, () => this.playCut());
    this.draw();
    store.reqOrder();
  }

  private get haggles(): boolean {
    return ServerTime.GetServerTimeSec() <= (store.order?.giftTime ?? 0);
  }

  private draw(): void {
    const { ui } = this;
    const { order } = store;
    this.haggled = this.haggles;
    const saved = CommonHelp.PayMoney(productAt(0)) - CommonHelp.PayMoney(productAt(order?.cutCnt ?? 0));
    ui.lb_first.text = text('firstprice', priceAt(0)) + (saved > 0 ? text('saved', saved) : '');
    ui.btn_go.visible = ui.img_red.visible = order !== null;
    if (!order) return;
    const { cutCnt, cutState, giftState, giftTime, todayMoney } = order;
    ui.lb_price.text = cutCnt > 0 ? priceAt(cutCnt) : '???';
    ui.lb_today.text = text('benricz', todayMoney, setting('shuang11const', DAILY_GOAL));
    const isLast = cutState === Cut.done && ServerTime.GetServerTimeSec() + DAY >= giftTime;
    ui.btn_go.visible = this.haggles ? !isLast : giftState !== Gift.taken;
    ui.btn_go.gray = this.haggles && cutState !== Cut.ready;
    ui.img_red.visible = ui.btn_go.visible && (this.haggles ? cutState === Cut.ready : giftState === Gift.paid);
    ui.btn_go.label = this.haggles
      ? text('cut')
      : giftState === Gift.paid
        ? text('lingqu')
        : CommonHelp.PayMoneyWithSym(productAt(cutCnt));
    ui.lb_done.text = ui.btn_go.visible ? '' : text(this.haggles ? 'cuts_over' : 'carried');
    this.showTime();
  }

  /** Until the doors open; then how long the sack can be had. */
  private showTime(): void {
    const { order } = store;
    if (!order) return;
    if (this.haggled && !this.haggles) {
      this.draw();
      return;
    }
    this.ui.lb_time.text = this.haggles
      ? text('kaifanggoumai', ServerTime.distServerTimeStr(ServerTime.changeTime(order.giftTime)))
      : ActivityHelp.getActTimeStr(SysId.ACT_SHUANG11);
  }

  private press(): void {
    const { order } = store;
    if (!order) return;
    if (!this.haggles) {
      if (order.giftState === Gift.open) VexGlobal.Pay(productAt(order.cutCnt));
      else if (order.giftState === Gift.paid) store.reqOrderGift();
    } else if (order.cutState === Cut.ready) store.reqCut();
    else UIOpen.FlyWordShow?.(text(order.cutState === Cut.done ? 'jinriyk' : 'wanclchdkjcs'));
  }

  /** The sack trembles, then the new price stands there. */
  private playCut(): void {
    const { img_sack } = this.ui;
    const home = img_sack.x;
    EffectMng.addEffect(KNIFE, img_sack, { x: img_sack.width / 2, y: img_sack.height / 2 });
    const move = (left: number): void => {
      if (img_sack.destroyed) return;
      const x = left === 0 ? home : home + (left % 2 ? SHAKE.far : -SHAKE.far);
      tweens.to(img_sack, { x }, SHAKE.takes, null, () => (left > 0 ? move(left - 1) : this.showPrice()));
    };
    move(SHAKE.times);
  }

  /** The price that the cut has left. */
  private showPrice(): void {
    this.draw();
    const { lb_price } = this.ui;
    const middle = { x: lb_price.width / 2, y: lb_price.height / 2 };
    EffectMng.addEffect(PRICE, lb_price, middle);
    lb_price.scale(POP.scale, POP.scale);
    tweens.to(lb_price, { scaleX: 1, scaleY: 1 }, POP.takes);
  }
}
