import { PageView } from '../events/PageView';
import { UIHelp } from '../framework/UIHelp';
import { type Goods, GoodsCard } from './GoodsCard';
import { ShopPageUI } from './ShopPage.ui';

const ORNAMENTS = 4;

/** The goods of an event's shop, two side by side. */
export class ShopPage extends PageView<ShopPageUI> {
  constructor(private readonly goods: () => readonly Omit<Goods, 'ground'>[]) {
    super(ShopPageUI);
  }

  override createNode(): void {
    super.createNode();
    this.grow(this.ui.lst_goods);
  }

  draw(): void {
    const ground = (index: number) => this.window.art(`row${(index % ORNAMENTS) + 1}.png`);
    const rows = this.goods().map((goods, index): Goods => ({ ...goods, ground: ground(index) }));
    UIHelp.fillList(this.ui.lst_goods, GoodsCard, rows);
  }
}
