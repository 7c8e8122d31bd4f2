/*
 * Lays out a podium place: pedestal, figure, titles above and a name plate below. The figure's box
 * and the picture for nobody cover the same area, as do the name plate and the vacancy text, and
 * RankPlayerItem decides which of them is seen. The figure's box takes the clicks.
 */
import { box, image, label, layout, layoutClass, sprite } from '../../../engine';
import { hint, name, plaque } from '../../../ui/widgets/look';

/**
 * Half of it, 135, is the centre line of the pictures and the figure. Rank.ui sets its three
 * places 293 apart, which leaves 23 between them at this width.
 */
const WIDTH = 270;

/** One of the first three: figure, place, name and value. */
const ui = layout('uilayer/rank/RankPlayerItem.scene', WIDTH, 560, {
  img_pedestal: image('', { x: 20, y: 366, width: 230, height: 156 }),
  /** Nobody has earned the place yet. */
  img_none: image('res/room/nobody.png', { x: 60, y: 58, width: 150, height: 341 }),
  box_model: box({ width: WIDTH, height: 400, mouseEnabled: true }, { spr_model: sprite({ x: WIDTH / 2, y: 390 }) }),
  img_title: image('', { x: WIDTH / 2, y: 6, anchorX: 0.5, width: 157, height: 44 }),
  img_touxian: image('', { x: WIDTH / 2, y: 52, anchorX: 0.5, height: 40, visible: false }),
  img_place: image('', { x: WIDTH / 2, y: 408, width: 130, height: 54, anchorX: 0.5, anchorY: 0.5 }),
  box_name: plaque(
    { y: 424, width: WIDTH, height: 92 },
    {
      lb_name: name('', { y: 12, width: WIDTH, align: 'center', on: 'night', fontSize: 27, overflow: 'shrink' }),
      lb_value: label('', { y: 52, width: WIDTH, align: 'center', fontSize: 26, color: '#f0ddac', bold: true }),
    },
  ),
  lb_empty: hint('虚位以待', { y: 452, width: WIDTH, align: 'center', on: 'night' }),
});
export default ui;
export class RankPlayerItemUI extends layoutClass<typeof ui>('uilayer/rank/RankPlayerItem.scene') {}
