/*
 * Lays out the window of the queues and the row that its list repeats. The row is described first
 * because the list takes it as its cell. The names of the parts are what the view and the row's
 * class use to fill them, so a part renamed here must be renamed there.
 */
import { image, label, layout, layoutClass, list } from '../../../engine';
import { body, hint, listRow, name, plaque, tabButton, windowFrame } from '../../../ui/widgets/look';

/**
 * Tabs, plaque, list and hint are placed relative to this edge and move with it.
 */
const PAPER_Y = 456;
/**
 * The list starts at 488 and ends at 1524, 32 inside the paper at both ends; 54 remain free on
 * either side of the 900 wide window.
 */
const ROWS = { x: 54, y: PAPER_Y + 32, width: 792, height: 1036 } as const;

/**
 * The cell is 8 higher than its background, which adds to the list's own spacing between rows.
 */
const row = layout('uilayer/jianghu/war/JiangHuWarBattleTeamItem.scene', 792, 128, {
  _row: listRow({ width: 792, height: 120 }),
  img_head: image('', { x: 18, y: 13, width: 94, height: 94 }),
  lb_name: name('', { x: 130, y: 18, width: 300 }),
  lb_num: body('', { x: 130, y: 66, width: 300 }),
  img_army: image('', { x: 440, y: 14, width: 60, height: 92 }),
  lb_army: label('', {
    x: 502,
    y: 44,
    font: 'serif',
    bold: true,
    fontSize: 28,
    color: '#1b2326',
  }),
  lb_flag: name('', { x: 530, y: 42, width: 110, align: 'center', fontSize: 26, color: '#964a14' }),
  lb_status: name('', { x: 640, y: 42, width: 130, align: 'center', fontSize: 27 }),
});
export class JiangHuWarBattleTeamItemUI extends layoutClass<typeof row>(
  'uilayer/jianghu/war/JiangHuWarBattleTeamItem.scene',
) {}

const ui = layout('uilayer/jianghu/war/JiangHuWarBattleTeam.scene', 900, 1600, {
  root: windowFrame(
    '战斗队列',
    {
      btn_atk: tabButton('攻方', { x: 52, y: PAPER_Y - 66, width: 220 }),
      btn_def: tabButton('守方', { x: 280, y: PAPER_Y - 66, width: 220 }),
      _plate: plaque({ x: 590, y: PAPER_Y - 66, width: 270, height: 54 }),
      _mine: body('我的援军', { x: 590, y: PAPER_Y - 54, width: 140, align: 'right', on: 'night' }),
      lb_num: name('0', { x: 748, y: PAPER_Y - 58, width: 90, on: 'night' }),
      list_item: list({ ...ROWS, cell: row, elastic: true, spaceY: 4 }),
      img_list_no: hint('这一边还没有人排队', { y: PAPER_Y + 96, width: 900, align: 'center', fontSize: 28 }),
    },
    { paperY: PAPER_Y, paperHeight: 1100, place: 'yard', placeHeight: PAPER_Y - 80 },
  ),
});
export default ui;
export class JiangHuWarBattleTeamUI extends layoutClass<typeof ui>('uilayer/jianghu/war/JiangHuWarBattleTeam.scene') {}
