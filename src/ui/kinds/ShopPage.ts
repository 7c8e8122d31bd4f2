/*
 * Shows a shop's goods as cards, each made at draw from its id and a ground that repeats every
 * four cards. order fixes the places, so goods that sell out meanwhile don't jump until it runs
 * again.
 */
import { PageView } from '../events/PageView';
import { UIHelp } from '../framework/UIHelp';
import { type Goods, GoodsCard, isSoldOut } from './GoodsCard';
import { ShopPageUI } from './ShopPage.ui';

const ORNAMENTS = 4;

/** The goods of an event's shop, two side by side. */
export class ShopPage extends PageView<ShopPageUI> {
  /** The places that the goods keep while the page is shown. */
  private places: readonly number[] | null = null;

  constructor(
    private readonly ids: () => readonly number[],
    private readonly goods: (id: number) => Omit<Goods, 'ground'>,
    private readonly soldOutLast = false,
  ) {
    super(ShopPageUI);
  }

  override order(): void {
    if (!this.soldOutLast) return;
    const isGone = (id: number) => Number(isSoldOut(this.goods(id)));
    // On sale counts 0, sold out 1: ids 1, 2, 3 with 1 sold out become 2, 3, 1.
    this.places = [...this.ids()].sort((a, b) => isGone(a) - isGone(b) || a - b);
  }

  override createNode(): void {
    super.createNode();
  }

  draw(): void {
    const ground = (index: number) => this.window.art(`row${(index % ORNAMENTS) + 1}.png`);
    // Without soldOutLast no places are kept, and the shop's own order is used.
    const ids = this.places ?? this.ids();
    const rows = ids.map((id, index): Goods => ({ ...this.goods(id), ground: ground(index) }));
    UIHelp.fillList(this.ui.lst_goods, GoodsCard, rows);
  }
}
