/*
 * Describes four views of the trade as data: a row for one good, a marker for one city, the
 * dealing page and the screen around it. Each layout call ties a tree of named nodes to a scene
 * path, and the class after it gives that tree a type, so that other code reaches the nodes as
 * typed fields. The row is the cell of the page's `list_item`, while city markers are added to
 * `spr_city` at run time. Texts and pictures left empty here are filled by the code that uses the
 * views.
 */
import { box, htmlLabel, image, inner, label, layout, layoutClass, list, panel, sprite } from '../../../../engine';
import { goodsItem1 } from '../../../../ui/widgets/GoodsItem.ui';
import {
  body,
  helpButton,
  listRow,
  name,
  paper,
  plaque,
  redDot,
  secondButton,
  tabButton,
  title,
} from '../../../../ui/widgets/look';

const ELEMENT = 'res/common/element/';
/**
 * The tabs differ in `x` and step by 228, their width of 216 plus a gap of 12: 196, 424, 652. The
 * last one ends at 868, which is where the red dot is put.
 */
const TAB = { y: 26, width: 216, height: 72 } as const;

/**
 * The width of 876 matches that of `list_item`, so the two must change together. `lab_disc` lies
 * inside `img_disc` and is hidden along with it.
 */
const goods = layout('uilayer/xingshang/XsDealChildItem.scene', 876, 176, {
  _ground: listRow({ x: 8, y: 4, width: 860, height: 168 }),
  item_goods: inner(goodsItem1, { x: 30, y: 22 }),
  lb_name: name('', { x: 184, y: 32, width: 380, height: 44, valign: 'middle', fontSize: 30, overflow: 'shrink' }),
  img_icon: image('', { x: 184, y: 94, width: 44, height: 44 }),
  lab_num: name('', { x: 238, y: 94, width: 130, height: 44, valign: 'middle', fontSize: 32 }),
  img_disc: image(
    '',
    { x: 372, y: 96, width: 40, height: 40 },
    {
      lab_disc: label('', { x: 46, width: 110, height: 40, valign: 'middle', bold: true, fontSize: 26 }),
    },
  ),
  lab_profit: htmlLabel('', {
    x: 600,
    y: 34,
    width: 250,
    height: 46,
    align: 'center',
    valign: 'middle',
    fontSize: 30,
    color: '#2b3538',
  }),
  btn_buy: secondButton('', { small: true, x: 644, y: 75 }),
});
/**
 * The type argument is gone at run time, so the path is the link to the layout and must equal the
 * one given there.
 */
export class XsDealChildItemUI extends layoutClass<typeof goods>('uilayer/xingshang/XsDealChildItem.scene') {}

/** Its foot stands at 0, 0. */
const city = layout('uilayer/xingshang/XsCityItem.scene', 0, 0, {
  img_city: image('res/jianghu/cc_03.png', { x: -60, y: -80, width: 120, height: 90 }),
  box_grp: box(
    { x: -80, width: 160, height: 44 },
    {
      _ground: plaque(
        { width: 160, height: 44 },
        {
          lb_name: name('', { on: 'night', width: 160, height: 44, align: 'center', valign: 'middle', fontSize: 26 }),
        },
      ),
      img_h: sprite({ x: 46, y: -76 }, { img_head: image('', { width: 68, height: 68 }) }),
    },
  ),
});
/**
 * `XsCityItem` raises `box_grp` by the city's height, and the head moves along because it lies
 * inside. The head is centred over the plaque: 46 plus half of 68 is 80, half of 160.
 */
export class XsCityItemUI extends layoutClass<typeof city>('uilayer/xingshang/XsCityItem.scene') {}

/**
 * The height of 1476 is also the `y` of `spr_bottom`, so the page ends where the bar begins.
 * `list_item` reaches 826 + 645 = 1471, and `XsDealChild.resize` changes that height for other
 * screens.
 */
const deal = layout('uilayer/xingshang/XsDealChild.scene', 900, 1476, {
  img_sky: image(`${ELEMENT}vq_nightbg.png`, { width: 900, height: 700 }),
  pn_scene: panel(
    { width: 900, height: 700, horizontal: true },
    {
      img_bg: image('', { width: 1024, height: 700 }),
      spr_city: sprite({}),
    },
  ),
  // Behind a phone's status bar.
  _above: image(`${ELEMENT}vq_titlebar.png`, { y: -112, width: 1140, height: 112 }),
  _paper: paper({ y: 690, width: 900, height: 1240, mouseEnabled: true, fitAs: 'ground' }),
  box_time: box(
    { x: 36, y: 716, width: 420, height: 40 },
    {
      lab_time: body('', { width: 420, height: 40, valign: 'middle' }),
    },
  ),
  lab_num: name('', { x: 36, y: 762, width: 420, height: 40, valign: 'middle', fontSize: 28 }),
  img_award: image('', { x: 500, y: 706, width: 104, height: 104 }),
  lab_time2: body('', { x: 616, y: 738, width: 180, height: 40, valign: 'middle', overflow: 'shrink' }),
  btn_tip: helpButton({ x: 808, y: 728 }),
  list_item: list({ x: 12, y: 826, width: 876, height: 645, cell: goods, elastic: true }),
  spr_noshop: sprite(
    { x: 120, y: 1010, visible: false },
    {
      _text: title('骡子背上空空的，没有能卖的货', { width: 660, align: 'center', fontSize: 32 }),
      lb_noshop: name('去进点货', {
        y: 70,
        x: 230,
        width: 200,
        height: 60,
        align: 'center',
        valign: 'middle',
        color: '#b33b2b',
      }),
    },
  ),
});
export class XsDealChildUI extends layoutClass<typeof deal>('uilayer/xingshang/XsDealChild.scene') {}

/** What stands in `spr_bottom` keeps to the lower edge. */
const ui = layout('uilayer/xingshang/XingShang.scene', 900, 1600, {
  _night: image(`${ELEMENT}vq_nightbg.png`, { fitAs: 'night', x: -120, width: 1140, height: 2027 }),
  spr_child: sprite({}),
  spr_bottom: sprite(
    { y: 1476 },
    {
      _ground: image(`${ELEMENT}vq_bottombar.png`, {
        fitAs: 'bar',
        x: -120,
        width: 1140,
        height: 124,
        mouseEnabled: true,
      }),
      btn_mr: tabButton('买入', { x: 196, ...TAB }),
      btn_mc: tabButton('卖出', { x: 424, ...TAB }),
      btn_dh: tabButton('兑换', { x: 652, ...TAB }),
      btn_dh_red: redDot(868, { y: 22 }),
    },
  ),
  sp_close: sprite({}),
});
export default ui;
export class XingShangUI extends layoutClass<typeof ui>('uilayer/xingshang/XingShang.scene') {}
