/*
 * Lays out the purchase pop-up from top to bottom: goods with name and limit, a count field
 * between step buttons, the price, the buy button. Texts and pictures given as '' are filled by
 * ShopBuyPop when it opens, which also wires the buttons and the field by their names here.
 */
import { box, htmlLabel, image, inner, layout, layoutClass, textInput } from '../../../engine';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import { body, divider, innerPanel, mainButton, name, popupFrame, stepButton } from '../../../ui/widgets/look';
import { discountTag } from './discountTag.ui';

/**
 * The same height as the count field and its panel, which write 290 out themselves; move all of
 * them together to keep the row in line.
 */
const STEP = { y: 290 } as const;

const ui = layout('uilayer/shop/ShopBuyPop.scene', 720, 620, {
  root: popupFrame(
    '购买',
    { height: 620 },
    {
      img_title: image('', { x: 360, y: 36, anchorX: 0.5, anchorY: 0.5 }),
      item_goods: inner(goodsItem1, { x: 60, y: 104 }),
      img_disc: discountTag(50, 93),
      lb_name: name('', { x: 220, y: 112, width: 440, fontSize: 34, overflow: 'shrink' }),
      lb_limit: htmlLabel('', {
        x: 220,
        y: 168,
        width: 440,
        height: 60,
        valign: 'middle',
        fontSize: 26,
        color: '#2b3538',
      }),
      _line: divider({ x: 80, y: 252 }),
      btn_min: stepButton('-10', { x: 52, ...STEP }),
      btn_reduce: stepButton('-1', { x: 152, ...STEP }),
      _count: innerPanel({ x: 256, y: 290, width: 208, height: 66 }),
      ip_num: textInput({ x: 256, y: 290, width: 208, height: 66, align: 'center', fontSize: 32, bold: true }),
      btn_add: stepButton('+1', { x: 476, ...STEP }),
      btn_max: stepButton('+10', { x: 576, ...STEP }),
      _price: box(
        { x: 220, y: 390, width: 280, height: 56 },
        {
          _caption: body('花费', { height: 56, valign: 'middle', fontSize: 26 }),
          img_price: image('', { x: 72, y: 4, width: 48, height: 48 }),
          lb_price: name('', { x: 132, width: 160, height: 56, valign: 'middle', fontSize: 34 }),
        },
      ),
      btn_buy: mainButton('购买', { x: 220, y: 486 }),
    },
  ),
});
export default ui;
/**
 * The type argument carries the node names above into the class, so renaming one shows up as a
 * type error in ShopBuyPop.
 */
export class ShopBuyPopUI extends layoutClass<typeof ui>('uilayer/shop/ShopBuyPop.scene') {}
