/*
 * Lays out the flying text over its plaque. The size of the plaque is a starting value; FlyWord
 * fits it to the text.
 */
import { box, htmlLabel, layout, layoutClass } from '../../engine';
import { plaque } from '../widgets/look';

const ui = layout('uilayer/common/FlyWord.scene', 780, 72, {
  root: box(
    { width: 780, height: 72 },
    {
      img_bg: plaque({ width: 780, height: 72 }),
      lbl_tip: htmlLabel('', { x: 40, width: 700, align: 'center', fontSize: 28, color: '#fbf6ea' }),
    },
  ),
});
export default ui;
export class FlyWordUI extends layoutClass<typeof ui>('uilayer/common/FlyWord.scene') {}
