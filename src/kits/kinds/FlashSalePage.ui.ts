/*
 * Lays out the flash sale: a plaque with the round and its time, and below it goods cards in two
 * columns. FlashSalePage fills both and draws the line through the worth itself, on an empty
 * sprite placed here. Some numbers are tied to that code, so moving things here can mean a change
 * there.
 */
import { box, htmlLabel, image, label, layout, layoutClass, list, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { itemCell, mainButton, name, plaque } from '../../ui/widgets/look';

/**
 * The strike sprite's x of 287 is the middle of the worth label, 184 + 206 / 2, because its line
 * is drawn to both sides from 0. The price icon lies over the button and takes no mouse, so that a
 * click on it can reach the button. Card height 252 and the list's spaceY of 10 make the 262 that
 * FlashSalePage counts for each row.
 */
const card = layout('uilayer/kinds/SaleCard.scene', 406, 252, {
  img_ground: image('', { width: 406, height: 252, sliceGrid: '80,170,30,30' }),
  lb_name: name('', { x: 24, y: 14, width: 270, height: 40, fontSize: 27, overflow: 'shrink' }),
  sp_goods: box({ x: 24, y: 52, width: 144, height: 144 }, { box_cell: itemCell({ scaleX: 1.09, scaleY: 1.09 }) }),
  img_ribbon: image('res/common/element/vq_jz_bq.png', {
    x: 292,
    y: 14,
    width: 104,
    height: 36,
    sliceGrid: '12,36,12,36',
  }),
  lb_discount: label('', {
    x: 292,
    y: 14,
    width: 104,
    height: 30,
    align: 'center',
    valign: 'middle',
    font: 'serif',
    bold: true,
    fontSize: 26,
    color: '#fff6e2',
  }),
  lb_worth: label('', { x: 184, y: 64, width: 206, align: 'center', fontSize: 26, color: '#74746a' }),
  sp_strike: sprite({ x: 287, y: 83 }),
  lb_limit: htmlLabel('', { x: 184, y: 98, width: 206, align: 'center', fontSize: 26, color: '#2b3538' }),
  btn_buy: mainButton('', { x: 202, y: 152, small: true }),
  img_price: image('', { x: 214, y: 162, width: 44, height: 44, mouseEnabled: false }),
  img_stamp: image('res/common/artword/vq_yz_ysq2.png', { x: 212, y: 132, width: 150, height: 106, visible: false }),
  lb_left: label('', { x: 24, y: 200, width: 144, align: 'center', fontSize: 26, color: '#5e6462' }),
});
/**
 * The path must stay the one given to the layout above, since the type argument doesn't exist at
 * run time.
 */
export class SaleCardUI extends layoutClass<typeof card>('uilayer/kinds/SaleCard.scene') {}

/** The round and its time over the goods. */
const ui = layout('uilayer/kinds/FlashSalePage.scene', 900, 1600, {
  sp_time: plaque(
    { x: 60, y: 430, width: 780, height: 92 },
    {
      lb_phase: label('', { x: 40, y: 30, width: 400, fontSize: 30, font: 'serif', bold: true, color: '#f0ddac' }),
      lb_time: label('', {
        x: 440,
        y: 18,
        width: 300,
        align: 'right',
        fontSize: 46,
        font: 'serif',
        bold: true,
        color: '#fff6e2',
      }),
    },
  ),
  img_painting: image('', { x: 50, width: 800, visible: false }),
  lst_goods: list({
    x: 40,
    y: 540,
    width: 820,
    height: 924,
    cell: card,
    elastic: true,
    repeatX: 2,
    spaceX: 8,
    spaceY: 10,
    ...spare({ grows: 1 }),
  }),
});
export default ui;
export class FlashSalePageUI extends layoutClass<typeof ui>('uilayer/kinds/FlashSalePage.scene') {}
