/*
 * Lays out a backdrop, a centred number and a start picture on a field of 900 by 600, and makes of
 * it the base class whose fields `GameCount` fills.
 */
import { fontClip, image, layout, layoutClass } from '../../../engine';

/** The 3-2-1 in the middle of the screen. */
const ui = layout('uilayer/games/GameCount.scene', 900, 600, {
  _ground: image('res/act2305/act230501/qgdi_bg_01.png', { x: 450, y: 300, anchorX: 0.5, anchorY: 0.5 }),
  font_num: fontClip('res/number/qg_number.png', {
    x: 250,
    y: 242,
    width: 400,
    align: 'center',
    sheet: '0123456789',
  }),
  img_num: image('res/sgame/paoku/qg_textnum_ks.png', { x: 450, y: 300, anchorX: 0.5, anchorY: 0.5 }),
});
export default ui;
export class GameCountUI extends layoutClass<typeof ui>('uilayer/games/GameCount.scene') {}
