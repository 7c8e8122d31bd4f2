/*
 * Describes the travel window in three layouts: an entrance to one region, a page that holds such
 * entrances over a map, and the window around the pages. The layouts hold positions, pictures and
 * named parts and no behaviour; texts left empty here and signs with visible false wait for code
 * that fills or shows them. Each layout is paired with a class made from its type, and that class
 * is what other code extends or opens. Names with a leading underscore are mere decoration, the
 * others are the parts to work with.
 */
import { box, fontClip, image, layout, layoutClass, list, panel, sprite } from '../../../engine';
import { backButton, body, hint, name, namedSign, ornamentedTitle, plaque } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';

const SIGN = 'res/common/funcicon/';
/**
 * The picture is used twice: btn_left mirrors it with scaleX -1, and the anchor at 0.5 makes it
 * turn about its own middle instead of jumping aside.
 */
const ARROW = 'res/common/element/vq_arrow_01.png';
/**
 * The beginning of two file names, not a folder: one use adds "bg.png" directly, the other
 * "_jade.png".
 */
const BAR = 'res/common/element/vq_progress';
/**
 * The label under a sign depends on this: it starts at -24 and is 92 + 48 = 140 wide, so its
 * middle lies at -24 + 70 = 46, half the sign.
 */
const SIZE = 92;

const entrance = layout('uilayer/travel/TravelEntranceItem.scene', 440, 176, {
  img_select: image('', { x: -60, y: -60, width: 560, height: 300, mouseEnabled: false }),
  box_click: box(
    { width: 440, height: 176, mouseEnabled: true },
    {
      _ground: plaque({ width: 440, height: 176 }),
      font_num: fontClip('res/common/number/vq_textnum_04.png', { x: 24, y: 22, sheet: '0123456789()*/,.+-abcd' }),
      lb_title: name('', { on: 'night', x: 58, y: 16, fontSize: 34 }),
      lb_text: hint('', { on: 'night', x: 24, y: 60, width: 300, height: 78, wordWrap: true, overflow: 'shrink' }),
      img_st: image('res/fightresult/txt_st.png', { x: 198, y: 18, width: 84, height: 38 }),
      spr_item: sprite({ x: 374, y: 78 }),
      img_prov: sprite(
        { x: 24, y: 142 },
        {
          _track: image(`${BAR}bg.png`, { width: 206, height: 22, sliceGrid: '8,12,8,12' }),
          img_pro: panel(
            { x: 2, y: 2, width: 202, height: 18 },
            { _fill: image(`${BAR}_jade.png`, { width: 202, height: 18, sliceGrid: '6,10,6,10' }) },
          ),
          lb_pro: body('', { on: 'night', x: 216, y: -4, fontSize: 26 }),
        },
      ),
      img_lock: image('res/common/element/vq_lock.png', { x: 284, y: 18, width: 36, height: 36 }),
    },
  ),
});
/**
 * The layout serves here as a type alone, which is gone at run time. What ties the class to it
 * then is the path, so both strings have to stay the same.
 */
export class TravelEntranceItemUI extends layoutClass<typeof entrance>('uilayer/travel/TravelEntranceItem.scene') {}

/**
 * As large as list_pages in the window, so one page fills the view. The items lie beside the map's
 * panel, not in it, and come after it so that they are drawn on top.
 */
const page = layout('uilayer/travel/TravelPageItem.scene', 900, 1600, {
  pl_map: panel({ width: 900, height: 1600 }, { sp_map: sprite() }),
  sp_items: sprite(),
});
export class TravelPageItemUI extends layoutClass<typeof page>('uilayer/travel/TravelPageItem.scene') {}

/**
 * Without "as const" the value 'night' would widen to a plain string and no longer fit a parameter
 * that takes certain names.
 */
const OUTLINE = { on: 'night', stroke: 5 } as const;

/** How long whoever waits under a sign still waits. */
/* @__NO_SIDE_EFFECTS__ */
const underSign = () =>
  name('', { ...OUTLINE, x: -24, y: 122, width: SIZE + 48, align: 'center', fontSize: 26, strokeColor: '#1b2326' });

/* @__NO_SIDE_EFFECTS__ */
const countOnSign = () => name('', { ...OUTLINE, x: 64, y: -8, fontSize: 26, strokeColor: '#7c2319' });

/** The countries on their pages, with the way into each. */
const ui = layout('uilayer/travel/Travel.scene', 900, 1600, {
  _night: image('res/common/element/vq_nightbg.png', {
    fitAs: 'night',
    x: -120,
    width: 1140,
    height: 2027,
    mouseEnabled: true,
  }),
  list_pages: list({ width: 900, height: 1600, horizontal: true, touchScroll: false }),
  _edge: low({
    _night: image('res/travel/edge.png', { x: -120, y: 1330, width: 1140, height: 270, mouseEnabled: false }),
  }),
  box_top: sprite(
    {},
    {
      _above: image('res/common/element/vq_titlebar.png', { y: 1, width: 1140, height: 112, scaleY: -1 }),
      _bar: image('res/common/element/vq_titlebar.png', { width: 1140, height: 112 }),
      ...ornamentedTitle('江湖游历', 900, 56),
      btn_close: backButton({ x: 16, y: 18 }),
      btn_merchant: namedSign(
        `${SIGN}shop.png`,
        '行商',
        SIZE,
        { x: 788, y: 136, visible: false },
        {
          lb_merchant: underSign(),
          lb_red_merchant: countOnSign(),
        },
      ),
      btn_fight: namedSign(
        `${SIGN}shenbing.png`,
        '拦路',
        SIZE,
        { x: 788, y: 300, visible: false },
        {
          lb_fight: underSign(),
          lb_red_fight: countOnSign(),
        },
      ),
    },
  ),
  _low: low({
    btn_left: image(ARROW, { x: 300, y: 1508, width: 70, height: 70, anchorX: 0.5, scaleX: -1, mouseEnabled: true }),
    btn_right: image(ARROW, { x: 600, y: 1508, width: 70, height: 70, anchorX: 0.5, mouseEnabled: true }),
    lb_page: name('', { on: 'night', x: 370, y: 1518, width: 160, align: 'center', fontSize: 34 }),
    btn_game: namedSign(`${SIGN}pingtu.png`, '解谜', 100, { x: 762, y: 1424 }),
  }),
});
export default ui;
export class TravelUI extends layoutClass<typeof ui>('uilayer/travel/Travel.scene') {}
