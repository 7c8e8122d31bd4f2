/*
 * Lays out the resource bar as an empty box and a single slot as a layout of its own. `TopResShow`
 * creates slots as needed, adds them to `spr_resroot` and appends the slot's index to the name of
 * each part.
 */
import { box, button, htmlLabel, image, layout, layoutClass } from '../../engine';
import { redDot } from './look';

const ELEMENT = 'res/common/element/';

/** One resource; the bar gives its parts the width that the place has. */
const slot = layout('uilayer/common/TopResSlot.scene', 148, 40, {
  img_pill: image(`${ELEMENT}vq_respill.png`, { height: 40, sliceGrid: '18,20,18,20' }),
  img_res: image('', { x: -4, y: -2, width: 44, height: 44 }),
  img_add: image(`${ELEMENT}vq_add_01.png`, { y: 3, width: 34, height: 34 }),
  lb_res: htmlLabel('', {
    x: 40,
    height: 40,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    bold: true,
    color: '#fbf6ea',
    wordWrap: false,
    overflow: 'shrink',
  }),
  red_res: redDot(0),
  btn_res: button('', { y: -16, height: 72 }),
});
/**
 * The button runs from y -16 to 56, so it takes touches 16 points above and below the 40-point
 * pill.
 */
export class TopResSlotUI extends layoutClass<typeof slot>('uilayer/common/TopResSlot.scene') {}

const ui = layout('uilayer/common/TopResShow.scene', 900, 40, { spr_resroot: box({ mouseThrough: true }) });
export default ui;
export class TopResShowUI extends layoutClass<typeof ui>('uilayer/common/TopResShow.scene') {}
