/*
 * Lays out one row of the level rewards: the level at the left, the presents in the middle, the
 * state at the right. The button, the stamp and the box for the missing levels share one place,
 * and LevelRow shows one of them at a time.
 */
import { image, label, layout, layoutClass, sprite } from '../../../engine';
import { body, innerPanel, listRow, mainButton, name, redDot } from '../../../ui/widgets/look';

/**
 * Plaque, number and unit share this column; the two labels spread it first and then set their own
 * y and height.
 */
const LEVEL = { y: 14, width: 112, height: 148, x: 15 } as const;

/** The present for one level: the level stands on a plaque of its own. */
const ui = layout('uilayer/activityfuli/lvaward/LevelRow.scene', 820, 187, {
  img_paper: listRow({ width: 820, height: 177 }),
  img_level: image('', { ...LEVEL, sliceGrid: '24,24,24,24' }),
  lb_level: name('', { ...LEVEL, y: 32, height: 60, align: 'center', on: 'night', fontSize: 48, color: '#f0ddac' }),
  lb_unit: label('级', {
    ...LEVEL,
    y: 98,
    height: 36,
    align: 'center',
    font: 'serif',
    bold: true,
    fontSize: 26,
    color: '#f0ddac',
  }),
  sp_goods: sprite({ x: 144, y: 31 }),
  btn_ok: mainButton('领取', { x: 640, y: 50, width: 164, height: 76, small: true }),
  img_red: redDot(804, { y: 44 }),
  img_stamp: image('res/common/artword/vq_yz_ylq.png', { x: 648, y: 38, width: 148, height: 104 }),
  box_left: innerPanel(
    { x: 642, y: 50, width: 160, height: 74 },
    { lb_left: body('', { width: 160, height: 74, align: 'center', valign: 'middle', color: '#5e6462' }) },
  ),
});
/**
 * The list in LvAward.ui takes this layout as its cell.
 */
export default ui;
export class LevelRowUI extends layoutClass<typeof ui>('uilayer/activityfuli/lvaward/LevelRow.scene') {}
