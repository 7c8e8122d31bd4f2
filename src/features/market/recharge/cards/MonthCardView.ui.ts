/*
 * Lays out a single month card and the page that holds the cards. The page brings just the empty
 * box_cards, which the view fills at run time, so the card is a layout and a class of its own.
 * Texts and pictures given as '' here are left for code to set.
 */
import { box, fontClip, image, layout, layoutClass, sprite } from '../../../../engine';
import { activityPage } from '../../../../kits/activity/activityFrame.ui';
import { body, mainButton, name, redDot } from '../../../../ui/widgets/look';

/**
 * The characters of the number picture in the order in which it holds them; another order would
 * show wrong digits.
 */
const DIGITS = { sheet: '0123456789()*/,.+-abcd' } as const;

/**
 * The red dot's x of 790 is the right edge of btn_ok, 590 + 200, so move the two together.
 */
const card = layout('uilayer/recharge/monthcard/MonthCardItem.scene', 820, 516, {
  img_bg: image('', { width: 820, height: 508, sliceGrid: '36,36,36,36' }),
  img_title: image('', { x: 20, y: 24, width: 400, height: 64, sliceGrid: '4,120,4,120' }),
  lb_name: name('', {
    on: 'night',
    x: 20,
    y: 24,
    width: 400,
    height: 60,
    align: 'center',
    valign: 'middle',
    fontSize: 38,
  }),
  lb_des: body('三十日内天天有礼', { x: 440, y: 44, width: 340, align: 'right' }),
  lb_buy: name('买下即得', { x: 48, y: 116, fontSize: 28 }),
  sp_buy: sprite({ x: 48, y: 160 }),
  lb_day: name('每日可领', { x: 48, y: 306, fontSize: 28 }),
  sp_day: sprite({ x: 48, y: 350 }),
  _rebate: box(
    { x: 590, y: 150, width: 190, height: 110 },
    {
      _back: body('返利', { on: 'night', width: 190, align: 'center' }),
      font_rebate: fontClip('res/common/number/vq_textnum_04.png', { y: 44, width: 104, align: 'right', ...DIGITS }),
      _times: name('倍', { on: 'night', x: 112, y: 42, fontSize: 32 }),
    },
  ),
  btn_ok: mainButton('', { x: 590, y: 370, width: 200 }),
  img_red: redDot(790, { y: 364 }),
});
export class MonthCardItemUI extends layoutClass<typeof card>('uilayer/recharge/monthcard/MonthCardItem.scene') {}

const ui = layout('uilayer/recharge/monthcard/MonthCardView.scene', 900, 1600, {
  _page: activityPage({ box_cards: box({ x: 24, y: 28, width: 820, height: 1050 }) }),
});
export default ui;
export class MonthCardViewUI extends layoutClass<typeof ui>('uilayer/recharge/monthcard/MonthCardView.scene') {}
