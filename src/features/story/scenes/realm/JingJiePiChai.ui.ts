/*
 * Lays out the wood-chopping scene on a stage of 900 by 1600, with the log, the bar and the start
 * button over a shade. The click area btn_view reaches from -120 to 1020 across and from -214 to
 * 1814 down, so a stroke beside the stage still counts.
 */
import { box, layout, layoutClass, sprite } from '../../../../engine';
import { mainButton } from '../../../../ui/widgets/look';
import { middle } from '../../../../ui/widgets/low.ui';
import { choppingBar } from '../chopping/choppingParts.ui';
import { sceneShade } from '../screens/screenParts.ui';

const ui = layout('uilayer/jingjie/JingJiePiChai.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _middle: middle({
        _shade: sceneShade(),
        btn_view: box({ x: -120, y: -214, width: 1140, height: 2028, mouseEnabled: true }),
        spr_log: sprite({ x: 450, y: 900 }),
        lidaoSp: sprite({ x: 69, y: 1160 }, choppingBar(381, [608, 191, 38])),
        btn_game: mainButton('开始劈柴', { x: 310, y: 1270 }),
      }),
    },
  ),
});
export default ui;
export class JingJiePiChaiUI extends layoutClass<typeof ui>('uilayer/jingjie/JingJiePiChai.scene') {}
