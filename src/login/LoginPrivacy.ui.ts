import { htmlLabel, layout, layoutClass, panel } from '../engine';
import { mainButton, popupFrame, quietButton } from '../ui/widgets/look';

const ui = layout('uilayer/login/LoginPrivacy.scene', 720, 1060, {
  root: popupFrame(
    '用户协议',
    { height: 1060 },
    {
      pn_text: panel(
        { x: 44, y: 136, width: 632, height: 760, vertical: true, elastic: true },
        { lb_text: htmlLabel('', { width: 632, color: '#2b3538', fontSize: 26 }) },
      ),
      btn_no: quietButton('不同意', { x: 60, y: 930 }),
      btn_yes: mainButton('同意', { x: 380, y: 930 }),
    },
  ),
});
export default ui;
export class LoginPrivacyUI extends layoutClass<typeof ui>('uilayer/login/LoginPrivacy.scene') {}
