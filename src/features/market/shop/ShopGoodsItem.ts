/*
 * Fills one cell of a shop's list with goods, discount, limit or lock, and price, and starts a
 * purchase on a tap. setData has to come first, since it stores the goods that a tap reads. The
 * tap must pass ShopHelp's check for one piece before ShopBuyPop opens, and the chosen count is
 * checked again before PBshop sends the request.
 */
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import type { Item } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { CostHelp } from '../../../ui/widgets/CostHelp';
import { costIcon } from '../../../ui/widgets/costIcon';
import { discountText } from '../../../ui/widgets/discountText';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { PBshop } from './PBshop';
import { ShopGoodsItemUI } from './Shop.ui';
import { ShopBuyPop } from './ShopBuyPop';
import { isSoldOut, type ShopGoods, ShopHelp } from './ShopHelp';

const INK = '#45516b';
const NONE_LEFT = '#575047';
/**
 * Handed to the pop-up as the command whose arrival ends the purchase and closes it.
 */
const BOUGHT = 3732;
/** By the period in which the count starts anew: never, each day, each week. */
const LIMIT_TEXTS = ['lm_yjxg', 'lm_mrxg', 'lm_mzxg'];

/** One goods in a shop; a tap on it buys. */
export class ShopGoodsItem extends ShopGoodsItemUI {
  private readonly goods = GoodsItem.of(this.item_goods);
  private data: ShopGoods | null = null;

  constructor() {
    super();
    this.goods.hideMix = 1;
    UIHelp.AddClick(this, this, this.buy);
  }

  setData(data: ShopGoods): void {
    this.data = data;
    const item = ItemCreateHelp.createItemByString(data.goodsTBLine.v_s('item'));
    this.goods.UpdateByItem(item);
    GoodsInfoHelp.setNameIconQuaByItem(item, { label: this.lb_name });
    // Read after the helper has had the label, so that the outline matches the colour the name has
    // by then.
    this.lb_name.strokeColor = this.lb_name.color;
    this.lb_name.stroke = 1;
    this.showDiscount(ShopHelp.getGoodsNumber(data, 'disc'));
    this.showLimit(data);
    this.showPrice(ItemCreateHelp.createItemByString(data.goodsTBLine.v_s('price')));
  }

  private showDiscount(grade: number): void {
    this.img_disc.visible = grade > 0;
    this.lb_disc.text = discountText(grade);
  }

  /**
   * A lock hides the limit, and goods without a limit show neither count nor sold mark. With a
   * limit of 3, 1 bought reads 2/3 and 5 bought still reads 0/3.
   */
  private showLimit(data: ShopGoods): void {
    const { isLock, limitNum, buyNum, goodsTBLine, goodsTBName } = data;
    const left = Math.max(0, limitNum - buyNum);
    const isLimited = !isLock && limitNum > 0;
    this.lb_limit.visible = this.lb_num.visible = isLimited;
    this.lb_lock.visible = isLock;
    this.img_sold.visible = isSoldOut(data);
    if (isLock) this.lb_lock.text = ShopHelp.getGoodsLockDesc(goodsTBLine, goodsTBName);
    if (!isLimited) return;
    this.lb_limit.text = Lang.v('shop', LIMIT_TEXTS[ShopHelp.getGoodsNumber(data, 'shangpcz')] ?? '');
    this.lb_num.html = `${HtmlText.font(left, left > 0 ? INK : NONE_LEFT)}/${limitNum}`;
  }

  private showPrice(price: Item): void {
    this.img_price.skin = costIcon(price);
    this.lb_price.text = String(price.num);
    CostHelp.resIsEnough(this.lb_price, price.num, price.type, price.id, INK);
  }

  private buy(): void {
    const { data } = this;
    if (!data || !ShopHelp.checkBuyEnough(data)) return;
    const row = data.goodsTBLine;
    const order = {
      protos: [BOUGHT] as const,
      goodsStr: row.v_s('item'),
      priceStr: row.v_s('price'),
      discount: ShopHelp.getGoodsNumber(data, 'disc'),
      limitNum: data.limitNum,
      buyNum: data.buyNum,
    };
    // The count can be 0 when the money has gone meanwhile. Zero pieces cost nothing and would
    // pass the check silently, so at least 1 is checked and the player hears the reason, while
    // count > 0 holds the request back.
    ShopBuyPop.create(order, (count) => {
      const canPay = ShopHelp.checkBuyEnough(data, Math.max(1, count));
      if (canPay && count > 0) PBshop.buyShop(data.shopId, data.goodsId, count);
    });
  }
}
