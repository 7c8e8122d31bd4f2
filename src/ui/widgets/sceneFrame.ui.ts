import { box, type Children, image } from '../../engine';
import { backButton, helpButton, ornamentedTitle } from './look';

/** A place fills the whole window; it reaches as far as the longest and the widest screen. */
const PLACE = { x: -120, y: -200, width: 1140, height: 2027 };

/** A full window that is a place and not a sheet of paper. */
/* @__NO_SIDE_EFFECTS__ */
export function sceneFrame<C extends Children>(text: string, skin: string, children: C) {
  return box(
    { width: 900, height: 1600 },
    {
      _place: image(skin, PLACE),
      _bar: image('res/common/element/vq_titlebar.png', { width: 1140, height: 112 }),
      ...ornamentedTitle(text, 900, 56),
      btn_close: backButton({ x: 16, y: 18 }),
      btn_sm: helpButton({ x: 826, y: 24 }),
      ...children,
    },
  );
}
