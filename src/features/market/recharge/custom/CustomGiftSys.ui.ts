/*
 * Lays out the page with its countdown and list, and the row for a single pack. CustomGiftItem
 * extends the row's class and fills in what is empty here.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../../engine';
import { activityPage } from '../../../../kits/activity/activityFrame.ui';
import { body, listRow, name, redDot, secondButton } from '../../../../ui/widgets/look';

/**
 * box_slots has no x because the row sets it after the last fixed item. Its y is 6 less than that
 * of sp_goods, which makes up for the scaled edge of a slot. lb_limit and img_stamp share the
 * centre 688.
 */
const gift = layout('uilayer/recharge/customgift/CustomGiftItem.scene', 804, 206, {
  _ground: listRow({ width: 804, height: 200 }),
  img_quality: image('', { x: 8, y: 10, width: 400, height: 50, sliceGrid: '16,16,16,16' }),
  lb_name: name('', { x: 32, y: 10, width: 340, height: 48, valign: 'middle', fontSize: 28 }),
  _rebate: body('返利', { x: 440, y: 22 }),
  lb_rebate: name('', { x: 496, y: 12, fontSize: 32, color: '#a62e24' }),
  sp_goods: sprite({ x: 28, y: 76 }),
  box_slots: box({ y: 70, width: 220, height: 100 }),
  btn_ok: secondButton('', { x: 604, y: 76, small: true }),
  img_red: redDot(772, { y: 70 }),
  lb_limit: htmlLabel('', { x: 588, y: 150, width: 200, align: 'center', fontSize: 26, color: '#2b3538' }),
  img_stamp: image('res/common/artword/vq_yz_ywc3.png', { x: 620, y: 60, width: 136, height: 96 }),
});
export class CustomGiftItemUI extends layoutClass<typeof gift>('uilayer/recharge/customgift/CustomGiftItem.scene') {}

/**
 * lst_items lies outside the activity page, so its x counts from the scene: 48 on either side of
 * 804 makes 900.
 */
const ui = layout('uilayer/recharge/customgift/CustomGiftSys.scene', 900, 1600, {
  img_bg: activityPage({
    lb_reset: body('', { x: 24, y: 28, width: 820, align: 'center' }),
  }),
  lst_items: list({ x: 48, y: 332, width: 804, height: 1008, cell: gift, elastic: true, spaceY: 6 }),
});
export default ui;
export class CustomGiftSysUI extends layoutClass<typeof ui>('uilayer/recharge/customgift/CustomGiftSys.scene') {}
