/*
 * Lays out a letter as a sheet with a name on it and a cover that comes later in the tree. Both
 * pictures are empty until the view sets them, and the view reads the cover's resting place from
 * here.
 */
import { box, image, layout, layoutClass } from '../../../../engine';
import { name } from '../../../../ui/widgets/look';
import { middle } from '../../../../ui/widgets/low.ui';

/**
 * The touch area reaches 120 past each side: 900 + 240 = 1140.
 */
const ui = layout('uilayer/story/StoryLetter.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _middle: middle({
        img_letter: image(
          '',
          { x: 450, y: 700, width: 640, height: 860, anchorX: 0.5, anchorY: 0.5 },
          {
            lb_name: name('', { x: 78, y: 92, fontSize: 34 }),
          },
        ),
        /** Stands here, turned a little, once the letter is open. */
        img_cover: image('', { x: 560, y: 1180, width: 560, height: 360, rotation: 7, anchorX: 0.5, anchorY: 0.5 }),
        btn_close: box({ x: -120, y: -214, width: 1140, height: 2028, mouseEnabled: true }),
      }),
    },
  ),
});
export default ui;
export class StoryLetterUI extends layoutClass<typeof ui>('uilayer/story/StoryLetter.scene') {}
