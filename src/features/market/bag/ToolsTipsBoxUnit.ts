/*
 * Fills one reward row from an item: icon, name and count. The icon's own number is turned off
 * because the label beside it carries the count, so 5 pieces read X5.
 */
import type { Item } from '../../../proto';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { ToolsTipsBoxUnitUI } from './ToolsTipsBox.ui';

/** One thing of a list, with its count beside it. */
export class ToolsTipsBoxUnit extends ToolsTipsBoxUnitUI {
  refreshData(item: Item): void {
    const cell = GoodsItem.of(this.item_main);
    cell.UpdateByItem(item);
    cell.showNum(false);
    GoodsInfoHelp.showName(this.lb_name, item);
    this.lb_num.text = `X${item.num}`;
  }
}
