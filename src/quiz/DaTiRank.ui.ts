import { htmlLabel, layout, layoutClass, list, sprite } from '../engine';
import { hint, innerPanel, listRow, name, popupFrame, tabButton } from '../ui/widgets/look';
import type { DaTiRankItem } from './DaTiRankItem';

const row = layout('uilayer/dati/DaTiRankItem.scene', 760, 130, {
  _ground: listRow({ width: 760, height: 124 }),
  lb_rank: name('', { x: 14, height: 124, width: 84, align: 'center', valign: 'middle', fontSize: 28 }),
  sp_yes: sprite(
    {},
    {
      sp_head: sprite({ x: 106, y: 12 }),
      lb_name: name('', { x: 216, y: 26, width: 200, fontSize: 27, overflow: 'shrink' }),
      lb_point: htmlLabel('', { x: 216, y: 74, width: 200, fontSize: 24, color: '#964a14' }),
    },
  ),
  lb_no_amry: hint('还没有帮会', { x: 216, height: 124, valign: 'middle', fontSize: 25 }),
  sp_good: sprite({ x: 590, y: 62 }),
  lb_no_award: hint('没有奖励', { x: 430, height: 124, width: 310, align: 'center', valign: 'middle', fontSize: 24 }),
});
export class DaTiRankItemUI extends layoutClass<typeof row>('uilayer/dati/DaTiRankItem.scene') {}

const ui = layout('uilayer/dati/DaTiRank.scene', 840, 1240, {
  root: popupFrame(
    '问答排行',
    { width: 840, height: 1240 },
    {
      btn_army: tabButton('帮会', { x: 60, y: 96 }),
      btn_role: tabButton('玩家', { x: 222, y: 96 }),
      lb_column: hint('', { x: 256, y: 182, fontSize: 24 }),
      _award: hint('奖励', { x: 590, y: 182, fontSize: 24 }),
      list_item: list<DaTiRankItem>({ x: 40, y: 216, width: 760, height: 790, cell: row, vertical: true, spaceY: 2 }),
      img_list_no: hint('还没有人答过题', { y: 560, width: 840, align: 'center' }),
      _mine: innerPanel({ x: 32, y: 1036, width: 776, height: 152 }),
      sp_my: sprite({ x: 40, y: 1048 }),
    },
  ),
});
export default ui;
export class DaTiRankUI extends layoutClass<typeof ui>('uilayer/dati/DaTiRank.scene') {}
