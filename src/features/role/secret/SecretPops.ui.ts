/*
 * Lays out the popups of the secret pieces and the cells of their lists, and makes from each
 * layout a class that the logic extends or opens. Cells are defined before the popups because the
 * lists take them as `cell`. The keys become the members that the logic uses, so renaming one
 * means changing both sides. Texts and pictures left empty here are filled in at run time.
 */
import { box, htmlLabel, image, inner, layout, layoutClass, list, panel, sprite } from '../../../engine';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import {
  body,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  popupFrame,
  quietButton,
  redDot,
  secondButton,
} from '../../../ui/widgets/look';

const ELEMENT = 'res/common/element/';
/**
 * The frame behind a piece, shared by both kinds of cell. Icons are 100 wide and stand 10 further
 * in on each side, which centres them.
 */
const CELL = { width: 120, height: 120 } as const;

/**
 * The ground is 146 high in a cell of 152, which leaves a gap of 6 between rows.
 */
const wear = layout('uilayer/secret/SecretWearItem.scene', 640, 152, {
  _ground: listRow({ width: 640, height: 146 }),
  img_bg: image('', { x: 16, y: 13, ...CELL }),
  img_icon: image('', { x: 26, y: 23, width: 100, height: 100 }),
  lb_name: name('', { x: 156, y: 26, fontSize: 29 }),
  lb_intensify: name('', { x: 156, y: 78, fontSize: 27, color: '#964a14' }),
  img_xiake: image('', { x: 236, y: 72, width: 54, height: 54 }),
  lb_xiake: hint('佩带者', { x: 298, y: 64 }),
  lb_xiake_name: body('', { x: 298, y: 92, width: 120, fontSize: 26, overflow: 'shrink' }),
  btn_look: quietButton('查看', { small: true, x: 440, y: 12, width: 180, height: 56 }),
  btn_take_on: secondButton('佩带', { small: true, x: 440, y: 76, width: 180, height: 56 }),
});
/**
 * The path has to be the one given to `layout` above; the type argument alone does not tie the two
 * together.
 */
export class SecretWearItemUI extends layoutClass<typeof wear>('uilayer/secret/SecretWearItem.scene') {}

/**
 * The list is 912 high and shows exactly six rows of 152.
 */
const wearPop = layout('uilayer/secret/SecretWearPop.scene', 720, 1060, {
  root: popupFrame(
    '佩带绝学',
    { height: 1060 },
    { list_items: list({ x: 40, y: 104, width: 640, height: 912, cell: wear }) },
  ),
});
export class SecretWearPopUI extends layoutClass<typeof wearPop>('uilayer/secret/SecretWearPop.scene') {}

/**
 * Three columns for name, value and bonus. Both the info popup and the intensifying popup use this
 * cell, so a change of its size affects two lists.
 */
const attribute = layout('uilayer/secret/SecretInfoAttrItem.scene', 600, 44, {
  lb_name: body('', { width: 190, fontSize: 26 }),
  lb_base: body('', { x: 200, width: 150, fontSize: 26 }),
  lb_add: body('', { x: 350, width: 250, fontSize: 26 }),
});
/**
 * Base of the plain attribute row and, through it, of the one used while intensifying.
 */
export class SecretInfoAttrItemUI extends layoutClass<typeof attribute>('uilayer/secret/SecretInfoAttrItem.scene') {}

/**
 * The description is an HTML label because its text is set through `html`; a long one wraps and
 * then shrinks to stay within the row.
 */
const suit = layout('uilayer/secret/SecretInfoSuitItem.scene', 600, 70, {
  lb_name: name('', { width: 120, fontSize: 26 }),
  lb_des: htmlLabel('', { x: 124, y: 2, width: 470, height: 62, fontSize: 26, wordWrap: true, overflow: 'shrink' }),
});
export class SecretInfoSuitItemUI extends layoutClass<typeof suit>('uilayer/secret/SecretInfoSuitItem.scene') {}

/**
 * The suit list is 212 high, enough for the three tiers of 70 that a suit has. The boxes in
 * `box_btns` get their places from the popup's code, which shows only those that apply. The red
 * dot lies inside `box_intensify`, so it moves and disappears with that button.
 */
const info = layout('uilayer/secret/SecretInfoPop.scene', 720, 1120, {
  root: popupFrame(
    '绝学',
    { height: 1120 },
    {
      item: inner(goodsItem1, { x: 60, y: 106 }),
      lb_name: name('', { x: 216, y: 146, fontSize: 36 }),
      _attrs: innerPanel({ x: 36, y: 266, width: 648, height: 330 }),
      list_attrs: list({ x: 60, y: 286, width: 600, height: 294, cell: attribute }),
      _suits: innerPanel({ x: 36, y: 612, width: 648, height: 250 }),
      list_suits: list({ x: 60, y: 634, width: 600, height: 212, cell: suit }),
      box_btns: box(
        { x: 36, y: 900, width: 648, height: 170 },
        {
          box_take_off: box({ y: 0, width: 280, height: 84 }, { btn_take_off: secondButton('卸下') }),
          box_change: box({ width: 280, height: 84 }, { btn_change: secondButton('更换') }),
          box_take_on: box({ width: 280, height: 84 }, { btn_take_on: secondButton('佩带') }),
          box_intensify: box(
            { width: 280, height: 84 },
            { btn_intensify: mainButton('强化'), img_red_intensify: redDot(280) },
          ),
        },
      ),
    },
  ),
});
export class SecretInfoPopUI extends layoutClass<typeof info>('uilayer/secret/SecretInfoPop.scene') {}

/**
 * The list in the popup is 684 wide: five cells of 132 with gaps of 4 take 676, and a sixth would
 * not fit. Its height of 450 makes three rows. Frame, icon and selection mark share the centre
 * 63,63.
 */
const food = layout('uilayer/secret/SecretIntensifyItem.scene', 132, 150, {
  btn_ok: box({ width: 126, height: 140, mouseEnabled: true }),
  img_bg: image('', { x: 3, y: 3, ...CELL }),
  img_icon: image('', { x: 13, y: 13, width: 100, height: 100 }),
  lb_intensify: name('', { on: 'night', x: 10, y: 92, width: 106, align: 'right', fontSize: 26 }),
  img_xiake: image('', { x: 0, y: 0, width: 46, height: 46 }),
  sp_select: image(`${ELEMENT}vq_dui_02.png`, { x: 28, y: 28, width: 70, height: 70 }),
});
/**
 * `btn_ok` must exist once the constructor has run, since the subclass adds its click listener
 * right after `super()`.
 */
export class SecretIntensifyItemUI extends layoutClass<typeof food>('uilayer/secret/SecretIntensifyItem.scene') {}

/** As wide as `EXP_W`. */
const BAR = { width: 400, height: 26 } as const;

/**
 * `pl_exp` lies exactly over `_track`, and the logic changes only the width of that panel. The
 * fill inside keeps its full width and is cut off by the panel, so the picture is not squeezed.
 * `lb_exp` is centred on the whole bar and stays put as the bar grows. `sp_effects` comes last so
 * that the flying lights are drawn above the lists and the icon.
 */
const intensify = layout('uilayer/secret/SecretIntensifyPop.scene', 760, 1280, {
  root: popupFrame(
    '强化绝学',
    { width: 760, height: 1280 },
    {
      img_icon: image('', { x: 60, y: 110, width: 130, height: 130 }),
      lb_lv: name('', { x: 220, y: 120, fontSize: 36 }),
      lb_lv_next: name('', { x: 330, y: 120, fontSize: 36 }),
      _track: image(`${ELEMENT}vq_progressbg.png`, { x: 220, y: 190, ...BAR, sliceGrid: '8,12,8,12' }),
      pl_exp: panel(
        { x: 220, y: 190, ...BAR },
        { _fill: image(`${ELEMENT}vq_progress_yellow.png`, { ...BAR, sliceGrid: '6,10,6,10' }) },
      ),
      lb_exp: name('', { on: 'night', x: 220, y: 188, width: BAR.width, align: 'center', fontSize: 26, stroke: 3 }),
      _attrs: innerPanel({ x: 36, y: 266, width: 688, height: 282 }),
      list_attrs: list({ x: 66, y: 284, width: 600, height: 248, cell: attribute }),
      _food: hint('选几件用不上的，化作它的底子', { x: 44, y: 564 }),
      list_items: list({ x: 40, y: 604, width: 684, height: 450, cell: food, spaceX: 4 }),
      box_cost: box(
        { x: 300, y: 1080, width: 200, height: 50 },
        { img_cost: image('', { width: 46, height: 46 }), lb_cost: name('', { x: 54, y: 6, fontSize: 28 }) },
      ),
      btn_intensify: mainButton('强化', { x: 240, y: 1146 }),
      sp_effects: sprite({}),
    },
  ),
});
export class SecretIntensifyPopUI extends layoutClass<typeof intensify>('uilayer/secret/SecretIntensifyPop.scene') {}
