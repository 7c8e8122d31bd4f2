import { box, image } from '../../../engine';
import { body, name } from '../../../ui/widgets/look';

/** The upper part of a player's card: head, name, title, power. */
/* @__NO_SIDE_EFFECTS__ */
export function personNodes() {
  return {
    img_head: image('', { x: 48, y: 108, width: 164, height: 164 }),
    lb_name: name('', { x: 236, y: 104, fontSize: 36 }),
    img_title: image('', { x: 236, y: 158, width: 200, height: 56, visible: false }),
    _power: box(
      { x: 236, y: 226, width: 420, height: 46 },
      {
        _caption: body('战力', { height: 46, valign: 'middle' }),
        lb_power: name('', { x: 60, height: 46, valign: 'middle', fontSize: 34, color: '#964a14' }),
      },
    ),
  };
}
