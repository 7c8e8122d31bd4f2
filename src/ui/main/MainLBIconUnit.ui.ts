/*
 * Lays out an 80 by 80 icon without a picture, covered by a touch box of equal size.
 */
import { box, image, layout, layoutClass } from '../../engine';

const ui = layout('uilayer/main/MainLBIconUnit.scene', 80, 80, {
  img_bg: image('', { width: 80, height: 80 }),
  btn_click: box({ width: 80, height: 80 }),
});
export default ui;
export class MainLBIconUnitUI extends layoutClass<typeof ui>('uilayer/main/MainLBIconUnit.scene') {}
