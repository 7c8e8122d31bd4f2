/*
 * Describes the three sample screens, each 900 by 1600, and makes a class of each for the views to
 * build on. The views reach the named nodes as fields of that class and put widgets into the boxes
 * that are empty here.
 */
import { box, image, inner, layout, layoutClass, list } from '../../src/engine';
import { goodsItem2 } from '../../src/ui/widgets/GoodsItem.ui';
import { body, innerPanel, paper, windowFrame } from '../../src/ui/widgets/look';

/**
 * box_costs lies inside _costs, at 40 + 24 = 64 and 1096 + 20 = 1116 of the frame, yet the view
 * reads it straight from its ui. The list ends at 300 + 780 = 1080, just above that panel.
 */
const items = layout('gallery/Items.scene', 900, 1600, {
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
    item_single: inner(goodsItem2, { x: 40, y: 1456, scaleX: 0.7, scaleY: 0.7 }),
    box_signs: box({ x: 190, y: 1470 }),
  }),
});
export default items;
export class ItemsUI extends layoutClass<typeof items>('gallery/Items.scene') {}

const heads = layout('gallery/Heads.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      box_heads: box({ x: 40, y: 560 }),
      box_titles: box({ y: 800 }),
      box_tabs: box({ y: 1020 }),
      lb_attrs: body('', { x: 40, y: 1240 }),
    },
  ),
});
export class HeadsUI extends layoutClass<typeof heads>('gallery/Heads.scene') {}

/**
 * The script of the panel is named by its path, and widgets.ts imports PlugTitleClose for its
 * effect alone.
 */
const back = layout('gallery/Back.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _scene: image('res/map/1.jpg', { width: 900, height: 1600 }),
      box_bottom: box(),
      box_top: box({ y: 240 }),
      _panel: paper(
        { x: 60, y: 700, width: 780, height: 500, scripts: { 'script/plugins/PlugTitleClose': {} } },
        { _title: image('res/activityfuli/title_djlb.png') },
      ),
    },
  ),
});
export class BackUI extends layoutClass<typeof back>('gallery/Back.scene') {}
