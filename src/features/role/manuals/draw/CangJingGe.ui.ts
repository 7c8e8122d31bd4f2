/*
 * Describes the drawing page, the card it lays out, and the popup with its rows for choosing a
 * quality. The classes at the end of each description are extended or opened by the code that
 * fills them. Cards, effects and quality rows are added at run time to plain sprites, whose
 * positions serve as origins.
 */
import { box, htmlLabel, image, inner, layout, layoutClass, sprite } from '../../../../engine';
import { goodsItem1 } from '../../../../ui/widgets/GoodsItem.ui';
import {
  body,
  hint,
  mainButton,
  name,
  namedSign,
  plaque,
  popupFrame,
  quietButton,
  redDot,
  secondButton,
  tabButton,
} from '../../../../ui/widgets/look';
import { low } from '../../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../../ui/widgets/sceneFrame.ui';

/** A drawn thing. */
const card = layout('uilayer/cangjingge/CangJingGeItem.scene', 160, 196, {
  sp_eff: sprite({ x: 80, y: 66 }),
  sp_card: box(
    { width: 160, height: 196 },
    {
      item: inner(goodsItem1, { x: 14 }),
      lb_name: name('', {
        x: -10,
        y: 142,
        width: 180,
        align: 'center',
        fontSize: 26,
        stroke: 4,
        strokeColor: '#1b2326',
      }),
    },
  ),
});
/**
 * `sp_eff` lies beside `sp_card`, not in it, so the effect can play while the card itself is still
 * hidden.
 */
export class CangJingGeItemUI extends layoutClass<typeof card>('uilayer/cangjingge/CangJingGeItem.scene') {}

/** The cost above a draw button. */
/* @__NO_SIDE_EFFECTS__ */
function price(x: number) {
  // Just the background: the icon and text are separate children listed after it, so that they lie
  // on top.
  return plaque({ x, y: 1392, width: 240, height: 48 }, {});
}

/**
 * The text starts 64 to the right of its plaque and ends 10 before the plaque's edge: for the
 * first price 184 + 166 = 350 against 120 + 240 = 360.
 */
function priceText(x: number) {
  return htmlLabel('', {
    x,
    y: 1392,
    width: 166,
    height: 48,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    bold: true,
    color: '#fbf6ea',
  });
}

/**
 * `sp_card` and the effects stand at x 450, half the width, since the page places cards around
 * zero. A full row of five takes 5 * 168 = 840 and so reaches from 30 to 870. The two draw buttons
 * and their prices are the same group twice, 420 apart, so a shift in one needs the same shift in
 * the other.
 */
const ui = layout('uilayer/cangjingge/CangJingGe.scene', 900, 1600, {
  root: sceneFrame('藏经阁', 'res/map/cangjingge.jpg', {
    sp_loop: sprite({ x: 450, y: 700 }),
    btn_tb: tabButton('铜钱抽书', { x: 50, y: 196, width: 210 }),
    btn_yb: tabButton('元宝抽书', { x: 268, y: 196, width: 210 }),
    img_ybRed: redDot(478, { y: 192 }),
    btn_xiake: namedSign('res/common/funcicon/xiake.png', '侠客', 84, { x: 792, y: 300 }),
    btn_shop: namedSign('res/common/funcicon/shop.png', '书铺', 84, { x: 792, y: 430 }),
    btn_tequan: namedSign('res/common/funcicon/tequan.png', '特权', 84, { x: 792, y: 560 }),
    _must: plaque(
      { x: 30, y: 300, width: 330, height: 60 },
      { lb_must: body('', { on: 'night', width: 330, height: 60, align: 'center', valign: 'middle' }) },
    ),
    // On a plaque, since sparks fly behind it.
    img_idle: plaque(
      { x: 260, y: 770, width: 380, height: 64 },
      {
        _motto: name('书比人多，人比书吵', { on: 'night', width: 380, height: 64, align: 'center', valign: 'middle' }),
      },
    ),
    sp_eff: sprite({ x: 450, y: 880 }),
    sp_card: sprite({ x: 450, y: 910 }),
    btn_bag: secondButton('收入行囊', { x: 310, y: 1040, visible: false }),
    _low: low({
      _recycle: plaque(
        { x: 60, y: 1290, width: 780, height: 70 },
        {
          lb_huishou: htmlLabel('', {
            x: 28,
            width: 540,
            height: 70,
            valign: 'middle',
            fontSize: 26,
            color: '#e9e7dd',
          }),
          btn_huishou: quietButton('选择', { small: true, x: 620, y: 5, width: 140, height: 60 }),
        },
      ),
      _price1: price(120),
      img_yi: image('', { x: 134, y: 1394, width: 44, height: 44 }),
      lb_yi: priceText(184),
      btn_yi: secondButton('抽一本', { x: 90, y: 1452, width: 300, height: 92, labelSize: 36 }),
      img_yiRed: redDot(390, { y: 1448 }),
      _price5: price(540),
      img_wu: image('', { x: 554, y: 1394, width: 44, height: 44 }),
      lb_wu: priceText(604),
      btn_wu: mainButton('抽五本', { x: 510, y: 1452, width: 300, height: 92 }),
      img_wuRed: redDot(810, { y: 1448 }),
    }),
  }),
});
export default ui;
/**
 * `img_idle` and `btn_bag` take turns: the motto shows while the table is empty, and the button,
 * hidden at first, appears once the cards are revealed.
 */
export class CangJingGeUI extends layoutClass<typeof ui>('uilayer/cangjingge/CangJingGe.scene') {}

/**
 * Rows are placed 86 apart by the popup, which leaves 10 between two of them at this height of 76.
 */
const quality = layout('uilayer/fuse/FuseQualityItem.scene', 400, 76, {
  btn_row: tabButton('', { width: 400, height: 72, labelPadding: '0,0,0,0' }),
});
export class FuseQualityItemUI extends layoutClass<typeof quality>('uilayer/fuse/FuseQualityItem.scene') {}

const choice = layout('uilayer/fuse/FuseQualitySelectPop.scene', 640, 760, {
  root: popupFrame(
    '自动回收',
    { width: 640, height: 760 },
    {
      lb_note: hint('不高于所选品级的功法，抽到便换成残页', { y: 128, width: 640, align: 'center' }),
      sp_row: sprite({ x: 120, y: 186 }),
      btn_ok: mainButton('确定', { x: 180, y: 634 }),
    },
  ),
});
/**
 * There is room for five rows: the fifth starts at 186 + 4 * 86 = 530 and ends at 606, above the
 * button at 634, while a sixth would run into it. The title and note given here are about drawn
 * manuals, and the popup overwrites them when its caller brings other words.
 */
export class FuseQualitySelectPopUI extends layoutClass<typeof choice>('uilayer/fuse/FuseQualitySelectPop.scene') {}
