/*
 * Lays out the notice as a popup whose text scrolls above a single button; the text stays empty
 * until LoginNotice fills it.
 */
import { htmlLabel, layout, layoutClass, panel } from '../engine';
import { popupFrame, secondButton } from '../ui/widgets/look';

/**
 * Text and panel are both 624 wide, so it scrolls only downwards. The panel ends at 740, 30 above
 * the button.
 */
const ui = layout('uilayer/login/LoginNotice.scene', 720, 900, {
  root: popupFrame(
    '驿站告示',
    { height: 900 },
    {
      pn_text: panel(
        { x: 48, y: 140, width: 624, height: 600, vertical: true, elastic: true },
        { lb_text: htmlLabel('', { width: 624, color: '#2b3538', fontSize: 26 }) },
      ),
      btn_ok: secondButton('知道了', { x: 220, y: 770 }),
    },
  ),
});
export default ui;
export class LoginNoticeUI extends layoutClass<typeof ui>('uilayer/login/LoginNotice.scene') {}
