/*
 * Lays out the daily page, its task row and its activity box. The measures of boxes and bar depend
 * on each other: a box is centred at 70 in a cell of 140, the list begins at x 58 and the bar at
 * 128. So the first box is centred over the bar's start and the fifth, 560 further on, over its
 * end. The item classes are imported as types alone, because they extend layout classes from here.
 */
import { htmlLabel, image, layout, layoutClass, list, panel, sprite } from '../../../engine';
import { body, hint, innerPanel, listRow, name, redDot, secondButton } from '../../../ui/widgets/look';
import type { TaskDailyItem } from './TaskDailyItem';
import type { TaskDailyRewardItem } from './TaskDailyRewardItem';

const ELEMENT = 'res/common/element/';
/**
 * Shared by track, panel and fill. The fill keeps its full 560 while TaskDaily changes the panel's
 * width, so the bar is cut off rather than squeezed.
 */
const BAR = { width: 560, height: 20 } as const;

/**
 * The texts end at x 608, 18 before the button. Stamp and button share the right end, where
 * showTaskButton shows one of them.
 */
const task = layout('uilayer/task/taskdaily/TaskDailyItem.scene', 820, 160, {
  _ground: listRow({ width: 820, height: 152 }),
  img_icon: image('', { x: 24, y: 24, width: 100, height: 100 }),
  lb_name: htmlLabel('', { x: 148, y: 18, width: 460, fontSize: 28, color: '#1b2326', bold: true }),
  lb_desc: hint('', { x: 148, y: 60, width: 460, overflow: 'shrink' }),
  _point: body('活跃', { x: 148, y: 98 }),
  lb_point: name('', { x: 204, y: 95, fontSize: 27, color: '#964a14' }),
  _exp: body('经验', { x: 300, y: 98 }),
  lb_exp: name('', { x: 356, y: 95, fontSize: 27, color: '#964a14' }),
  btn_func: secondButton('', { small: true, x: 626, y: 42 }),
  img_red: redDot(794, { y: 34 }),
  img_finish: image('res/common/artword/vq_yz_ylq.png', { x: 650, y: 32, width: 126, height: 88 }),
});
export class TaskDailyItemUI extends layoutClass<typeof task>('uilayer/task/taskdaily/TaskDailyItem.scene') {}

/**
 * The effect is listed before the box and stands at its centre, so it plays behind the picture. In
 * the page the box ends at y 174, just above the bar, and the target number starts at 198, where
 * the bar ends.
 */
const reward = layout('uilayer/task/taskdaily/TaskDailyRewardItem.scene', 140, 150, {
  sp_effect: sprite({ x: 70, y: 46 }),
  img_box: image('', { x: 70, y: 46, width: 92, height: 92, anchorX: 0.5, anchorY: 0.5 }),
  img_red: redDot(116, { y: 0 }),
  lb_target: name('', { y: 116, width: 140, align: 'center', fontSize: 26 }),
});
export class TaskDailyRewardItemUI extends layoutClass<typeof reward>(
  'uilayer/task/taskdaily/TaskDailyRewardItem.scene',
) {}

/** Stands on the paper of the task view, which begins at y 124. The first box stands over the start of the bar. */
const ui = layout('uilayer/task/taskdaily/TaskDaily.scene', 900, 1600, {
  _head: innerPanel(
    { x: 40, y: 150, width: 820, height: 268 },
    {
      _caption: body('今日活跃', { x: 26, y: 26, height: 40, valign: 'middle', fontSize: 27 }),
      font_score: name('', { x: 146, y: 28, color: '#964a14' }),
      _track: image(`${ELEMENT}vq_progressbg.png`, { x: 128, y: 178, ...BAR, sliceGrid: '8,12,8,12' }),
      pl_progress: panel(
        { x: 128, y: 178, ...BAR },
        { _fill: image(`${ELEMENT}vq_progress_jade.png`, { ...BAR, sliceGrid: '6,10,6,10' }) },
      ),
      list_rewards: list<TaskDailyRewardItem>({ x: 58, y: 82, width: 700, height: 160, cell: reward }),
    },
  ),
  list_items: list<TaskDailyItem>({ x: 40, y: 438, width: 820, height: 950, cell: task, spaceY: 4 }),
});
export default ui;
export class TaskDailyUI extends layoutClass<typeof ui>('uilayer/task/taskdaily/TaskDaily.scene') {}
