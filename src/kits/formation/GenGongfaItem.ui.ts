/*
 * Lays out a square of 116 in which the plus sign, the goods, the name and the lock lie over each
 * other; the code that fills it shows those that fit the slot's state. The box for taps comes last
 * and covers the square, so it gets them whatever is shown. The name plate reaches 14 beyond
 * either side and 12 below, which neighbours must leave free.
 */
import { box, image, inner, layout, layoutClass } from '../../engine';
import { goodsItem1 } from '../../ui/widgets/GoodsItem.ui';
import { hint, plaque, redDot } from '../../ui/widgets/look';

const ELEMENT = 'res/common/element/';

/** A slot of a hero, or an unworn manual. */
const cell = layout('uilayer/general/GenGongfaItem.scene', 116, 116, {
  img_bg: plaque({ width: 116, height: 116 }),
  img_add: image(`${ELEMENT}vq_add_01.png`, { x: 38, y: 38, width: 40, height: 40 }),
  item: inner(goodsItem1, { scaleX: 0.88, scaleY: 0.88, mouseEnabled: false }),
  box_name: plaque(
    { x: -14, y: 94, width: 144, height: 34 },
    {
      lb_name: hint('', {
        on: 'night',
        width: 144,
        height: 34,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
        overflow: 'shrink',
      }),
    },
  ),
  box_lock: box(
    {},
    {
      img_lockbg: image(`${ELEMENT}vq_mask_02.png`, { x: 5, y: 5, width: 106, height: 106, alpha: 0.55 }),
      _lock: image(`${ELEMENT}vq_lock.png`, { x: 38, y: 24, width: 40, height: 40 }),
      lb_lock: hint('', { on: 'night', y: 70, width: 116, align: 'center' }),
    },
  ),
  img_red: redDot(116),
  btn_tap: box({ width: 116, height: 116 }),
});
export class GenGongfaItemUI extends layoutClass<typeof cell>('uilayer/general/GenGongfaItem.scene') {}
