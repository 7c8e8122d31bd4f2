/*
 * Lays out the pop-up that asks for a number of pieces: the good on top, a row of step buttons
 * around the count, two lines for sums and the button that trades. Title picture, name, count and
 * sums start empty until `XsBuyPop2` fills them.
 */
import { htmlLabel, image, inner, layout, layoutClass } from '../../../../engine';
import { goodsItem1 } from '../../../../ui/widgets/GoodsItem.ui';
import { body, divider, innerPanel, mainButton, name, popupFrame, stepButton } from '../../../../ui/widgets/look';

const STEP = { y: 300 } as const;
/**
 * Both sums use it: 640 plus 40 on either side makes the 720 of the pop-up, so centred text stands
 * in its middle.
 */
const SUM = {
  x: 40,
  width: 640,
  height: 56,
  align: 'center',
  valign: 'middle',
  fontSize: 34,
  color: '#2b3538',
} as const;

/**
 * `img_title` is anchored at its centre on x 360, half of 720, so either title picture stands
 * centred whatever its width.
 */
const ui = layout('uilayer/xingshang/XsBuyPop2.scene', 720, 680, {
  root: popupFrame(
    '',
    { height: 680 },
    {
      img_title: image('', { x: 360, y: 36, anchorX: 0.5, anchorY: 0.5 }),
      item_goods: inner(goodsItem1, { x: 60, y: 104 }),
      lb_name: name('', { x: 220, y: 118, width: 440, fontSize: 34, overflow: 'shrink' }),
      _held: body('拥有', { x: 220, y: 180, height: 40, valign: 'middle', fontSize: 26 }),
      lb_limit_num: name('', { x: 290, y: 180, width: 300, height: 40, valign: 'middle' }),
      _line: divider({ x: 80, y: 258 }),
      btn_min: stepButton('最少', { x: 52, ...STEP }),
      btn_reduce: stepButton('-1', { x: 152, ...STEP }),
      _count: innerPanel({ x: 256, y: 300, width: 208, height: 66 }),
      lb_num: name('', { x: 256, y: 300, width: 208, height: 66, align: 'center', valign: 'middle', fontSize: 34 }),
      btn_add: stepButton('+1', { x: 476, ...STEP }),
      btn_max: stepButton('最多', { x: 576, ...STEP }),
      lb_mc: htmlLabel('', { y: 396, ...SUM }),
      lb_ks: htmlLabel('', { y: 456, ...SUM }),
      btn_buy: mainButton('', { x: 220, y: 546 }),
    },
  ),
});
export default ui;
export class XsBuyPop2UI extends layoutClass<typeof ui>('uilayer/xingshang/XsBuyPop2.scene') {}
