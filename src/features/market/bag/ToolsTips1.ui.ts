/*
 * Lays out the plain tip: icon, name, divider and description, one below the other. The
 * description is an HTML label that starts centred; ToolsTips1 measures it once filled and turns a
 * tall one to the left.
 */
import { htmlLabel, inner, layout, layoutClass } from '../../../engine';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import { divider, name, popupFrame } from '../../../ui/widgets/look';

const ui = layout('uilayer/bag/ToolsTips1.scene', 720, 460, {
  root: popupFrame(
    '物品',
    { height: 460 },
    {
      item_main: inner(goodsItem1, { x: 294, y: 96 }),
      lb_name: name('', { x: 48, y: 244, width: 624, align: 'center', fontSize: 34 }),
      _line: divider({ x: 80, y: 298 }),
      lb_des: htmlLabel('', { x: 60, y: 336, width: 600, align: 'center', fontSize: 26, color: '#2b3538', leading: 6 }),
    },
  ),
});
export default ui;
export class ToolsTips1UI extends layoutClass<typeof ui>('uilayer/bag/ToolsTips1.scene') {}
