/*
 * Lays out the region popup, a titled frame with a hint above three buttons, whose names
 * LoginSelArea reads in order to give them the area numbers 1 to 3.
 */
import { layout, layoutClass } from '../engine';
import { body, popupFrame, quietButton } from '../ui/widgets/look';

const area = (text: string, y: number) => quietButton(text, { x: 180, y, width: 360 });

const ui = layout('uilayer/login/LoginSelArea.scene', 720, 560, {
  root: popupFrame(
    '選擇地區',
    { height: 560 },
    {
      _hint: body('文字與配音會隨地區改變', { y: 136, width: 720, align: 'center' }),
      btn_area1: area('台灣', 196),
      btn_area2: area('港澳', 300),
      btn_area3: area('新馬', 404),
    },
  ),
});
export default ui;
export class LoginSelAreaUI extends layoutClass<typeof ui>('uilayer/login/LoginSelArea.scene') {}
