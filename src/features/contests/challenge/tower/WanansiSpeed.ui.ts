/*
 * Lays out the speed-up popup, where the button carries either a label or a price.
 */
import { image, layout, layoutClass, sprite } from '../../../../engine';
import { body, hint, innerPanel, mainButton, name, popupFrame, redDot } from '../../../../ui/widgets/look';

/**
 * Icon and price lie over btn_yes and are centred on one line: 440 + 26 and 426 + 40 both give
 * 466.
 */
const ui = layout('uilayer/wanansi/WanansiSpeed.scene', 720, 560, {
  root: popupFrame(
    '登塔加速',
    { height: 560 },
    {
      lb_hours: name('', { y: 124, width: 720, align: 'center' }),
      _panel: innerPanel({ x: 36, y: 184, width: 648, height: 174 }),
      spr_items: sprite({ x: 360, y: 271 }),
      lb_left: hint('', { y: 378, width: 720, align: 'center' }),
      btn_yes: mainButton('', { x: 220, y: 426 }),
      img_price: image('', { x: 262, y: 440, width: 52, height: 52 }),
      lb_price: body('', { x: 322, y: 426, width: 160, height: 80, valign: 'middle', fontSize: 32, bold: true }),
      img_red: redDot(500, { y: 420 }),
    },
  ),
});
export default ui;
export class WanansiSpeedUI extends layoutClass<typeof ui>('uilayer/wanansi/WanansiSpeed.scene') {}
