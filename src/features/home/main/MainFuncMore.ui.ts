import { box, image, label, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { plaque, redDot, title } from '../../../ui/widgets/look';

const WIDTH = 100;
/** The plates hang in rows from the rails of a rack. */
const ROWS = 290;
const RACK = { left: -26, right: 436, height: 3 * ROWS + 76, wood: 26, over: 12 };

/** A system's name on a plate with a tassel. */
const entry = layout('uilayer/main/MainMoreItem.scene', WIDTH, 280, {
  grp_box: box(
    { width: WIDTH, height: 280, mouseEnabled: true },
    {
      bg_name: image('res/main/mingpai_3.png', {
        x: WIDTH / 2,
        width: 68,
        height: 254,
        anchorX: 0.5,
        sliceGrid: '40,20,60,20',
      }),
      lb_name: label('', {
        x: WIDTH / 2,
        y: 92,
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
      img_red: redDot(88, { y: 26 }),
    },
  ),
});
export class MainMoreItemUI extends layoutClass<typeof entry>('uilayer/main/MainMoreItem.scene') {}

/* @__NO_SIDE_EFFECTS__ */
const post = (x: number) => plaque({ x, y: -46, width: RACK.wood, height: RACK.height });
/* @__NO_SIDE_EFFECTS__ */
function rail(row: number) {
  const x = RACK.left - RACK.over;
  return plaque({ x, y: row * ROWS - 18, width: RACK.right + RACK.wood + RACK.over - x, height: RACK.wood });
}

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
      sp_items: sprite(
        { x: 406, y: 460, ...spare({ sinks: 0.5 }) },
        {
          _left: post(RACK.left),
          _right: post(RACK.right),
          _upper: rail(0),
          rail_middle: rail(1),
          rail_lower: rail(2),
        },
      ),
      sp_close: sprite(),
    },
  ),
});
export default ui;
export class MainFuncMoreUI extends layoutClass<typeof ui>('uilayer/main/MainFuncMore.scene') {}
