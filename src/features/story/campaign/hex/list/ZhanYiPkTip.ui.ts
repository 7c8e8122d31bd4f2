/*
 * Lays out the question popup: a centred, wrapping message that starts empty, above two buttons.
 * The main button on the right is btn_yes and the secondary one on the left is btn_no, so going
 * ahead is the prominent choice.
 */
import { layout, layoutClass } from '../../../../../engine';
import { body, mainButton, popupFrame, secondButton } from '../../../../../ui/widgets/look';

const ui = layout('uilayer/zhanyi/ZhanYiPkTip.scene', 720, 460, {
  root: popupFrame(
    '人手不足',
    { height: 460 },
    {
      lb_msg: body('', { x: 60, y: 150, width: 600, align: 'center', fontSize: 30, leading: 14, wordWrap: true }),
      btn_no: secondButton('去布阵', { x: 60, y: 330 }),
      btn_yes: mainButton('照打', { x: 380, y: 330 }),
    },
  ),
});
export default ui;
export class ZhanYiPkTipUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiPkTip.scene') {}
