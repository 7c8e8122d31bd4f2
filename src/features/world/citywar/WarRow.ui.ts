/*
 * Lays out a row for one city and two list windows that use it, one for wars and one for the
 * player's line-ups. Both pass the same row layout as their cell, so a change to its size or names
 * reaches both lists and also WarRow, which extends the row's class and fills it.
 */
import { htmlLabel, image, layout, layoutClass } from '../../../engine';
import { askListFrame } from '../../../ui/widgets/askListFrame.ui';
import { listRow, quietButton, secondButton } from '../../../ui/widgets/look';

/** A city in which something concerns the player. */
const row = layout('uilayer/jianghu/war/WarRow.scene', 792, 172, {
  _row: listRow({ width: 792, height: 164 }),
  img_city: image('', { x: 16, y: 20, width: 160, height: 120 }),
  img_my: image('res/war/own.png', { x: 124, y: 14, width: 52, height: 52, visible: false }),
  lb_title: htmlLabel('', { x: 190, y: 17, width: 400, fontSize: 30, bold: true, color: '#1b2326' }),
  lb_msg: htmlLabel('', { x: 190, y: 63, width: 400, wordWrap: true, fontSize: 26, leading: 4, color: '#2b3538' }),
  lb_note: htmlLabel('', { x: 190, y: 119, width: 400, fontSize: 26, color: '#74746a' }),
  btn_ok: secondButton('前往', { small: true, x: 604, y: 49 }),
  btn_down: quietButton('撤回', { small: true, x: 604, y: 86 }),
});
/**
 * WarRow moves btn_ok at run time: up to 14 when a retreat is offered, so that it clears btn_down
 * at 86, and back to 49 when it stands alone.
 */
export class WarRowUI extends layoutClass<typeof row>('uilayer/jianghu/war/WarRow.scene') {}

/**
 * The last argument adds a drill button to the frame; the window of line-ups below goes without
 * one.
 */
const hot = layout('uilayer/jianghu/war/JiangHuWarHot.scene', 900, 1600, {
  root: askListFrame(
    '战事',
    { place: 'post', cell: row, empty: '四方无事，正好吃面' },
    { btn_drill: quietButton('攻城演练', { small: true, x: 710, y: 286 }) },
  ),
});
export class JiangHuWarHotUI extends layoutClass<typeof hot>('uilayer/jianghu/war/JiangHuWarHot.scene') {}

const team = layout('uilayer/jianghu/war/JiangHuWarTeam.scene', 900, 1600, {
  root: askListFrame('我的队伍', { place: 'yard', cell: row, empty: '队伍都在家里歇着' }),
});
export class JiangHuWarTeamUI extends layoutClass<typeof team>('uilayer/jianghu/war/JiangHuWarTeam.scene') {}
