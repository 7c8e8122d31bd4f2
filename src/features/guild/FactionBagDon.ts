/*
 * Lets the player pick how many pieces of one thing go to the guild's warehouse, and sends the
 * gift. FactionBag hands over the item with the stored amount and the capacity, while the guild
 * level and the contribution already earned today come from PBfaction. mostPieces turns these into
 * the upper bound of the picker; the picker then holds the count, which showGain prices and donate
 * sends.
 */
import { TableMng } from '../../core/data/TableMng';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { GoodsPrefab } from '../../defs/GameEnum';
import type { HtmlLabel } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import type { Item } from '../../proto';
import { PBfaction } from '../../state/guild/PBfaction';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import type { CountPicker } from '../../ui/widgets/CountPicker';
import { GoodsInfoHelp } from '../../ui/widgets/GoodsInfoHelp';
import { GoodsItemMng } from '../../ui/widgets/GoodsItemMng';
import { pickCount } from '../../ui/widgets/pickCount';
import { fly } from './fly';
import { FactionBagDonUI } from './warehouse.ui';

const MARK = '#45516b';
const marked = (text: string | number) => HtmlText.font(text, MARK, 0, false, '', MARK, 1);

function fill(label: HtmlLabel, value: string): void {
  // The label's present text is the pattern, and filling it uses the placeholder up. A label can
  // therefore be filled once per window, which is why this is called from init and not from a
  // refresh.
  label.html = GameUtil.format(label.html, marked(value));
}

/** The most contribution that gifts to the warehouse bring in a day. */
function dailyCap(): number {
  const record = PBfaction.msg_GC_2552;
  // Without the guild's record the cap is 0, so mostPieces allows nothing.
  return record ? TableMng.v_n('jtshengji', record.armyLv, 'num') : 0;
}

/** What one piece brings. */
function gainOf(itemId: number): Item {
  return ItemCreateHelp.createItemByString(TableMng.v_s('legion_warehouse', itemId, 'get'));
}

/** How many pieces may be given, and whether the day's contribution is what limits them. */
export function mostPieces(item: Item, stored: number, capacity: number): { most: number; isCapped: boolean } {
  // A capacity of 100 with 70 stored leaves room for 30, even if the player holds 50. A store that
  // is already over its capacity counts as no room, not as a negative one.
  const room = Math.min(Math.max(0, capacity - stored), item.num);
  const left = Math.max(0, dailyCap() - PBfaction.totalGongXian);
  // With a cap of 200, 80 earned and 9 a piece, 120 are left and pay for 13 pieces; a room of 30
  // is then cut to 13 and isCapped is true. The lower bound of 1 prevents a division by zero for a
  // thing that brings nothing.
  const paid = Math.floor(left / Math.max(1, gainOf(item.id).num));
  return { most: Math.min(room, paid), isCapped: paid < room };
}

/** Chooses how many pieces go to the guild's warehouse. */
export class FactionBagDon extends UILayer<FactionBagDonUI> {
  private picker!: CountPicker;

  constructor(
    private readonly item: Item,
    private readonly stored: number,
    private readonly capacity: number,
  ) {
    super(FactionBagDonUI);
  }

  static create(item: Item, stored: number, capacity: number): void {
    new FactionBagDon(item, stored, capacity).open();
  }

  override init(): void {
    super.init();
    const { ui, item, stored, capacity } = this;
    const cell = GoodsItemMng.CreateGoods(ui.itemsp, GoodsPrefab.noname);
    cell.UpdateByItem(item);
    cell.showNum(false);
    GoodsInfoHelp.showName(ui.lb_name, item);
    fill(ui.lb_max, `${stored}/${capacity}`);
    fill(ui.lb_bryjx, `${PBfaction.totalGongXian}/${dailyCap()}`);
    const { most, isCapped } = mostPieces(item, stored, capacity);
    this.picker = pickCount(this, most, (count) => this.showGain(count));
    this.picker.step(most);
    // This message blames the day's contribution, so it is set just when that is the tighter
    // bound, and not when room or the player's own stock is.
    if (isCapped) this.picker.onLimit = () => fly('cankujxts');
    // There is nothing to type where nothing can be given.
    ui.ip_num.mouseEnabled = most > 0;
    UIHelp.AddClick(ui.btn_use, this, this.donate, [], true);
  }

  private showGain(count: number): void {
    const { type, id, num } = gainOf(this.item.id);
    const { name } = GoodsInfoHelp.getNIQInfo(id, type);
    // The gain is that of one piece times the count: 13 pieces at 9 show 117.
    this.ui.lb_get.html = GameUtil.format(Lang.v('faction', 'bcjxhd'), marked(num * count)) + name;
  }

  private donate(): void {
    // clean runs before the count is read, so the check for 0 and the request both use the number
    // it leaves. A count of 0 sends nothing and keeps the window open.
    this.picker.clean();
    const { count } = this.picker;
    if (count === 0) {
      fly('qxznum');
      return;
    }
    PBfaction.juanxBag(this.item.type, this.item.id, count);
    this.close();
  }
}
