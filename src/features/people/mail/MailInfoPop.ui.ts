/*
 * Lays out the popup for a single mail: a vertically scrolling HTML text, and below it a
 * horizontally scrolling strip for props on its own backing. The text panel ends at y 676 while
 * the backing starts at 540, so the two overlap at these sizes. Both buttons stand at 220, 738, so
 * whoever fills the popup has to show one at a time.
 */
import { htmlLabel, image, layout, layoutClass, panel, sprite } from '../../../engine';
import { innerPanel, mainButton, popupFrame, quietButton, title } from '../../../ui/widgets/look';

const ui = layout('uilayer/mail/MailInfoPop.scene', 720, 860, {
  root: popupFrame(
    '传书',
    { height: 860 },
    {
      lb_name: title('', { y: 112, width: 720, align: 'center', fontSize: 32 }),
      pn_text: panel(
        { x: 56, y: 176, width: 608, height: 500, vertical: true, elastic: true },
        { lb_text: htmlLabel('', { width: 608, fontSize: 26, color: '#2b3538', leading: 12, wordWrap: true }) },
      ),
      img_bg_prop: innerPanel({ x: 36, y: 540, width: 648, height: 172 }),
      pn_prop: panel({ x: 52, y: 560, width: 616, height: 134, horizontal: true }, { spr_prop: sprite() }),
      btn_confirm: quietButton('知道了', { x: 220, y: 738 }),
      btn_get: mainButton('领取', { x: 220, y: 738 }),
      img_already: image('res/mail/mail_yilingqu.png', { x: 310, y: 728, width: 100, height: 100 }),
    },
  ),
});
export default ui;
export class MailInfoPopUI extends layoutClass<typeof ui>('uilayer/mail/MailInfoPop.scene') {}
