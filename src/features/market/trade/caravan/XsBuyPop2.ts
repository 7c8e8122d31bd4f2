import { LOGIN } from '../../../../core/net/commands';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { Item, Responses } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { XingShangHelp } from '../../../../state/trade/XingShangHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { tradeColor } from './tradeColor';
import { XsBuyPop2UI } from './XsBuyPop2.ui';

const ICON = 45;
const SUM_SIZE = 40;
/** New prices, money, and goods. */

/** What is traded. Goods and price are item texts, the price is that of one piece. */
export interface XsBuyPopData {
  readonly goodsStr: string;
  readonly priceStr: string;
  /** Per cent by which the city changes the price. */
  readonly discount: number;
  /** What the player paid for a piece; 0 for nothing. */
  readonly buyPrice: number;
  readonly limitNum: number;
  /** How much of the limit is used up. */
  readonly buyNum: number;
  /** Buying, not selling. */
  readonly goshoping: boolean;
  readonly lable?: string;
  /** The commands that answer the trade: one of them closes the pop-up. */
  readonly protos: readonly (keyof Responses)[];
}

/** Asks how many pieces to trade, and tells what that brings. */
export class XsBuyPop2 extends UILayer<XsBuyPop2UI> {
  private data: XsBuyPopData;
  private readonly price: Item;
  private readonly goods: Item;
  private curNum = 1;

  private constructor(
    private readonly offer: () => XsBuyPopData,
    private readonly callback: (count: number) => void,
  ) {
    super(XsBuyPop2UI);
    this.data = offer();
    this.price = ItemCreateHelp.createItemByString(this.data.priceStr);
    this.goods = ItemCreateHelp.createItemByString(this.data.goodsStr);
  }

  /** `offer` is asked again when the city changes its prices, or the player has more or less. */
  static create(offer: () => XsBuyPopData, callback: (count: number) => void): void {
    new XsBuyPop2(offer, callback).open();
  }

  override init(): void {
    super.init();
    // After a new login the city tells its prices anew.
    this.hear([LOGIN, ...this.data.protos], () => this.close());
    const { ui, data } = this;
    const { goshoping, lable } = data;
    ui.img_title.skin = `res/xingshang/title_${goshoping ? 'mairu' : 'maichu'}.png`;
    ui.btn_buy.label = lable ?? Lang.v('xingshang', goshoping ? 'mairu' : 'maichu');
    this.showGoods();
    UIHelp.AddClick(ui.btn_min, this, () => this.choose(1), [], true);
    UIHelp.AddClick(ui.btn_reduce, this, () => this.choose(this.curNum - 1), [], 'repeats');
    UIHelp.AddClick(ui.btn_add, this, () => this.choose(this.curNum + 1), [], 'repeats');
    UIHelp.AddClick(ui.btn_max, this, () => this.choose(this.most), [], true);
    UIHelp.AddClick(ui.btn_buy, this, this.trade, [], true);
    this.curNum = data.limitNum;
    this.shows(() => {
      this.data = this.offer();
      this.choose(this.curNum);
    });
  }

  private trade(): void {
    this.callback(this.curNum);
  }

  private get most(): number {
    const { limitNum, buyNum } = this.data;
    return limitNum > 0 ? limitNum - buyNum : limitNum;
  }

  private showGoods(): void {
    const { goods } = this;
    const { item_goods, lb_name } = this.ui;
    const cell = GoodsItem.of(item_goods, { opensTips: false });
    cell.hideMix = 1;
    cell.UpdateByItem(goods);
    GoodsInfoHelp.showName(lb_name, goods);
  }

  private choose(count: number): void {
    this.curNum = Math.min(Math.max(1, count), this.most);
    this.ui.lb_num.text = String(this.curNum);
    this.ui.lb_limit_num.text = String(CommonHelp.getItemOrPropNum(this.goods.type, this.goods.id));
    this.showSum();
  }

  private showSum(): void {
    const { lb_mc, lb_ks, btn_buy } = this.ui;
    const { discount, buyPrice, goshoping } = this.data;
    const total = XingShangHelp.transDisCount(this.price.num, discount) * this.curNum;
    btn_buy.disabled = this.curNum < 1;
    lb_mc.html = (goshoping ? '' : Lang.v('xingshang', 'khd')) + this.money(total);
    lb_ks.html = '';
    if (goshoping) return;
    const profit = buyPrice > 0 ? total - buyPrice * this.curNum : 0;
    const word = Lang.v('xingshang', profit >= 0 ? 'yingli' : 'kuisun');
    lb_ks.html = word + this.money(Math.abs(profit), tradeColor(profit >= 0));
  }

  private money(amount: number, color?: string): string {
    const icon = CommonHelp.getAttrDefineSmallIcon(this.price.type);
    return HtmlText.img(icon, ICON, ICON) + HtmlText.font(amount, color, SUM_SIZE);
  }
}
