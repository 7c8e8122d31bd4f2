/*
 * Lays out one step of the daily rewards and the popup that lists the steps. ArenaFightTZJL fills
 * both.
 */
import { htmlLabel, image, layout, layoutClass, list, sprite } from '../../../../engine';
import { listRow, mainButton, name, popupFrame } from '../../../../ui/widgets/look';

/**
 * Progress, button and claimed mark share the right side of the row, so the code must show just
 * the one that fits the step's state.
 */
const row = layout('uilayer/arenafight/ArenaFightTZJLItem.scene', 640, 184, {
  _row: listRow({ width: 640, height: 176 }),
  lb_wins: name('', { x: 28, y: 18, fontSize: 27 }),
  spr_items: sprite({ x: 28, y: 60 }),
  lb_progress: htmlLabel('', { x: 440, y: 68, width: 168, align: 'center', fontSize: 36, color: '#2b3538' }),
  btn_click: mainButton('领取', { x: 440, y: 66, small: true }),
  img_receive: image('res/common/artword/vq_yz_ylq.png', { x: 462, y: 44, width: 126, height: 88 }),
});
export class ArenaFightTZJLItemUI extends layoutClass<typeof row>('uilayer/arenafight/ArenaFightTZJLItem.scene') {}

/**
 * The list's height of 924 holds five rows of 184, which take 920.
 */
const ui = layout('uilayer/arenafight/ArenaFightTZJL.scene', 720, 1094, {
  root: popupFrame(
    '每日胜赏',
    { height: 1094 },
    { list_step: list({ x: 40, y: 124, width: 640, height: 924, cell: row }) },
  ),
});
export default ui;
export class ArenaFightTZJLUI extends layoutClass<typeof ui>('uilayer/arenafight/ArenaFightTZJL.scene') {}
