import { box, image, layout, layoutClass, sprite } from '../../../../engine';
import { quietButton } from '../../../../ui/widgets/look';
import { high } from '../../../../ui/widgets/low.ui';

const ui = layout('uilayer/fuben/FuBen.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      // Shows where the ground doesn't reach, and while it loads.
      _night: image('res/common/element/vq_nightbg.png', { fitAs: 'night', width: 1140, height: 2027 }),
      // Stories shake it; the camera moves what lies in it.
      spr_maproot: sprite({}, { mapoffy: sprite({}, { mapcontrol: sprite() }) }),
      spr_com: sprite(),
      _high: high({ img_jump: quietButton('跳过', { x: 716, y: 39, small: true }) }),
    },
  ),
});
export default ui;
export class FuBenUI extends layoutClass<typeof ui>('uilayer/fuben/FuBen.scene') {}
