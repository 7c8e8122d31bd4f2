import { image, layout, layoutClass, sprite } from '../../../engine';
import { headCellNodes, name, redDot } from '../../../ui/widgets/look';

/** A hero's head with his job, level and name. The red dot stands out above the head. */
const ui = layout('uilayer/general/GeneralHead1.scene', 150, 204, {
  _head: sprite(
    { y: 10 },
    {
      ...headCellNodes(),
      img_zhiye: image('', { x: 6, y: 6, width: 40, height: 40 }),
      img_inMatrix: image('res/common/element/vq_dui_01.png', { x: 6, y: 110, width: 34, height: 34, visible: false }),
      lb_name: name('', { y: 150, width: 150, align: 'center', fontSize: 26 }),
      img_red: redDot(146),
    },
  ),
});
export default ui;
export class GeneralHead1UI extends layoutClass<typeof ui>('uilayer/general/GeneralHead1.scene') {}
