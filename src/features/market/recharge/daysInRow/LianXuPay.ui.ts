/*
 * Lays out the window for recharging on days in a row, together with the two small pieces it is
 * filled with: a tab for a day and a cell for a reward. The window has only empty boxes for them,
 * box_days and box_goods; its code creates the pieces and places them there. Each class is given
 * the same scene path as its layout.
 */
import { box, image, layout, layoutClass, sprite } from '../../../../engine';
import {
  body,
  helpButton,
  mainButton,
  name,
  plaque,
  popupFrame,
  progressBar,
  redDot,
  tickBox,
} from '../../../../ui/widgets/look';

/**
 * Makes x and y mean the centre of an image, so its picture stays in place whatever its size.
 */
const MIDDLE = { anchorX: 0.5, anchorY: 0.5 };

/**
 * Number, lock and tick share the middle of the square, so code has to show one at a time. btn_ok
 * covers the whole tab to catch the clicks.
 */
const day = layout('uilayer/lianxupay/LianXuPayItem.scene', 84, 84, {
  img_bg: image('', { width: 84, height: 84 }),
  lb_day: name('', { width: 84, height: 84, align: 'center', valign: 'middle', fontSize: 34 }),
  img_lock: image('res/common/element/vq_lock.png', { x: 18, y: 18, width: 48, height: 48 }),
  img_done: image('res/common/element/vq_dui_01.png', { x: 14, y: 14, width: 56, height: 56 }),
  btn_ok: box({ width: 84, height: 84, mouseEnabled: true }),
});
export class LianXuPayItemUI extends layoutClass<typeof day>('uilayer/lianxupay/LianXuPayItem.scene') {}

const good = layout('uilayer/lianxupay/LianXuPayGoodItem.scene', 120, 160, {
  sp_goods: sprite(),
  lb_chance: body('', { y: 124, width: 120, align: 'center', fontSize: 26, color: '#a62e24' }),
});
export class LianXuPayGoodItemUI extends layoutClass<typeof good>('uilayer/lianxupay/LianXuPayGoodItem.scene') {}

/**
 * box_goods sits at 360, half the width of 720, so items placed evenly around its zero point end
 * up centred.
 */
const ui = layout('uilayer/lianxupay/LianXuPay.scene', 720, 1060, {
  root: popupFrame(
    '连日有礼',
    { height: 1060 },
    {
      _stage: plaque({ x: 30, y: 70, width: 660, height: 300 }),
      btn_help: helpButton({ x: 44, y: 84 }),
      img_icon: image('', { x: 360, y: 188, width: 170, height: 170, mouseEnabled: true, ...MIDDLE }),
      // Its sparks keep off the words above and below.
      sp_effect: sprite({ x: 360, y: 188, scaleX: 0.6, scaleY: 0.6 }),
      img_text: image('', { x: 360, y: 320, ...MIDDLE }),
      box_days: box({ x: 84, y: 434 }),
      bar_days: progressBar({ x: 82, y: 494, width: 558, height: 20 }, 'yellow'),
      box_goods: box({ x: 360, y: 560 }),
      btn_ok: mainButton('', { x: 200, y: 800, width: 320, height: 96 }),
      img_red: redDot(520, { y: 794 }),
      img_stamp: image('res/common/artword/vq_yz_ylq.png', { x: 285, y: 790, width: 150, height: 106 }),
      btn_pop: tickBox({ x: 240, y: 950 }, 200),
      _pop: body('登录时不再提示', { x: 292, y: 954 }),
    },
  ),
});
export default ui;
export class LianXuPayUI extends layoutClass<typeof ui>('uilayer/lianxupay/LianXuPay.scene') {}
