/*
 * Lays out a shop page: goods cards in two columns, and under them a footer with a tip, the money
 * and the clear, cart and pay buttons. The card serves as the list's cell, so their widths belong
 * together: two cards of 406 and a gap of 8 fill the list's 820. The list ends at 1290 and the
 * footer starts at 1300; one is marked to grow and the other to sink by the same share, so change
 * them together.
 */
import { box, htmlLabel, image, label, layout, layoutClass, list, textInput } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { innerPanel, itemCell, mainButton, name, quietButton, secondButton } from '../../ui/widgets/look';

/**
 * Shared by both step buttons, which add only their own place. In the 200 wide row they take 0 to
 * 54 and 146 to 200, which leaves the field, at 58 to 142, a gap of 4 on either side.
 */
const STEP = { width: 54, height: 54, labelSize: 32 } as const;

const card = layout('uilayer/kinds/CartCard.scene', 406, 228, {
  img_ground: image('', { width: 406, height: 228, sliceGrid: '80,170,30,30' }),
  lb_name: name('', { x: 24, y: 12, width: 240, height: 40, fontSize: 27, overflow: 'shrink' }),
  sp_goods: box({ x: 24, y: 60, width: 144, height: 144 }, { box_cell: itemCell({ scaleX: 1.09, scaleY: 1.09 }) }),
  img_price: image('', { x: 226, y: 58, width: 40, height: 40 }),
  lb_price: name('', { x: 274, y: 62, width: 110, fontSize: 30, color: '#2b3538' }),
  lb_limit: label('', { x: 184, y: 106, width: 200, align: 'center', fontSize: 26, color: '#5e6462' }),
  sp_count: box(
    { x: 186, y: 142, width: 200, height: 60 },
    {
      btn_less: quietButton('-', { ...STEP, y: 2 }),
      _field: innerPanel(
        { x: 58, y: 2, width: 84, height: 54 },
        { ip_num: textInput({ width: 84, height: 54, align: 'center', fontSize: 28, color: '#2b3538' }) },
      ),
      btn_more: quietButton('+', { ...STEP, x: 146, y: 2 }),
    },
  ),
  img_stamp: image('', { x: 210, y: 104, width: 150, height: 106, visible: false }),
});
/**
 * The type argument is gone at run time, so the path is what ties the class to its layout: keep
 * both strings the same.
 */
export class CartCardUI extends layoutClass<typeof card>('uilayer/kinds/CartCard.scene') {}

/** The goods, and below them what lies in the cart. */
const ui = layout('uilayer/kinds/CartPage.scene', 900, 1600, {
  img_painting: image('', { x: 43, width: 814, visible: false }),
  lst_goods: list({
    x: 40,
    y: 424,
    width: 820,
    height: 866,
    cell: card,
    elastic: true,
    repeatX: 2,
    spaceX: 8,
    spaceY: 12,
    ...spare({ grows: 1 }),
  }),
  sp_sum: box(
    { y: 1300, width: 900, height: 170, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      _panel: innerPanel({ x: 40, width: 820, height: 72 }),
      lb_tips: htmlLabel('', { x: 60, y: 20, width: 600, fontSize: 26, color: '#2b3538' }),
      btn_clear: quietButton('', { x: 680, y: 4, small: true }),
      btn_cart: secondButton('', { x: 40, y: 86, width: 270, height: 78 }),
      img_money: image('', { x: 336, y: 100, width: 50, height: 50 }),
      lb_before: label('', { x: 396, y: 84, width: 160, fontSize: 26, color: '#74746a' }),
      lb_now: name('', { x: 396, y: 110, width: 160, fontSize: 40, color: '#2b3538' }),
      btn_pay: mainButton('', { x: 570, y: 86, width: 290, height: 78 }),
    },
  ),
});
export default ui;
export class CartPageUI extends layoutClass<typeof ui>('uilayer/kinds/CartPage.scene') {}
