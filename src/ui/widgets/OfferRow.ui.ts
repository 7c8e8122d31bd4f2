/*
 * Describes how a row for an offer looks, in two layouts of the same 762 by 190 points: the row
 * itself and a set of extras kept apart from it. Each layout constant lends its type to a class,
 * so code that builds a row reaches the named nodes with their types. Texts and several pictures
 * are empty here and have to be filled by whoever uses the row.
 */
import { htmlLabel, image, label, layout, layoutClass, panel, sprite } from '../../engine';
import { listRow, mainButton, redDot } from './look';

/** What few offers have: a row builds it when it needs the first of them. */
const extras = layout('uilayer/common/OfferExtras.scene', 762, 190, {
  img_ground: image('', { x: 8, y: 8, width: 400, height: 50, sliceGrid: '16,16,16,16' }),
  img_icon: image('', { x: 24, y: 8, width: 50, height: 50 }),
  lb_gain: htmlLabel('', { x: 30, y: 92, width: 500, font: 'serif', bold: true, fontSize: 36, color: '#964a14' }),
  img_ribbon: image(
    'res/common/element/vq_jz_bq.png',
    { x: 565, y: 8, width: 170, height: 40, sliceGrid: '12,36,12,36' },
    {
      lb_ribbon: label('', {
        width: 170,
        height: 34,
        align: 'center',
        valign: 'middle',
        font: 'serif',
        bold: true,
        fontSize: 26,
        color: '#fff6e2',
      }),
    },
  ),
});
/**
 * The type argument brings in the names from the layout, such as lb_gain, so renaming a node there
 * shows up as a type error in its users.
 */
export class OfferExtrasUI extends layoutClass<typeof extras>('uilayer/common/OfferExtras.scene') {}

/**
 * The right column is centred on x 650: the note spans 550 to 750, the stamp 582 to 718, and the
 * ribbon of the extras 565 to 735. The goods end at 16 + 542 = 558, just before the button at 566,
 * so widening them would run under it.
 */
const ui = layout('uilayer/common/OfferRow.scene', 762, 190, {
  img_paper: listRow({ width: 762, height: 186 }),
  lb_name: htmlLabel('', {
    y: 14,
    font: 'serif',
    bold: true,
    fontSize: 27,
    color: '#1b2326',
    overflow: 'shrink',
  }),
  /** Cut only at its sides, and there with room for the light round rare things. */
  pn_goods: panel({ x: 16, y: 62, width: 542, horizontal: true, elastic: true }, { sp_goods: sprite({ x: 10 }) }),
  lb_note: htmlLabel('', {
    x: 550,
    y: 64,
    width: 200,
    align: 'center',
    fontSize: 26,
    color: '#2b3538',
    overflow: 'shrink',
  }),
  btn_ok: mainButton('', { x: 566, y: 102, small: true }),
  img_red: redDot(734, { y: 96 }),
  img_stamp: image('', { x: 582, y: 88, width: 136, height: 96 }),
});
export default ui;
export class OfferRowUI extends layoutClass<typeof ui>('uilayer/common/OfferRow.scene') {}
