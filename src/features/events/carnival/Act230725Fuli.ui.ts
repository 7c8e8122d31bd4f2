/*
 * Lays out the page of daily presents from the inside out: one present, a day with room for three
 * of them, and the page whose list takes the day as its cell. The day leaves `sp_presents` without
 * children, since code adds the present views there. The headings of the three columns belong to
 * the page and not to the rows, so they stay in place while the list scrolls.
 */
import { box, button, image, label, layout, layoutClass, list } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { hint, itemCell, mainButton, name, redDot } from '../../../ui/widgets/look';

/**
 * As wide as the item above it and at the same x, so both stand in the middle of the present: 29 +
 * 132 + 29 = 190.
 */
const SMALL = { width: 132, height: 58, small: true, labelSize: 26 } as const;
const STAMP = 'res/common/artword/vq_yz_ylq.png';

/** One present of a day, 190 wide. */
const present = layout('uilayer/act2307/act230725/FairPresent.scene', 190, 208, {
  sp_goods: box({ x: 29, width: 132, height: 132 }, { box_cell: itemCell() }),
  img_stamp: image(STAMP, { x: 20, y: 20, width: 150, height: 92, visible: false }),
  btn_take: mainButton('', { ...SMALL, x: 29, y: 142 }),
  lb_note: hint('', { y: 156, width: 190, align: 'center' }),
  img_red: redDot(161, { y: 136 }),
});
export class FairPresentUI extends layoutClass<typeof present>('uilayer/act2307/act230725/FairPresent.scene') {}

/** A day with its three presents. */
const day = layout('uilayer/act2307/act230725/FairDay.scene', 780, 236, {
  img_ground: image('', { width: 780, height: 232, sliceGrid: '80,170,30,30' }),
  lb_day: name('', { x: 24, y: 90, width: 130, align: 'center', fontSize: 34 }),
  sp_presents: box({ x: 170, y: 14, width: 600, height: 208 }),
});
export class FairDayUI extends layoutClass<typeof day>('uilayer/act2307/act230725/FairDay.scene') {}

const HEAD = {
  y: 438,
  width: 200,
  align: 'center',
  font: 'serif',
  bold: true,
  fontSize: 26,
  color: '#5e6462',
} as const;

/**
 * The headings must follow the presents by hand. The list starts at 60 and the presents at 170
 * within a row, so the first one, 190 wide, has its middle at 325, as has a heading of 200 at 225;
 * the next ones follow at steps of 200. In the footer, `btn_chongzhi` and `btn_get` share one
 * place, and the latter takes no clicks: it is just a sign.
 */
const ui = layout('uilayer/act2307/act230725/Act230725Fuli.scene', 900, 1600, {
  _login: label('登门礼', { ...HEAD, x: 225 }),
  _active: label('热闹礼', { ...HEAD, x: 425 }),
  _senior: label('上座礼', { ...HEAD, x: 625 }),
  lst_days: list({
    x: 60,
    y: 482,
    width: 780,
    height: 870,
    cell: day,
    elastic: true,
    spaceY: 6,
    ...spare({ grows: 1 }),
  }),
  sp_senior: box(
    { y: 1372, width: 900, height: 96, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      lb_senior: name('请一把上座，每天多领一份', { x: 70, y: 28, width: 460, fontSize: 28 }),
      btn_chongzhi: mainButton('', { x: 560, y: 6 }),
      btn_get: button('', {
        x: 560,
        y: 6,
        width: 280,
        height: 84,
        labelSize: 32,
        labelFont: 'serif',
        labelColors: '#85632b',
        mouseEnabled: false,
      }),
    },
  ),
});
export default ui;
export class Act230725FuliUI extends layoutClass<typeof ui>('uilayer/act2307/act230725/Act230725Fuli.scene') {}
