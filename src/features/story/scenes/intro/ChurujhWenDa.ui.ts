/*
 * A popup with one wrapped text and two answer buttons stacked below it; all three start with
 * empty text. The class takes its type from the layout and names the same scene path.
 */
import { layout, layoutClass } from '../../../../engine';
import { body, popupFrame, secondButton } from '../../../../ui/widgets/look';

const ui = layout('uilayer/churujhjq/ChurujhWenDa.scene', 720, 520, {
  root: popupFrame(
    '怎么答',
    { height: 484 },
    {
      lb_content: body('', { x: 60, y: 130, width: 600, fontSize: 30, leading: 12, wordWrap: true }),
      btn_ch0: secondButton('', { x: 90, y: 280, width: 540, height: 84, labelSize: 30 }),
      btn_ch1: secondButton('', { x: 90, y: 384, width: 540, height: 84, labelSize: 30 }),
    },
  ),
});
export default ui;
export class ChurujhWenDaUI extends layoutClass<typeof ui>('uilayer/churujhjq/ChurujhWenDa.scene') {}
