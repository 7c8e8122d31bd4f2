/*
 * Lays out the meridian page. The sprite for the points stands at 434, the middle of the 868 wide
 * page, because GenMeridianPage spreads them to both sides of its origin.
 */
import { box, layout, layoutClass, sprite } from '../../../engine';
import { body, divider, mainButton, name, redDot } from '../../../ui/widgets/look';

/** The meridian of a hero: the steps of the current star. */
const ui = layout('uilayer/general/GenMeridianPage.scene', 868, 454, {
  lb_star: name('', { y: 34, width: 868, align: 'center', fontSize: 34 }),
  _line: divider({ x: 154, y: 88 }),
  spr_points: sprite({ x: 434, y: 190 }),
  lb_need: body('', { y: 268, width: 868, align: 'center' }),
  box_cost: box({ x: 434, y: 318 }),
  btn_go: mainButton('冲穴', { x: 294, y: 346 }),
  img_red: redDot(574, { y: 340 }),
});
export default ui;
export class GenMeridianPageUI extends layoutClass<typeof ui>('uilayer/general/GenMeridianPage.scene') {}
