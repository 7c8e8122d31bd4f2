/*
 * Lays out the menu of further systems: a host figure beside a rack on which the plates hang. The
 * layout gives only the starting shape of the rack; `MainFuncMore` adds the plates to `spr_rack`
 * and then fits posts, rails, scale and position to the plates that are shown. `RACK` holds the
 * measures that both sides share.
 */
import { box, column, image, label, layout, layoutClass, sprite } from '../../../engine';
import { room } from '../../../framework/places/room.ui';
import { spare } from '../../../framework/places/spare.ui';
import { plaque, redDot, title } from '../../../ui/widgets/look';

/**
 * Also the plate width in `RACK`, so a change here moves the right post and widens the rails too.
 */
const WIDTH = 100;
/** The plates hang in rows from the rails of a rack, here for three rows of four. Below the title it can be so high. */
export const RACK = {
  left: -26,
  top: -46,
  wood: 26,
  over: 12,
  row: 290,
  plate: WIDTH,
  width: 512,
  height: 946,
  highest: 1130,
} as const;
/**
 * The rails are all made beforehand and later only shown or hidden; a ninth row of plates would
 * find no rail.
 */
const MOST_ROWS = 8;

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
/**
 * The type argument is gone at run time, so the path alone ties the class to its layout and must
 * equal the one given above.
 */
export class MainMoreItemUI extends layoutClass<typeof entry>('uilayer/main/MainMoreItem.scene') {}

/* @__NO_SIDE_EFFECTS__ */
const post = () => plaque({ x: RACK.left, y: RACK.top, width: RACK.wood, height: RACK.height });
/* @__NO_SIDE_EFFECTS__ */
const rail = () => plaque({ x: RACK.left - RACK.over, y: -18, width: RACK.width, height: RACK.wood });

/**
 * The starting size suits a last plate at x 336 and y 580: 336 + 100 + 2 * (26 + 12) = 512 wide
 * and 580 + 946 - 2 * 290 = 946 high. For these values `fitRack` arrives at scale 1 and position
 * (0, 0).
 */
const ui = layout('uilayer/main/MainFuncMore.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _ground: room('town', { x: -120, y: 0, width: 1140 }),
      _title: title('更多', {
        on: 'night',
        y: 120,
        width: 900,
        align: 'center',
        fontSize: 56,
        stroke: 6,
        strokeColor: '#1f323b',
      }),
      spr_xiake: sprite({ x: 220, y: 1350, ...spare({ sinks: 0.5 }) }),
      sp_items: sprite(
        { x: 406, y: 460, ...spare({ sinks: 0.5 }) },
        {
          spr_rack: sprite(
            {},
            { post_left: post(), post_right: post(), box_rails: column('rail', MOST_ROWS, RACK.row, rail) },
          ),
        },
      ),
      sp_close: sprite(),
    },
  ),
});
export default ui;
export class MainFuncMoreUI extends layoutClass<typeof ui>('uilayer/main/MainFuncMore.scene') {}
