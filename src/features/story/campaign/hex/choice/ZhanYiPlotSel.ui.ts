import { box, image, layout, layoutClass, sprite } from '../../../../../engine';
import { paper } from '../../../../../ui/widgets/look';

const ui = layout('uilayer/zhanyi/ZhanYiPlotSel.scene', 760, 620, {
  root: box(
    { width: 760, height: 620 },
    {
      img_bg: paper({ y: 40, width: 760, height: 560, fitAs: 'paper' }),
      img_title: image('', { x: 380, y: 120, anchorX: 0.5, anchorY: 0.5, width: 245, height: 70 }),
      sp_item: sprite({ x: 50, y: 180 }),
    },
  ),
});
export default ui;
export class ZhanYiPlotSelUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiPlotSel.scene') {}
