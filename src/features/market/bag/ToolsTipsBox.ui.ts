/*
 * Lays out the reward pop-up and the row of its list, which ToolsTipsBoxUnit fills. The row comes
 * first because the list needs it as its `cell`.
 */
import { inner, layout, layoutClass, list } from '../../../engine';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import { body, listRow, name, popupFrame } from '../../../ui/widgets/look';

const row = layout('uilayer/bag/ToolsTipsBoxUnit.scene', 645, 168, {
  _ground: listRow({ y: 6, width: 645, height: 156 }),
  item_main: inner(goodsItem1, { x: 20, y: 18 }),
  lb_name: name('', { x: 180, y: 38, width: 440, overflow: 'shrink' }),
  lb_num: body('', { x: 180, y: 88, fontSize: 26 }),
});
export class ToolsTipsBoxUnitUI extends layoutClass<typeof row>('uilayer/bag/ToolsTipsBoxUnit.scene') {}

/**
 * Five rows fit at once, 5 × 168 = 840. List and row share the width 645, so a change to one needs
 * the other.
 */
const ui = layout('uilayer/bag/ToolsTipsBox.scene', 720, 960, {
  root: popupFrame(
    '奖励',
    { height: 960 },
    { lst_items: list({ x: 38, y: 90, width: 645, height: 840, cell: row, elastic: true }) },
  ),
});
export default ui;
export class ToolsTipsBoxUI extends layoutClass<typeof ui>('uilayer/bag/ToolsTipsBox.scene') {}
