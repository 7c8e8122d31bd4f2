import { box, inner, label, layout, layoutClass, list } from '../../src/engine';
import { goodsItem2 } from '../../src/ui/widgets/GoodsItem.ui';
import { body, innerPanel, windowFrame } from '../../src/ui/widgets/look';

const cells = layout('gallery/Items.scene', 900, 1600, {
  root: windowFrame('物品', {
    list_item: list({
      x: 54,
      y: 300,
      width: 800,
      height: 780,
      cell: goodsItem2,
      vertical: true,
      repeatX: 5,
      spaceX: 33,
      spaceY: 16,
    }),
    _costs: innerPanel({ x: 40, y: 1096, width: 820, height: 250 }, { box_costs: box({ x: 24, y: 20 }) }),
    box_line1: box({ x: 200, y: 1420 }),
    box_line2: box({ x: 450, y: 1420 }),
    box_line3: box({ x: 700, y: 1420 }),
    item_wrapped: inner(goodsItem2, { x: 40, y: 1456, scaleX: 0.7, scaleY: 0.7 }),
    box_marks: box({ x: 190, y: 1470 }),
  }),
});
export default cells;
export class ItemsUI extends layoutClass<typeof cells>('gallery/Items.scene') {}

const half = layout('gallery/HalfWidgets.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, mouseThrough: true },
    {
      box_heads: box({ x: 40, y: 560 }),
      box_titles: box({ x: 0, y: 800 }),
      box_tabs: box({ x: 0, y: 1020 }),
      _text: body('属性', { x: 40, y: 1240 }),
      lb_attrs: label('', { x: 120, y: 1240 }),
    },
  ),
});
export class HalfWidgetsUI extends layoutClass<typeof half>('gallery/HalfWidgets.scene') {}
