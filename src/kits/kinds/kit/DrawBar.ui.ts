/*
 * Lays out two wide draw buttons side by side, below a tick box and a small button. DrawBar and
 * DrawButtons extend the class and fill the empty texts. Prices are HTML labels because they carry
 * an icon, and a red dot starts at its button's right edge: 36 + 404 = 440.
 */
import { htmlLabel, label, layout, layoutClass } from '../../../engine';
import { mainButton, redDot, secondButton, tickBox } from '../../../ui/widgets/look';

/** The foot of a page on which prizes are drawn: one, or many at once. */
const ui = layout('uilayer/kinds/DrawBar.scene', 900, 170, {
  ck_skip: tickBox({ x: 50, y: 12 }, 120),
  lb_skip: label('', { x: 98, y: 15, width: 120, fontSize: 28, color: '#fbf6ea', stroke: 3, strokeColor: '#1b2326' }),
  btn_change: secondButton('', { x: 700, small: true }),
  btn_one: secondButton('', { x: 36, y: 84, width: 404, height: 80 }),
  img_onered: redDot(440, { y: 80 }),
  lb_one: htmlLabel('', { x: 36, y: 104, width: 404, align: 'center', fontSize: 32, color: '#f3e6cf' }),
  btn_ten: mainButton('', { x: 460, y: 84, width: 404, height: 80 }),
  img_tenred: redDot(864, { y: 80 }),
  lb_ten: htmlLabel('', { x: 460, y: 104, width: 404, align: 'center', fontSize: 32, color: '#fff6e2' }),
});
export default ui;
export class DrawBarUI extends layoutClass<typeof ui>('uilayer/kinds/DrawBar.scene') {}
