/*
 * Lays out the card of a privilege bag: a banner with the time left, the rights beside a picture
 * of the place, the award and the button. The button and the bought mark are both centred on x 410
 * and overlap, so PrivilegeBagItem shows only one of them. sp_goods starts at the same middle line
 * because its cells are laid out around their centre.
 */
import { image, layout, layoutClass, sprite } from '../../../../engine';
import { body, divider, innerPanel, mainButton, name, plaque, redDot, title } from '../../../../ui/widgets/look';

/** One bag of privileges; both pages that sell one show it. */
const ui = layout('uilayer/activity/privilege/PrivilegeBagItem.scene', 820, 1050, {
  _banner: plaque(
    { width: 820, height: 130 },
    {
      lb_name: title('', { on: 'night', x: 40, y: 26 }),
      lb_des: body('', { on: 'night', x: 40, y: 80 }),
      lb_time: body('', { on: 'night', x: 400, y: 80, width: 380, align: 'right' }),
    },
  ),
  _rights: innerPanel(
    { x: 10, y: 160, width: 800, height: 330 },
    {
      _head: name('特权', { x: 36, y: 30 }),
      lb_rights: body('', { x: 36, y: 90, width: 380, fontSize: 28, leading: 22 }),
      img_place: image('', { x: 430, y: 22, width: 348, height: 286 }),
    },
  ),
  _line: divider({ x: 130, y: 516 }),
  _award: name('买下即得', { y: 566, width: 820, align: 'center' }),
  sp_goods: sprite({ x: 410, y: 700 }),
  btn_ok: mainButton('', { x: 250, y: 846, width: 320, height: 96 }),
  img_red: redDot(570, { y: 840 }),
  img_act: image('res/common/artword/vq_yz_ygm.png', { x: 335, y: 836, width: 150, height: 106 }),
});
export default ui;
export class PrivilegeBagItemUI extends layoutClass<typeof ui>('uilayer/activity/privilege/PrivilegeBagItem.scene') {}
