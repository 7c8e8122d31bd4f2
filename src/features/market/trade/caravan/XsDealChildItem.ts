/*
 * Shows one good in the list and opens the pop-up that trades it. `refreshData` takes a table row
 * and redraws the cell; prices stay hidden until `PBtrade.shopMap` has entries.
 * `PBtrade.goShopping` chooses between buying and selling, which changes the button, the price
 * colour and the profit line. A tap builds an offer through `offerOf`, and the count chosen in the
 * pop-up goes to the server as a request to buy or to sell.
 */
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import type { Item } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { PBtrade } from '../../../../state/trade/PBtrade';
import { XingShangHelp } from '../../../../state/trade/XingShangHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { tradeColor } from './tradeColor';
import { XsDealChildItemUI } from './XingShang.ui';
import { XsBuyPop2, type XsBuyPopData } from './XsBuyPop2';

const INK = '#2b3538';
const TOO_DEAR = '#a62e24';
/**
 * This and `SOLD` are commands handed to the pop-up in `protos`; hearing the one for its kind of
 * trade closes it.
 */
const BOUGHT = 5233;
const SOLD = 5234;
const SECOND = 2;
const QUIET = 3;
const LABEL_SIZE = 30;
/** On the page for selling, the profit stands above the button. */
const BUTTON_Y = { buy: 75, sell: 93 };
const PROFIT_SIZE = 30;

/** One good of the caravan, with its price in this city. */
export class XsDealChildItem extends XsDealChildItemUI {
  private confId = 0;
  private shopitem!: Item;
  private priceItem!: Item;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_buy, this, this.trade, [], true);
  }

  /** `confId` is a row of `xingshangwp`. */
  refreshData(confId: number): void {
    this.confId = confId;
    this.shopitem = XingShangHelp.getGoods(confId);
    this.priceItem = ItemCreateHelp.createItemByString(TableMng.v_s('xingshangwp', confId, 'spjg'));
    const cell = GoodsItem.of(this.item_goods);
    cell.UpdateByItem(this.shopitem);
    cell.showNum(false);
    GoodsInfoHelp.showName(this.lb_name, this.shopitem);
    this.showButton();
    const hasPrices = PBtrade.shopMap.size > 0;
    this.img_icon.visible = this.lab_num.visible = this.img_disc.visible = hasPrices;
    // Cleared first because a cell can be filled again: when buying, `showPrice` leaves this line
    // alone, and an old profit would stay.
    this.lab_profit.html = '';
    if (hasPrices) this.showPrice();
  }

  private get discount(): number {
    return XingShangHelp.getdiscount(this.confId);
  }

  private showButton(): void {
    const { btn_buy } = this;
    const isBuying = PBtrade.goShopping;
    btn_buy.label = Lang.v('xingshang', isBuying ? 'mairu' : 'maichu');
    btn_buy.y = isBuying ? BUTTON_Y.buy : BUTTON_Y.sell;
    CommonHelp.setBtnSkinColor(btn_buy, isBuying ? SECOND : QUIET, 0, true, LABEL_SIZE);
  }

  private showPrice(): void {
    const { discount, priceItem, img_disc, lab_disc, lab_num } = this;
    const isUp = discount > 0;
    // The discount is signed: -12 gives picture 2, the text 12% and red, while 0 hides picture and
    // text together.
    img_disc.visible = discount !== 0;
    img_disc.skin = `res/xingshang/xsjiantou_bg_0${isUp ? 1 : 2}.png`;
    lab_disc.text = `${Math.abs(discount)}%`;
    lab_disc.color = tradeColor(isUp);
    this.img_icon.skin = CommonHelp.getAttrDefineSmallIcon(priceItem.type);
    const price = XingShangHelp.transDisCount(priceItem.num, discount);
    // Marks a price at which the money does not buy even one piece; the daily count plays no part
    // here.
    const isTooDear = PBtrade.goShopping && XingShangHelp.isCanBuyNum(priceItem, discount) === 0;
    lab_num.text = GameUtil.numberShow(price);
    lab_num.color = isTooDear ? TOO_DEAR : INK;
    if (!PBtrade.goShopping) this.showProfit(price);
  }

  private showProfit(price: number): void {
    const paid = XingShangHelp.getbuyPrice(this.confId);
    // A paid price of 0 means that nothing was paid, so the profit is 0 too. Otherwise a price of
    // 80 against 100 paid gives -20, shown as 20 in red with the word for a loss.
    const profit = paid === 0 ? 0 : price - paid;
    const word = Lang.v('xingshang', profit >= 0 ? 'priceyingli' : 'pricekuisun');
    this.lab_profit.html =
      HtmlText.font(word, INK, PROFIT_SIZE) + HtmlText.font(Math.abs(profit), tradeColor(profit >= 0), PROFIT_SIZE);
  }

  private trade(): void {
    // Good and direction are fixed at the tap and kept for the life of the pop-up: meanwhile the
    // cell may be given another good, or the page may switch between buying and selling.
    const { confId } = this;
    const isBuying = PBtrade.goShopping;
    if (PBtrade.shopMap.size === 0) return;
    const offer = () => offerOf(confId, isBuying);
    if (offer().limitNum > 0) {
      XsBuyPop2.create(offer, (count) => {
        if (isBuying) PBtrade.reqGoShopping(PBtrade.cityId, confId, count);
        else PBtrade.reqSellShopping(PBtrade.cityId, confId, count);
      });
    } else if (isBuying) {
      // Either a used-up daily count or too little money makes the limit 0, and the count is named
      // first. When selling, a tap with none of the good in hand does nothing.
      const isOver = (PBtrade.info?.todayLeftCnt ?? 0) <= 0;
      say(Lang.v('xingshang', isOver ? 'maiwan' : 'qianbugou'));
    }
  }
}

/** What the player can trade of a good at the city's present prices. */
function offerOf(confId: number, isBuying: boolean): XsBuyPopData {
  const [goodsStr, priceStr] = [
    TableMng.v_s('xingshangwp', confId, 'spid'),
    TableMng.v_s('xingshangwp', confId, 'spjg'),
  ];
  const discount = XingShangHelp.getdiscount(confId);
  const { type, id } = XingShangHelp.getGoods(confId);
  const affordable = XingShangHelp.isCanBuyNum(ItemCreateHelp.createItemByString(priceStr), discount);
  // With 5 buys left today and money for 3, the limit is 3. When selling, it is the number the
  // player holds.
  const limitNum = isBuying
    ? Math.min(PBtrade.info?.todayLeftCnt ?? 0, affordable)
    : CommonHelp.getItemOrPropNum(type, id);
  const buyPrice = XingShangHelp.getbuyPrice(confId);
  const protos = [isBuying ? BOUGHT : SOLD] as const;
  // `buyNum` is 0 because the limit already counts just what remains, and the pop-up subtracts
  // `buyNum` from it.
  return { goodsStr, priceStr, discount, buyPrice, limitNum, buyNum: 0, goshoping: isBuying, protos };
}
