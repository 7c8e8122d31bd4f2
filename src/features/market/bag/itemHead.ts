import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import type { HtmlLabel, Label, LayoutView } from '../../../engine';
import type { Item } from '../../../proto';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';

const INK = '#45516b';

/** The nodes that a pop-up about one item begins with. */
export interface ItemHead {
  readonly item_main: LayoutView;
  readonly lb_name: Label;
  readonly lb_des: HtmlLabel;
}

/** The cell of the head shows no count and doesn't react. */
export function showItemHead({ item_main, lb_name, lb_des }: ItemHead, item: Item): void {
  const cell = GoodsItem.of(item_main, { opensTips: false });
  cell.UpdateByItem(item);
  cell.showNum(false);
  GoodsInfoHelp.showName(lb_name, item);
  lb_des.html = GoodsInfoHelp.getNIQInfo(item.id, item.type, true).des;
}

/** Writes into a caption, at first that of the layout, how many the role has. */
export function showHeld(label: HtmlLabel, held: number | string, caption = label.html): void {
  label.html = GameUtil.format(caption, HtmlText.font(held, INK, undefined, false, '', INK, 1));
}
