/*
 * Lays out a list row in columns: place, head, name, value, unit. The value is right-aligned and
 * ends at x 750, so the unit can keep its fixed x of 756 whatever the value's length. The name
 * shrinks to end at 558, just before the value's column.
 */
import { image, label, layout, layoutClass, sprite } from '../../../engine';
import { listRow, name } from '../../../ui/widgets/look';

const ui = layout('uilayer/rank/RankItem.scene', 820, 136, {
  _row: listRow({ width: 820, height: 128 }),
  img_wash: image('', { x: 380, y: 6, width: 380, height: 114 }),
  lb_rank: label('', {
    x: 8,
    width: 100,
    height: 128,
    align: 'center',
    valign: 'middle',
    font: 'serif',
    fontSize: 36,
    bold: true,
    color: '#5e6462',
  }),
  spr_head: sprite({ x: 112, y: 12 }),
  lb_name: name('', { x: 238, width: 320, height: 128, valign: 'middle', overflow: 'shrink' }),
  lb_value: name('', { x: 560, width: 190, height: 128, align: 'right', valign: 'middle', color: '#964a14' }),
  img_unit: image('', { x: 756, y: 44, width: 40, height: 40 }),
});
export default ui;
export class RankItemUI extends layoutClass<typeof ui>('uilayer/rank/RankItem.scene') {}
