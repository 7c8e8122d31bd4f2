/*
 * Lets the player choose how many draws of one quality to make at once, shows what that many cost
 * and sends them as a single request. The count is the state that the methods share: changeCount
 * moves it within the tokens held, and each price shown or tested is the price of one draw times
 * the count. Whether btn_sel is selected decides if the surcharge belongs to the price and which
 * type of draw is sent. The price is tested when the count goes up and once more before the
 * request.
 */
import { say } from '../../../../core/data/registry/prompts';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import type { HtmlLabel } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { KeZhanLingAllTipUI } from './KeZhanLing.ui';
import { DrawType, PBkezhan } from './PBkezhan';

const ENOUGH = '#0b8940';
const LACK = '#ce5344';

/** Draws many times at once, without cards. */
export class KeZhanLingAllTip extends UILayer<KeZhanLingAllTipUI> {
  private count = 1;

  private constructor(
    private readonly quality: number,
    private readonly surcharge: Item,
    private readonly token: Item,
    private readonly prize: Item,
  ) {
    super(KeZhanLingAllTipUI);
  }

  /**
   * The last item only lends its name and colour to the message; it is no part of the costs.
   */
  static create(quality: number, surcharge: Item, token: Item, order: Item): void {
    new KeZhanLingAllTip(quality, surcharge, token, order).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    const { name, quality } = ConsumeHelp.getItemInfo(this.prize);
    const order = HtmlText.font(name, XiakeHelp.getShowPinzColor(quality));
    ui.lb_msg.html = GameUtil.format(Lang.v('kezhan', 'tip_all'), order);
    ui.img_xw.skin = ConsumeHelp.getItemInfo(this.token).iconskin;
    ui.img_yb.skin = ConsumeHelp.getItemInfo(this.surcharge).iconskin;
    GoodsInfoHelp.showName(ui.lb_xw_name, this.token);
    GoodsInfoHelp.showName(ui.lb_yb_name, this.surcharge);
    const steps = [
      [ui.img_sub_shi, -10],
      [ui.img_sub, -1],
      [ui.img_add, 1],
      [ui.img_add_shi, 10],
    ] as const;
    for (const [button, by] of steps) UIHelp.AddClick(button, this, this.changeCount, [by], true);
    UIHelp.AddClick(ui.btn_sel, this, this.showCosts);
    UIHelp.AddClick(ui.btn_ok, this, this.draw, [], true);
    this.shows(() => this.showCosts());
  }

  private changeCount(by: number): void {
    const held = Math.floor(ConsumeHelp.getItemNow(this.token).nowNum / this.token.num);
    // The lower bound wins even when no draw can be paid, so the count stays at 1 or more. With
    // tokens for 7 draws and a count of 5, a step of 10 lands on 7.
    const count = Math.min(Math.max(1, this.count + by), Math.max(1, held));
    if (count === this.count) {
      say(Lang.v('kezhan', by < 0 ? 'num_min' : 'num_max'));
      return;
    }
    // The bound above knows only the tokens; this test includes the surcharge when it is selected.
    // A step that is too dear is refused whole, not shortened. Steps down skip the test, so that
    // the player can get back to a price he can pay.
    if (by > 0 && !this.canPay(count)) return;
    this.count = count;
    this.showCosts();
  }

  /** What so many draws cost. */
  private costsOf(count: number): Item[] {
    const items = this.ui.btn_sel.selected ? [this.token, this.surcharge] : [this.token];
    return items.map(({ type, id, num }) => ItemCreateHelp.createItem(type, id, num * count));
  }

  private canPay(count: number): boolean {
    return this.costsOf(count).every((cost) => ConsumeHelp.getConsumeTip(cost, '').status);
  }

  private showCosts(): void {
    const { ui, count } = this;
    ui.input_num.text = String(count);
    ui.sp_yb.visible = ui.btn_sel.selected;
    this.showCost(ui.lb_xw_res, this.token);
    this.showCost(ui.lb_yb_res, this.surcharge);
  }

  private showCost(label: HtmlLabel, { type, id, num }: Item): void {
    const { nowNum, maxNum } = ConsumeHelp.getItemNow(ItemCreateHelp.createItem(type, id, num * this.count));
    label.html = ConsumeHelp.getResLbShow(nowNum, maxNum, false, 1, ENOUGH, LACK);
  }

  private draw(): void {
    // Tested here too, because the first count of 1 has passed no test, and the surcharge may have
    // been selected after the last step.
    if (!this.canPay(this.count)) return;
    const type = this.ui.btn_sel.selected ? DrawType.goldenFinger : DrawType.flip;
    PBkezhan.reqCardAll(0, type, this.quality, this.count, 1);
  }
}
