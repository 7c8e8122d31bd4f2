/*
 * Lays out the popup for choosing a pupil: a hint, a list of heads and a line for the case of no
 * pupils. That line lies over the middle of the list, so it must be hidden when there are heads. A
 * height of 874 holds four full rows.
 */
import { layout, layoutClass, list } from '../../../engine';
import { hint, popupFrame } from '../../../ui/widgets/look';
import type { GeneralHead1 } from './GeneralHead1';
import heroCell from './GeneralHead1.ui';

/** Whom a hero may teach. */
const ui = layout('uilayer/zheng/ZhengChuanG.scene', 760, 1080, {
  root: popupFrame(
    '传功',
    { width: 760, height: 1080 },
    {
      lb_tip: hint('', { y: 114, width: 760, align: 'center' }),
      list_item: list<GeneralHead1>({ x: 56, y: 162, width: 660, height: 874, cell: heroCell, spaceX: 14, spaceY: 8 }),
      img_empty: hint('没有别人可教', { y: 540, width: 760, align: 'center', fontSize: 26 }),
    },
  ),
});
export default ui;
export class ZhengChuanGUI extends layoutClass<typeof ui>('uilayer/zheng/ZhengChuanG.scene') {}
