/*
 * Lays out the record pop-up and the row its list repeats. The row is a layout of its own, with a
 * class that the view extends to fill it.
 */
import { htmlLabel, image, layout, layoutClass, list, sprite } from '../../../../engine';
import { body, hint, listRow, popupFrame, secondButton } from '../../../../ui/widgets/look';

/**
 * The frame is 146 high in a row of 152, so with the list's spacing of 4 there are 10 between two
 * frames. The width of 772 equals that of the list and leaves 34 on both sides of the pop-up.
 */
const row = layout('uilayer/arenaelite/ArenaEliteRecordItem.scene', 772, 152, {
  _row: listRow({ width: 772, height: 146 }),
  spr_head: sprite({ x: 20, y: 16 }),
  lb_name: htmlLabel('', { x: 148, y: 18, width: 330, fontSize: 28, color: '#1b2326', overflow: 'shrink' }),
  lb_power: body('', { x: 148, y: 62 }),
  lb_age: hint('', { x: 148, y: 100 }),
  img_result: image('', { x: 486, y: 40, width: 92, height: 66 }),
  btn_replay: secondButton('回放', { x: 592, y: 40, width: 150, small: true }),
});
export class ArenaEliteRecordItemUI extends layoutClass<typeof row>('uilayer/arenaelite/ArenaEliteRecordItem.scene') {}

/**
 * The hint is a child of img_empty, so the view shows or hides both at once. Its x of -140 centres
 * it below the icon: -140 + 400 / 2 = 60, half of 120.
 */
const ui = layout('uilayer/arenaelite/ArenaEliteRecordPop.scene', 840, 1100, {
  root: popupFrame(
    '挑战录',
    { width: 840, height: 1100 },
    {
      list_record: list({ x: 34, y: 126, width: 772, height: 930, cell: row, spaceY: 4 }),
      img_empty: image(
        'res/common/funcicon/renwu.png',
        { x: 360, y: 480, width: 120, height: 120 },
        { _empty: hint('此席还没有人来挑战', { x: -140, y: 140, width: 400, align: 'center' }) },
      ),
    },
  ),
});
export default ui;
export class ArenaEliteRecordPopUI extends layoutClass<typeof ui>('uilayer/arenaelite/ArenaEliteRecordPop.scene') {}
