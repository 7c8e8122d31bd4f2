/*
 * Lays out the popup for either agreement, with a scrolling column that LoginPrivacy fills line by
 * line.
 */
import { layout, layoutClass, panel, vbox } from '../engine';
import { mainButton, popupFrame, quietButton } from '../ui/widgets/look';

/**
 * The title is only a start value, set anew by LoginPrivacy.init. The panel's width of 632 matches
 * that of the lines added there.
 */
const ui = layout('uilayer/login/LoginPrivacy.scene', 720, 1060, {
  root: popupFrame(
    '用户协议',
    { height: 1060 },
    {
      pn_text: panel({ x: 44, y: 136, width: 632, height: 760, vertical: true, elastic: true }, { box_text: vbox() }),
      btn_no: quietButton('不同意', { x: 60, y: 930 }),
      btn_yes: mainButton('同意', { x: 380, y: 930 }),
    },
  ),
});
export default ui;
export class LoginPrivacyUI extends layoutClass<typeof ui>('uilayer/login/LoginPrivacy.scene') {}
