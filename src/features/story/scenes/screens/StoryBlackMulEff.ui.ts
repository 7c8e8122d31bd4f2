/*
 * Lays out the effect screen: the two grounds, and above them a sprite at the centre, 450, 800,
 * whose child `spr_eff` takes the effects.
 */
import { box, layout, layoutClass, sprite } from '../../../../engine';
import { middle } from '../../../../ui/widgets/low.ui';
import { grounds } from './screenParts.ui';

const ui = layout('uilayer/story/StoryBlackMulEff.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    { _middle: middle({ ...grounds(), _centre: sprite({ x: 450, y: 800 }, { spr_eff: sprite() }) }) },
  ),
});
export default ui;
export class StoryBlackMulEffUI extends layoutClass<typeof ui>('uilayer/story/StoryBlackMulEff.scene') {}
