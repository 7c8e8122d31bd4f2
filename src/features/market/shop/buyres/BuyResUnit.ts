/*
 * Draws one row of the refill list and carries out its tap. Whether `item` is null decides, once
 * in the constructor, which button shows and which texts are filled. A row does not redraw itself;
 * `BuyRes` replaces all rows instead. `refill` takes the same branch but reads the count and the
 * price anew, and it resets the time stamp by which the open view spaces its requests.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { PBroleSys } from '../../../../login/PBroleSys';
import type { Item } from '../../../../proto';
import { PBbag } from '../../../../state/bag/PBbag';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { BuyResHelp } from '../../../../state/role/BuyResHelp';
import { CostHelp } from '../../../../ui/widgets/CostHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { TipHelp } from '../../../../ui/widgets/TipHelp';
import { BuyResUnitUI } from './BuyRes.ui';
import { nameOf, value } from './countLine';
import { freeText } from './freeText';

/** One way to refill a resource: an item of the bag, or a purchase when there is no item. */
export class BuyResUnit extends BuyResUnitUI {
  /** When a view last asked how the resource recovers, in server milliseconds. */
  static lastBuyTime = 0;

  constructor(
    private readonly kind: number,
    private readonly item: Item | null,
  ) {
    super();
    const button = item ? this.btn_use : this.btn_buy;
    button.visible = true;
    UIHelp.AddClick(button, this, this.refill, [], true);
    if (item) this.showItem(item);
    else this.showPurchase();
  }

  private showItem(item: Item): void {
    GoodsItem.of(this.item_goods).UpdateByItem(item);
    GoodsInfoHelp.setNameIconQuaByItem(item, { label: this.lb_name });
    this.lb_des.text = TableMng.v_s('item', item.id, 'desc');
  }

  /**
   * The gain depends on the player's level: with the tables of the tests, level 10 gets 60
   * stamina.
   */
  private showPurchase(): void {
    const { kind } = this;
    const gain = ItemCreateHelp.createItemByString(BuyResHelp.getCurLvGet(kind));
    GoodsItem.of(this.item_goods).UpdateByItem(gain);
    const name = nameOf(kind);
    this.lb_name.text = name;
    this.lb_name.color = GameColor.getColor(GoodsInfoHelp.getNIQInfo(0, kind).quality);
    const { left, total } = BuyResHelp.getCanBuyCount(kind);
    this.lb_gain.html = GameUtil.format(Lang.v('buyres', 'huifui'), value(gain.num), name);
    // What is left comes first: after one of two purchases this reads 1/2.
    this.lb_limit.html = GameUtil.format(Lang.v('buyres', 'xiangou'), value(`${left}/${total}`));
    const price = BuyResHelp.getPrice(kind);
    this.spr_gold.visible = price > 0;
    this.lb_free.visible = price === 0;
    this.lb_free.text = freeText(kind);
    this.lb_price.text = String(price);
    CostHelp.ybIsEnough(this.lb_price, price);
    this.img_red.visible = PBrole.resRed.get(kind) ?? false;
  }

  private refill(): void {
    // This tap is about to change the amount. Without the reset, a request made less than 300 ms
    // ago would make `BuyRes.amountChanged` skip the new state.
    BuyResUnit.lastBuyTime = 0;
    const { kind, item } = this;
    // Looked up in the bag at the time of the tap, since the stack may have changed after this row
    // was built.
    if (item) PBbag.askUseTools(PBbag.getItemById(item.id), 1);
    else if (BuyResHelp.getCanBuyCount(kind).left <= 0) TipHelp.nummax();
    else if (BuyResHelp.getPrice(kind) > PBrole.getYB()) TipHelp.money();
    else PBroleSys.reqBuyRes(kind);
  }
}
