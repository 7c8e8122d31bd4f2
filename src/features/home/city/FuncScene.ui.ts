/*
 * Nests the layers of the main city: `manorRoot` is set against the bottom of the screen,
 * `viewRoot` is dragged sideways within it, and `mapRoot` can be shifted by a story on its own.
 * Children are drawn in the order written, so people stand over buildings. `mapRoot` takes no
 * touches, which leaves them to `box_bg` beneath.
 */
import { box, layout, layoutClass, sprite } from '../../../engine';

const WIDTH = 1800;
const HEIGHT = 2048;

const ui = layout('scene/FuncScene.scene', 900, 1600, {
  manorRoot: box(
    { mouseEnabled: true, width: WIDTH, height: HEIGHT },
    {
      viewRoot: box(
        { mouseEnabled: true, width: WIDTH, height: HEIGHT },
        {
          box_bg: box({ mouseEnabled: true, width: WIDTH, height: HEIGHT }),
          mapRoot: sprite(
            { mouseEnabled: false },
            {
              sprmap: sprite(),
              buildRoot: sprite(),
              redRoot: sprite(),
              playRoot: sprite(),
              storyroot: sprite(),
            },
          ),
          /** People of encounters, who can be touched. */
          npcRoot: sprite(),
        },
      ),
    },
  ),
  /** Effects that stand still while the city is dragged. */
  screenEff: sprite({ mouseEnabled: false }),
});
export default ui;
export class FuncSceneUI extends layoutClass<typeof ui>('scene/FuncScene.scene') {}
