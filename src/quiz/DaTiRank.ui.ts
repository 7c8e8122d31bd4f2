/*
 * Describes the ranking window and exports its typed base class. `DaTiRank` switches the two tabs
 * and fills the list, whose cells use the shared row layout.
 */
import { layout, layoutClass, list, sprite } from '../engine';
import rankRow from '../ui/widgets/EventRankRow.ui';
import { hint, innerPanel, popupFrame, tabButton } from '../ui/widgets/look';

/**
 * The empty sprite `sp_my` receives the viewer's own row and lies over the panel `_mine`, so the
 * two must be moved together.
 */
const ui = layout('uilayer/dati/DaTiRank.scene', 840, 1240, {
  root: popupFrame(
    '问答排行',
    { width: 840, height: 1240 },
    {
      btn_army: tabButton('帮会', { x: 60, y: 96 }),
      btn_role: tabButton('玩家', { x: 222, y: 96 }),
      lb_column: hint('', { x: 256, y: 182, fontSize: 24 }),
      _award: hint('奖励', { x: 590, y: 182, fontSize: 24 }),
      list_item: list({ x: 40, y: 216, width: 760, height: 790, cell: rankRow, vertical: true, spaceY: 2 }),
      img_list_no: hint('还没有人答过题', { y: 560, width: 840, align: 'center' }),
      _mine: innerPanel({ x: 32, y: 1036, width: 776, height: 152 }),
      sp_my: sprite({ x: 40, y: 1048 }),
    },
  ),
});
export default ui;
export class DaTiRankUI extends layoutClass<typeof ui>('uilayer/dati/DaTiRank.scene') {}
