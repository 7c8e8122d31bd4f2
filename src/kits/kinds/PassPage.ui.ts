/*
 * Lays out the pass page and its two cells, the step row and the choice button. The page has a
 * strip of choices and a body with a head, two column titles and the list of steps. The titles
 * stand over the halves of the rows: list and left title begin at 40, the right title at 40 + 488
 * = 528. Strip and body begin at nearly the same height, 424 and 422, so the page moves the body
 * down when there are choices.
 */
import { box, image, label, layout, layoutClass, list, panel, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { hint, innerPanel, listRow, mainButton, name, plaque, redDot, secondButton } from '../../ui/widgets/look';

/**
 * Both halves share one size, so img_gold at 488 covers img_paid exactly and hiding it bares the
 * paper beneath. A height of 158 in a row of 168 leaves 10 between rows.
 */
const SIDE = { y: 4, width: 332, height: 158 } as const;
/**
 * The goods of each side scroll sideways in a panel that begins 14 inside its half: 14 for the
 * half at 0, 502 for the one at 488.
 */
const GOODS = { y: 22, width: 308, height: 122, horizontal: true, elastic: true } as const;

/** A step: what is free on the left, what the pass adds on the right. */
const row = layout('uilayer/kinds/PassRow.scene', 820, 168, {
  _line: innerPanel({ x: 400, y: -10, width: 20, height: 188 }),
  img_free: listRow(SIDE),
  img_paid: listRow({ ...SIDE, x: 488 }),
  img_gold: image('res/common/element/bg_pmdy.png', { ...SIDE, x: 488, sliceGrid: '16,16,16,16' }),
  pn_free: panel({ ...GOODS, x: 14 }, { sp_free: sprite() }),
  pn_paid: panel({ ...GOODS, x: 502 }, { sp_paid: sprite() }),
  img_lock: image('res/activity/kaoshangling/ksl_lock.png', { x: 772, y: 6, width: 44, height: 44 }),
  _seal: plaque({ x: 340, y: 22, width: 140, height: 54 }),
  lb_step: name('', {
    x: 344,
    y: 22,
    width: 132,
    height: 54,
    align: 'center',
    valign: 'middle',
    on: 'night',
    fontSize: 26,
    overflow: 'shrink',
  }),
  btn_take: mainButton('领取', { x: 342, y: 88, width: 136, height: 60, small: true, labelSize: 26 }),
  img_red: redDot(478, { y: 84 }),
});
/**
 * _line runs from -10 to 178, past both ends of the 168 high row, so the lines of neighbouring
 * rows join into one.
 */
export class PassRowUI extends layoutClass<typeof row>('uilayer/kinds/PassRow.scene') {}

const choice = layout('uilayer/kinds/PassChoice.scene', 196, 66, {
  btn_ok: secondButton('', { width: 190, height: 60, small: true, labelSize: 26 }),
  img_red: redDot(190, { y: -4 }),
});
export class PassChoiceUI extends layoutClass<typeof choice>('uilayer/kinds/PassChoice.scene') {}

/**
 * The list ends where its body ends, 198 + 846 = 1044; keep the two heights in step.
 */
const ui = layout('uilayer/kinds/PassPage.scene', 900, 1600, {
  lst_choices: list({ x: 52, y: 424, width: 796, height: 70, cell: choice, horizontal: true, elastic: true }),
  sp_body: box(
    { y: 422, width: 900, height: 1044, mouseThrough: true, ...spare({ grows: 1 }) },
    {
      _head: plaque({ x: 40, width: 820, height: 136 }),
      lb_done: name('', { x: 68, y: 22, on: 'night', fontSize: 32 }),
      lb_worth: label('', { x: 68, y: 78, width: 330, fontSize: 26, color: '#f0ddac', overflow: 'shrink' }),
      btn_go: secondButton('前往', { x: 410, y: 32, width: 180, height: 74, labelSize: 30 }),
      img_go: redDot(590, { y: 26 }),
      btn_buy: mainButton('', { x: 610, y: 32, width: 220, height: 74, labelSize: 32 }),
      img_bought: image('res/common/artword/vq_yz_ygm.png', { x: 650, y: 18, width: 150, height: 106 }),
      _free: innerPanel({ x: 40, y: 146, width: 332, height: 44 }),
      _freeText: hint('人人都有', { x: 40, y: 154, width: 332, align: 'center', fontSize: 26 }),
      _paid: innerPanel({ x: 528, y: 146, width: 332, height: 44 }),
      lb_paid: hint('', { x: 528, y: 154, width: 332, align: 'center', fontSize: 26, color: '#964a14' }),
      lst_steps: list({
        x: 40,
        y: 198,
        width: 820,
        height: 846,
        cell: row,
        elastic: true,
        ...spare({ grows: 1 }),
      }),
    },
  ),
  lb_empty: hint('这里的赏都领完了，灯先替你亮着', { x: 150, y: 860, width: 600, align: 'center', fontSize: 27 }),
});
export default ui;
export class PassPageUI extends layoutClass<typeof ui>('uilayer/kinds/PassPage.scene') {}
