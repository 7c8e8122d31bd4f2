/*
 * Lays out the choice of scrolls as one row of three cards under a title, with a hint that a tap
 * on the empty space puts the choice off.
 */
import { box, layout, layoutClass, list } from '../../../../../engine';
import { hint, ornamentedTitle } from '../../../../../ui/widgets/look';
import type { ZhanYiCanJuanSelItem } from './ZhanYiCanJuanSelItem';
import offerCell from './ZhanYiCanJuanSelItem.ui';

/**
 * Three cards of 250 and two gaps of 40 fill the list's 830 exactly. btn_box covers the whole root
 * and comes before the list, so that the cards lie over it.
 */
const ui = layout('uilayer/zhanyi/ZhanYiCanJuanSel.scene', 900, 900, {
  root: box(
    { width: 900, height: 900 },
    {
      btn_box: box({ width: 900, height: 900 }),
      ...ornamentedTitle('择一残卷', 900, 80),
      list_item: list<ZhanYiCanJuanSelItem>({
        x: 35,
        y: 190,
        width: 830,
        height: 540,
        cell: offerCell,
        repeatX: 3,
        repeatY: 1,
        spaceX: 40,
      }),
      _later: hint('点空处先不选，回头再来', { on: 'night', y: 780, width: 900, align: 'center', fontSize: 26 }),
    },
  ),
});
export default ui;
export class ZhanYiCanJuanSelUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiCanJuanSel.scene') {}
