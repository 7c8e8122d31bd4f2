import { htmlLabel, inner } from '../../../engine';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import { name } from '../../../ui/widgets/look';

/** What a pop-up about one item begins with: its cell, its name, how many the role has, what it is. */
/* @__NO_SIDE_EFFECTS__ */
export function itemHead(width = 720) {
  const text = { x: 200, width: width - 248 };
  return {
    item_main: inner(goodsItem1, { x: 48, y: 92 }),
    lb_name: name('', { ...text, y: 90, fontSize: 34, overflow: 'shrink' }),
    lb_have: htmlLabel('拥有 {0}', { ...text, y: 140, fontSize: 26, color: '#5e6462' }),
    lb_des: htmlLabel('', { ...text, y: 174, fontSize: 26, color: '#2b3538', leading: 4 }),
  };
}
