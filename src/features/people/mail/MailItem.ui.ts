/*
 * Lays out a mail row of 820 by 140: icon on the left, title over time, tag and claim label on the
 * right. The title shrinks to stay within x 600, clear of the tag at 664. The pictures start empty
 * and get their skins from MailItem.
 */
import { image, label, layout, layoutClass } from '../../../engine';
import { hint, listRow, name } from '../../../ui/widgets/look';

const ui = layout('uilayer/mail/MailItem.scene', 820, 140, {
  img_bg: listRow({ width: 820, height: 132, mouseEnabled: true }),
  img_icon: image('', { x: 28, y: 22, width: 88, height: 88 }),
  lb_title: name('', { x: 140, y: 26, width: 460, fontSize: 30, overflow: 'shrink' }),
  lb_time: hint('', { x: 140, y: 76 }),
  img_tag: image('', { x: 664, y: 34, width: 64, height: 64 }),
  lb_get: label('领取', { x: 730, y: 48, width: 72, fontSize: 26, color: '#b33b2b', bold: true }),
});
export default ui;
export class MailItemUI extends layoutClass<typeof ui>('uilayer/mail/MailItem.scene') {}
