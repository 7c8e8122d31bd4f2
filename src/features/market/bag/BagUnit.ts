/*
 * Draws one place of the bag's grid and opens the item in it when tapped. refreshData may be
 * called again with another item, and a tap then acts on the latest one. Marks come from PBbag, so
 * a change there shows only after updateRed.
 */
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { AttrId } from '../../../defs/GameEnum';
import { create, type Item } from '../../../proto';
import { BagMark, showMark } from '../../../state/bag/BagMark';
import { PBbag } from '../../../state/bag/PBbag';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { BagUnitUI } from './Bag.ui';
import { ItemHelp } from './ItemHelp';
import { ToolsHelp } from './ToolsHelp';

/** One thing in the bag, or an empty place. */
export class BagUnit extends BagUnitUI {
  private readonly goods = GoodsItem.of(this.root_item, { opensTips: false });
  private item: Item = create('Item');

  constructor() {
    super();
    this.goods.addClick(this, this.open);
  }

  refreshData(item: Item): void {
    this.item = item;
    // Places that merely fill up the grid carry an item without an id; only the frame stays
    // visible.
    this.root_item.visible = item.id > 0;
    this.goods.UpdateByItem(item);
    this.goods.showNum(item.type !== AttrId.ShenBing);
    this.updateRed();
  }

  updateRed(): void {
    showMark(this, PBbag.getMark(this.item));
  }

  private open(): void {
    const { id, type, unitId } = this.item;
    if (type === AttrId.Equip) {
      UIOpen.EquipInfoPopShow?.(unitId);
    } else if (type === AttrId.GongFa) {
      // Must be set before the tip opens: Bag reads it on its return and then skips rebuilding the
      // list.
      ItemHelp.justOpenGfTips = true;
      use('GenGongfaTip')?.createByBag(this.item);
    } else if (type === AttrId.ShenBing) {
      ItemHelp.justOpenGfTips = true;
      UIOpen.ShenBingTipShow?.(id, unitId);
    } else {
      this.markSeen();
      ToolsHelp.BagUnitClick(this.item);
    }
  }

  private markSeen(): void {
    const { item } = this;
    if (PBbag.getMark(item) === BagMark.none) return;
    item.showRed = false;
    PBbag.setRedView(item.id);
    PBbag.setNewToolsView(item.id);
    // Comes after the item is noted as seen, so that the new count leaves it out.
    PBbag.checkRed(true);
    this.updateRed();
  }
}
