/*
 * Lays out a screen titled 更多 and, as a class of its own, the hanging plate for one system. The
 * screen's three sprites and the plate's label start empty, so the code that uses these classes
 * has to fill them.
 */
import { box, image, label, layout, layoutClass, sprite } from '../../engine';
import { redDot, title } from '../widgets/look';

/**
 * Anchored at its middle on (50, 106), the plate spans x 18 to 82 of the 100 wide item. Its label
 * is 36 wide at font size 32, so a Chinese name wraps after each character.
 */
const PLATE = { width: 64, height: 179 };

/** A system's name on a hanging plate. */
const entry = layout('uilayer/main/MainMoreItem.scene', 100, 280, {
  grp_box: box(
    { width: 100, height: 280, mouseEnabled: true },
    {
      bg_name: image(
        'res/main/mingpai_3.png',
        {
          ...PLATE,
          x: 50,
          y: 106,
          anchorX: 0.5,
          anchorY: 0.5,
          sliceGrid: '40,20,60,20',
        },
        {
          lb_name: label('', {
            x: 14,
            y: 26,
            width: 36,
            align: 'center',
            font: 'serif',
            bold: true,
            fontSize: 32,
            leading: -8,
            color: '#F0DDAC',
            wordWrap: true,
          }),
        },
      ),
      img_red: redDot(90, { y: 17 }),
    },
  ),
});
export class MainMoreItemUI extends layoutClass<typeof entry>('uilayer/main/MainMoreItem.scene') {}

const ui = layout('uilayer/main/MainFuncMore.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _ground: image('res/main/vq_more_bg.jpg', { width: 1140, height: 2027 }),
      _title: title('更多', {
        on: 'night',
        y: 120,
        width: 900,
        align: 'center',
        fontSize: 56,
        stroke: 6,
        strokeColor: '#1f323b',
      }),
      spr_xiake: sprite({ x: 230, y: 1180 }),
      sp_items: sprite({ x: 430, y: 380 }),
      sp_close: sprite(),
    },
  ),
});
export default ui;
export class MainFuncMoreUI extends layoutClass<typeof ui>('uilayer/main/MainFuncMore.scene') {}
