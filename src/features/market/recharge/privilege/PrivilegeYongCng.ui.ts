/*
 * Lays out the tower privilege page and the row its list repeats. The page stacks a banner with
 * countdown, count and buy button, then a hint, then the list. Texts left empty here are filled by
 * the page and row classes.
 */
import { htmlLabel, layout, layoutClass, list, sprite } from '../../../../engine';
import { activityPage } from '../../../../kits/activity/activityFrame.ui';
import { body, hint, listRow, mainButton, name, plaque, title } from '../../../../ui/widgets/look';

/**
 * The row is 156 high but its ground only 150; with the list's `spaceY` of 6, grounds stand 12
 * apart. `sp_goods` sits at y 75, the middle of the ground.
 */
const row = layout('uilayer/activity/privilege/PrivilegeYongCngItem.scene', 800, 156, {
  _row: listRow({ width: 800, height: 150 }),
  lb_floor: name('', { x: 36, width: 160, height: 150, valign: 'middle' }),
  sp_goods: sprite({ x: 470, y: 75 }),
});
export class PrivilegeYongCngItemUI extends layoutClass<typeof row>(
  'uilayer/activity/privilege/PrivilegeYongCngItem.scene',
) {}

/**
 * The count ends at 36 + 520 = 556, before the button at 604. It may not wrap, so a longer text
 * shrinks instead of running under the button.
 */
const ui = layout('uilayer/activity/privilege/PrivilegeYongCng.scene', 900, 1600, {
  _page: activityPage({
    _banner: plaque(
      { x: 24, y: 24, width: 820, height: 150 },
      {
        _title: title('登塔特权', { on: 'night', x: 36, y: 22 }),
        lb_time: body('', { on: 'night', x: 400, y: 30, width: 386, align: 'right' }),
        lb_count: htmlLabel('', {
          x: 36,
          y: 88,
          width: 520,
          fontSize: 26,
          color: '#e9e7dd',
          wordWrap: false,
          overflow: 'shrink',
        }),
        btn_buy: mainButton('', { x: 604, y: 70, small: true, width: 190 }),
      },
    ),
    _hint: hint('在登塔寻灯登到那一层，特权礼便可领取', { y: 190, width: 868, align: 'center' }),
    list_items: list({ x: 34, y: 234, width: 800, height: 850, cell: row, elastic: true, spaceY: 6 }),
  }),
});
export default ui;
export class PrivilegeYongCngUI extends layoutClass<typeof ui>('uilayer/activity/privilege/PrivilegeYongCng.scene') {}
