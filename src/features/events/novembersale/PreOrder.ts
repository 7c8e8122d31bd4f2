/*
 * Runs the popup for the pre-ordered pack. Answers from the server change store.order, and draw
 * turns that and the phase into prices, button and labels. A timer calls showTime each second,
 * which draws again when the phase has moved on. A press pays, claims, cuts or says why nothing
 * can be done. When a cut is answered, playCut holds draw back until CutResult has told the new
 * price.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { RENEWALS } from '../../../core/net/commands';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { CommonHelp } from '../../../state/CommonHelp';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { setting } from '../../../ui/widgets/rows';
import { tellRules } from '../../../ui/widgets/tellRules';
import { CutResult } from './CutResult';
import { PBact231111 as store } from './PBact231111';
import { PreOrderUI } from './PreOrder.ui';
import { priceAt, productAt, savedAt, text } from './preOrderPrice';
import { Cut, Gift, orderPhase, orderWaits } from './preOrderState';

/**
 * A key into shuang11const, not the goal itself.
 */
const DAILY_GOAL = 8;
const DAY = 86_400;
const CELL = { w: 126, h: 126, spaceX: 18, center: true };
const RULES = 146;
const SECOND = 1000;
/** Effects: the knife falls. */
const KNIFE = [4_001_307, 4_001_308];
/** After the knife, until the new price is told. */
const TELLS = 500;
/**
 * About 58.3 ms. In TREMBLING step 2 thus begins near 117 ms, after a pause of one step, and step
 * 5 begins near 292 ms and ends near 350, before TELLS at 500.
 */
const STEP = 700 / 12;
/** Where the sack stands from one step to the next. */
const TREMBLING = [
  [0, -7, 4],
  [2, -5, -4],
  [3, 2, 3],
  [4, 3, -3],
  [5, 0, 0],
] as const;

/** One pack before the sale: each day with enough paid in cuts its price, then it can be bought for that. */
export class PreOrder extends view(PreOrderUI) {
  private drawnPhase: ReturnType<typeof orderPhase> | undefined;
  /** The new price isn't told yet. */
  private isCutting = false;

  override init(): void {
    super.init();
    const { ui } = this;
    ui.img_sack.skin = 'res/act2311/act231111/thing_pouch_260x260.png';
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, TableMng.v_s('shuang11yugou', 0, 'jiangl'), CELL);
    UIHelp.AddClick(ui.btn_go, this, this.press, [], true);
    tellRules(ui.btn_sm, RULES);
    this.every(SECOND, () => this.showTime());
    // playCut has to set isCutting before any draw that follows this answer; otherwise the new
    // price would stand there before the knife falls.
    this.hearFirst(3982, () => this.playCut());
    this.hear(RENEWALS, () => store.reqOrder());
    this.shows(() => this.draw());
    store.reqOrder();
  }

  private draw(): void {
    // NDGC_3982 has already merged the new cutCnt into the order, so drawing now would give the
    // price away. endCut draws later.
    if (this.isCutting) return;
    const { ui } = this;
    const { order } = store;
    const phase = orderPhase();
    const haggles = phase === 'haggles';
    // Must be set before showTime runs below. showTime calls draw when the phases differ and draw
    // calls showTime, so with an old value the two would call each other without end.
    this.drawnPhase = phase;
    const saved = savedAt(order?.cutCnt ?? 0);
    ui.lb_first.text = text('firstprice', priceAt(0)) + (saved > 0 ? text('saved', saved) : '');
    ui.btn_go.visible = ui.img_red.visible = order !== null;
    if (!order) return;
    const { cutCnt, cutState, giftState, giftTime, todayMoney } = order;
    ui.lb_price.text = cutCnt > 0 ? priceAt(cutCnt) : '???';
    ui.lb_today.text = text('benricz', todayMoney, setting('shuang11const', DAILY_GOAL));
    // Today's cut is done and the doors open within a day, so no later day is left for another.
    // With 20 hours to go, 72,000 s, the button goes; with 30 hours, 108,000 s, it stays but is
    // gray.
    const isLast = cutState === Cut.done && ServerTime.GetServerTimeSec() + DAY >= giftTime;
    ui.btn_go.visible = haggles ? !isLast : giftState !== Gift.taken;
    // A gray button can still be pressed: press then says why there is nothing to do.
    ui.btn_go.gray = phase === 'over' || (haggles && cutState !== Cut.ready);
    ui.img_red.visible = orderWaits();
    ui.btn_go.label = haggles
      ? text('cut')
      : giftState === Gift.paid
        ? text('lingqu')
        : CommonHelp.PayMoneyWithSym(productAt(cutCnt));
    ui.lb_done.text = ui.btn_go.visible ? '' : text(haggles ? 'cuts_over' : 'carried');
    this.showTime();
  }

  /** Until the doors open; then how long the sack can be had. */
  private showTime(): void {
    const { order } = store;
    if (!order) return;
    if (this.drawnPhase !== orderPhase()) {
      this.draw();
      return;
    }
    this.ui.lb_time.text =
      this.drawnPhase === 'haggles'
        ? text('kaifanggoumai', ServerTime.distServerTimeStr(ServerTime.changeTime(order.giftTime)))
        : ActivityHelp.getActTimeStr(SysId.ACT_SHUANG11);
  }

  private press(): void {
    const { order } = store;
    if (!order) return;
    if (orderPhase() === 'over') say(this.ui.lb_time.text);
    else if (orderPhase() === 'sells') {
      // Uses the same cutCnt as the button's label in draw, so the product paid for is the one
      // whose price was shown.
      if (order.giftState === Gift.open) VexGlobal.Pay(productAt(order.cutCnt));
      else if (order.giftState === Gift.paid) store.reqOrderGift();
    } else if (order.cutState === Cut.ready) store.reqCut();
    else say(text(order.cutState === Cut.done ? 'jinriyk' : 'wanclchdkjcs'));
  }

  /**
   * CutResult calls this when the price appears and again when it is disposed, so it has to bear
   * running twice.
   */
  private endCut(): void {
    this.isCutting = false;
    this.draw();
  }

  /** The sack trembles under the knife, then the new price is told. */
  private playCut(): void {
    this.isCutting = true;
    const { img_sack } = this.ui;
    // Read once before the first tween: the offsets in TREMBLING count from this place, not from
    // the step before, and the last one, 0 and 0, brings the sack back.
    const { x, y, width, height } = img_sack;
    for (const effect of KNIFE) EffectMng.addEffect(effect, img_sack, { x: width / 2, y: height / 2, blend: 'add' });
    for (const [step, right, down] of TREMBLING) {
      this.after(step * STEP, () => tweens.to(img_sack, { x: x + right, y: y + down }, STEP));
    }
    this.after(TELLS, () => CutResult.create(store.order?.cutCnt ?? 0, () => this.endCut()));
  }
}
