/*
 * Lays out a hero's figure over the night picture. The background picture and the model share one
 * point at 450, 1200, and a box that takes the mouse comes after them, with the position text on
 * its plaque above.
 */
import { box, image, layout, layoutClass, sprite } from '../../engine';
import { name, plaque } from '../../ui/widgets/look';

const ui = layout('uilayer/recruit/RecruitXiakeShowTest.scene', 900, 1600, {
  _night: image('res/common/element/vq_nightbg.png', { fitAs: 'night', width: 1140, height: 2027 }),
  sp_model_bg: sprite({ x: 450, y: 1200 }, { img_model_bg: image('', { alpha: 0.6 }) }),
  spt_model: sprite({ x: 450, y: 1200 }),
  img_black: box({ width: 1140, height: 2027, mouseEnabled: true }),
  _place: plaque({ x: 250, y: 40, width: 400, height: 70 }),
  lb_pos: name('', { on: 'night', x: 250, y: 40, width: 400, height: 70, align: 'center', valign: 'middle' }),
  sp_close: sprite({ width: 900, height: 1600 }),
});
export class RecruitXiakeShowTestUI extends layoutClass<typeof ui>('uilayer/recruit/RecruitXiakeShowTest.scene') {}
