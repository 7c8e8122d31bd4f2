/*
 * Lays out the column captions: both grounds, hidden until one is chosen, and an invisible label
 * that only lends its width, colour and font to the columns.
 */
import { box, label, layout, layoutClass } from '../../../../engine';
import { middle } from '../../../../ui/widgets/low.ui';
import { grounds } from './screenParts.ui';

const ui = layout('uilayer/story/StoryBlackCap.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _middle: middle(grounds()),
      lb_exp: label('', { width: 44, color: '#f0ddac', font: 'serif', bold: true, visible: false }),
    },
  ),
});
export default ui;
export class StoryBlackCapUI extends layoutClass<typeof ui>('uilayer/story/StoryBlackCap.scene') {}
