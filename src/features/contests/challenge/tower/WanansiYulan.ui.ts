/*
 * Lays out the popup of special awards and the row its list repeats.
 */
import { image, layout, layoutClass, list, sprite } from '../../../../engine';
import { listRow, name, popupFrame } from '../../../../ui/widgets/look';

/**
 * The plate is 158 high in a row of 164, which leaves a gap of 6 to the next.
 */
const row = layout('uilayer/wanansi/WanansiYulanItem.scene', 640, 164, {
  _row: listRow({ width: 640, height: 158 }),
  lb_layer: name('', { x: 40, height: 158, valign: 'middle', fontSize: 34 }),
  img_cleared: image('res/common/artword/vq_yz_ytg.png', { x: 250, y: 26, width: 150, height: 106 }),
  spr_item: sprite({ x: 480, y: 14 }),
});
export class WanansiYulanItemUI extends layoutClass<typeof row>('uilayer/wanansi/WanansiYulanItem.scene') {}

/**
 * At 164 a row, the list's height of 880 holds five whole rows, 820, and part of a sixth.
 */
const ui = layout('uilayer/wanansi/WanansiYulan.scene', 720, 1040, {
  root: popupFrame(
    '登塔奇赏',
    { height: 1040 },
    { list_award: list({ x: 40, y: 124, width: 640, height: 880, cell: row }) },
  ),
});
export default ui;
export class WanansiYulanUI extends layoutClass<typeof ui>('uilayer/wanansi/WanansiYulan.scene') {}
