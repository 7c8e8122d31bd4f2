/*
 * Lays out the compose pop-up: fragment on the left, arrow, product on the right, and the count
 * row and button below. The class at the end takes its member names from this layout, so renaming
 * a key here breaks ToolsCompose at compile time.
 */
import { image, inner, layout, layoutClass } from '../../../engine';
import { countRow } from '../../../ui/widgets/countRow.ui';
import { goodsItem2 } from '../../../ui/widgets/GoodsItem.ui';
import { body, divider, mainButton, popupFrame } from '../../../ui/widgets/look';

const ui = layout('uilayer/bag/ToolsCompose.scene', 720, 620, {
  root: popupFrame(
    '合成',
    { height: 620 },
    {
      item_from: inner(goodsItem2, { x: 134, y: 108 }),
      _arrow: image('res/common/element/vq_arrow_right.png', { x: 328, y: 142, width: 64, height: 64 }),
      item_to: inner(goodsItem2, { x: 454, y: 108 }),
      _line: divider({ x: 80, y: 306 }),
      lb_clbz: body('材料不足', { y: 332, width: 720, align: 'center', color: '#a62e24', visible: false }),
      spr_more: countRow(376),
      btn_use: mainButton('合成', { x: 220, y: 486 }),
    },
  ),
});
/**
 * The shortage text starts hidden and shares the space above the count row; `init` reveals it when
 * the stack is too small for one product.
 */
export default ui;
export class ToolsComposeUI extends layoutClass<typeof ui>('uilayer/bag/ToolsCompose.scene') {}
