/*
 * Lays out the speech bubble: the background rises from the origin and the label is anchored at
 * its own centre, so StoryDialog.fit can centre the text at half the background's height.
 */
import { htmlLabel, layout, layoutClass } from '../../engine';
import { plaque } from '../widgets/look';

// The bubble stands on its origin and is centred there.
const ui = layout('uilayer/story/StoryDialog.scene', 280, 122, {
  img_bg: plaque({ width: 280, height: 58, anchorX: 0.5, anchorY: 1 }),
  lb_content: htmlLabel('', {
    anchorX: 0.5,
    anchorY: 0.5,
    fontSize: 26,
    leading: -3,
    color: '#fbf6ea',
    wordWrap: false,
    overflow: 'shrink',
  }),
});
export default ui;
export class StoryDialogUI extends layoutClass<typeof ui>('uilayer/story/StoryDialog.scene') {}
