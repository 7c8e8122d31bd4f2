/*
 * Lays out the enemy popup: icon and text above, the enemy list in the middle, the button below.
 * The frame gets a blank title because the picture img_title serves as heading. Three cells of 162
 * with two gaps of 53 fill the list's width of 592 exactly, and two rows of 232 with a gap of 12
 * take 476 of its 490.
 */
import { image, label, layout, layoutClass, list, panel } from '../../../../../engine';
import { innerPanel, mainButton, popupFrame } from '../../../../../ui/widgets/look';
import type { ZhanYiEventNpc } from './ZhanYiEventNpc';
import enemyCell from './ZhanYiEventNpc.ui';

const ui = layout('uilayer/zhanyi/ZhanYiEventNpcTip.scene', 720, 980, {
  root: popupFrame(
    '　　　　　　',
    { height: 980 },
    {
      img_title: image('', { x: 360, y: 36, anchorX: 0.5, anchorY: 0.5, scaleX: 0.62, scaleY: 0.62 }),
      img_icon: image('', { x: 48, y: 112, width: 150, height: 150 }),
      pl_msg: panel(
        { x: 222, y: 116, width: 450, height: 146, vertical: true, elastic: true },
        { lb_msg: label('', { width: 440, fontSize: 26, leading: 10, wordWrap: true, color: '#2b3538' }) },
      ),
      _ground: innerPanel({ x: 36, y: 284, width: 648, height: 530 }),
      list_item: list<ZhanYiEventNpc>({
        x: 64,
        y: 304,
        width: 592,
        height: 490,
        cell: enemyCell,
        repeatX: 3,
        repeatY: 2,
        spaceX: 53,
        spaceY: 12,
      }),
      btn_ok: mainButton('', { x: 220, y: 848 }),
    },
  ),
});
export default ui;
export class ZhanYiEventNpcTipUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiEventNpcTip.scene') {}
