/*
 * Lays out a list whose rows have a free column on the left and a paid one on the right. The four
 * constants hold what the two columns have in common, so each column adds little more than its own
 * x and width. The row layout doubles as the list's cell. No text or state is filled in here.
 */
import { button, htmlLabel, image, label, layout, layoutClass, list, panel, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { hint, innerPanel, listRow, mainButton, redDot, secondButton } from '../../ui/widgets/look';

/**
 * Each side runs from y 62 to 248, inside the 256 high paper of the row.
 */
const SIDE = { y: 62, height: 186 } as const;
/**
 * The goods end at y 176, just above the button at 182. Each goods panel is inset by 12: the free
 * one starts at 20 + 12 = 32 and is 300 - 24 = 276 wide.
 */
const GOODS = { y: 72, height: 104, horizontal: true, elastic: true } as const;
/**
 * The x of each button centres it in its column: 86 + 168 / 2 = 170, the middle of 20 to 320. The
 * red dots take the button's right edge, 86 + 168 = 254 and 480 + 168 = 648, so they must move
 * with it.
 */
const BUTTON = { y: 182, width: 168, height: 60, small: true, labelSize: 26 } as const;
/**
 * The stamp covers the button's place, from y 168 to 248.
 */
const STAMP = { y: 168, width: 116, height: 80 } as const;

/** What everybody gets on the left, what is paid for on the right. */
const row = layout('uilayer/kinds/RungRow.scene', 820, 262, {
  img_paper: listRow({ width: 820, height: 256 }),
  lb_name: htmlLabel('', {
    x: 28,
    y: 16,
    width: 560,
    font: 'serif',
    bold: true,
    fontSize: 27,
    color: '#1b2326',
    overflow: 'shrink',
  }),
  img_ribbon: image(
    'res/common/element/vq_jz_bq.png',
    { x: 640, y: 12, width: 150, height: 40, sliceGrid: '12,36,12,36' },
    {
      lb_worth: label('', {
        width: 150,
        height: 34,
        align: 'center',
        valign: 'middle',
        font: 'serif',
        bold: true,
        fontSize: 26,
        color: '#fff6e2',
      }),
    },
  ),
  _free: innerPanel({ ...SIDE, x: 20, width: 300 }),
  pn_free: panel({ ...GOODS, x: 32, width: 276 }, { sp_free: sprite() }),
  btn_free: mainButton('领取', { ...BUTTON, x: 86 }),
  img_freeRed: redDot(254, { y: 176 }),
  lb_wait: hint('还没练到', { x: 20, y: 198, width: 300, align: 'center', fontSize: 26 }),
  img_freeDone: image('res/common/artword/vq_yz_ylq.png', { ...STAMP, x: 112 }),
  _paid: innerPanel({ ...SIDE, x: 330, width: 470 }),
  pn_paid: panel({ ...GOODS, x: 342, width: 446 }, { sp_paid: sprite() }),
  btn_choice: button('res/common/element/vq_add_01.png', { x: 350, y: 76, width: 92, height: 92 }),
  btn_paid: secondButton('', { ...BUTTON, x: 480 }),
  img_paidRed: redDot(648, { y: 176 }),
  img_paidDone: image('res/common/artword/vq_yz_ysq2.png', { ...STAMP, x: 506 }),
});
export class RungRowUI extends layoutClass<typeof row>('uilayer/kinds/RungRow.scene') {}

const ui = layout('uilayer/kinds/RungPage.scene', 900, 1600, {
  lst_rungs: list({
    x: 40,
    y: 424,
    width: 820,
    height: 1040,
    cell: row,
    elastic: true,
    spaceY: 6,
    ...spare({ grows: 1 }),
  }),
});
export default ui;
export class RungPageUI extends layoutClass<typeof ui>('uilayer/kinds/RungPage.scene') {}
