/*
 * Lays out the popup for filling slots and the cell used in it. The same cell layout serves as the
 * list's cell and, through CustomSlotUI, as the slots drawn by code, so a change to it shows in
 * the popup as well as in the rows of the pack list.
 */
import { box, htmlLabel, image, layout, layoutClass, list } from '../../../../engine';
import { body, divider, innerPanel, itemCellNodes, mainButton, name, popupFrame } from '../../../../ui/widgets/look';

/**
 * Leaves 8 points on each side of a cell 148 wide, room for the mark around the chosen one.
 */
const INNER = { x: 8, y: 8, width: 132, height: 132 };

/** A slot, or something that can be put into it; the mark of the chosen one stands out beyond the 132 points. */
const slot = layout('uilayer/recharge/customgift/CustomGiftSelItem.scene', 148, 148, {
  box_goods: box(INNER, itemCellNodes()),
  img_empty: image('res/common/element/vq_itembg.png', INNER),
  img_add: image('res/common/element/vq_add_01.png', { x: 46, y: 46, width: 56, height: 56 }),
  img_chosen: image('res/newbie/GG_2002.png', { width: 148, height: 148, sliceGrid: '60,60,60,60' }),
  btn_ok: box({ ...INNER, mouseEnabled: true }),
});
export class CustomSlotUI extends layoutClass<typeof slot>('uilayer/recharge/customgift/CustomGiftSelItem.scene') {}

/**
 * The list is cut to its cells: four across take 4 * 148 + 3 * 4 = 604, three down take 452.
 * box_slots stands at 352 and not at the middle, 360, to make up for the 8 points of edge in each
 * slot.
 */
const ui = layout('uilayer/recharge/customgift/CustomGiftSel.scene', 720, 1120, {
  root: popupFrame(
    '定制礼包',
    { height: 1120 },
    {
      lb_what: htmlLabel('', { x: 40, y: 100, width: 640, align: 'center', fontSize: 30, color: '#2b3538' }),
      box_slots: box({ x: 352, y: 156, width: 1, height: 132 }),
      _line: divider({ x: 80, y: 316 }),
      lst_items: list({
        x: 58,
        y: 348,
        width: 604,
        height: 452,
        cell: slot,
        repeatX: 4,
        spaceX: 4,
        spaceY: 4,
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
            fontSize: 26,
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
