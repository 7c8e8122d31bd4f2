/*
 * Shows one item from the bag with what can be done with it: use some or all of it here, go to
 * another system, or sell the whole stack. The way from ItemHelp.getUseWay decides which controls
 * stay, and leaveOutRows then shrinks the paper by the hidden rows, so it must come after them in
 * init. A sale is only requested here; the view closes when message 1202 reports success.
 */
import { ask } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { escapeHtml } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import type { Item } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ItemHelp } from './ItemHelp';
import { ToolsUse1UI } from './ToolsUse1.ui';
import { ToolsUseLayer } from './ToolsUseLayer';

const SOLD = 1202;
const PRICE_ICON = 36;
/** Height of the count row and of the buttons. */
const ROW = 104;

/** Uses a plain item or leads to the system that uses it, and sells the stack. */
export class ToolsUse1 extends ToolsUseLayer<ToolsUse1UI> {
  private readonly way = ItemHelp.getUseWay(this.item.id);

  constructor(item: Item) {
    super(ToolsUse1UI, item);
  }

  static create(item: Item): void {
    new ToolsUse1(item).open();
  }

  override init(): void {
    super.init();
    this.hear(SOLD, ({ sellSucc }) => {
      if (sellSucc) this.close();
    });
    const { ui, way } = this;
    if (way.kind !== 'here') this.hideCount();
    ui.btn_use.visible = way.kind !== 'none';
    ui.btn_use.label = way.label;
    this.showSale();
    this.leaveOutRows();
  }

  protected override use(count: number): void {
    if (this.way.kind === 'here') {
      this.useUp(count);
      return;
    }
    this.close();
    if (this.way.kind === 'system') SysOpenMng.gInst().OpenSys(this.way.sysId);
  }

  /** The paper is as high as what stands on it, and stays in the middle. */
  private leaveOutRows(): void {
    const { movey, img_bg, spr_more, spr_buttons, btn_use } = this.ui;
    const above = spr_more.visible ? 0 : ROW;
    // Without the count row 104 is missing: the buttons rise from 440 to 336, the paper shrinks
    // from 534 to 430 and the view moves down by 52. With no use button either, 208 is missing.
    const missing = above + (btn_use.visible ? 0 : ROW);
    spr_buttons.y -= above;
    img_bg.height -= missing;
    movey.y += missing / 2;
  }

  private showSale(): void {
    const { spr_sell, btn_sell, img_price, lb_price } = this.ui;
    const price = TableMng.v_s('item', this.item.id, 'sellPrice');
    // A price text of at most one character means that the item isn't for sale, and it is never
    // parsed.
    spr_sell.visible = price.length > 1;
    if (!spr_sell.visible) return;
    const { type, num } = ItemCreateHelp.createItemByString(price);
    lb_price.text = String(num);
    img_price.skin = CommonHelp.getAttrDefineSmallIcon(type);
    UIHelp.alignToBtnCenter(btn_sell.x, img_price, PRICE_ICON, 0, 4);
    UIHelp.AddClick(btn_sell, this, this.askSale, [], true);
  }

  private askSale(): void {
    const { text, color } = this.ui.lb_name;
    const { num } = this.item;
    const price = ItemCreateHelp.createItemByString(TableMng.v_s('item', this.item.id, 'sellPrice'));
    // The name goes into HTML, so its own markup characters are escaped first.
    const stack = `${HtmlText.font(escapeHtml(text), color)}×${num}`;
    // The price is for one piece: at 20 each, a stack of 5 brings 100.
    const sum = GameUtil.format(Lang.v('bag', 'gongde'), `[${price.type}]${price.num * num}`);
    const question = GameUtil.format(Lang.v('bag', 'shifouchushou'), stack);
    ask(this, `${question}<br/>${sum}`, () => PBbag.askSell([this.item]));
  }
}
