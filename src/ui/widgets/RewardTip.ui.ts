/*
 * Lays out the popup that shows a chest's contents, with the goods' sprite at the middle of the
 * inner panel: 36 + 648 / 2 = 360 and 132 + 204 / 2 = 234.
 */
import { layout, layoutClass, sprite } from '../../engine';
import { innerPanel, popupFrame } from './look';

const ui = layout('uilayer/common/RewardTip.scene', 720, 380, {
  root: popupFrame(
    '匣中之物',
    { height: 380 },
    { _panel: innerPanel({ x: 36, y: 132, width: 648, height: 204 }), spr_items: sprite({ x: 360, y: 234 }) },
  ),
});
export default ui;
export class RewardTipUI extends layoutClass<typeof ui>('uilayer/common/RewardTip.scene') {}
