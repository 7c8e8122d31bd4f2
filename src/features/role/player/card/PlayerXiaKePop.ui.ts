/*
 * Lays out the hero pop-up, 720 by 1010, from the head and growth line down to the weapons. The
 * sprites spr_head, spr_arts and box_weapons are empty holders that PlayerXiaKePop fills with
 * cells.
 */
import { box, layout, layoutClass, row, sprite } from '../../../../engine';
import { body, hint, innerPanel, name, popupFrame } from '../../../../ui/widgets/look';

/**
 * The names and values of the attributes are two rows with the same count and the same 206, so
 * each value stays beside its name; change both together. Within a column the name starts at 24
 * and the value at 82.
 */
const ui = layout('uilayer/playerinfo/PlayerXiaKePop.scene', 720, 1010, {
  root: popupFrame(
    '侠客',
    { height: 1010 },
    {
      spr_head: sprite({ x: 48, y: 108 }),
      lb_name: name('', { x: 224, y: 104, fontSize: 36 }),
      lb_growth: body('', { x: 224, y: 162 }),
      _power: box(
        { x: 224, y: 208, width: 440, height: 46 },
        {
          _caption: body('战力', { height: 46, valign: 'middle' }),
          lb_power: name('', { x: 60, height: 46, valign: 'middle', fontSize: 34, color: '#964a14' }),
        },
      ),
      _attributes: innerPanel(
        { x: 48, y: 284, width: 624, height: 72 },
        {
          _names: row('lb_attrName', 3, 206, () => hint('', { x: 24, height: 72, valign: 'middle' })),
          _values: row('lb_attr', 3, 206, () => body('', { x: 82, height: 72, valign: 'middle', bold: true })),
        },
      ),
      _arts: name('功法', { x: 48, y: 376, fontSize: 28 }),
      spr_arts: sprite({ x: 62, y: 424 }),
      _weapons: name('神兵', { x: 48, y: 694, fontSize: 28 }),
      box_weapons: sprite({ x: 48, y: 742 }),
    },
  ),
});
export default ui;
export class PlayerXiaKePopUI extends layoutClass<typeof ui>('uilayer/playerinfo/PlayerXiaKePop.scene') {}
