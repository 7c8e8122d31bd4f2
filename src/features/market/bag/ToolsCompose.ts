/*
 * Opens a pop-up that trades a stack of fragments for the product read from the `hc` column of the
 * item. `init` fills both icons and gives the count picker its limit, `compose` sends the picked
 * count, and the reply heard under COMPOSED closes the layer.
 */
import { TableMng } from '../../../core/data/TableMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { Item } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import type { CountPicker } from '../../../ui/widgets/CountPicker';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { pickCount } from '../../../ui/widgets/pickCount';
import { ToolsComposeUI } from './ToolsCompose.ui';

const COMPOSED = 1205;

/** Turns fragments into the thing that their recipe names. */
export class ToolsCompose extends UILayer<ToolsComposeUI> {
  private picker!: CountPicker;

  constructor(private readonly item: Item) {
    super(ToolsComposeUI);
  }

  static create(item: Item): void {
    new ToolsCompose(item).open();
  }

  override init(): void {
    super.init();
    this.hear(COMPOSED, () => this.close());
    const { ui, item } = this;
    const product = ItemCreateHelp.createItemByString(TableMng.v_s('item', item.id, 'hc'));
    // The `num` of the product is its price in fragments, not a yield: 7 held at 3 apiece give
    // floor(7 / 3) = 2, and 2 held give 0.
    const most = Math.floor(item.num / product.num);
    const [from, to] = [GoodsItem.of(ui.item_from), GoodsItem.of(ui.item_to)];
    from.UpdateByItem(item);
    from.SetNumByStr(`${item.num}/${product.num}`);
    to.UpdateByItem(product);
    to.showNum(false);
    if (most === 0) {
      ui.item_to.alpha = 0.5;
      ui.lb_clbz.visible = true;
      ui.btn_use.disabled = true;
    }
    // The picker is made even with a limit of 0; the disabled button then keeps a request from
    // going out.
    this.picker = pickCount(this, most);
    UIHelp.AddClick(ui.btn_use, this, this.compose, [], true);
  }

  private compose(): void {
    this.picker.clean();
    PBbag.askToolsHc(this.item.unitId, this.picker.count);
  }
}
