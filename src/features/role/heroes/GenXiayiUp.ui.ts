/*
 * Lays out the popup for raising 侠义: level, description and progress bar on top, a list of
 * attribute steps in the middle, the button with its red dot below. The texts start empty and have
 * to be filled by the view. lb_need spans the same strip as btn_up, so the two overlap if both are
 * visible.
 */
import { box, image, layout, layoutClass, list } from '../../../engine';
import { hint, mainButton, name, popupFrame, progressBar, redDot } from '../../../ui/widgets/look';
import attrStep from './AttrStep.ui';

const ui = layout('uilayer/general/GenXiayiUp.scene', 720, 660, {
  root: popupFrame(
    '侠义',
    { height: 660 },
    {
      _icon: image('res/common/resicon/140.png', { x: 100, y: 112, width: 76, height: 76 }),
      lb_lv: name('', { x: 204, y: 108, fontSize: 36 }),
      lb_des: hint('', { x: 204, y: 158 }),
      _bar: progressBar({ x: 90, y: 226, width: 540, height: 28 }),
      lb_need: name('', { y: 536, width: 720, align: 'center' }),
      _all: hint('同行的人都跟着长进', { y: 300, width: 720, align: 'center' }),
      list_attr: list({ x: 60, y: 336, width: 600, height: 160, cell: attrStep }),
      box_newbie: box({ x: 648, y: 2, width: 100, height: 100 }),
      btn_up: mainButton('提升', { x: 220, y: 520 }),
      img_red: redDot(500, { y: 514 }),
    },
  ),
});
export default ui;
export class GenXiayiUpUI extends layoutClass<typeof ui>('uilayer/general/GenXiayiUp.scene') {}
