/*
 * Lays out a row 600 wide, with a 24-pixel icon on the left and rich text filling the rest.
 */
import { htmlLabel, image, layout, layoutClass } from '../engine';

const ui = layout('uilayer/vip/VipItem.scene', 600, 44, {
  img_type: image('', { x: 4, y: 8, width: 24, height: 24 }),
  lab_desc: htmlLabel('', { x: 44, width: 556, color: '#2b3538', fontSize: 24 }),
});
export default ui;
export class VipItemUI extends layoutClass<typeof ui>('uilayer/vip/VipItem.scene') {}
