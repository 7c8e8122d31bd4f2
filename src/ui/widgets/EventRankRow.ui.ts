/*
 * Lays out one row of an event ranking, 760 by 130. Head, flag, name and score share the group
 * sp_yes, so the row's code can shift them together when there is no head. sp_nobody and lb_empty
 * stand in the same area for a place that is free, so only one of the two sides should be visible.
 */
import { htmlLabel, image, layout, layoutClass, sprite } from '../../engine';
import { hint, listRow, name, plaque } from './look';

const ui = layout('uilayer/common/EventRankRow.scene', 760, 130, {
  _ground: listRow({ width: 760, height: 124 }),
  img_rank: image('', { width: 760, height: 124, sliceGrid: '16,16,16,16' }),
  lb_rank: name('', {
    x: 12,
    height: 124,
    width: 80,
    align: 'center',
    valign: 'middle',
    fontSize: 28,
    overflow: 'shrink',
  }),
  sp_yes: sprite(
    {},
    {
      sp_head: sprite({ x: 110, y: 12 }),
      img_flag: image('', { x: 126, y: 22, width: 54, height: 78 }),
      lb_name: name('', { x: 228, y: 26, width: 200, fontSize: 27, overflow: 'shrink' }),
      lb_point: htmlLabel('', { x: 228, y: 74, width: 200, fontSize: 26, color: '#964a14', wordWrap: false }),
    },
  ),
  sp_nobody: plaque(
    { x: 112, y: 11, width: 102, height: 102, alpha: 0.5, visible: false },
    { _who: image('res/room/nobody_60x110.png', { x: 21, y: -4, width: 60, height: 104 }) },
  ),
  lb_empty: hint('', { x: 228, width: 220, height: 124, valign: 'middle', fontSize: 26 }),
  sp_good: sprite({ x: 590, y: 62 }),
  lb_no_award: hint('没有奖励', {
    x: 430,
    height: 124,
    width: 310,
    align: 'center',
    valign: 'middle',
    visible: false,
  }),
});
/**
 * The ranking's list takes this as the layout of its cells, while the class below builds a single
 * row.
 */
export default ui;
export class EventRankRowUI extends layoutClass<typeof ui>('uilayer/common/EventRankRow.scene') {}
