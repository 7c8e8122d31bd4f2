/*
 * Lays out the two popups for meetings on the way, merchants and those who bar the road, down to
 * their pages and goods. The layouts are nested: the head goes into both kinds of page, the goods
 * into the merchant's page, and the pages into the lists of the popups. An inner layout must
 * therefore stand above the one that uses it, as these constants can't be read before they are
 * set.
 */
import {
  box,
  fontClip,
  image,
  inner,
  label,
  layout,
  layoutClass,
  list,
  pageDots,
  panel,
  sprite,
} from '../../../engine';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import {
  body,
  hint,
  innerPanel,
  mainButton,
  name,
  plaque,
  popupFrame,
  redDot,
  secondButton,
} from '../../../ui/widgets/look';

const WIDTH = 760;
/**
 * Shared by the pages and the lists that hold them, so one page fills the view exactly. In a popup
 * 760 wide it leaves 30 on each side.
 */
const PAGE = { width: 700, height: 830 } as const;
/**
 * Points to the right; the left arrow is the same picture mirrored.
 */
const ARROW = 'res/common/element/vq_arrow_01.png';

/** Somebody by the road, and what he says. */
const head = layout('uilayer/travel/MeetingHead.scene', 700, 280, {
  pl_place: panel(
    { width: 700, height: 280 },
    { img_place: image('', { x: -100, y: -930 }), sp_person: sprite({ x: 130, y: 258 }) },
  ),
  _words: plaque(
    { x: 262, y: 40, width: 416, height: 200 },
    {
      lb_who: name('', { on: 'night', x: 24, y: 20, width: 368, fontSize: 30, color: '#f0ddac', overflow: 'shrink' }),
      lb_words: body('', {
        on: 'night',
        x: 24,
        y: 70,
        width: 368,
        height: 120,
        wordWrap: true,
        fontSize: 26,
        leading: 6,
      }),
    },
  ),
});
/**
 * The place picture is moved up by 930 and left by 100, so the panel, only 280 high, shows a strip
 * from further down in it.
 */
export class MeetingHeadUI extends layoutClass<typeof head>('uilayer/travel/MeetingHead.scene') {}

/**
 * Sized for the merchant's page: 2 * 340 + 12 = 692 is the full width of its list, and 2 * 230 +
 * 14 = 474 fits in its 490. The discount text has the same place and width as its ribbon, so they
 * must be moved together. The shade covers the whole cell at half strength.
 */
const goods = layout('uilayer/travel/TravelCommodityItem.scene', 340, 230, {
  _ground: innerPanel({ width: 340, height: 230 }),
  sp_item: inner(goodsItem1, { x: 16, y: 58, scaleX: 0.9, scaleY: 0.9 }),
  lb_name: name('', { x: 16, y: 12, width: 240, height: 40, fontSize: 26, overflow: 'shrink' }),
  img_price: image('', { x: 166, y: 78, width: 42, height: 42 }),
  lb_price: name('', { x: 214, y: 82, width: 116, fontSize: 28 }),
  btn_buy: secondButton('买下', { x: 160, y: 140, small: true }),
  img_discount: image('res/common/element/vq_jz_bq.png', {
    x: 246,
    y: 0,
    width: 94,
    height: 44,
    sliceGrid: '12,36,12,36',
  }),
  lb_discount: label('', {
    x: 246,
    y: 0,
    width: 94,
    height: 40,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    bold: true,
    color: '#fff6e2',
  }),
  img_mask: image('res/common/element/vq_mask_02.png', { width: 340, height: 230, sliceGrid: '2,2,2,2', alpha: 0.5 }),
  img_already: image('res/common/artword/vq_yz_ysq.png', { x: 190, y: 108, width: 130, height: 110 }),
});
export class TravelCommodityItemUI extends layoutClass<typeof goods>('uilayer/travel/TravelCommodityItem.scene') {}

/**
 * The list starts 30 below the head, which is 280 high, and has room for four goods, two by two.
 */
const merchant = layout('uilayer/travel/TravelMerchantItem.scene', PAGE.width, PAGE.height, {
  head: inner(head),
  list_items: list({
    x: 4,
    y: 310,
    width: 692,
    height: 490,
    cell: goods,
    repeatX: 2,
    repeatY: 2,
    spaceX: 12,
    spaceY: 14,
  }),
});
export class TravelMerchantItemUI extends layoutClass<typeof merchant>('uilayer/travel/TravelMerchantItem.scene') {}

/**
 * The opponents stand in a strip that scrolls sideways, so there may be more of them than fit into
 * 688. The box with the button is centred: (700 - 280) / 2 = 210.
 */
const fight = layout('uilayer/travel/TravelFightItem.scene', PAGE.width, PAGE.height, {
  head: inner(head),
  _who: name('拦路的', { x: 6, y: 300, fontSize: 28 }),
  pn_unit: panel({ x: 6, y: 344, width: 688, height: 140, horizontal: true, elastic: true }, { spr_npc: sprite() }),
  _power: body('推荐战力', { x: 6, y: 506 }),
  font_zl: fontClip('res/common/number/vq_textnum_04.png', { x: 128, y: 500, sheet: '0123456789()*/,.+-abcd' }),
  _prize: name('胜者得', { x: 6, y: 556, fontSize: 28 }),
  sp_awards: sprite({ x: 6, y: 600 }),
  box_newbie: box({ x: 210, y: 744, width: 280, height: 84 }, { btn_challenge: mainButton('应战') }),
});
export class TravelFightItemUI extends layoutClass<typeof fight>('uilayer/travel/TravelFightItem.scene') {}

/**
 * Spread into both popups, so that they have the same names and places there. The arrows lie 386
 * to either side of the middle, 380, where the dots are. The left one is flipped around its anchor
 * in the middle, so mirroring doesn't shift it.
 */
const arrows = {
  btn_left: image(ARROW, { x: -6, y: 472, width: 56, height: 56, anchorX: 0.5, scaleX: -1, mouseEnabled: true }),
  btn_right: image(ARROW, { x: 766, y: 472, width: 56, height: 56, anchorX: 0.5, mouseEnabled: true }),
  rg_page: pageDots({ x: 380, y: 952, anchorX: 0.5 }),
};

/**
 * Dragging doesn't turn the pages, since touchScroll is off. The time stands at 946, just under
 * the pages, which end at 100 + 830 = 930.
 */
const merchants = layout('uilayer/travel/TravelMerchantPop.scene', WIDTH, 1030, {
  root: popupFrame(
    '路边行商',
    { width: WIDTH, height: 1030 },
    {
      list_pages: list({ x: 30, y: 100, ...PAGE, cell: merchant, horizontal: true, touchScroll: false }),
      lb_time: hint('', { x: 0, y: 946, width: WIDTH, align: 'center' }),
      img_red: redDot(120),
      ...arrows,
    },
  ),
});
export class TravelMerchantPopUI extends layoutClass<typeof merchants>('uilayer/travel/TravelMerchantPop.scene') {}

/**
 * Has the measures of the merchants' popup, but its own kind of page and no red dot.
 */
const fights = layout('uilayer/travel/TravelFightPop.scene', WIDTH, 1030, {
  root: popupFrame(
    '有人拦路',
    { width: WIDTH, height: 1030 },
    {
      list_pages: list({ x: 30, y: 100, ...PAGE, cell: fight, horizontal: true, touchScroll: false }),
      lb_time: hint('', { x: 0, y: 946, width: WIDTH, align: 'center' }),
      ...arrows,
    },
  ),
});
export class TravelFightPopUI extends layoutClass<typeof fights>('uilayer/travel/TravelFightPop.scene') {}
