import { button, htmlLabel, image, layout, layoutClass, type NoChildren, row, sprite } from '../../engine';
import { redDot } from './look';

const ELEMENT = 'res/common/element/';

/** One resource; the bar gives its parts the width that the place has. */
/* @__NO_SIDE_EFFECTS__ */
function slot(index: number) {
  const parts = {
    _pill: image(`${ELEMENT}vq_respill.png`, { height: 40, sliceGrid: '18,20,18,20' }),
    [`img_res${index}`]: image('', { x: -4, y: -2, width: 44, height: 44 }),
    [`img_res${index}_add`]: image(`${ELEMENT}vq_add_01.png`, { y: 3, width: 34, height: 34 }),
    [`lb_res${index}`]: htmlLabel('', {
      x: 40,
      height: 40,
      align: 'center',
      valign: 'middle',
      fontSize: 23,
      bold: true,
      color: '#fbf6ea',
      wordWrap: false,
      overflow: 'shrink',
    }),
    [`red_res${index}`]: redDot(0),
    [`btn_res${index}`]: button('', { y: -16, height: 72 }),
  };
  // The parts are found by their numbered names.
  return sprite({}, parts as NoChildren);
}

/** Slot 0 holds the last resource of the list and stands on the right. */
const ui = layout('uilayer/common/TopResShow.scene', 900, 40, {
  spr_resroot: row('spr_res', 4, 0, slot, { first: 0, mouseThrough: true }),
});
export default ui;
export class TopResShowUI extends layoutClass<typeof ui>('uilayer/common/TopResShow.scene') {}
