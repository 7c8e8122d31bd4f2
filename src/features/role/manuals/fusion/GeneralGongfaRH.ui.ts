import { box, htmlLabel, image, inner, layout, layoutClass, list } from '../../../../engine';
import { goodsItem1 } from '../../../../ui/widgets/GoodsItem.ui';
import {
  hint,
  listRow,
  mainButton,
  name,
  paper,
  plaque,
  redDot,
  secondButton,
  windowFrame,
} from '../../../../ui/widgets/look';
import type { GenGfRHItem1 } from './GenGfRHItem1';
import type { GenGfRHItem2 } from './GenGfRHItem2';

const ELEMENT = 'res/common/element/';

/** The manual to make, or something that goes into it. */
const part = layout('uilayer/general/GenGfRHItem1.scene', 170, 220, {
  _place: plaque({ x: 12, width: 146, height: 146 }),
  _empty: hint('?', { on: 'night', x: 12, width: 146, height: 146, align: 'center', valign: 'middle', fontSize: 60 }),
  spr_have: box(
    {},
    {
      item: inner(goodsItem1, { x: 12, scaleX: 1.1, scaleY: 1.1 }),
      lb_name: name('', {
        on: 'night',
        stroke: 5,
        strokeColor: '#1f323b',
        x: -20,
        y: 152,
        width: 210,
        align: 'center',
        fontSize: 26,
      }),
      lb_use: htmlLabel('', {
        y: 188,
        width: 170,
        align: 'center',
        fontSize: 26,
        bold: true,
        color: '#fbf6ea',
        stroke: 4,
        strokeColor: '#1f323b',
      }),
      img_add: image(`${ELEMENT}vq_add_01.png`, { x: 118, y: 104, width: 40, height: 40 }),
    },
  ),
});
export class GenGfRHItem1UI extends layoutClass<typeof part>('uilayer/general/GenGfRHItem1.scene') {}

/** A manual that can be made. */
const row = layout('uilayer/general/GenGfRHItem2.scene', 800, 168, {
  _ground: listRow({ width: 800, height: 160 }),
  img_sel: image('res/newbie/GG_2002.png', { x: -4, y: -4, width: 808, height: 168, sliceGrid: '60,60,60,60' }),
  item: inner(goodsItem1, { x: 20, y: 14 }),
  lb_name: name('', { x: 178, y: 18, fontSize: 32 }),
  lb_des: htmlLabel('', { x: 178, y: 64, width: 390, fontSize: 26, color: '#5e6462', leading: 4 }),
  btn_sel: secondButton('', { small: true, x: 602, y: 46 }),
  img_red: redDot(770, { y: 42 }),
});
export class GenGfRHItem2UI extends layoutClass<typeof row>('uilayer/general/GenGfRHItem2.scene') {}

const place = (x: number, y: number) => inner<GenGfRHItem1>(part, { x, y });

const ui = layout('uilayer/general/GeneralGongfaRH.scene', 900, 1600, {
  root: windowFrame(
    '功法融合',
    {
      _ring: image('res/tips/prizelight.png', {
        x: 450,
        y: 290,
        width: 620,
        height: 620,
        anchorX: 0.5,
        anchorY: 0.5,
        alpha: 0.35,
      }),
      // What comes out stands in the round window, what goes in lies on one tray.
      spr_posc: place(365, 218),
      _tray: plaque({ x: 96, y: 414, width: 708, height: 250 }),
      spr_pos0: place(120, 430),
      spr_pos1: place(365, 430),
      spr_pos2: place(610, 430),
      img_bg: paper({ x: 16, y: 790, width: 868, height: 794, fitAs: 'paper' }),
      btn_ronghe: mainButton('融合', { x: 310, y: 672 }),
      list_item: list<GenGfRHItem2, number>({
        x: 50,
        y: 826,
        width: 800,
        height: 730,
        cell: row,
        elastic: true,
      }),
    },
    // The sheet that grows with the screen lies over the frame's own.
    { paperY: 790, paperHeight: 200, place: 'library', placeHeight: 710 },
  ),
});
export default ui;
export class GeneralGongfaRHUI extends layoutClass<typeof ui>('uilayer/general/GeneralGongfaRH.scene') {}
