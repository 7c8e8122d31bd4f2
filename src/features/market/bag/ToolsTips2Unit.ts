import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import type { BoxThing } from './boxContent';
import { ToolsTips2UnitUI } from './ToolsTips2.ui';

/** One thing in a box; a tap on its icon tells more. */
export class ToolsTips2Unit extends ToolsTips2UnitUI {
  refreshData({ item, isCertain }: BoxThing): void {
    GoodsItem.of(this.item_main).UpdateByItem(item);
    GoodsInfoHelp.showName(this.lb_name, item);
    this.img_bichu.visible = isCertain;
  }
}
