/*
 * Lays out the paper, the title plaque and the empty sprite sp_item, to which ZhanYiPlotSel adds
 * its rows. Two rows of 190 from y 110 end at 490, inside the paper, which ends at 530.
 */
import { box, image, layout, layoutClass, sprite } from '../../../../../engine';
import { paper } from '../../../../../ui/widgets/look';

const ui = layout('uilayer/zhanyi/ZhanYiPlotSel.scene', 760, 550, {
  root: box(
    { width: 760, height: 550 },
    {
      img_bg: paper({ y: 40, width: 760, height: 490, fitAs: 'paper' }),
      _plaque: image('res/common/element/vq_titlebg_04.png', {
        x: 220,
        width: 320,
        height: 76,
        sliceGrid: '24,50,24,50',
      }),
      img_title: image('', { x: 380, y: 38, anchorX: 0.5, anchorY: 0.5, width: 196, height: 56 }),
      sp_item: sprite({ x: 50, y: 110 }),
    },
  ),
});
export default ui;
export class ZhanYiPlotSelUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiPlotSel.scene') {}
