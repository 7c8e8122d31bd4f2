/*
 * Lays out one privilege row, bullet and text; the height of 46 gives way to the text's height in
 * VipItem.
 */
import { htmlLabel, image, layout, layoutClass } from '../../../../engine';

const ui = layout('uilayer/vip/VipItem.scene', 720, 46, {
  img_type: image('', { x: 4, y: 4, width: 28, height: 28 }),
  lab_desc: htmlLabel('', { x: 48, width: 672, color: '#2b3538', fontSize: 26 }),
});
export default ui;
export class VipItemUI extends layoutClass<typeof ui>('uilayer/vip/VipItem.scene') {}
