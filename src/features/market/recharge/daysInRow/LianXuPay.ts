/*
 * Runs the window for packs on consecutive recharge days. PBlianxupay holds the days reached and
 * the phase, while the table spanrecharge gives the phase's days, rewards and products. The window
 * itself keeps only the selected day and its tabs, and updateView derives everything else from the
 * store and the table. Since the first day, the icons and the tabs are read once while the window
 * is being set up, the store must be filled before it is created.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { use } from '../../../../core/data/registry/helpers';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { LianXuPayGoodItemUI, LianXuPayItemUI, LianXuPayUI } from './LianXuPay.ui';
import { PBlianxupay, TAKEN, WAITS } from './PBlianxupay';

const RULES = 80;
const SPARKLE = 4001030;
const FOLDER = 'res/lianxupay/';
const DAY_PITCH = 92;
const GOODS_PITCH = 132;
const CELL = { w: 120, h: 120, center: false };
const BAR_WIDTH = 554;

/** A day among the tabs. */
class LianXuPayItem extends LianXuPayItemUI {
  constructor(readonly day: number) {
    super();
    this.lb_day.text = String(day);
  }

  showState(isSelected: boolean): void {
    const info = PBlianxupay.getInfo(this.day);
    // No info means that the day is not reached yet. Of lock, tick and number just one is visible:
    // the lock without info, the tick once taken, the number otherwise.
    const isTaken = info?.rewardStatus === TAKEN;
    this.img_bg.skin = `${FOLDER}lxcz_state${isSelected ? '' : info ? 2 : 3}.png`;
    this.img_lock.visible = !info;
    this.img_done.visible = isTaken;
    this.lb_day.visible = info !== undefined && !isTaken;
  }
}

/** A reward; a fourth part of its text is the chance to get it. */
class LianXuPayGoodItem extends LianXuPayGoodItemUI {
  constructor(text: string) {
    super();
    const parts = text.split('_');
    const chance = parts[3];
    // The cell understands three parts only, so the chance is cut off first: "1_2001_5_30" gives
    // the cell "1_2001_5" and the label "30%". Without a fourth part the label stays as laid out.
    const [cell] = GoodsItemMng.CreateAndUpdate(this.sp_goods, parts.slice(0, 3).join('_'), CELL);
    if (!chance) return;
    this.lb_chance.text = `${chance}%`;
    cell?.setLvShow(false);
  }
}

/** A pack for each day in a row on which the player recharges. */
export class LianXuPay extends UILayer<LianXuPayUI> {
  /**
   * Chosen once, so that a later answer doesn't move the player away from the day being looked at.
   */
  private day = PBlianxupay.getNowDay();
  private tabs: readonly LianXuPayItem[] = [];

  static create(): void {
    // A window that is already open is left as it is, so a repeated call doesn't stack a second
    // one.
    if (!UILayerMng.gInst().getLayerByName(LianXuPayUI.path)) new LianXuPay(LianXuPayUI).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    const looks = TableMng.getLine('spanrechargeicon', PBlianxupay.qiShu);
    if (looks) {
      ui.img_icon.skin = `${FOLDER}${looks.v_s('picture')}.png`;
      ui.img_text.skin = `${FOLDER}${looks.v_s('text')}.png`;
    }
    EffectMng.addEffect(SPARKLE, ui.sp_effect, { loop: true });
    UIHelp.AddClick(ui.img_icon, this, this.showTips);
    tellRules(ui.btn_help, RULES);
    UIHelp.AddClick(ui.btn_ok, this, this.onClick, [], true);
    UIHelp.AddClick(ui.btn_pop, this, this.togglePop);
    // The tabs have to exist before updateView runs, because it marks them and measures the bar by
    // their number.
    this.tabs = this.rows.map((row, index) => this.addTab(TableMng.v_n('spanrecharge', row, 'day'), index));
    this.shows(() => this.updateView());
  }

  /** The table rows of the phase. */
  private get rows(): readonly string[] {
    const table = TableMng.getTB('spanrecharge');
    return table.aIds.filter((id) => table.v_n(id, 'phase') === PBlianxupay.qiShu);
  }

  private get row(): string {
    return this.rows.find((id) => TableMng.v_n('spanrecharge', id, 'day') === this.day) ?? '';
  }

  private addTab(day: number, index: number): LianXuPayItem {
    const tab = this.ui.box_days.addChild(new LianXuPayItem(day));
    // Puts the middle of the tab on a multiple of the pitch, on the line y = 0. The third tab, 84
    // wide, gets x = 2 * 92 - 42 = 142 and y = -42.
    tab.pos(index * DAY_PITCH - tab.width / 2, -tab.height / 2);
    UIHelp.AddClick(tab.btn_ok, this, this.select, [day]);
    return tab;
  }

  private select(day: number): void {
    // A locked day only brings a message; the selection stays, so this.day keeps pointing to a day
    // with info.
    if (!PBlianxupay.getInfo(day)) {
      say(Lang.v('activity', 'tip_3'));
      return;
    }
    this.day = day;
    this.updateView();
  }

  private updateView(): void {
    const { btn_ok, img_red, img_stamp, btn_pop, bar_days } = this.ui;
    for (const tab of this.tabs) tab.showState(tab.day === this.day);
    this.showRewards();
    const info = PBlianxupay.getInfo(this.day);
    const isBought = info?.rechargeStatus === 1;
    const isTaken = info?.rewardStatus === TAKEN;
    btn_ok.label = isBought ? Lang.v('activity', 'btn_lq') : ConstHelp.getPayNumSymbol(this.product);
    btn_ok.visible = !isTaken;
    img_red.visible = isBought && !isTaken;
    img_stamp.visible = isTaken;
    btn_pop.selected = PBlianxupay.pop === 1;
    // The bar runs from the first tab to the last, so one bought day still leaves it empty. With 7
    // tabs and 3 days bought the share is 2 / 6 and the width floor(554 / 3) = 184. The inner
    // limits keep the share at 0 when nothing is bought and avoid a division by zero with a single
    // tab.
    const share = Math.max(0, PBlianxupay.getExpNum() - 1) / Math.max(1, this.tabs.length - 1);
    bar_days.getChildByName('pn_bar')!.width = Math.floor(BAR_WIDTH * Math.min(1, share));
  }

  private showRewards(): void {
    const { box_goods } = this.ui;
    const texts = ['reward', 'probability'] as const;
    // Sure rewards come before those with a chance. Splitting an empty column still yields one
    // empty text, which the test for "_" drops.
    const rewards = texts
      .flatMap((column) => TableMng.v_s('spanrecharge', this.row, column).split(','))
      .filter((reward) => reward.includes('_'));
    // The old items must go first, or the rewards of the day shown before would remain under the
    // new ones.
    box_goods.destroyChildren();
    for (const [index, reward] of rewards.entries()) {
      const item = box_goods.addChild(new LianXuPayGoodItem(reward));
      // Spreads the items evenly around x = 0. Three items of width 120 get x = -192, -60 and 72,
      // so the row reaches from -192 to 192.
      item.x = (index - rewards.length / 2) * GOODS_PITCH + (GOODS_PITCH - item.width) / 2;
    }
  }

  private get product(): number {
    return TableMng.v_n('spanrecharge', this.row, 'rechargeId');
  }

  private onClick(): void {
    const info = PBlianxupay.getInfo(this.day);
    if (!info) return;
    // An unpaid day leads to the payment and a paid one to its reward; once that is taken, a click
    // does nothing.
    if (info.rechargeStatus !== 1) PBlianxupay.reqChongZhi(this.product);
    else if (info.rewardStatus === WAITS) PBlianxupay.reqAward(this.day);
  }

  private togglePop(): void {
    PBlianxupay.reqSetPop(PBlianxupay.pop === 1 ? 0 : 1);
    // reqSetPop changes the store at once, so the tick follows without waiting for an answer.
    this.ui.btn_pop.selected = PBlianxupay.pop === 1;
  }

  private showTips(): void {
    const item = ItemCreateHelp.createItemByString(TableMng.v_s('spanrechargeicon', PBlianxupay.qiShu, 'query'));
    use('ToolsHelp')?.ShowTips(item.type, item.id);
  }
}
