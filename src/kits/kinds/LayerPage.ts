/*
 * Shows a shop as a column of layers, each with a head and its goods in two columns beneath. Every
 * draw() asks for the ids afresh, calls build() only if they no longer fit the cards, and then
 * refreshes heads and cards in place. The maps from layer to head and from id to card link the two
 * steps.
 */
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { PageView } from '../events/PageView';
import { type Goods, GoodsCard } from './GoodsCard';
import { LayerPageUI, ShopLayerUI } from './LayerPage.ui';
import { type Layers, numeral } from './shop';

const ACROSS = 2;
const HEAD = 62;
const CARD = { width: 414, height: 236 };
const GAP = 8;
const CLOSED = 0.6;
const TITLE = { left: 28, afterLock: 72 };

/** A shop whose goods stand in layers, one below the other. */
export class LayerPage extends PageView<LayerPageUI> {
  private heads: ReadonlyMap<number, ShopLayerUI> = new Map();
  private cards: ReadonlyMap<number, GoodsCard> = new Map();

  constructor(
    private readonly ids: () => readonly number[],
    private readonly goods: (id: number) => Omit<Goods, 'ground'>,
    private readonly layers: Layers,
  ) {
    super(LayerPageUI);
  }

  override createNode(): void {
    super.createNode();
  }

  draw(): void {
    const ids = this.ids();
    // Equal counts and no unknown id mean the same set, as long as ids don't repeat. A new order
    // alone moves no card.
    if (ids.length !== this.cards.size || ids.some((id) => !this.cards.has(id))) this.build(ids);
    for (const [layer, head] of this.heads) {
      const isLocked = this.layers.isLocked(layer);
      head.img_lock.visible = isLocked;
      // A locked head has its lock from x 20 to 60, so the title moves to 72 to clear it.
      head.lb_title.x = isLocked ? TITLE.afterLock : TITLE.left;
      head.lb_hint.text = this.layers.hint(layer);
    }
    for (const [index, id] of ids.entries()) {
      const goods = this.goods(id);
      const card = this.cards.get(id)!;
      card.refreshData({ ...goods, ground: this.rowPaper(index) });
      // Goods with a refusal look faded but still take a touch, which says why.
      card.alpha = goods.refusal ? CLOSED : 1;
    }
  }

  /** Layers come in the order in which the table first names them. */
  private build(ids: readonly number[]): void {
    const { sp_layers, pn_layers } = this.ui;
    sp_layers.destroyChildren();
    const heads = new Map<number, ShopLayerUI>();
    const cards = new Map<number, GoodsCard>();
    let y = 0;
    for (const layer of new Set(ids.map((id) => this.layers.of(id)))) {
      const head = sp_layers.addChild(new ShopLayerUI());
      head.y = y;
      head.lb_title.text = GameUtil.format(Lang.v('act2305', 'djc'), numeral(layer));
      heads.set(layer, head);
      const members = ids.filter((id) => this.layers.of(id) === layer);
      for (const [index, id] of members.entries()) {
        const card = sp_layers.addChild(new GoodsCard());
        card.pos((index % ACROSS) * CARD.width, y + HEAD + Math.floor(index / ACROSS) * CARD.height);
        cards.set(id, card);
      }
      // Three goods fill two rows, so the next layer starts 62 + 2 * 236 + 8 = 542 further down.
      y += HEAD + Math.ceil(members.length / ACROSS) * CARD.height + GAP;
    }
    this.heads = heads;
    this.cards = cards;
    // The panel scrolls by this height, which has to follow each rebuild.
    pn_layers.contentHeight = y;
  }
}
