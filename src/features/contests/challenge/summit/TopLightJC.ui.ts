import { layout, layoutClass, panel } from '../../../../engine';
import { hint, innerPanel, popupFrame } from '../../../../ui/widgets/look';

const ui = layout('uilayer/toplight/TopLightJC.scene', 820, 760, {
  root: popupFrame(
    '加成总览',
    { width: 820, height: 760 },
    {
      _panel: innerPanel({ x: 32, y: 124, width: 756, height: 596 }),
      pn_lines: panel({ x: 56, y: 148, width: 730, height: 548, vertical: true, elastic: true }),
      lb_none: hint('一路还没有得到加成', { y: 400, width: 820, align: 'center' }),
    },
  ),
});
export default ui;
export class TopLightJCUI extends layoutClass<typeof ui>('uilayer/toplight/TopLightJC.scene') {}
