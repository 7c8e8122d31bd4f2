/*
 * Describes the window of the wheat run: a bare sprite for the runner, the end panel over it and a
 * button to leave. The panel starts hidden, and `sp_exp` in it is the place where the window's
 * code puts the step bar.
 */
import { image, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { backButton, paper, plaque } from '../../../ui/widgets/look';

/** The runner on the whole screen, and at its end the rewards. */
const ui = layout('uilayer/sgame/paoku/PaokuMain.scene', 900, 1600, {
  sp_main: sprite(),
  spr_end: sprite(
    { y: 560, visible: false },
    {
      _ground: paper({ x: 60, width: 780, height: 330 }),
      _plaque: plaque({ x: 190, y: -50, width: 520, height: 130 }),
      _over: image('res/sgame/paoku/text_yxjs.png', { x: 450, y: 15, anchorX: 0.5, anchorY: 0.5 }),
      sp_exp: sprite({ x: 110, y: 142 }),
    },
  ),
  btn_back: backButton({ x: 24, y: 1512, ...spare({ sinks: 1 }) }),
});
export default ui;
export class PaokuMainUI extends layoutClass<typeof ui>('uilayer/sgame/paoku/PaokuMain.scene') {}
