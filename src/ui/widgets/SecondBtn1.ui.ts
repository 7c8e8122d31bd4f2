import { box, layout, layoutClass } from '../../engine';
import { redDot, tabButton } from './look';

/** Stands on the upper edge of the paper of a full window when the row is at its usual place. */
const ui = layout('uilayer/common/SecondBtn1.scene', 191, 99, {
  btn_click: box(
    { x: 95.5, y: 64, width: 191, height: 70, anchorX: 0.5, anchorY: 0.5 },
    {
      btn_img: tabButton('', { width: 191, height: 70 }),
      img_red: redDot(191),
    },
  ),
});
export default ui;
export class SecondBtn1UI extends layoutClass<typeof ui>('uilayer/common/SecondBtn1.scene') {}
