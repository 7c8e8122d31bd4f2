import { sprite } from '../../../engine';
import { mainButton, secondButton } from '../../../ui/widgets/look';

/** The buttons that use some or all of a stack, around the middle of a pop-up. */
/* @__NO_SIDE_EFFECTS__ */
export function useButtons(y: number) {
  return sprite(
    { x: 360, y },
    {
      btn_use: secondButton('使用', { x: -164, anchorX: 0.5 }),
      btn_useall: mainButton('全部使用', { x: 164, anchorX: 0.5 }),
    },
  );
}
