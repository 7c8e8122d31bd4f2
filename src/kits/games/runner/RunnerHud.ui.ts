/*
 * Describes the layers of a running game and the readings above them, and makes of them the base
 * class of `RunnerHud`. The four road layers come first, so score and clock are drawn over them.
 * The layers have no place here; `fitScreen` gives them one. Score and large clock start hidden:
 * `begin` of the runner shows the one, `setTime` the other.
 */
import { fontClip, image, label, layout, layoutClass, sprite } from '../../../engine';
import { plaque } from '../../../ui/widgets/look';

const ART = 'res/sgame/paoku/';
/**
 * The characters that the score's picture holds, in its order; the score itself needs only the
 * digits.
 */
const DIGITS = '0123456789()*/,.+-abcd';

/** The road, and over it score, time and hit points. */
const ui = layout('uilayer/sgame/paoku/PaokuSys.scene', 900, 1600, {
  sprMap: sprite(),
  sprYuanjin: sprite(),
  sprBuild: sprite(),
  sprUnit: sprite(),
  sprJifen: sprite(
    { visible: false },
    {
      img_lives: plaque({ x: -434, y: 18, width: 258, height: 62 }),
      sp_lives: sprite({ x: -426, y: 25 }),
      imgJifenBack: plaque({ x: -180, y: 92, width: 360, height: 138 }),
      sp_score: sprite(
        { y: 136 },
        {
          imgJifen: image(`${ART}text_01.png`, { y: -23, width: 161, height: 46 }),
          fcJifen: fontClip('res/common/number/vq_textnum_04.png', { y: -21, sheet: DIGITS }),
        },
      ),
      laTime: label('', {
        x: -180,
        y: 176,
        width: 360,
        align: 'center',
        fontSize: 32,
        bold: true,
        color: '#fbf6ea',
      }),
    },
  ),
  sprTimeBig: sprite(
    { visible: false },
    {
      _ground: image('res/act2305/act230501/qgdi_bg_01.png', { anchorX: 0.5, anchorY: 0.5, scaleX: 0.8, scaleY: 0.8 }),
      fcTime: fontClip('res/number/qg_number.png', {
        x: -150,
        y: -41,
        width: 428,
        align: 'center',
        scaleX: 0.7,
        scaleY: 0.7,
        sheet: '0123456789',
      }),
    },
  ),
});
export default ui;
export class RunnerHudUI extends layoutClass<typeof ui>('uilayer/sgame/paoku/PaokuSys.scene') {}
