/*
 * Builds the nodes of the upper part of a player's card as a plain object, which a layout spreads
 * among its own children.
 */
import { hbox, image } from '../../../engine';
import { room } from '../../../framework/places/room.ui';
import { body, name, plaque } from '../../../ui/widgets/look';

const EDGE = 16;

/** The upper part of a player's card, `width` wide: head, name, title and power on the terrace. */
/* @__NO_SIDE_EFFECTS__ */
export function personNodes(width: number) {
  // With a width of 840 the terrace runs from 16 to 824 and the plaque from 222 to 808, leaving 16
  // between their right edges. The title picture starts hidden.
  return {
    _place: room('terrace', { x: EDGE, y: 80, width: width - 2 * EDGE, height: 210 }),
    _plate: plaque({ x: 222, y: 92, width: width - 222 - 2 * EDGE, height: 184 }),
    img_head: image('', { x: 40, y: 104, width: 164, height: 164 }),
    lb_name: name('', { x: 240, y: 102, fontSize: 36, on: 'night' }),
    img_title: image('', { x: 236, y: 158, width: 200, height: 56, visible: false }),
    _power: hbox(
      { x: 240, y: 222, width: 420, height: 46, space: 8 },
      {
        _caption: body('战力', { height: 46, valign: 'middle', on: 'night' }),
        lb_power: name('', { height: 46, valign: 'middle', fontSize: 34, color: '#f4b468' }),
      },
    ),
  };
}
