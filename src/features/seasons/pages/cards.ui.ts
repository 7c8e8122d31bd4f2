/*
 * Lays out one card of the season and the list that holds such cards. The card comes first because
 * the list takes it as its cell.
 */
import { htmlLabel, image, label, layout, layoutClass, list, sprite } from '../../../engine';
import { mainButton, name, redDot } from '../../../ui/widgets/look';

/**
 * The dot at 570 sits on the button's right edge, 290 + 280, and the stamp starts at 590, beside
 * the button and not over it.
 */
const card = layout('uilayer/saiji/tequan/SaijiTequanItem.scene', 800, 470, {
  img_ground: image('', { width: 800, height: 460, sliceGrid: '80,170,30,30' }),
  img_sign: image('', { x: 36, y: 92, width: 220, height: 220 }),
  lb_name: name('', { x: 290, y: 46, width: 300, fontSize: 42 }),
  lb_day: htmlLabel('', { x: 290, y: 112, width: 460, fontSize: 26, color: '#27693c' }),
  _each: label('每天来领', { x: 290, y: 162, fontSize: 26, color: '#5e6462' }),
  sp_goods: sprite({ x: 290, y: 200 }),
  btn_buy: mainButton('', { x: 290, y: 346, width: 280 }),
  img_red: redDot(570, { y: 340 }),
  img_stamp: image('res/common/artword/vq_yz_ylq.png', { x: 590, y: 326, width: 170, height: 120 }),
});
export class SaijiTequanItemUI extends layoutClass<typeof card>('uilayer/saiji/tequan/SaijiTequanItem.scene') {}

/**
 * Two cards take 470 + 24 + 470 = 964 of the 1000, so both are seen without scrolling.
 */
const ui = layout('uilayer/saiji/tequan/SaijiTequan.scene', 900, 1600, {
  lst_cards: list({ x: 50, y: 450, width: 800, height: 1000, cell: card, elastic: true, spaceY: 24 }),
});
export default ui;
export class SaijiTequanUI extends layoutClass<typeof ui>('uilayer/saiji/tequan/SaijiTequan.scene') {}
