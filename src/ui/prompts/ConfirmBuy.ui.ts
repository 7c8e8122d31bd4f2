/*
 * Lays out the purchase dialog: a text, a row for changing the count, a cost line and the buttons.
 * The texts and the picture given here are starting values that ConfirmBuy overwrites when it
 * opens, and it finds the parts by their keys.
 */
import { box, htmlLabel, image, layout, layoutClass } from '../../engine';
import { body, innerPanel, mainButton, name, popupFrame, quietButton, secondButton } from '../widgets/look';

/**
 * With both anchors at one half, x and y refer to a node's middle and not to its corner.
 */
const centred = {
  anchorX: 0.5,
  anchorY: 0.5,
  scripts: { 'script/plugins/PlugAnchor': { anchorSide: 'Center' } },
} as const;
/**
 * Shared by the minus and plus buttons. At 72 wide they leave gaps of 16 to the number: 112 + 72 =
 * 184 before 200, and 200 + 200 = 400 before 416.
 */
const step = { width: 72, small: true } as const;

/**
 * _ground covers the frame from y 36 to 560 and takes touches there, because ConfirmBuy closes on
 * a click on bg, which lies behind. lab_num has the same rectangle as _count, so the number sits
 * in the middle of its panel; move them together.
 */
const ui = layout('uilayer/common/ConfirmBuy.scene', 3000, 2000, {
  bg: image('res/common/element/vq_mask_02.png', { width: 4000, height: 4000, sliceGrid: '2,2,2,2', ...centred }),
  root: box(
    { width: 720, height: 560, ...centred },
    {
      _frame: popupFrame(
        '购买',
        { height: 560 },
        {
          _ground: box({ y: 36, width: 720, height: 524, mouseEnabled: true }),
          lb_content: htmlLabel('', { x: 48, y: 104, width: 624, align: 'center', fontSize: 28 }),
          btn_sub: quietButton('－', { x: 112, y: 232, ...step }),
          _count: innerPanel({ x: 200, y: 232, width: 200, height: 66 }),
          lab_num: name('1', { x: 200, y: 232, width: 200, height: 66, align: 'center', valign: 'middle' }),
          btn_add: quietButton('＋', { x: 416, y: 232, ...step }),
          btn_max: secondButton('最多', { x: 504, y: 232, small: true, width: 120 }),
          _cost: body('花费', { x: 240, y: 334, fontSize: 26 }),
          img_expend: image('', { x: 312, y: 328, width: 48, height: 48 }),
          lab_expend: name('', { x: 372, y: 330, fontSize: 30 }),
          btn_no: quietButton('取消', { x: 48, y: 432 }),
          btn_yes: mainButton('确定', { x: 392, y: 432 }),
          btn_center: mainButton('确定', { x: 220, y: 432 }),
        },
      ),
    },
  ),
});
export default ui;
export class ConfirmBuyUI extends layoutClass<typeof ui>('uilayer/common/ConfirmBuy.scene') {}
