/*
 * Describes the three views of the collection: a card, the title line of a quality group, and the
 * window that holds them. `TujianSys` stacks groups in `box_groups` and puts the cards into each
 * group's `sp_item`, while `TujianItem` fills the single card. Pictures and texts that depend on
 * data are left empty here and set by that code.
 */
import { box, hbox, image, layout, layoutClass, panel, sprite, vbox } from '../../../engine';
import { body, hint, name, plaque, progressBar, redDot, secondButton, windowFrame } from '../../../ui/widgets/look';

const ELEMENT = 'res/common/element/';
/**
 * The grid for `TujianSys`. Four pitches of 203 fill the 812 of the scrolling panel exactly. With
 * cards of 196 by 244 this leaves gaps of 7 across and 8 down, so a change in card size or panel
 * width has to be matched here.
 */
export const CARD = { columns: 4, pitch: 203, row: 252 };

/** Somebody or something to collect. */
const card = layout('uilayer/tujian/TujianItem.scene', 196, 244, {
  img_bg: image('', { width: 196, height: 240, sliceGrid: '28,28,28,28' }),
  _figure: panel({ x: 10, y: 10, width: 176, height: 216 }, { img_icon: image('') }),
  img_zhiye: image('', { x: 12, y: 12, width: 38, height: 38 }),
  _name: plaque(
    { x: 16, y: 192, width: 164, height: 40 },
    { lb_name: name('', { on: 'night', width: 164, height: 40, align: 'center', valign: 'middle', fontSize: 26 }) },
  ),
  img_get: image(
    `${ELEMENT}vq_mask_02.png`,
    { x: 10, y: 128, width: 176, height: 50, alpha: 0.9 },
    {
      _word: name('可领取', {
        on: 'night',
        width: 176,
        height: 50,
        align: 'center',
        valign: 'middle',
        color: '#f0ddac',
      }),
    },
  ),
  img_red: redDot(196),
});
/**
 * `img_get` and `img_red` are visible by default; `setData` switches both according to the waiting
 * reward.
 */
export class TujianItemUI extends layoutClass<typeof card>('uilayer/tujian/TujianItem.scene') {}

/** All of one quality; its cards follow below. */
const group = layout('uilayer/tujian/TujianGroup.scene', 812, 60, {
  _line: image(`${ELEMENT}vq_listbg_02.png`, { width: 806, height: 52 }),
  img_title: image('', { x: 20, y: 4, width: 150, height: 44 }),
  lb_count: body('', { on: 'night', x: 186, height: 52, valign: 'middle' }),
  box_xiayi: box(
    { x: 560 },
    {
      img_xiayi: image('', { y: 6, width: 120, height: 40 }),
      lb_xiayi: name('', { x: 128, height: 52, valign: 'middle', color: '#964a14' }),
    },
  ),
  sp_item: sprite({ y: 62 }),
});
/**
 * The declared height of 60 covers the title line alone. Cards hang in `sp_item` from y = 62, and
 * the code that adds them has to raise the group's height, or the next group would lie over them.
 */
export class TujianGroupUI extends layoutClass<typeof group>('uilayer/tujian/TujianGroup.scene') {}

/**
 * `lb_bar` and `pn_bar`, which `TujianSys` fills, come out of `progressBar`. The panel keeps 22
 * clear of the paper at both ends: 408 - 386 above and 1566 - 1544 below.
 */
const ui = layout('uilayer/tujian/TujianSys.scene', 900, 1600, {
  root: windowFrame(
    '图鉴',
    {
      _xiayi: plaque(
        { x: 40, y: 150, width: 820, height: 110 },
        {
          _icon: image('res/common/resicon/140.png', { x: 24, y: 20, width: 70, height: 70 }),
          _level: hbox(
            { x: 110, width: 140, height: 110, space: 10 },
            {
              _caption: body('侠义', { on: 'night', height: 110, valign: 'middle', fontSize: 28 }),
              fc_lv: name('', { on: 'night', height: 110, valign: 'middle', fontSize: 46, color: '#f0ddac' }),
            },
          ),
          _bar: progressBar({ x: 262, y: 42, width: 350, height: 28 }),
          btn_xyUp: secondButton('提升', { small: true, x: 634, y: 22 }),
          img_xyRed: redDot(802, { y: 16 }),
        },
      ),
      pn_item: panel(
        { x: 46, y: 408, width: 812, height: 1136, vertical: true, elastic: true },
        { box_groups: vbox({ space: 14 }) },
      ),
      lb_none: hint('', { y: 900, width: 900, align: 'center', fontSize: 26 }),
    },
    { place: 'library', placeHeight: 320, paperY: 386, paperHeight: 1180 },
  ),
});
export default ui;
export class TujianSysUI extends layoutClass<typeof ui>('uilayer/tujian/TujianSys.scene') {}
