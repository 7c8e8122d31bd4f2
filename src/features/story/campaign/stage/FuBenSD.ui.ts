/*
 * Lays out the sweep popup: the reward panel above, two buttons below it and a price under each.
 * The number of sweeps isn't part of a button's label but a picture font laid over the gap in it.
 */
import { fontClip, image, layout, layoutClass, sprite } from '../../../../engine';
import { body, innerPanel, mainButton, name, popupFrame, secondButton } from '../../../../ui/widgets/look';

/**
 * Counts and prices are placed from this, so they follow when the buttons move.
 */
const BUTTON_Y = 424;
/** Below the button, centred by the code. */
const price = { y: BUTTON_Y + 98, width: 40, height: 40 };

/* @__NO_SIDE_EFFECTS__ */
const times = (x: number, text: string) =>
  fontClip('res/common/number/vq_textnum_04.png', { x, y: 31, sheet: '0123456789()*/,.+-abcd', value: text });

/**
 * Both counts start 145 to the right of their button's left edge: 214 - 21 - 48 and 558 - 21 -
 * 392.
 */
const ui = layout('uilayer/fuben/FuBenSD.scene', 720, 640, {
  root: popupFrame(
    '扫荡',
    { height: 640 },
    {
      _text: body('走过的路不必再打一遍，按如今的等级领取所得。', { y: 100, width: 720, align: 'center' }),
      _rewards: name('每次可得', { x: 48, y: 152, fontSize: 28 }),
      _ground: innerPanel({ x: 36, y: 196, width: 648, height: 190 }),
      sp_goods: sprite({ x: 360, y: 291 }),
      btn_sd1: secondButton('扫荡　次', { x: 48, y: BUTTON_Y }),
      _once: sprite({ x: 214, y: BUTTON_Y - 13 }, { fc_count1: times(-21, '1') }),
      img_tltb1: image('', price, { lb_use1: name('', { x: 46, y: 2, fontSize: 26 }) }),
      btn_sd5: mainButton('扫荡　次', { x: 392, y: BUTTON_Y }),
      _more: sprite({ x: 558, y: BUTTON_Y - 13 }, { fc_count5: times(-21, '5') }),
      img_tltb5: image('', price, { lb_use5: name('', { x: 46, y: 2, fontSize: 26 }) }),
    },
  ),
});
export default ui;
export class FuBenSDUI extends layoutClass<typeof ui>('uilayer/fuben/FuBenSD.scene') {}
