import { box, image, label, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { plaque, redDot, title } from '../../../ui/widgets/look';

const WIDTH = 100;

/** A system's name on an upright plate. */
const entry = layout('uilayer/main/MainMoreItem.scene', WIDTH, 280, {
  grp_box: box(
    { width: WIDTH, height: 280, mouseEnabled: true },
    {
      bg_name: plaque({ x: WIDTH / 2, y: 113, width: 64, height: 179, anchorX: 0.5, anchorY: 0.5 }),
      lb_name: label('', {
        x: WIDTH / 2,
        y: 113,
        width: 36,
        anchorX: 0.5,
        anchorY: 0.5,
        align: 'center',
        font: 'serif',
        bold: true,
        fontSize: 32,
        leading: -4,
        color: '#F0DDAC',
        upright: true,
      }),
      img_red: redDot(84, { y: 17 }),
    },
  ),
});
export class MainMoreItemUI extends layoutClass<typeof entry>('uilayer/main/MainMoreItem.scene') {}

const ui = layout('uilayer/main/MainFuncMore.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _ground: image('res/map/gengduo.jpg', { width: 1140, height: 2027 }),
      _title: title('更多', {
        on: 'night',
        y: 120,
        width: 900,
        align: 'center',
        fontSize: 56,
        stroke: 6,
        strokeColor: '#1f323b',
      }),
      spr_xiake: sprite({ x: 220, y: 1180, ...spare({ sinks: 0.5 }) }),
      sp_items: sprite({ x: 432, y: 460, ...spare({ sinks: 0.5 }) }),
      sp_close: sprite(),
    },
  ),
});
export default ui;
export class MainFuncMoreUI extends layoutClass<typeof ui>('uilayer/main/MainFuncMore.scene') {}
