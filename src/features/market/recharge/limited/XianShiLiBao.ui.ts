/*
 * Lays out the layer of a single pack: a banner with title and clock, the description beside the
 * rebate, a row of rewards that scrolls sideways, and the button. Pictures, texts and the button
 * label are set by XianShiLiBao when it opens.
 */
import { box, fontClip, hbox, htmlLabel, image, layout, layoutClass, panel, sprite } from '../../../../engine';
import { body, mainButton, name, popupFrame } from '../../../../ui/widgets/look';

/**
 * One digit of the clock. The sheet names the characters in the order of the picture, so the two
 * must change together.
 */
const digit = (x: number) =>
  fontClip('res/common/number/vq_textnum_04.png', { x, y: 4, sheet: '0123456789()*/,.+-abcd', value: '0' });
const colon = (x: number) => name('：', { on: 'night', x, y: -2 });

/**
 * The clock reads from left to right as fc_hh, fc_ss, fc_mm, the order in which the layer writes
 * its digits. The shade lies behind it as a separate node, so both have to be hidden together.
 */
const ui = layout('uilayer/xianshilibao/XianShiLiBao.scene', 720, 900, {
  root: popupFrame(
    '限时礼包',
    { height: 900 },
    {
      img_bg: image('', { x: 30, y: 70, width: 660, height: 330 }),
      img_title: image('', { x: 360, y: 128, anchorX: 0.5, anchorY: 0.5 }),
      img_shade: image('res/common/element/vq_plaque.png', {
        x: 150,
        y: 312,
        width: 420,
        height: 72,
        sliceGrid: '16,16,16,16',
      }),
      box_time: box(
        { x: 206, y: 328 },
        {
          fc_hh_1: digit(0),
          fc_hh_2: digit(30),
          _colon1: colon(68),
          fc_ss_1: digit(110),
          fc_ss_2: digit(140),
          _colon2: colon(178),
          fc_mm_1: digit(220),
          fc_mm_2: digit(250),
        },
      ),
      lb_des: htmlLabel('', { x: 50, y: 424, width: 430, fontSize: 26, color: '#2b3538', leading: 8 }),
      _rebate: hbox(
        { x: 490, y: 424, width: 200, height: 56, space: 8 },
        { _caption: body('返利', { y: 14 }), lb_fl: name('', { fontSize: 38, color: '#a62e24' }) },
      ),
      pn_goods: panel(
        { x: 70, y: 530, width: 580, height: 140, horizontal: true, elastic: true },
        { sp_goods: sprite({ y: 8 }) },
      ),
      btn_ok: mainButton('', { x: 200, y: 740, width: 320, height: 96 }),
    },
  ),
});
export default ui;
export class XianShiLiBaoUI extends layoutClass<typeof ui>('uilayer/xianshilibao/XianShiLiBao.scene') {}
