/*
 * Lays out a popup with a line of text, which the layer fills in, and a button that carries its
 * label from here.
 */
import { layout, layoutClass } from '../../../../engine';
import { body, mainButton, popupFrame } from '../../../../ui/widgets/look';

const ui = layout('uilayer/sgame/ydgame/YDGameStop.scene', 720, 420, {
  root: popupFrame(
    '歇一下',
    { height: 420 },
    {
      lb_text: body('', { x: 60, y: 160, width: 600, align: 'center', fontSize: 30 }),
      btn_start: mainButton('继续', { x: 220, y: 270 }),
    },
  ),
});
export default ui;
export class PauseViewUI extends layoutClass<typeof ui>('uilayer/sgame/ydgame/YDGameStop.scene') {}
