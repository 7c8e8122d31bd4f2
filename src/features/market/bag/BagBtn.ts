/*
 * Shows one tab button of the bag, which knows only its type and label; Bag tells it which tab is
 * open and which mark to carry.
 */
import { Lang } from '../../../core/text/Lang';
import type { ShowBagType } from '../../../defs/GameEnum';
import { type BagMark, showMark } from '../../../state/bag/BagMark';
import { BagBtnUI } from './Bag.ui';

/** A tab of the bag. */
export class BagBtn extends BagBtnUI {
  constructor(
    readonly type: ShowBagType,
    label: string,
  ) {
    super();
    this.btn_type.label = Lang.v('bag', label);
  }

  refChoice(type: ShowBagType): void {
    this.btn_type.selected = type === this.type;
  }

  refRedTip(mark: BagMark): void {
    showMark(this, mark);
  }
}
