/*
 * Lays out the window for a task outside the game: a picture, the steps, the goods and one button,
 * with a red dot and a mark for a present already taken. It holds places and looks only. Title,
 * picture, steps and goods are filled in by `HostTaskPopup` and `YouxiquanView`, which both build
 * on this layout.
 */
import { htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import { innerPanel, mainButton, name, popupFrame, redDot } from '../../../ui/widgets/look';

/** What to do outside the game, and what it brings. */
const ui = layout('uilayer/activityyunying/HostTask.scene', 720, 920, {
  root: popupFrame(
    '',
    { height: 920 },
    {
      img_place: image('', { x: 40, y: 116, width: 640, height: 270 }),
      lb_steps: htmlLabel('', {
        x: 60,
        y: 412,
        width: 600,
        height: 150,
        fontSize: 27,
        leading: 14,
        align: 'center',
        valign: 'middle',
        color: '#2b3538',
        overflow: 'shrink',
      }),
      _rewards: innerPanel({ x: 60, y: 578, width: 600, height: 176 }),
      _text: name('带回来的礼', { x: 60, y: 586, width: 600, align: 'center', fontSize: 26 }),
      sp_goods: sprite({ x: 360, y: 684 }),
      btn_ok: mainButton('', { x: 220, y: 786 }),
      img_red: redDot(500, { y: 782 }),
      img_taken: image('res/common/artword/vq_yz_ylq.png', { x: 285, y: 774, width: 150, height: 106 }),
    },
  ),
});
export default ui;
export class HostTaskUI extends layoutClass<typeof ui>('uilayer/activityyunying/HostTask.scene') {}
