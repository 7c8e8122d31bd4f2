/*
 * Lays out the tip: a paper of 470 by 250 with an arrow, a wrapped text and, below it, a button
 * and a stamp.
 */
import { box, image, layout, layoutClass } from '../../../../engine';
import { body, paper, secondButton } from '../../../../ui/widgets/look';

const ui = layout('uilayer/activity/privilege/PrivilegeTip.scene', 900, 1600, {
  box_content: box(
    { width: 470, height: 250 },
    {
      _paper: paper({ width: 470, height: 250 }),
      img_arrow: image('res/common/element/jiantou_right.png', { width: 40, height: 40, anchorX: 0.5, anchorY: 0.5 }),
      lb_text: body('', { x: 24, y: 34, width: 430, leading: 12, wordWrap: true }),
      btn_go: secondButton('前往', { x: 151, y: 158, small: true }),
      img_act: image('res/common/artword/vq_yz_ygm.png', { x: 172, y: 142, width: 126, height: 88 }),
    },
  ),
});
export default ui;
export class PrivilegeTipUI extends layoutClass<typeof ui>('uilayer/activity/privilege/PrivilegeTip.scene') {}
