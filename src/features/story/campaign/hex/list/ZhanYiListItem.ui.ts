/*
 * Lays out one entry of the campaign list on a sheet of 850 by 1160: picture and title on top, a
 * description below, two chests with their counts, a progress bar and the buttons at the foot.
 * Texts and several pictures start empty, so the user of the view has to fill them in. The
 * exported class takes its fields from the layout, so a node renamed here changes its field there.
 */
import { box, button, image, label, layout, layoutClass, panel } from '../../../../../engine';
import { mainButton, name, paper, plaque, redDot, secondButton } from '../../../../../ui/widgets/look';

/**
 * Inner width of the progress bar. The box, the panel, the fill and the count share it so that
 * they line up, while the track starts at -2 and is 731 wide, which leaves a rim of 2 on both
 * sides.
 */
const EXP = 727;
const COUNT = {
  color: '#fbf6ea',
  fontSize: 26,
  bold: true,
  stroke: 6,
  strokeColor: '#1b2326',
  align: 'center',
} as const;

/* @__NO_SIDE_EFFECTS__ */
const chest = (skin: string, x: number) => ({
  chest: button(skin, { x, y: 590, width: 130, height: 130 }),
  count: name('', { x, y: 722, width: 130, align: 'center' }),
});
/**
 * Built ahead of the layout because one call yields two nodes, which the layout lists under
 * separate names. The chest reaches from y 590 to 720 and its count starts at 722.
 */
const small = chest('res/zhanyi/wmcjbx_bg_02.png', 250);
const large = chest('res/zhanyi/wmcjbx_bg_01.png', 470);

const ui = layout('uilayer/zhanyi/ZhanYiListItem.scene', 850, 1160, {
  _paper: paper({ width: 850, height: 1160 }),
  img_bg: image('', { x: 36, y: 36, width: 778, height: 380 }),
  _plate: plaque({ x: 225, y: 430, width: 400, height: 88 }),
  img_title: image('', { x: 425, y: 442, anchorX: 0.5, height: 64 }),
  pl_desc: panel(
    { x: 75, y: 520, width: 700, height: 60, vertical: true },
    { lb_desc: label('', { width: 700, fontSize: 26, leading: 8, align: 'center', wordWrap: true, color: '#2b3538' }) },
  ),
  btn_box1004: small.chest,
  lb_box1004: small.count,
  btn_box1005: large.chest,
  lb_box1005: large.count,
  sp_open: box(
    { x: 61, y: 790, width: EXP, height: 34 },
    {
      _track: image('res/common/element/vq_progressbg.png', {
        x: -2,
        y: -2,
        width: EXP + 4,
        height: 38,
        sliceGrid: '8,12,8,12',
      }),
      pl_exp: panel(
        { width: EXP, height: 34 },
        {
          _fill: image('res/common/element/vq_progress_jade.png', { width: EXP, height: 34, sliceGrid: '6,10,6,10' }),
        },
      ),
      lb_exp: label('', { ...COUNT, y: 3, width: EXP }),
    },
  ),
  sp_lock: image('res/common/element/vq_lock.png', { x: 385, y: 180, width: 80, height: 80 }),
  btn_ok: mainButton('进入', { x: 285, y: 960 }),
  btn_up: secondButton('重来', { x: 110, y: 960 }),
  btn_yes: mainButton('继续', { x: 460, y: 960 }),
  img_red_1: redDot(0, { x: 545, y: 954 }),
  img_red_2: redDot(0, { x: 720, y: 954 }),
});
export default ui;
export class ZhanYiListItemUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiListItem.scene') {}
