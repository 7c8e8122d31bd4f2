import type { CustomCellIndex } from '../../../../proto';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { CustomSlotUI } from './CustomGiftSel.ui';
import { choicesOf } from './customGifts';

/** A slot of a pack, or a thing that fits into one. */
export class CustomSlot extends CustomSlotUI {
  private readonly goods = GoodsItem.of(this.box_goods);

  /** A slot with what was chosen, or a plus sign. */
  showSlot(gift: number, { cell, index }: CustomCellIndex, isCurrent = false): void {
    this.showItem(choicesOf(gift, cell)[index] ?? '', isCurrent);
  }

  showItem(item: string, isChosen: boolean): void {
    this.box_goods.visible = item !== '';
    this.img_empty.visible = this.img_add.visible = item === '';
    this.img_chosen.visible = isChosen;
    if (item) this.goods.UpdateByStr(item);
  }
}
