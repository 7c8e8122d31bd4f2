/*
 * Lays out an aside in a box of 900 by 1600: a shade darkens the scene, and above it a sprite at
 * 450, 1180 holds the label for the words, empty at first.
 */
import { box, layout, layoutClass, sprite } from '../../../../engine';
import { body } from '../../../../ui/widgets/look';
import { middle } from '../../../../ui/widgets/low.ui';
import { sceneShade } from './screenParts.ui';

const ui = layout('uilayer/story/StoryAside.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _middle: middle({
        _shade: sceneShade(),
        spr_words: sprite({ x: 450, y: 1180 }, { lb_word: body('', { on: 'night', fontSize: 34 }) }),
      }),
    },
  ),
});
export default ui;
export class StoryAsideUI extends layoutClass<typeof ui>('uilayer/story/StoryAside.scene') {}
