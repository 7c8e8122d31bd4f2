/*
 * Lays out a hero's cell around the shared head nodes; the name starts at -18 to undo the head's
 * offset, so it is centred over the full 186.
 */
import { image, layout, layoutClass, sprite } from '../../engine';
import { headCellNodes, name } from '../../ui/widgets/look';

/** A hero to put into the formation. */
const ui = layout('uilayer/zheng/ZhengGenGrid.scene', 186, 204, {
  _head: sprite(
    { x: 18, y: 10 },
    {
      ...headCellNodes(),
      img_zhiye: image('', { x: 6, y: 6, width: 40, height: 40 }),
      lb_name: name('', { x: -18, y: 152, width: 186, align: 'center', fontSize: 26 }),
    },
  ),
});
export default ui;
export class ZhengGenGridUI extends layoutClass<typeof ui>('uilayer/zheng/ZhengGenGrid.scene') {}
