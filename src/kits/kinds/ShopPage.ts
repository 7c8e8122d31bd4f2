import { UIHelp } from '../../framework/UIHelp';
import { PageView } from '../events/PageView';
import { type Goods, GoodsCard, isSoldOut } from './GoodsCard';
import { ShopPageUI } from './ShopPage.ui';
import { hasSameRows } from './sameRows';

/** From one pair of goods to the next. */
const PITCH = 240;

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
    this.places = [...this.ids()].sort((a, b) => isGone(a) - isGone(b) || a - b);
  }

  draw(): void {
    if (this.places && !hasSameRows(this.places, this.ids())) this.order();
    const ids = this.places ?? this.ids();
    const rows = ids.map((id, index): Goods => ({ ...this.goods(id), ground: this.rowPaper(index) }));
    const { img_painting, lst_goods } = this.ui;
    UIHelp.fillList(lst_goods, GoodsCard, rows);
    if (rows.length > 0) this.hangPainting(img_painting, lst_goods, Math.ceil(rows.length / 2) * PITCH);
  }
}
