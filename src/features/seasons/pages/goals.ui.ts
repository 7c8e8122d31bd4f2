/*
 * Lays out a goal and the list of goals. The widths here are tied to numbers in GoalsPage, which
 * changes the name and the second line at run time, so the two files have to be changed together.
 */
import { htmlLabel, image, label, layout, layoutClass, list, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { mainButton, name, progressBar, redDot } from '../../../ui/widgets/look';

/**
 * Full width of a line: 28 + 744 = 772, which leaves 28 on the right of 800. GoalsPage sets the
 * second line back to this 744 when there is no bar.
 */
const LINE = { x: 28, width: 744, fontSize: 26, color: '#2b3538', overflow: 'shrink' } as const;

/**
 * From x 402 the bar ends at 772, level with the lines.
 */
const BAR = { width: 370, height: 28 };

/** A goal that many reach together: two lines on it, its time, and what it brings. A bar stands beside the second line. */
const goal = layout('uilayer/saiji/SaijiGoal.scene', 800, 252, {
  img_ground: image('', { width: 800, height: 246, sliceGrid: '80,170,30,30' }),
  img_sign: image('', { x: 24, y: 8, width: 48, height: 48 }),
  lb_name: name('', { x: 28, y: 14, width: 310, fontSize: 29 }),
  lb_time: label('', { x: 340, y: 18, width: 330, align: 'right', fontSize: 26, color: '#5e6462', overflow: 'shrink' }),
  lb_first: htmlLabel('', { ...LINE, y: 58 }),
  lb_second: htmlLabel('', { ...LINE, y: 92 }),
  box_progress: progressBar({ x: 402, y: 94, ...BAR }),
  sp_goods: sprite({ x: 28, y: 132 }),
  btn_go: mainButton('', { x: 600, y: 156, small: true }),
  img_red: redDot(768, { y: 150 }),
  img_stamp: image('', { x: 610, y: 128, width: 150, height: 106 }),
});
export class SaijiGoalUI extends layoutClass<typeof goal>('uilayer/saiji/SaijiGoal.scene') {}

/**
 * Four goals with their gaps take 4 * 252 + 3 * 8 = 1032 of the 1034.
 */
const ui = layout('uilayer/saiji/SaijiGoals.scene', 900, 1600, {
  lst_goals: list({
    x: 50,
    y: 428,
    width: 800,
    height: 1034,
    cell: goal,
    elastic: true,
    spaceY: 8,
    ...spare({ grows: 1 }),
  }),
});
export default ui;
export class SaijiGoalsUI extends layoutClass<typeof ui>('uilayer/saiji/SaijiGoals.scene') {}
