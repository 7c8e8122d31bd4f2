/*
 * Lays out the target from near by, with the title above and the ring count below. The target is
 * 780 wide, three times its 260 on the range, so its middle falls at x = 10 + 3 * 130 = 400, where
 * `spr_arrow` starts. `ShotReport` moves that sprite by the enlarged offset; the arrow within is
 * tilted about its anchor, which stays on the spot.
 */
import { fontClip, image, layout, layoutClass, sprite } from '../../../engine';
import { name, plaque } from '../../../ui/widgets/look';

/** The target from near by. */
const ui = layout('uilayer/games/ShotReport.scene', 800, 1000, {
  root: sprite(
    { width: 800, height: 1000 },
    {
      img_type: image('', { x: 400, y: -100, width: 420, height: 120, anchorX: 0.5, anchorY: 0.5 }),
      img_target: image('res/sgame/archery/target.png', { x: 10, y: -74, width: 780, height: 1170 }),
      spr_arrow: sprite(
        { x: 400, y: 476 },
        {
          img_arrow: image('res/sgame/archery/arrow.png', { anchorX: 0.5, scaleX: 0.9, scaleY: 0.9, rotation: -24 }),
        },
      ),
      _ring: plaque(
        { x: 270, y: 850, width: 260, height: 96 },
        {
          fc_huan: fontClip('res/common/number/vq_textnum_04.png', {
            x: 30,
            y: 27,
            width: 110,
            align: 'right',
            sheet: '0123456789()*/,.+-abcd',
          }),
          _word: name('环', { on: 'night', x: 156, y: 28, fontSize: 34 }),
        },
      ),
    },
  ),
});
export default ui;
export class ShotReportUI extends layoutClass<typeof ui>('uilayer/games/ShotReport.scene') {}
