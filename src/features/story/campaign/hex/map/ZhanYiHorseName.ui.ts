/*
 * Lays out the plate over a figure: the name, and in the same place a bar with its number, of
 * which ZhanYiHorseName shows what fits the figure.
 */
import { box, image, label, layout, layoutClass, panel } from '../../../../../engine';

/**
 * The name is 120 wider than the bar and starts 60 further left, so both share the middle: -60 +
 * 282 / 2 = 81 = 162 / 2.
 */
const BAR = 162;
const TEXT = { font: 'serif', bold: true, stroke: 5, strokeColor: '#1f323b', align: 'center' } as const;

/** Its middle stands over the unit's head. */
const ui = layout('uilayer/zhanyi/ZhanYiHorseName.scene', BAR, 40, {
  lb_name: label('', { ...TEXT, x: -60, y: 2, width: BAR + 120, fontSize: 26 }),
  img_hp: box(
    { width: BAR, height: 24 },
    {
      _track: image('res/common/element/vq_progressbg.png', { width: BAR, height: 24, sliceGrid: '8,12,8,12' }),
      pl_hp: panel(
        { y: 2, width: BAR, height: 20 },
        {
          _fill: image('res/common/element/vq_progress_yellow.png', { width: BAR, height: 20, sliceGrid: '6,10,6,10' }),
        },
      ),
      lb_hp: label('', {
        ...TEXT,
        x: BAR / 2,
        y: 12,
        width: BAR,
        anchorX: 0.5,
        anchorY: 0.5,
        fontSize: 26,
        color: '#fbf6ea',
      }),
    },
  ),
});
export default ui;
export class ZhanYiHorseNameUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiHorseName.scene') {}
