/*
 * Places the parts of the secret window and of its four kinds of cells. The wheel's measures come
 * first and the paper and lists below are derived from them, so moving or resizing the wheel
 * shifts everything underneath. Secret fills the empty parts, adds the slots and heroes to their
 * containers, and takes taps through box_click, which lies over the slots.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import { body, hint, innerPanel, name, plaque, redDot, windowFrame } from '../../../ui/widgets/look';

/**
 * The name is wider than the cell and starts at -30, so its centre is at 50, right below the
 * middle of the head.
 */
const hero = layout('uilayer/secret/SecretXiakeItem.scene', 100, 130, {
  btn_ok: box({ width: 100, height: 120, mouseEnabled: true }),
  img_head: image('', { x: 5, width: 90, height: 90 }),
  lb_name: name('', { on: 'night', x: -30, y: 94, width: 160, align: 'center', fontSize: 26 }),
});
export class SecretXiakeItemUI extends layoutClass<typeof hero>('uilayer/secret/SecretXiakeItem.scene') {}

/**
 * The level's text begins at 128, just under the plaque, which is why the cell is taller than it
 * is wide.
 */
const slot = layout('uilayer/secret/SecretSlot.scene', 130, 160, {
  img_ground: plaque({ width: 130, height: 130 }),
  img_add: image('res/common/element/vq_add_01.png', { x: 43, y: 43, width: 44, height: 44 }),
  img_icon: image('', { x: 10, y: 10, width: 110, height: 110 }),
  lb_intensify: name('', { on: 'night', y: 128, width: 130, align: 'center', fontSize: 26, color: '#f0ddac' }),
  img_redAdd: redDot(126, { y: 0 }),
  img_redIntensify: redDot(126, { y: 0 }),
});
export class SecretSlotUI extends layoutClass<typeof slot>('uilayer/secret/SecretSlot.scene') {}

const attribute = layout('uilayer/secret/SecretAttrItem.scene', 370, 44, {
  lb_name: body('', { width: 350, fontSize: 26 }),
});
export class SecretAttrItemUI extends layoutClass<typeof attribute>('uilayer/secret/SecretAttrItem.scene') {}

/**
 * Four cells of 96 fill the list's height of 384. A long description shrinks to fit its 56 points
 * instead of pushing the next suit down.
 */
const suit = layout('uilayer/secret/SecretSuitItem.scene', 380, 96, {
  lb_name: name('', { width: 370, fontSize: 26 }),
  lb_des: htmlLabel('', { y: 36, width: 370, height: 56, fontSize: 26, wordWrap: true, overflow: 'shrink' }),
});
export class SecretSuitItemUI extends layoutClass<typeof suit>('uilayer/secret/SecretSuitItem.scene') {}

/** Its slots and lights are drawn for 520 points. */
const SIZE = 1.25;
/**
 * 520 * 1.25 makes 650, and with 125 on either side that fills the width of 900. The picture, the
 * box for taps and the search for the part that was hit share this size and have to stay equal.
 */
export const WHEEL = { x: 125, y: 296, size: 520 * SIZE, scale: SIZE } as const;
/**
 * 296 + 650 = 946, so the paper starts at 992 and the lists at 1068.
 */
const WHEEL_END = WHEEL.y + WHEEL.size;
const PAPER_Y = WHEEL_END + 46;
const LISTS_Y = PAPER_Y + 76;

/**
 * Shared by the hints of both lists, which add their own x. They begin at 1238, well inside the
 * grounds that reach from 1068 to 1488.
 */
const NOTHING = { y: LISTS_Y + 170, width: 366, align: 'center', leading: 10, fontSize: 27 } as const;

const ui = layout('uilayer/secret/Secret.scene', 900, 1600, {
  root: windowFrame(
    '绝学',
    {
      // The wheel's thin lines are seen before a dark ground only.
      _dim: plaque({ x: 16, y: 118, width: 868, height: WHEEL_END + 34 - 118 }),
      sp_effect_bg: sprite({ y: 0 }),
      box_strip: box(
        { y: 130, width: 900, height: 150, mouseEnabled: true },
        { box_xiake: box({ width: 900, height: 150 }) },
      ),
      img_wheel: image('res/secret/wheel.png', { x: WHEEL.x, y: WHEEL.y, width: WHEEL.size, height: WHEEL.size }),
      sp_effect: sprite({ x: 450, y: WHEEL.y + WHEEL.size / 2, scaleX: SIZE, scaleY: SIZE }),
      sp_slots: sprite({ x: WHEEL.x, y: WHEEL.y }),
      box_click: box({ x: WHEEL.x, y: WHEEL.y, width: WHEEL.size, height: WHEEL.size, mouseEnabled: true }),
      _attrs: name('所得属性', { x: 56, y: LISTS_Y - 46, fontSize: 28 }),
      _attrGround: innerPanel({ x: 36, y: LISTS_Y, width: 406, height: 420 }),
      list_attrs: list({ x: 56, y: LISTS_Y + 20, width: 370, height: 384, cell: attribute }),
      _suits: name('成套之效', { x: 476, y: LISTS_Y - 46, fontSize: 28 }),
      _suitGround: innerPanel({ x: 458, y: LISTS_Y, width: 406, height: 420 }),
      list_suits: list({ x: 474, y: LISTS_Y + 20, width: 380, height: 384, cell: suit }),
      lb_empty: hint('六处空空\n学点什么傍身吧', { x: 56, ...NOTHING }),
      lb_noSuit: hint('同套的凑到一处\n另有一份效力', { x: 478, ...NOTHING }),
    },
    { paperY: PAPER_Y, paperHeight: 560, place: 'library', placeHeight: 800, short: true },
  ),
});
export default ui;
export class SecretUI extends layoutClass<typeof ui>('uilayer/secret/Secret.scene') {}
