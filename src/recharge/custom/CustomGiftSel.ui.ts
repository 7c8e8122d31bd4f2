/*
 * Lays out the window for choosing the contents of a custom gift: the slots on top, a grid of
 * items to pick from, details of one item and a button at the bottom. The grid uses the same cell
 * layout that is exported as `CustomSlotUI`, so a change to that cell alters both.
 */
import { box, htmlLabel, image, layout, layoutClass, list } from '../../engine';
import { body, divider, innerPanel, itemCellNodes, mainButton, name, popupFrame } from '../../ui/widgets/look';

/** A slot, or something that can be put into it. */
const slot = layout('uilayer/recharge/customgift/CustomGiftSelItem.scene', 132, 132, {
  box_goods: box({ width: 132, height: 132 }, itemCellNodes()),
  img_empty: image('res/common/element/vq_itembg.png', { width: 132, height: 132 }),
  img_add: image('res/common/element/vq_add_01.png', { x: 38, y: 38, width: 56, height: 56 }),
  img_chosen: image('res/newbie/GG_2002.png', { width: 132, height: 132, sliceGrid: '60,60,60,60' }),
  btn_ok: box({ width: 132, height: 132, mouseEnabled: true }),
});
export class CustomSlotUI extends layoutClass<typeof slot>('uilayer/recharge/customgift/CustomGiftSelItem.scene') {}

/**
 * The numbers depend on each other. Four cells of 132 with three gaps of 20 make the list width of
 * 588, and three rows with two gaps make its height of 436. `box_slots` starts at x 360, half of
 * the 720 width, so a row centred on it has to begin at a negative x: two touching slots would
 * start at -132.
 */
const ui = layout('uilayer/recharge/customgift/CustomGiftSel.scene', 720, 1120, {
  root: popupFrame(
    '定制礼包',
    { height: 1120 },
    {
      lb_what: htmlLabel('', { x: 40, y: 100, width: 640, align: 'center', fontSize: 30, color: '#2b3538' }),
      box_slots: box({ x: 360, y: 164, width: 1, height: 132 }),
      _line: divider({ x: 80, y: 316 }),
      lst_items: list({
        x: 66,
        y: 356,
        width: 588,
        height: 436,
        cell: slot,
        repeatX: 4,
        spaceX: 20,
        spaceY: 20,
        vertical: true,
        elastic: true,
      }),
      box_detail: innerPanel(
        { x: 40, y: 812, width: 640, height: 156 },
        {
          box_shown: box({ x: 14, y: 12, width: 132, height: 132 }, itemCellNodes()),
          lb_name: name('', { x: 166, y: 16 }),
          lb_own: body('', { x: 400, y: 22, width: 216, align: 'right' }),
          lb_des: htmlLabel('', {
            x: 166,
            y: 62,
            width: 450,
            height: 84,
            fontSize: 22,
            color: '#2b3538',
            leading: 6,
            overflow: 'shrink',
          }),
        },
      ),
      btn_next: mainButton('', { x: 220, y: 996 }),
    },
  ),
});
export default ui;
export class CustomGiftSelUI extends layoutClass<typeof ui>('uilayer/recharge/customgift/CustomGiftSel.scene') {}
