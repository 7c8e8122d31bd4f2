/*
 * Lets the player mark items of one wish, up to the number of picks it has, and sends the choice.
 * The layer keeps the marks in its own `items`: a press on a row calls `step`, which takes a new
 * list from `choose` and draws everything again. The server hears of it only with the OK button,
 * and message 4517 closes the layer.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBnewyear as store } from './PBnewyear';
import { WishPicksUI, WishPickUI } from './spring.ui';
import { choiceText, choose, picksOf, type WishItem, wishItems } from './wishes';

const CELL = { w: 116, h: 116, spaceX: 10, center: false };

interface Row {
  readonly item: WishItem;
  /** Nothing more may be marked. */
  readonly isFull: boolean;
  /**
   * Called with 1 or -1. The row doesn't change its item, the layer does and then hands out new
   * rows.
   */
  step(by: number): void;
}

class WishPick extends WishPickUI {
  private row: Row | null = null;

  constructor() {
    super();
    // The handlers are set once and look up the row at the press, since `refreshData` may have
    // given this view another one by then.
    UIHelp.AddClick(this.btn_less, this, () => this.row?.step(-1), [], true);
    UIHelp.AddClick(this.btn_more, this, () => this.row?.step(1), [], true);
  }

  refreshData(row: Row): void {
    this.row = row;
    const { rewards, left, chosen } = row.item;
    GoodsItemMng.CreateAndUpdate(this.sp_goods, rewards, CELL);
    const [item] = ItemCreateHelp.itemsIn(rewards);
    if (item) GoodsInfoHelp.setNameIconQuaByItem(item, { label: this.lb_name });
    // Marks count as taken already: 5 left with 2 chosen shows 3.
    this.lb_left.text = GameUtil.format(Lang.v('newyear', 'left'), left - chosen);
    this.lb_chosen.text = String(chosen);
    const isOver = left <= 0;
    this.img_taken.visible = isOver;
    this.btn_less.visible = this.btn_more.visible = this.lb_chosen.visible = this.lb_left.visible = !isOver;
    this.btn_less.gray = chosen === 0;
    this.btn_more.gray = row.isFull || chosen >= left;
  }
}

/** What the player takes from a wish that has grown full. */
export class WishPicks extends UILayer<WishPicksUI> {
  private items: readonly WishItem[];

  private constructor(private readonly id: number) {
    super(WishPicksUI);
    this.items = wishItems(id);
  }

  static create(id: number): void {
    new WishPicks(id).open();
  }

  override init(): void {
    super.init();
    const { ui, id } = this;
    UIHelp.AddClick(ui.btn_ok, this, () => store.reqLuckRew(id, choiceText(this.items)), [], true);
    this.hear(4517, () => this.close());
    this.draw();
  }

  private draw(): void {
    const { ui, items } = this;
    const picks = picksOf(this.id);
    // Three picks with two marks leave one free, shown as `1/3`. At 0 every row is full and its
    // plus button turns grey.
    const free = picks - items.reduce((sum, { chosen }) => sum + chosen, 0);
    // What is used up goes to the end, and both groups keep their order. `step` goes by the item's
    // own `index`, so this order doesn't matter to it.
    const rows = [...items.filter(({ left }) => left > 0), ...items.filter(({ left }) => left <= 0)];
    ui.lb_picks.text = GameUtil.format(Lang.v('newyear', 'canlingqu'), `${free}/${picks}`);
    ui.btn_ok.disabled = picks === 0;
    ui.img_red.visible = picks > 0;
    UIHelp.fillList(
      ui.lst_items,
      WishPick,
      rows.map((item): Row => ({ item, isFull: free <= 0, step: (by) => this.step(item, by) })),
    );
  }

  private step({ index }: WishItem, by: number): void {
    this.items = choose(this.items, index, by, picksOf(this.id));
    this.draw();
  }
}
