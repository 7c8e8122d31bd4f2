/*
 * Shows a shop in which goods are gathered in a cart and paid for together. A card turns taps and
 * typed numbers into a count within the allowed range and hands it to the page, which remembers
 * it, sends it to the cart and draws again. Until the server reports the same count, the
 * remembered one covers the server's, and a refusal or a new login drops it. List, sum, tips and
 * payment all work on these merged counts.
 */
import { askOnce, say } from '../../core/data/registry/prompts';
import { isRefusal, LOGIN, WORDS } from '../../core/net/commands';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { Image, type Node, tweens } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { CommonHelp } from '../../state/CommonHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../ui/widgets/GoodsItem';
import { TipHelp } from '../../ui/widgets/TipHelp';
import { PageView } from '../events/PageView';
import { CartCardUI, CartPageUI } from './CartPage.ui';
import { type Cart, type CartGoods, cartSum, mostOf } from './cart';

const GREEN = '#27693c';
const FADED = 0.55;
/** From one pair of goods to the next. */
const PITCH = 240;
const SOLD = 'res/common/artword/vq_yz_ysq.png';
const OWNED = 'res/common/artword/vq_yz_yyy.png';
const ICON = 40;
const MOST_SHOWN = 99;
/** Where the sum stands, alone or under the sum without discount. */
const NOW = { alone: 96, underBefore: 110 };
/** What is put into the cart flies there. */
const FLIGHT = { size: 60, ms: 500 };

/**
 * What one card needs: its goods and the ways back to the page. `fly` is left out in the cart
 * view, where nothing has to fly into the cart.
 */
interface Row {
  readonly goods: CartGoods;
  readonly coin: string;
  readonly ground: string;
  put(count: number): void;
  fly?: (from: Node) => void;
}

class CartCard extends CartCardUI {
  private readonly cell = GoodsItem.of(this.box_cell);
  private row: Row | null = null;

  constructor() {
    super();
    // Only digits can be typed, so a number can't come out negative here.
    this.ip_num.restrict = '0-9';
    UIHelp.AddClick(this.btn_less, this, this.step, [-1], 'repeats');
    UIHelp.AddClick(this.btn_more, this, this.step, [1], 'repeats');
    // A typed number counts when the field loses focus. An empty field parses to NaN and becomes
    // 0.
    this.ip_num.on('blur', this, () => this.put(Number.parseInt(this.ip_num.text, 10) || 0));
  }

  refreshData(row: Row): void {
    this.row = row;
    const { goods, coin, ground } = row;
    const item = ItemCreateHelp.createItemByString(goods.item);
    const most = mostOf(goods);
    // Owned goods and goods with nothing left to buy look alike, faded and without a counter; only
    // the stamp differs.
    const isOver = goods.isOwned || most === 0;
    this.img_ground.skin = ground;
    this.cell.UpdateByItem(item);
    GoodsInfoHelp.setNameIconQuaByItem(item, { label: this.lb_name });
    this.img_price.skin = coin;
    this.lb_price.text = String(goods.price);
    // A limit below 0 means no limit; otherwise the label shows what may still be bought out of
    // the limit.
    this.lb_limit.text =
      goods.limit < 0
        ? Lang.v('act2306', 'lb_bxl')
        : GameUtil.format(Lang.v('act2306', 'lb_xg'), `${most}/${goods.limit}`);
    this.img_stamp.visible = isOver;
    this.img_stamp.skin = goods.isOwned ? OWNED : SOLD;
    this.sp_count.visible = this.lb_limit.visible = !isOver;
    this.sp_goods.alpha = isOver ? FADED : 1;
    this.ip_num.text = String(goods.count);
    this.btn_more.disabled = goods.count >= most;
    this.btn_less.disabled = goods.count === 0;
  }

  private step(by: number): void {
    if (!this.row) return;
    // The count starts from the row's own goods, and each change makes the page draw new rows, so
    // a held button counts on from the latest number.
    this.put(this.row.goods.count + by);
    if (by > 0) this.row.fly?.(this.btn_more);
  }

  private put(wanted: number): void {
    if (!this.row) return;
    const { goods, put } = this.row;
    // With at most 5 to buy, a wanted 12 becomes 5, and -1 becomes 0.
    const count = Math.max(0, Math.min(wanted, mostOf(goods)));
    // Written back even when the count stays the same: 12 typed over a full 5 must turn into 5
    // again, though the page isn't told.
    this.ip_num.text = String(count);
    if (count !== goods.count) put(count);
  }
}

/** A shop whose goods are paid together. */
export class CartPage extends PageView<CartPageUI> {
  /** Only what lies in the cart. */
  private showsCart = false;
  /** Counts that are on their way to the server: fingers are quicker than a slow line. */
  private readonly wanted = new Map<number, number>();

  constructor(private readonly cart: Cart) {
    super(CartPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui } = this;
    ui.img_money.skin = this.coin;
    ui.btn_clear.label = Lang.v('act2306', 'lb_clear');
    ui.btn_pay.label = Lang.v('act2306', 'btn_pay');
    UIHelp.AddClick(ui.btn_clear, this, this.clear, [], true);
    UIHelp.AddClick(ui.btn_pay, this, this.pay, [], true);
    UIHelp.AddClick(ui.btn_cart, this, this.turn, [], true);
    this.hear(LOGIN, () => this.forgetWanted());
    this.hear(WORDS, (words) => isRefusal(words) && this.forgetWanted());
  }

  /** What was lost with the line, or refused, isn't in the cart. */
  private forgetWanted(): void {
    this.wanted.clear();
    this.draw();
  }

  private clear(): void {
    // Remembered counts must go too, or they would still be shown over the emptied cart.
    this.forgetWanted();
    this.cart.clear();
  }

  private get coin(): string {
    const { id, type } = ItemCreateHelp.createItemByString(this.cart.currency());
    return GoodsInfoHelp.getNIQInfo(id, type).iconskin;
  }

  private turn(): void {
    this.showsCart = !this.showsCart;
    this.draw();
  }

  draw(): void {
    const { ui, coin } = this;
    const goods = this.goods();
    const chosen = goods.filter(({ count }) => count > 0);
    // When the last goods leave the cart, the page turns back to the whole shop by itself, as the
    // button to do so is disabled then.
    if (chosen.length === 0) this.showsCart = false;
    const rows = (this.showsCart ? chosen : goods).map(
      (one, index): Row => ({
        goods: one,
        coin,
        ground: this.rowPaper(index),
        put: (count) => this.put(one.id, count),
        ...(this.showsCart ? {} : { fly: (from) => this.fly(one.item, from) }),
      }),
    );
    UIHelp.fillList(ui.lst_goods, CartCard, rows);
    // Goods stand in pairs: 5 of them take 3 lines, so 3 * 240 = 720.
    if (rows.length > 0) this.hangPainting(ui.img_painting, ui.lst_goods, Math.ceil(rows.length / 2) * PITCH);
    this.showSum(chosen);
  }

  /** As the player wants them. */
  private goods(): CartGoods[] {
    const goods = this.cart.goods();
    // With 3 wanted and 2 reported, the page shows 3. Once the server reports 3 as well, the entry
    // goes, and later changes from the server show through again.
    for (const { id, count } of goods) if (this.wanted.get(id) === count) this.wanted.delete(id);
    return goods.map((one) => ({ ...one, count: this.wanted.get(one.id) ?? one.count }));
  }

  private put(id: number, count: number): void {
    // Remembered first, so that the drawing below shows the new count without waiting for the
    // server.
    this.wanted.set(id, count);
    this.cart.put(id, count);
    this.draw();
  }

  private fly(item: string, from: Node): void {
    const { ui } = this;
    const { id, type } = ItemCreateHelp.createItemByString(item);
    // The place, in the page's coordinates, where the flying picture is centred on the node. On a
    // node 100 wide it begins (100 - 60) / 2 = 20 from the left.
    const placeOf = (node: Node) =>
      ui.globalToLocal(node.localToGlobal({ x: (node.width - FLIGHT.size) / 2, y: (node.height - FLIGHT.size) / 2 }));
    const { x, y } = placeOf(from);
    const thing = ui.addChild(new Image(GoodsInfoHelp.getNIQInfo(id, type).iconskin));
    thing.pos(x, y).size(FLIGHT.size, FLIGHT.size);
    // The picture belongs to the page only for the flight and is destroyed on arrival.
    tweens.to(thing, { ...placeOf(ui.btn_cart) }, FLIGHT.ms, null, () => thing.destroy());
  }

  private showSum(chosen: readonly CartGoods[]): void {
    const { ui, cart } = this;
    const pieces = countOf(chosen);
    const { full, saved, toPay } = cartSum(chosen, cart.discount());
    // From 99 pieces on the label shows "99+", so 99 itself does too.
    const shown = pieces >= MOST_SHOWN ? `${MOST_SHOWN}+` : pieces;
    ui.btn_cart.label = GameUtil.format(Lang.v('act2307', this.showsCart ? 'cart_back' : 'cart'), shown);
    ui.btn_cart.disabled = ui.btn_pay.disabled = pieces === 0;
    ui.btn_clear.visible = pieces > 0;
    ui.lb_before.text = saved > 0 ? GameUtil.format(Lang.v('act2307', 'cart_full'), full) : '';
    ui.lb_now.text = String(toPay);
    // The sum to pay moves down when the full sum stands above it.
    ui.lb_now.y = saved > 0 ? NOW.underBefore : NOW.alone;
    ui.lb_tips.html = this.tips(chosen);
  }

  /**
   * Without a working discount there is no tip. Otherwise there are three: the plain offer for an
   * empty sum, what is missing while nothing is saved yet, and what is saved together with what is
   * still missing.
   */
  private tips(chosen: readonly CartGoods[]): string {
    const { each, off } = this.cart.discount();
    if (each <= 0 || off <= 0) return '';
    const { full, saved, missing } = cartSum(chosen, { each, off });
    const green = (...values: readonly number[]) => values.map((value) => HtmlText.font(value, GREEN));
    if (full === 0) return this.window.text('lb_carTips0', ...green(each, off));
    if (saved === 0) return this.window.text('lb_carTips1', ...green(missing, off));
    return this.window.text('lb_carTips2', ...green(saved, missing, off));
  }

  private pay(): void {
    const { cart, coin } = this;
    // Taken from the same merged counts as the sum on the page, so the player is asked about the
    // price he sees.
    const chosen = this.goods().filter(({ count }) => count > 0);
    const { toPay } = cartSum(chosen, cart.discount());
    // The currency's item with its number replaced by the sum, which is the form the check for
    // enough money takes.
    const price = { ...ItemCreateHelp.createItemByString(cart.currency()), num: toPay };
    if (!CommonHelp.checkPropEnough(price)) {
      const { name } = GoodsInfoHelp.getNIQInfo(price.id, price.type);
      say(this.window.text('lb_enough', name));
      return;
    }
    const text = GameUtil.format(
      Lang.v('act2306', 'lb_buyTips'),
      HtmlText.img(coin, ICON, ICON),
      toPay,
      countOf(chosen),
    );
    // The payment runs from the question's callback, so nothing is paid before it is called.
    askOnce(cart.question, TipHelp, text, () => cart.pay());
  }
}

/**
 * Counts pieces, not kinds: 2 of one and 3 of another make 5.
 */
const countOf = (goods: readonly CartGoods[]): number => goods.reduce((sum, { count }) => sum + count, 0);
