/*
 * Lays out a caption and a picture side by side on a plaque. The row is anchored at its middle,
 * 450 and 80 in a view of 900 by 160, so it stays centred whatever the widths of the pictures.
 */
import { hbox, image, layout, layoutClass } from '../../engine';
import { plaque } from '../widgets/look';

const ui = layout('uilayer/common/FlyWordImge.scene', 900, 160, {
  // The golden word is read over any sky.
  _ground: plaque({ x: 90, y: 10, width: 720, height: 140 }),
  box_1: hbox({ x: 450, y: 80, anchorX: 0.5, anchorY: 0.5, align: 'middle' }, { img_name: image(), img_src: image() }),
});
export default ui;
export class FlyWordImgeUI extends layoutClass<typeof ui>('uilayer/common/FlyWordImge.scene') {}
