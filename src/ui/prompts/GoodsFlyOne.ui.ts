/*
 * Defines three notices on the same plaque of 520 by 92: one for goods, one for a text and one
 * that can be either. `goods` and `text` build the parts they share, so the code that fills them
 * finds the same names in each.
 */
import { box, htmlLabel, layout, layoutClass } from '../../engine';
import { name, plaque } from '../widgets/look';

const SIZE = { width: 520, height: 92 };
/**
 * x 260 and y 46 are half of the size; with the anchor in the middle the box covers its layout
 * exactly.
 */
const middle = { x: 260, y: 46, anchorX: 0.5, anchorY: 0.5, ...SIZE };

/** A cell, a name and a count in one line. */
const goods = () => ({
  root_jl: box({ y: 46 }),
  lb_name: name('', { height: 92, valign: 'middle', fontSize: 28, on: 'night' }),
  lb_num: name('', { height: 92, valign: 'middle', fontSize: 28, on: 'night' }),
});
const text = () => htmlLabel('', { y: 25, width: 520, align: 'center', fontSize: 28, color: '#fbf6ea' });

const one = layout('uilayer/common/GoodsFlyOne.scene', 520, 92, {
  spr_root: box(middle, { _ground: plaque(SIZE), ...goods() }),
});
export class GoodsFlyOneUI extends layoutClass<typeof one>('uilayer/common/GoodsFlyOne.scene') {}

const word = layout('uilayer/common/GoodsFlyOneWord.scene', 520, 92, {
  spr_root: box(middle, { _ground: plaque(SIZE), lb_tip: text() }),
});
export class GoodsFlyOneWordUI extends layoutClass<typeof word>('uilayer/common/GoodsFlyOneWord.scene') {}

/**
 * Both contents lie in the same place, and the goods stay hidden until GoodsFlyOrWord builds an
 * entry with an item.
 */
const either = layout('uilayer/common/GoodsFlyOrWord.scene', 520, 92, {
  _ground: plaque(SIZE),
  lb_tip: text(),
  sp_good: box({ ...SIZE, visible: false }, goods()),
});
export class GoodsFlyOrWordUI extends layoutClass<typeof either>('uilayer/common/GoodsFlyOrWord.scene') {}
