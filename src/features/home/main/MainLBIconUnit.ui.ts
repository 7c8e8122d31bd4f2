/*
 * Lays out a touchable 80 by 80 image, anchored in its middle; `MainLBIconUnit` supplies the skin.
 */
import { image, layout, layoutClass } from '../../../engine';

const ui = layout('uilayer/main/MainLBIconUnit.scene', 80, 80, {
  img_bg: image('', { x: 40, y: 40, width: 80, height: 80, anchorX: 0.5, anchorY: 0.5, mouseEnabled: true }),
});
export default ui;
export class MainLBIconUnitUI extends layoutClass<typeof ui>('uilayer/main/MainLBIconUnit.scene') {}
