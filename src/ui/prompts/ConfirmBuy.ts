/*
 * Opens a dialog in which the player picks a count, sees the total cost and confirms or cancels.
 * The static show builds an instance that puts its view on the confirm layer, binds the buttons
 * and sets the count to 1. From then on clicks drive it: the count buttons go through setCount,
 * confirming goes through buy, and both buying and cancelling end in close. The caller's callback
 * runs after a confirmation that the held currency can pay for; cancelling tells the caller
 * nothing.
 */
import { TableMng } from '../../core/data/TableMng';
import { StageLayers } from '../../core/host/StageLayers';
import { Lang } from '../../core/text/Lang';
import { SafeHandler } from '../../core/time/SafeHandler';
import { UIHelp } from '../../framework/UIHelp';
import { UILayerMng } from '../../framework/UILayerMng';
import { CommonHelp } from '../../state/CommonHelp';
import { ConfirmType } from './Confirm';
import { ConfirmBuyUI } from './ConfirmBuy.ui';
import { FlyWord } from './FlyWord';
import { popIn } from './popIn';

const CLICKS_BLOCKED = 100;

/** Asks how many of a thing to buy; the callback gets the count. */
export class ConfirmBuy {
  /**
   * The instance is not handed out by show; the click handlers bound to this view are what refer
   * back to it.
   */
  private readonly ui = new ConfirmBuyUI();
  private readonly currency: number;
  private readonly currencyId: number;
  private readonly price: number;
  private count = 1;

  private constructor(
    text: string,
    private readonly caller: object,
    private readonly callback: (count: number) => void,
    price: string,
    private readonly most: number,
    type: ConfirmType,
  ) {
    // "105_0_20" gives currency 105, id 0 and a price of 20. The defaults fill in parts that are
    // absent, so "105" alone yields id 0 and price 0.
    const [currency = 0, currencyId = 0, unitPrice = 0] = price.split('_').map(Number);
    this.currency = currency;
    this.currencyId = currencyId;
    this.price = unitPrice;
    UILayerMng.addUnClickBg(null, CLICKS_BLOCKED);
    StageLayers.comfireLayer.addChild(this.ui);
    this.bindButtons();
    this.ui.lb_content.html = UIHelp.resContent(text);
    this.ui.img_expend.skin = CommonHelp.getAttrDefineSmallIcon(currency);
    const isSingle = type === ConfirmType.center;
    // Either the pair or the single button is visible. btn_yes and btn_center are both bound to
    // buy, so the choice affects looks and not the result.
    this.ui.btn_yes.visible = this.ui.btn_no.visible = !isSingle;
    this.ui.btn_center.visible = isSingle;
    // Writes the count and the cost into the labels, so it has to come after the price is parsed.
    this.setCount(1);
    popIn(this.ui.root);
  }

  /** `price` is the currency's type and id and the price of one piece, joined by "_". */
  static show(
    text: string,
    caller: object,
    callback: (count: number) => void,
    price: string,
    most: number,
    type = ConfirmType.yesNo,
  ): void {
    new ConfirmBuy(text, caller, callback, price, most, type);
  }

  private bindButtons(): void {
    const { ui } = this;
    for (const button of [ui.btn_yes, ui.btn_center]) UIHelp.AddClick(button, this, this.buy, [], true);
    for (const button of [ui.btn_no, ui.btn_close]) UIHelp.AddClick(button, this, this.close, [], true);
    UIHelp.AddClick(ui.bg, this, this.close);
    // The arrow functions read the count when the click arrives, so repeated steps build on each
    // other.
    UIHelp.AddClick(ui.btn_sub, this, () => this.setCount(this.count - 1), [], 'repeats');
    UIHelp.AddClick(ui.btn_add, this, () => this.setCount(this.count + 1), [], 'repeats');
    UIHelp.AddClick(ui.btn_max, this, () => this.setCount(this.most), [], true);
  }

  private setCount(count: number): void {
    // The lower bound is applied last and wins. With most at 5, a count of 7 becomes 5 and a count
    // of 0 becomes 1; btn_max simply asks for most itself.
    this.count = Math.max(1, Math.min(count, this.most));
    this.ui.lab_num.text = String(this.count);
    this.ui.lab_expend.text = String(this.count * this.price);
  }

  /**
   * Reads what is held, closes the view, then either runs the callback or flies a text naming the
   * currency that is short. Closing first means the dialog is gone before the callback can open
   * something else; count and price are plain fields and outlive the view.
   */
  private buy(): void {
    const held = CommonHelp.getItemOrPropNum(this.currency, this.currencyId);
    this.close();
    if (held >= this.count * this.price) SafeHandler.create(this.caller, this.callback, [this.count]).run();
    else FlyWord.show(TableMng.v_s('attrdefine', this.currency, 'name') + Lang.v('common', 'nonum'));
  }

  private close(): void {
    this.ui.destroy();
  }
}
