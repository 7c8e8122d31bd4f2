/*
 * Places one chapter's picture, name plate, reward cell and click area around the origin, so
 * moving the whole moves the place itself. The click area runs from y -176 to 74, past the
 * picture's lower edge at 27 and over most of the name plate.
 */
import { box, image, layout, layoutClass, sprite } from '../../../../engine';
import { name, plaque } from '../../../../ui/widgets/look';

/** One chapter on the map; the place itself is at 0, 0. */
const ui = layout('uilayer/fuben/FuBenMapUnit.scene', 10, 10, {
  img_bg: image('res/taskchapter/yizhan.png', { x: -110, y: -176, width: 220, height: 203 }),
  sp_name: plaque(
    { x: -104, y: 34, width: 208, height: 52 },
    {
      lb_name: name('', { width: 208, height: 52, align: 'center', valign: 'middle', color: '#f0ddac', fontSize: 28 }),
    },
  ),
  spr_rewardroot: sprite(
    { x: 64, y: -236 },
    { _ground: plaque({ width: 121, height: 121 }), item: sprite({ x: 8, y: 8 }) },
  ),
  btn_click: box({ x: -120, y: -176, width: 240, height: 250, mouseEnabled: true }),
});
export default ui;
export class FuBenMapUnitUI extends layoutClass<typeof ui>('uilayer/fuben/FuBenMapUnit.scene') {}
