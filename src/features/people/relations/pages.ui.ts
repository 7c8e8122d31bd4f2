/*
 * Describes the nodes of the relations window, its two pages and the cells of the gift page as
 * plain data, from which the exported classes are made. Each class repeats the scene path of its
 * layout, so a changed path must be changed in both places. Other code reaches the nodes by their
 * keys, and several positions here fit numbers in that code. The fame page and the gift page both
 * take their bar from one helper.
 */
import { box, button, fontClip, image, label, layout, layoutClass, panel, sprite } from '../../../engine';
import { room } from '../../../framework/places/room.ui';
import { spare } from '../../../framework/places/spare.ui';
import { body, hint, innerPanel, name, paper, plaque, tabButton, title } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';

/**
 * The window and both pages are laid out in this space, so x 450 is the middle wherever something
 * is centred.
 */
const SCREEN = { width: 900, height: 1600 } as const;
const ELEMENT = 'res/common/element/';

/** A bar whose fill `pn_exp` gets its width from the code. */
/* @__NO_SIDE_EFFECTS__ */
function bar(x: number, y: number, width: number) {
  // The track is 4 wider and higher than the fill, which starts 2 further in, so a rim of 2 shows
  // all round. `_fill` has the full width from the start; showExpBar changes only the width of the
  // panel around it.
  return {
    _track: image(`${ELEMENT}vq_progressbg.png`, { x, y, width: width + 4, height: 28, sliceGrid: '8,12,8,12' }),
    pn_exp: panel(
      { x: x + 2, y: y + 2, width, height: 24 },
      { _fill: image(`${ELEMENT}vq_progress_jade.png`, { width, height: 24, sliceGrid: '6,10,6,10' }) },
    ),
    lb_exp: label('', {
      x,
      y,
      width: width + 4,
      height: 28,
      align: 'center',
      valign: 'middle',
      fontSize: 26,
      bold: true,
      color: '#fbf6ea',
      stroke: 5,
      strokeColor: '#1b2326',
    }),
  };
}

/**
 * The tabs begin at y 1500. The paper of either page ends at 1480 (1048 + 432 and 900 + 580), and
 * a taller one would run into them.
 */
const ui = layout('uilayer/jianghuguanxi/JiangHuGuanXi.scene', SCREEN.width, SCREEN.height, {
  root: box(
    { ...SCREEN, fitAs: 'window' },
    {
      _night: image(`${ELEMENT}vq_nightbg.png`, { fitAs: 'night', width: 1140, height: 2027 }),
      sp_main: sprite({ mouseThrough: true }),
      _tabs: low({
        btn_xiake: tabButton('江湖关系', { x: 216, y: 1500, width: 260, height: 76 }),
        btn_gift: tabButton('赠礼', { x: 492, y: 1500, width: 260, height: 76 }),
      }),
    },
  ),
});
export class JiangHuGuanXiUI extends layoutClass<typeof ui>('uilayer/jianghuguanxi/JiangHuGuanXi.scene') {}

// ---- the map page ----

const relations = layout('uilayer/jianghuguanxi/JiangHuGuanXiXiaKe.scene', SCREEN.width, SCREEN.height, {
  pl_map: panel({ y: 108, width: 900, height: 952, touchScroll: false, ...spare({ grows: 1 }) }, { sp_map: sprite() }),
  _low: low({
    _paper: paper({ y: 1048, width: 900, height: 432, mouseEnabled: true, fitAs: 'ground' }),
    lb_lv: name('', { x: 60, y: 1084, width: 130, height: 44, valign: 'middle' }),
    ...bar(200, 1092, 496),
    sp_skill: sprite({ x: 450, y: 1142 }),
    pl_attr: panel({ x: 40, y: 1268, width: 820, height: 190, vertical: true, elastic: true }),
  }),
});
/**
 * The map panel ends at 108 + 952 = 1060, 12 below the upper edge of the paper, so no gap opens
 * between them. pl_attr is 190 high, which is five rows of the 38 that attrColumns.ts uses; a
 * sixth makes it scroll.
 */
export class JiangHuGuanXiXiaKeUI extends layoutClass<typeof relations>(
  'uilayer/jianghuguanxi/JiangHuGuanXiXiaKe.scene',
) {}

// ---- the gift page ----

const heroCell = layout('uilayer/jianghuguanxi/JiangHuGuanXiGiftAu.scene', 132, 132, {
  img_bg: image('', { x: 6, y: 6, width: 120, height: 120 }),
  img_head: image('', { x: 13, y: 13, width: 106, height: 106 }),
  img_exp: image(`${ELEMENT}vq_respill.png`, { x: 74, y: 92, width: 50, height: 34, sliceGrid: '16,20,16,20' }),
  lb_exp: label('', {
    x: 74,
    y: 92,
    width: 50,
    height: 34,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    bold: true,
    color: '#f0ddac',
  }),
  img_sel: image('res/newbie/GG_2002.png', { width: 132, height: 132, sliceGrid: '60,60,60,60' }),
  btn_ok: box({ width: 132, height: 132, mouseEnabled: true }),
});
/**
 * btn_ok comes last and covers the whole cell, so a touch on the head or the level counts as well.
 * The images are centred by their insets: 6 + 120 + 6 and 13 + 106 + 13 both give 132.
 */
export class JiangHuGuanXiGiftAuUI extends layoutClass<typeof heroCell>(
  'uilayer/jianghuguanxi/JiangHuGuanXiGiftAu.scene',
) {}

const good = layout('uilayer/jianghuguanxi/JiangHuGuanXiGood.scene', 150, 214, {
  img_icon: image('', { x: 9, width: 132, height: 132 }),
  lb_up: body('长按连送', { y: 186, width: 150, align: 'center' }),
  btn_ok: box({ width: 150, height: 186, mouseEnabled: true }),
});
/**
 * btn_ok ends at 186, where the caption begins, so the caption takes no part in the touch area.
 */
export class JiangHuGuanXiGoodUI extends layoutClass<typeof good>('uilayer/jianghuguanxi/JiangHuGuanXiGood.scene') {}

const ARROW = { y: 626, width: 72, height: 72 } as const;

/**
 * What belongs to the level is centred on x 140: the plaque from 30 to 250, the bar's track from
 * 50 to 230 and sp_exp_eff. The three titles fit the columns of attrColumns.ts: around the middle
 * of pl_attr at 450, two lists stand at 250 and 650, beneath the old and next titles, and a single
 * list at 450, beneath lb_title_now. Whoever changes PITCH there must move these titles too.
 */
const gifts = layout('uilayer/jianghuguanxi/JiangHuGuanXiGift.scene', SCREEN.width, SCREEN.height, {
  _place: room('garden'),
  _low: low({
    // On tall screens the hero stands further back.
    sp_xiake: sprite({ x: 450, y: 856, ...spare({ sinks: -0.7 }) }),
    sp_xiake_good: sprite({ x: 450, y: 700 }),
    btn_up: button(`${ELEMENT}vq_arrow_left.png`, { ...ARROW, x: 20 }),
    btn_next: button(`${ELEMENT}vq_arrow_right.png`, { ...ARROW, x: 816 }),
    img_chat: plaque(
      { x: 540, y: 330, width: 330, height: 116, visible: false },
      {
        lb_chat: body('', {
          on: 'night',
          x: 20,
          width: 290,
          height: 116,
          align: 'center',
          valign: 'middle',
          wordWrap: true,
          leading: 6,
        }),
      },
    ),
    _level: plaque({ x: 30, y: 300, width: 220, height: 200 }),
    lb_exp_name: title('', { on: 'night', x: 30, y: 318, width: 220, align: 'center', fontSize: 32 }),
    fc_exp_lv: fontClip('res/common/number/vq_textnum_04.png', {
      x: 124,
      y: 376,
      sheet: '0123456789()*/,.+-abcd',
      value: '0',
    }),
    sp_exp_eff: sprite({ x: 140, y: 400 }),
    ...bar(50, 440, 176),
    _paper: paper({ y: 900, width: 900, height: 580, mouseEnabled: true, fitAs: 'ground' }),
    _name: plaque({ x: 280, y: 864, width: 340, height: 72 }),
    lb_name: name('', { on: 'night', x: 280, y: 864, width: 340, height: 72, align: 'center', valign: 'middle' }),
    lb_title_old: hint('此时', { x: 150, y: 946, width: 200, align: 'center' }),
    lb_title_next: hint('下一级', { x: 550, y: 946, width: 200, align: 'center' }),
    lb_title_now: hint('此时', { x: 350, y: 946, width: 200, align: 'center' }),
    img_next: image(`${ELEMENT}vq_arrow_right.png`, { x: 429, y: 1010, width: 42, height: 42 }),
    pl_attr: panel({ x: 40, y: 986, width: 820, height: 160, vertical: true, elastic: true }),
    _gifts: innerPanel({ x: 30, y: 1158, width: 840, height: 300 }),
    sp_good: sprite({ x: 450, y: 1198 }),
    img_lv_max: image(
      'res/common/element/vq_dui_01.png',
      { x: 405, y: 1230, width: 90, height: 90, visible: false },
      { _full: hint('情义已满，送什么都是多余的', { x: -205, y: 110, width: 500, align: 'center' }) },
    ),
  }),
  pl_item: panel({ y: 116, width: 900, height: 136, horizontal: true, elastic: true }),
});
/**
 * The name plaque straddles the paper's edge at 900, reaching from 864 to 936. The text inside
 * img_lv_max has a negative x because it is wider than its parent: -205 + 250 = 45 is the middle
 * of the 90 wide image. pl_item is 136 high, which leaves 4 to spare for cells of 132.
 */
export class JiangHuGuanXiGiftUI extends layoutClass<typeof gifts>('uilayer/jianghuguanxi/JiangHuGuanXiGift.scene') {}
