/*
 * Lays out the seven-day page and the card that SevenLogin puts into its places. The places are
 * bare sprites, since the number of cards depends on the table.
 */
import { box, htmlLabel, image, label, layout, layoutClass, sprite } from '../../../engine';
import { activityPage } from '../../../kits/activity/activityFrame.ui';
import { body, mainButton, redDot } from '../../../ui/widgets/look';
import { PAGE_HEIGHT } from './ActivityFuLi.ui';

/**
 * Cards are 200 wide and the places 208 apart, which leaves a gap of 8.
 */
const CARD = { width: 200, height: 424 } as const;

/**
 * Background, red dot and touch area stand outside sp_card because the wide card stretches or
 * moves them by other amounts than the content. btn_ok covers the whole card, and btn_get takes no
 * touches itself.
 */
const item = layout('uilayer/activityfuli/sevenlogin/SevenLoginItem.scene', CARD.width, CARD.height, {
  img_bg: image('res/activityfuli/sevenlogin/qrqd_dl01.png', { ...CARD, sliceGrid: '80,24,24,24' }),
  sp_card: box(
    { ...CARD, mouseThrough: true },
    {
      lb_day: htmlLabel('', { y: 18, width: CARD.width, align: 'center', fontSize: 30 }),
      sp_goods: sprite({ x: 100, y: 208 }),
      btn_get: mainButton('领取', { x: 20, y: 340, width: 160, height: 60, small: true, mouseEnabled: false }),
      lb_later: label('', {
        x: 16,
        y: 354,
        width: 168,
        align: 'center',
        fontSize: 24,
        color: '#5e6462',
        overflow: 'shrink',
      }),
      img_done: image('res/common/artword/vq_yz_ylq.png', { x: 32, y: 324, width: 136, height: 92 }),
    },
  ),
  img_red: redDot(CARD.width - 8, { y: 8 }),
  btn_ok: box({ ...CARD, mouseEnabled: true }),
});
export class SevenLoginItemUI extends layoutClass<typeof item>(
  'uilayer/activityfuli/sevenlogin/SevenLoginItem.scene',
) {}

/** Four in a row; the last one is twice as wide. */
/* @__NO_SIDE_EFFECTS__ */
const place = (index: number) => sprite({ x: 22 + (index % 4) * 208, y: 88 + Math.floor(index / 4) * 438 });

/**
 * The seventh place, index 6, lies at x 22 + 2 * 208 = 438 and y 88 + 438 = 526. A card of 408
 * there ends at 846, just where the fourth card of the upper row ends.
 */
const ui = layout('uilayer/activityfuli/sevenlogin/SevenLogin.scene', 900, 1600, {
  _page: activityPage(
    {
      _text: body('来满七天，掌柜的就记得你爱吃什么。', { y: 30, width: 868, align: 'center', fontSize: 28 }),
      day1: place(0),
      day2: place(1),
      day3: place(2),
      day4: place(3),
      day5: place(4),
      day6: place(5),
      day7: place(6),
    },
    PAGE_HEIGHT,
  ),
});
export default ui;
export class SevenLoginUI extends layoutClass<typeof ui>('uilayer/activityfuli/sevenlogin/SevenLogin.scene') {}
