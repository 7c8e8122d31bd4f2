import { layout, layoutClass, sprite } from '../../../../engine';
import { innerPanel, popupFrame } from '../../../../ui/widgets/look';

const ui = layout('uilayer/toplight/TopLightTips.scene', 720, 380, {
  root: popupFrame(
    '星匣',
    { height: 380 },
    { _panel: innerPanel({ x: 36, y: 132, width: 648, height: 204 }), spr_items: sprite({ x: 360, y: 234 }) },
  ),
});
export default ui;
export class TopLightTipsUI extends layoutClass<typeof ui>('uilayer/toplight/TopLightTips.scene') {}
