import { UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { AttrId, GoodsPrefab } from '../../defs/GameEnum';
import { Sprite } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import type { Item, Responses } from '../../proto';
import { CommonHelp } from '../../state/CommonHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../ui/widgets/GoodsItemMng';
import { lackText } from '../../ui/widgets/goodsTexts';
import { TipHelp } from '../../ui/widgets/TipHelp';
import { GoodsCardUI } from './ShopPage.ui';

const INK = '#2b3538';
const LACK = '#a62e24';
/** The price can be paid, or not. A page of red buttons would have nothing to look at first. */
const BUTTONS = {
  enough: { skin: 'res/common/button/vq_smallbtn_02.png', labelColors: '#fff6e2' },
  short: { skin: 'res/common/button/vq_smallbtn_05.png', labelColors: LACK },
} as const;
const DONE = 'res/common/artword/vq_yz_ysq2.png';
const OWNED = 'res/common/artword/vq_yz_yyy.png';
const FADED = 0.55;
/** The room of a thing, which several share. */
const ROOM = 144;
const GAP = 6;

/** One kind of goods as a shop shows it. */
export interface Goods {
  /** Several things in one parcel are joined by ","; the first one names it. */
  readonly item: string;
  readonly price: string;
  /** -1 for any number. */
  readonly limit: number;
  readonly bought: number;
  /** The player has it already, or it is gone for good. */
  readonly isOwned: boolean;
  readonly isDaily: boolean;
  /** What is bought up says that the player has it. */
  readonly isKept?: boolean;
  /** In place of "limit": "weekly limit". */
  readonly limitWord?: string | undefined;
  /** What can be bought once is bought with one touch. */
  readonly buysAtOnce?: boolean | undefined;
  /** Why it can't be bought yet; "" when it can. */
  readonly lock: string;
  /** Said to who reaches for it too early. */
  readonly refusal?: string | undefined;
  /** Without the price in hand a touch only tells what is missing. */
  readonly needsPrice?: boolean | undefined;
  /** Who has too little for one is led to where the price comes from. */
  readonly leadsToSource?: boolean | undefined;
  readonly ground: string;
  /** The commands that answer the purchase. */
  readonly answers: readonly (keyof Responses)[];
  buy(count: number): void;
}

export const isSoldOut = ({ limit, bought, isOwned }: Pick<Goods, 'limit' | 'bought' | 'isOwned'>): boolean =>
  isOwned || (limit >= 0 && bought >= limit);

/** One of the goods of an event's shop. */
export class GoodsCard extends GoodsCardUI {
  private readonly cell = GoodsItem.of(this.box_cell);
  private readonly parcel = this.sp_goods.addChild(new Sprite());
  private shownGoods = '';
  private goods: Goods | null = null;

  constructor() {
    super();
    this.cell.hideMix = 1;
    UIHelp.AddClick(this.btn_buy, this, this.choose, [], true);
  }

  refreshData(goods: Goods): void {
    this.goods = goods;
    const things = ItemCreateHelp.createItemsByStrings(goods.item.split(','));
    const price = ItemCreateHelp.createItemByString(goods.price);
    const isOver = isSoldOut(goods);
    const isEnough = CommonHelp.checkPropEnough(price);
    this.img_ground.skin = goods.ground;
    this.showGoods(goods.item, things);
    GoodsInfoHelp.setNameIconQuaByItem(things[0]!, { label: this.lb_name });
    this.lb_limit.html = limitText(goods);
    this.img_stamp.visible = isOver;
    this.img_stamp.skin = (goods.isKept ?? goods.isOwned) ? OWNED : DONE;
    this.sp_goods.alpha = this.lb_name.alpha = isOver ? FADED : 1;
    this.btn_buy.visible = this.img_price.visible = !isOver;
    this.btn_buy.disabled = goods.lock !== '';
    this.btn_buy.gray = goods.lock !== '' || (goods.needsPrice === true && !isEnough);
    this.btn_buy.label = `　${price.num}`;
    Object.assign(this.btn_buy, BUTTONS[isEnough ? 'enough' : 'short']);
    this.img_price.skin = GoodsInfoHelp.getNIQInfo(price.id, price.type).iconskin;
  }

  private showGoods(text: string, things: readonly Item[]): void {
    if (text === this.shownGoods) return;
    this.shownGoods = text;
    const isOne = things.length === 1;
    this.box_cell.visible = isOne;
    this.parcel.destroyChildren();
    if (isOne) {
      this.cell.UpdateByItem(things[0]!);
      return;
    }
    const across = Math.ceil(Math.sqrt(things.length));
    const layout = { w: (ROOM - GAP * (across - 1)) / across, spaceX: GAP, spaceY: GAP };
    const cells = GoodsItemMng.CreateGoodsNum(this.parcel, GoodsPrefab.noname, things.length, layout, across);
    GoodsItemMng.UpdateGoodsItems(cells, things);
  }

  private choose(): void {
    const { goods } = this;
    if (!goods) return;
    if (goods.refusal) {
      say(goods.refusal);
      return;
    }
    const price = ItemCreateHelp.createItemByString(goods.price);
    const isEnough = CommonHelp.checkPropEnough(price);
    if (goods.needsPrice && !isEnough) {
      say(lackText(price));
      return;
    }
    if (goods.leadsToSource && !isEnough) {
      leadToSource(price);
      return;
    }
    if (goods.buysAtOnce && goods.limit === 1 && isEnough) {
      goods.buy(1);
      return;
    }
    UIOpen.ShopBuyPopShow?.(
      {
        protos: goods.answers,
        goodsStr: goods.item,
        priceStr: goods.price,
        limitNum: Math.max(0, goods.limit),
        buyNum: goods.bought,
      },
      (count) => {
        if (count > 0) goods.buy(count);
        else UIOpen.ToolsGetLocalShow?.(price);
      },
    );
  }
}

function leadToSource(price: Item): void {
  if (price.type === AttrId.YuanBao) TipHelp.goldEnoughOrPopPay(price.num);
  else UIOpen.ToolsGetLocalShow?.(price);
}

function limitText(goods: Goods): string {
  const { limit, bought, isDaily, lock, limitWord = Lang.v('act2307', isDaily ? 'rxg' : 'xiangou') } = goods;
  if (lock) return HtmlText.font(lock, LACK);
  if (isSoldOut(goods)) return '';
  if (limit < 0) return Lang.v('act2306', 'lb_bxl');
  const left = Math.max(0, limit - bought);
  return `${limitWord} ${HtmlText.font(left, left > 0 ? INK : LACK)}/${limit}`;
}
