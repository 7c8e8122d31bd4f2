import { htmlLabel, image, layout, layoutClass, list } from '../../../engine';
import { hint, listRow, quietButton, secondButton, windowFrame } from '../../../ui/widgets/look';

/** A city in which something concerns the player. */
const row = layout('uilayer/jianghu/war/WarRow.scene', 792, 172, {
  _row: listRow({ width: 792, height: 164 }),
  img_city: image('', { x: 16, y: 20, width: 160, height: 120 }),
  lb_title: htmlLabel('', { x: 190, y: 24, width: 400, fontSize: 30, bold: true, color: '#1b2326' }),
  lb_msg: htmlLabel('', { x: 190, y: 72, width: 400, wordWrap: true, fontSize: 23, leading: 4, color: '#2b3538' }),
  lb_note: htmlLabel('', { x: 190, y: 128, width: 400, fontSize: 21, color: '#74746a' }),
  btn_ok: secondButton('前往', { small: true, x: 604, y: 49 }),
  btn_down: quietButton('撤回', { small: true, x: 604, y: 86 }),
});
export class WarRowUI extends layoutClass<typeof row>('uilayer/jianghu/war/WarRow.scene') {}

const PAPER = { paperY: 372, paperHeight: 1180 };

/** Rows on paper, before the place where one hears of them. */
const rows = (place: string, empty: string) => ({
  _place: image(place, { x: 0, y: 112, width: 900, height: 262 }),
  list_item: list({ x: 54, y: 404, width: 792, height: 1116, cell: row, vertical: true, elastic: true, spaceY: 4 }),
  img_list_no: hint(empty, { y: 860, width: 900, align: 'center', fontSize: 28 }),
});

const hot = layout('uilayer/jianghu/war/JiangHuWarHot.scene', 900, 1600, {
  root: windowFrame('战事', rows('res/room/post_900x262.jpg', '四方无事，正好吃面'), PAPER),
});
export class JiangHuWarHotUI extends layoutClass<typeof hot>('uilayer/jianghu/war/JiangHuWarHot.scene') {}

const team = layout('uilayer/jianghu/war/JiangHuWarTeam.scene', 900, 1600, {
  root: windowFrame('我的队伍', rows('res/room/yard_900x262.jpg', '队伍都在家里歇着'), PAPER),
});
export class JiangHuWarTeamUI extends layoutClass<typeof team>('uilayer/jianghu/war/JiangHuWarTeam.scene') {}
