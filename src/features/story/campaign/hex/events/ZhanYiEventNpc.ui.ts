/*
 * Lays out one enemy cell: a framed head with job mark and level, and under it the bars for hp and
 * anger.
 */
import { image, layout, layoutClass, panel } from '../../../../../engine';
import { levelPill } from '../../../../../ui/widgets/look';

/**
 * Equal to BAR in ZhanYiEventNpc.ts, which works out the panel widths from it; change both
 * together.
 */
const BAR = 162;

/* @__NO_SIDE_EFFECTS__ */
function bar(y: number, colour: string) {
  // The panel lies inside the track, 2 lower and 4 less high. ZhanYiEventNpc narrows the panel
  // alone; the fill keeps its full width and is cut off at the panel's edge.
  return {
    track: image('res/common/element/vq_progressbg.png', { y, width: BAR, height: 20, sliceGrid: '8,12,8,12' }),
    panel: panel(
      { y: y + 2, width: BAR, height: 16 },
      {
        _fill: image(`res/common/element/vq_progress_${colour}.png`, {
          width: BAR,
          height: 16,
          sliceGrid: '6,10,6,10',
        }),
      },
    ),
  };
}

const hp = bar(172, 'red');
const anger = bar(200, 'yellow');

const ui = layout('uilayer/zhanyi/ZhanYiEventNpc.scene', BAR, 232, {
  img_bg: image('', { x: 6, width: 150, height: 150 }),
  img_head: image('', { x: 15, y: 9, width: 132, height: 132 }),
  img_lxBg: image('', { x: 2, y: -2, width: 44, height: 44 }),
  img_lx: image('', { x: 6, y: 2, width: 36, height: 36 }),
  _level: levelPill({ x: 92, y: 112 }),
  _hpTrack: hp.track,
  pl_hp: hp.panel,
  _angerTrack: anger.track,
  pl_anger: anger.panel,
});
export default ui;
export class ZhanYiEventNpcUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiEventNpc.scene') {}
