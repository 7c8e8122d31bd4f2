/*
 * Lays out one row of 600 by 52 for an attribute: its name at the left, the present value, an
 * arrow, and the coming value in green. The texts start empty and are filled by AttrStep, which
 * extends the class made here.
 */
import { image, layout, layoutClass } from '../../../engine';
import { body, innerPanel, name } from '../../../ui/widgets/look';

/** An attribute now and after the next step. */
const ui = layout('uilayer/general/AttrStep.scene', 600, 52, {
  _ground: innerPanel({ width: 600, height: 46 }),
  lb_name: body('', { x: 28, height: 46, valign: 'middle' }),
  lb_now: body('', { x: 180, width: 140, height: 46, valign: 'middle', align: 'center', bold: true, fontSize: 26 }),
  img_arrow: image('res/common/element/jiantou_right.png', { x: 346, y: 7, width: 32, height: 32 }),
  lb_next: name('', { x: 410, width: 160, height: 46, valign: 'middle', align: 'center', color: '#27693c' }),
});
export default ui;
export class AttrStepUI extends layoutClass<typeof ui>('uilayer/general/AttrStep.scene') {}
