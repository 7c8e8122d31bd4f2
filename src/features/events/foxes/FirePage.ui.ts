/*
 * Lays out the page of the night pictures and, as a scene of its own, the card for one night. The
 * page leaves `sp_nights` empty; its code adds a card for each night there and changes the card's
 * heights when there is room to spare. Several nodes share a place on purpose, such as `btn_go`
 * with `img_yet` and `btn_daily` with `img_greeted`: a button and the stamp that replaces it, of
 * which the page shows one at a time.
 */
import { box, button, image, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { innerPanel, itemCell, listRow, mainButton, name, plaque, redDot } from '../../../ui/widgets/look';

/**
 * Exported because the page reckons the heights of a card, and the name of its picture file, from
 * the same size.
 */
export const PICTURE = { width: 252, height: 372 } as const;

/** A night by the fire. */
const night = layout('uilayer/act2310/act231007/Act231007Night.scene', 260, 440, {
  img_light: plaque({ x: -4, y: -4, width: 268, height: 388 }),
  img_paper: listRow({ x: 4, y: 4, ...PICTURE }),
  img_night: image('', { x: 4, y: 4, ...PICTURE }),
  lb_name: name('', { y: 392, width: 260, align: 'center', fontSize: 28 }),
  btn_choose: button('', { width: 260, height: 430 }),
});
export class FireNightUI extends layoutClass<typeof night>('uilayer/act2310/act231007/Act231007Night.scene') {}

/**
 * Three cards of 260 in steps of 276 take 2 * 276 + 260 = 812. Starting at 44 they end at 856,
 * which leaves 44 on the right as well.
 */
const ui = layout('uilayer/act2310/act231007/Act231007Fuli.scene', 900, 1600, {
  sp_nights: sprite({ x: 44, y: 440, ...spare({ sinks: 0.1 }) }),
  sp_body: box(
    { y: 892, width: 900, height: 580, mouseThrough: true, ...spare({ sinks: 0.8 }) },
    {
      _night: innerPanel({ x: 50, width: 800, height: 262 }),
      lb_night: name('', { x: 80, y: 18, fontSize: 28, color: '#a62e24' }),
      sp_goods: sprite({ x: 80, y: 72 }),
      btn_go: mainButton('', { x: 546, y: 92 }),
      img_yet: image('res/common/artword/vq_yz_ylq.png', { x: 640, y: 84, width: 150, height: 110 }),
      _best: innerPanel({ x: 50, y: 278, width: 800, height: 290 }),
      box_best: itemCell({ x: 80, y: 346 }),
      lb_best: name('三夜火影都亮，洞里那份大的归你', { x: 80, y: 296, fontSize: 28, color: '#a62e24' }),
      btn_best: mainButton('领取大礼', { x: 240, y: 370 }),
      red_best: redDot(520, { y: 364 }),
      img_got: image('res/common/artword/vq_yz_ylq.png', { x: 300, y: 360, width: 150, height: 110 }),
      btn_daily: button('res/toplight/baoxiang_01.png', { x: 650, y: 346, width: 140, height: 120 }),
      red_daily: redDot(790, { y: 346 }),
      img_greeted: image('res/common/artword/vq_yz_ylq.png', { x: 645, y: 352, width: 150, height: 106 }),
      lb_daily: name('见面礼', { x: 620, y: 480, width: 200, align: 'center', fontSize: 26 }),
    },
  ),
});
export default ui;
export class FirePageUI extends layoutClass<typeof ui>('uilayer/act2310/act231007/Act231007Fuli.scene') {}
