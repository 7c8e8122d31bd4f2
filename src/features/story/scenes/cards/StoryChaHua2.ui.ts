/*
 * Lays out a large picture on a sheet of paper, with the shared touch area over the screen; the
 * picture has no skin until the view sets one.
 */
import { box, image, layout, layoutClass } from '../../../../engine';
import { paper } from '../../../../ui/widgets/look';
import { middle } from '../../../../ui/widgets/low.ui';
import { touchToGoOn } from './cardParts.ui';

/**
 * The paper shows 18 points round the picture.
 */
const ui = layout('uilayer/story/StoryChaHua2.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _middle: middle({
        _paper: paper({ x: 12, y: 282, width: 876, height: 936 }),
        img_pic: image('', { x: 30, y: 300, width: 840, height: 900 }),
        ...touchToGoOn(),
      }),
    },
  ),
});
export default ui;
export class StoryChaHua2UI extends layoutClass<typeof ui>('uilayer/story/StoryChaHua2.scene') {}
