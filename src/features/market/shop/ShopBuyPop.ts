import { RENEWALS } from '../../../core/net/commands';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { OneAtATime } from '../../../framework/OneAtATime';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { Item, Responses } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { CountPicker } from '../../../ui/widgets/CountPicker';
import { costIcon } from '../../../ui/widgets/costIcon';
import { discountText } from '../../../ui/widgets/discountText';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { ShopBuyPopUI } from './ShopBuyPop.ui';

const INK = '#45516b';
const NONE_LEFT = '#ce5344';
const LIMIT_SIZE = 40;
const SPECIAL_CURRENCY = 'res/common/resicon/163.png';

/** What is for sale. Goods and price are item texts, the price is that of one piece. */
export interface ShopBuyPopData {
  /** The commands that answer the purchase: one of them closes the pop-up. */
  readonly protos: readonly (keyof Responses)[];
  readonly goodsStr: string;
  readonly priceStr: string;
  /** Tenths of the full price. */
  readonly discount?: number | false;
  /** 0 for any number. */
  readonly limitNum: number;
  readonly buyNum: number;
  /** The price is in the currency of an event. */
  readonly sbAct?: boolean;
  /** A picture for the frame's title. */
  readonly title?: string;
  /** The label of the buy button. */
  readonly lable?: string;
}

/** Asks how many pieces to buy. Every shop uses it; the callback sends the shop's own request. */
export class ShopBuyPop extends UILayer<ShopBuyPopUI> {
  private readonly price: Item;
  private picker!: CountPicker;
  private readonly purchase = new OneAtATime();

  constructor(
    private readonly data: ShopBuyPopData,
    private readonly callback: (count: number) => void,
  ) {
    super(ShopBuyPopUI);
    this.price = ItemCreateHelp.createItemByString(data.priceStr);
  }

  static create(data: ShopBuyPopData, callback: (count: number) => void): void {
    new ShopBuyPop(data, callback).open();
  }

  override init(): void {
    super.init();
    // The answer may have been lost with the line, and each day has its limits: the shop tells anew what is left.
    this.hear([...RENEWALS, ...this.data.protos], () => {
      this.purchase.end();
      this.close();
    });
    const { ui, data } = this;
    if (data.title) {
      ui.img_title.skin = data.title;
      ui.lb_title.visible = false;
    }
    if (data.lable) ui.btn_buy.label = data.lable;
    this.showGoods();
    this.shows(() => this.showLimit());
    ui.img_price.skin = data.sbAct ? SPECIAL_CURRENCY : costIcon(this.price);
    this.picker = new CountPicker(
      ui.ip_num,
      () => this.most(),
      (count) => this.showPrice(count),
    );
    this.every(CountPicker.CLEAN_TIME, () => this.picker.clean());
    this.bindButtons();
  }

  private bindButtons(): void {
    const { btn_min, btn_reduce, btn_add, btn_max, btn_buy } = this.ui;
    const steps = [
      [btn_min, -10],
      [btn_reduce, -1],
      [btn_add, 1],
      [btn_max, 10],
    ] as const;
    for (const [button, by] of steps) UIHelp.AddClick(button, this.picker, this.picker.step, [by], 'repeats');
    UIHelp.AddClick(btn_buy, this, this.buy, [], true);
  }

  private showGoods(): void {
    const { item_goods, lb_name, img_disc, lb_disc } = this.ui;
    const item = ItemCreateHelp.createItemByString(this.data.goodsStr);
    const cell = GoodsItem.of(item_goods);
    cell.hideMix = 1;
    cell.UpdateByItem(item);
    GoodsInfoHelp.setNameIconQuaByItem(item, { label: lb_name });
    const discount = this.data.discount || 0;
    img_disc.visible = discount > 0;
    lb_disc.text = discountText(discount);
  }

  private showLimit(): void {
    const { limitNum } = this.data;
    const left = this.left();
    const count = (value: number, color: string) => HtmlText.font(value, color, LIMIT_SIZE);
    this.ui.lb_limit.html =
      limitNum > 0
        ? `${Lang.v('shop', 'lb_limit')} ${count(left, left > 0 ? INK : NONE_LEFT)}/${limitNum}`
        : `${Lang.v('shop', 'lm_cansel')} ${count(this.affordable(), INK)}`;
  }

  private left(): number {
    return Math.max(0, this.data.limitNum - this.data.buyNum);
  }

  /** How many the role can pay for. */
  private affordable(): number {
    return CommonHelp.timesPayable(this.price);
  }

  private most(): number {
    return this.data.limitNum > 0 ? Math.min(this.left(), this.affordable()) : this.affordable();
  }

  private showPrice(count: number): void {
    this.ui.lb_price.text = String(this.price.num * count);
  }

  private buy(): void {
    this.picker.clean();
    const count = Math.min(this.picker.count, this.most());
    // Without money the shop only shows where it comes from.
    if (count <= 0 || this.purchase.begin()) this.callback(count);
  }
}
