/*
 * Lays out a card on a 900 by 1600 stage: a background image that carries a picture, a name and a
 * smaller image, with an empty sprite centred on the same point for effects. The picture and the
 * name start empty, so whoever opens the layout has to fill them in.
 */
import { box, image, layout, layoutClass, sprite } from '../../../../engine';
import { name } from '../../../../ui/widgets/look';
import { middle } from '../../../../ui/widgets/low.ui';
import { sceneShade } from '../screens/screenParts.ui';
import { touchToGoOn } from './cardParts.ui';

/**
 * The children derive from it: the picture is 620 - 166 = 454 wide with 83 free on each side.
 */
const WIDTH = 620;
const HEIGHT = 860;

const ui = layout('uilayer/story/StoryChaHua.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _middle: middle({
        _shade: sceneShade(),
        img_bg: image(
          'res/story/xszy_kapai.png',
          { x: 450, y: 760, width: WIDTH, height: HEIGHT, anchorX: 0.5, anchorY: 0.5 },
          {
            // A sheet lies on the card, inside of its corners.
            img_pic: image('', { x: 83, y: 74, width: WIDTH - 166, height: 610 }),
            lb_name: name('', { x: 40, y: 716, width: WIDTH - 80, height: 72, fontSize: 42, align: 'center' }),
            img_ydc: image('res/story/vq_yz_ydc.png', {
              x: 520,
              y: 690,
              width: 150,
              height: 104,
              anchorX: 0.5,
              anchorY: 0.5,
            }),
          },
        ),
        effroot: sprite({ x: 450, y: 760 }),
        ...touchToGoOn(),
      }),
    },
  ),
});
export default ui;
export class StoryChaHuaUI extends layoutClass<typeof ui>('uilayer/story/StoryChaHua.scene') {}
