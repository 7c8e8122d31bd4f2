/*
 * Lays out three scenes: the page with the day's bag, a single egg, and the page that holds the
 * eggs. Each layout constant gives its type to the class below it, so the pages reach the parts by
 * these keys. LuckyBag fills the empty skins and texts of the first scene at run time.
 */
import { box, button, htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { mainButton, name, plaque, redDot } from '../../../ui/widgets/look';

/**
 * As wide as the pages, so centred text stands in their middle. The const assertion keeps 'center'
 * and 'night' as literal types when the object is spread into a label.
 */
const MIDDLE = { width: 900, align: 'center', on: 'night' } as const;

/** The bag of the day. */
const bag = layout('uilayer/yuandan/YuanDanFuDai.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040, ...spare({ grows: 1 }) }),
  sp_body: box(
    { y: 500, width: 900, height: 900, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      _day: plaque({ x: 270, y: -12, width: 360, height: 76 }),
      lb_day: name('', { ...MIDDLE, fontSize: 36 }),
      img_bag: image('', { x: 270, y: 90, width: 360, height: 360 }),
      _band: plaque({ x: 100, y: 490, width: 700, height: 190 }),
      sp_goods: sprite({ x: 450, y: 585 }),
      btn_take: mainButton('领福袋', { x: 310, y: 730 }),
      img_red: redDot(590, { y: 724 }),
      img_taken: image('res/common/artword/vq_yz_ylq.png', { x: 375, y: 716, width: 150, height: 106 }),
    },
  ),
});
/**
 * The path repeats the one given to layout above, so a rename has to change both. img_taken spans
 * x 375 to 525, the middle of the 900, at about the height of btn_take; the two can share the
 * place because LuckyBag.draw shows one or the other.
 */
export class LuckyBagUI extends layoutClass<typeof bag>('uilayer/yuandan/YuanDanFuDai.scene') {}

/**
 * The egg turns and scales about its own middle, since x 95 is half of 190 and both anchors are
 * 0.5. The goods start from the same point, and img_inside from 45 to 145 is centred on it too.
 * The frame and img_inside take no mouse, which leaves the click to btn_choose.
 */
const egg = layout('uilayer/yuandan/YuanDanJDItem.scene', 190, 330, {
  img_choice: image('res/newbie/GG_2002.png', {
    y: 10,
    width: 190,
    height: 240,
    sliceGrid: '60,60,60,60',
    mouseEnabled: false,
    visible: false,
  }),
  img_nest: image('', { x: -5, y: 168, width: 200, height: 84 }),
  img_egg: image('', { x: 95, y: 130, width: 180, height: 180, anchorX: 0.5, anchorY: 0.5 }),
  img_inside: button('', { x: 45, y: 80, width: 100, height: 100, states: 2, selected: true, mouseEnabled: false }),
  sp_goods: sprite({ x: 95, y: 130 }),
  btn_choose: button('', { width: 190, height: 260 }),
});
export class EggUI extends layoutClass<typeof egg>('uilayer/yuandan/YuanDanJDItem.scene') {}

/** Four eggs of a layer, and what the way up brings. */
const eggs = layout('uilayer/yuandan/YuanDanJinDan.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040, ...spare({ grows: 1 }) }),
  sp_body: box(
    { y: 470, width: 900, height: 980, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      _layer: plaque({ x: 330, y: -14, width: 240, height: 76 }),
      lb_layer: name('', { ...MIDDLE, fontSize: 36 }),
      _band: plaque({ x: 100, y: 84, width: 700, height: 190 }),
      lb_prize: name('爬到顶层，可能敲出', { ...MIDDLE, y: 96, fontSize: 26 }),
      sp_prize: sprite({ x: 450, y: 196 }),
      sp_eggs: sprite({ x: 55, y: 380 }),
      lb_cost: htmlLabel('', { y: 696, width: 900, align: 'center', fontSize: 32, color: '#2b3538' }),
      btn_go: mainButton('', { x: 310, y: 760 }),
      img_red: redDot(590, { y: 754 }),
      img_taken: image('res/common/artword/vq_yz_ylq.png', { x: 375, y: 750, width: 150, height: 106 }),
    },
  ),
});
export class EggPageUI extends layoutClass<typeof eggs>('uilayer/yuandan/YuanDanJinDan.scene') {}
