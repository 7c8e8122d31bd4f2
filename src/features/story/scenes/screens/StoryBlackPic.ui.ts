/*
 * Lays out the picture column: the two grounds, and at the centre, 450, 800, the sprite `spr_bg`,
 * which takes the pictures and is moved as a whole.
 */
import { box, layout, layoutClass, sprite } from '../../../../engine';
import { middle } from '../../../../ui/widgets/low.ui';
import { grounds } from './screenParts.ui';

const ui = layout('uilayer/story/StoryBlackPic.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    { _middle: middle({ ...grounds(), _centre: sprite({ x: 450, y: 800 }, { spr_bg: sprite() }) }) },
  ),
});
export default ui;
export class StoryBlackPicUI extends layoutClass<typeof ui>('uilayer/story/StoryBlackPic.scene') {}
