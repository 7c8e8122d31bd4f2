/*
 * Lays out the mailbox: the list of mails, the picture for an empty box and the two buttons below.
 * The picture lies over the list area, so Mail shows it only when the mails are known and there
 * are none. Its hint is wider than the picture and starts 130 to the left, which centres both on x
 * 450.
 */
import { box, image, layout, layoutClass, list } from '../../../engine';
import { hint, mainButton, quietButton } from '../../../ui/widgets/look';
import type { MailItem } from './MailItem';
import mailCell from './MailItem.ui';

/** Stands on the paper of a half-screen view, which begins at y 420. */
const ui = layout('uilayer/mail/Mail.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      list_mail: list<MailItem>({ x: 40, y: 500, width: 820, height: 800, cell: mailCell, spaceY: 8 }),
      img_none: image(
        'res/mail/icon_mail_03.png',
        { x: 380, y: 760, width: 140, height: 140 },
        { _none: hint('信箱空空，驿马歇着', { x: -130, y: 160, width: 400, align: 'center' }) },
      ),
      btn_delete: quietButton('删除已读', { x: 130, y: 1324 }),
      btn_get: mainButton('一键领取', { x: 490, y: 1324 }),
    },
  ),
});
export default ui;
export class MailUI extends layoutClass<typeof ui>('uilayer/mail/Mail.scene') {}
