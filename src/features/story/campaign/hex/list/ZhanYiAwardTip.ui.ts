/*
 * Declares the popup's frame and an empty scrolling panel, list_item, which ZhanYiAwardTip fills
 * with rows of icons and names.
 */
import { layout, layoutClass, panel } from '../../../../../engine';
import { popupFrame } from '../../../../../ui/widgets/look';

const ui = layout('uilayer/zhanyi/ZhanYiAwardTip.scene', 620, 660, {
  root: popupFrame(
    '还在箱里',
    { width: 620, height: 660 },
    { list_item: panel({ x: 56, y: 120, width: 508, height: 500, vertical: true, elastic: true }) },
  ),
});
export default ui;
export class ZhanYiAwardTipUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiAwardTip.scene') {}
