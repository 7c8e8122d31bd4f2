/*
 * Lays out the yard, two effect sprites on the same point, the bar with its caption, and a touch
 * area over all of it. Bar and caption start hidden until the game begins.
 */
import { box, image, layout, layoutClass, sprite } from '../../../../engine';
import { name } from '../../../../ui/widgets/look';
import { middle } from '../../../../ui/widgets/low.ui';
import { choppingBar } from '../chopping/choppingParts.ui';

/**
 * The bar is built round 0, so it runs from -425 to 425 and its best zone from -51.5 to 51.5.
 */
const ui = layout('uilayer/churujhjq/ChurujhPiChai.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _middle: middle({
        _yard: image('res/jingjie/jqbg_03.jpg', { x: -120, y: -214, width: 1140, height: 2028 }),
        effsp1: sprite({ x: 450, y: 900 }),
        effsp2: sprite({ x: 450, y: 900 }),
        lidaoSp: sprite({ x: 450, y: 1180, visible: false }, choppingBar(0, [850, 413, 103])),
        lb_djrhwz: name('点击任意位置落斧', {
          x: 250,
          y: 1300,
          width: 400,
          align: 'center',
          fontSize: 28,
          visible: false,
        }),
        btn_bgclick: box({ x: -120, y: -214, width: 1140, height: 2028, mouseEnabled: true }),
      }),
    },
  ),
});
export default ui;
export class ChurujhPiChaiUI extends layoutClass<typeof ui>('uilayer/churujhjq/ChurujhPiChai.scene') {}
