/*
 * Lays out the popup with the icon on the left and the text beside it, both on one inner panel.
 * The icon ends at x 280 and the text runs from 310 to 660, inside the panel's edge at 684.
 */
import { image, label, layout, layoutClass } from '../../../../../engine';
import { innerPanel, mainButton, popupFrame } from '../../../../../ui/widgets/look';

const TEXT = { fontSize: 28, leading: 12, wordWrap: true, color: '#2b3538' } as const;

const ui = layout('uilayer/zhanyi/ZhanYiEventOtherTip.scene', 720, 640, {
  root: popupFrame(
    '　　　　　　',
    { height: 640 },
    {
      img_title: image('', { x: 360, y: 36, anchorX: 0.5, anchorY: 0.5, scaleX: 0.62, scaleY: 0.62 }),
      _ground: innerPanel({ x: 36, y: 120, width: 648, height: 350 }),
      img_icon: image('', { x: 60, y: 150, width: 220, height: 290 }),
      lb_msg: label('', { ...TEXT, x: 310, y: 160, width: 350 }),
      btn_ok: mainButton('', { x: 220, y: 508 }),
    },
  ),
});
export default ui;
export class ZhanYiEventOtherTipUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiEventOtherTip.scene') {}
