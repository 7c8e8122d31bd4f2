/*
 * Lays out the box tip and the row for one thing in a box. The row is exported because it also
 * serves boxes where the player picks. Both marks on its right, the certain one and the tick,
 * start hidden and share the same place, so code that fills a row shows what it needs. The tick
 * ignores the mouse, which lets a tap on it reach `btn_choice` underneath.
 */
import { box, inner, layout, layoutClass, list } from '../../../engine';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import { hint, innerPanel, listRow, name, popupFrame, tickBox } from '../../../ui/widgets/look';
import { itemHead } from './itemHead.ui';

/** A thing in a box. In a box where the player picks one, the row can be ticked. */
export const boxRow = layout('uilayer/bag/ToolsTips2Unit.scene', 579, 142, {
  _ground: listRow({ y: 4, width: 579, height: 134 }),
  btn_choice: box({ y: 4, width: 579, height: 134 }),
  item_main: inner(goodsItem1, { x: 18, y: 17, scaleX: 107 / 132, scaleY: 107 / 132 }),
  lb_name: name('', { x: 148, y: 50, width: 320, height: 42, valign: 'middle', overflow: 'shrink' }),
  img_bichu: innerPanel(
    { x: 478, y: 50, width: 80, height: 42, visible: false },
    { _certain: hint('必出', { width: 80, height: 42, align: 'center', valign: 'middle', color: '#a62e24' }) },
  ),
  spr_choice: box(
    { x: 506, y: 51, mouseEnabled: false, visible: false },
    { img_choice: tickBox({ mouseEnabled: false }) },
  ),
});
export class ToolsTips2UnitUI extends layoutClass<typeof boxRow>('uilayer/bag/ToolsTips2Unit.scene') {}

/**
 * The list shows four rows at once, 4 × 142 = 568, and scrolls for more.
 */
const ui = layout('uilayer/bag/ToolsTips2.scene', 720, 880, {
  root: popupFrame(
    '物品',
    { height: 880 },
    {
      ...itemHead(),
      lst_items: list({ x: 70, y: 270, width: 579, height: 568, cell: boxRow, elastic: true }),
    },
  ),
});
export default ui;
export class ToolsTips2UI extends layoutClass<typeof ui>('uilayer/bag/ToolsTips2.scene') {}
