/*
 * Lays out the range with its target, bow and aim, and the plaques for wind, rings and arrows.
 * `Range` slides `img_movetarget` within `sp_target`, whose x it works out from the sweep.
 * `spr_target` marks the target's middle, 130 being half its width of 260, and `land` measures a
 * shot from there. `box_clickbg` takes the presses and is resized to the stage.
 */
import { fontClip, image, label, layout, layoutClass, sprite } from '../../../engine';
import { body, name, plaque } from '../../../ui/widgets/look';
import { high } from '../../../ui/widgets/low.ui';

const ART = 'res/sgame/archery/';
const MARK = 'res/common/element/vq_arrow_01.png';
const DIGITS = '0123456789()*/,.+-abcd';

/**
 * One mark of the wind, anchored in its middle so that a `scaleX` of -1 mirrors it on the spot.
 * Marks stand 36 apart, their own width, and are numbered outwards from the centre at 180.
 * `Range.update` lights them in that order: wind 3 gives two to the right, so 236 and 272 are
 * bright and 308 is faint.
 */
const mark = (x: number, scaleX: number) =>
  image(MARK, { x, y: 59, width: 36, height: 36, anchorX: 0.5, anchorY: 0.5, scaleX });

/** The target across the lake, and the bow before the archer's eyes. */
const ui = layout('uilayer/games/Range.scene', 900, 1600, {
  img_range: image(`${ART}range.jpg`, { x: -120, width: 1140, height: 2027 }),
  _flagLeft: image(`${ART}flag.png`, { x: 30, y: 600 }),
  _flagRight: image(`${ART}flag.png`, { x: 760, y: 600 }),
  sp_target: sprite(
    { y: 383 },
    { img_movetarget: image(`${ART}target.png`, {}, { spr_target: sprite({ x: 130, y: 183 }) }) },
  ),
  img_flying: image(`${ART}arrow.png`, { anchorX: 0.5, visible: false }),
  img_gong: image(`${ART}bow_0.png`, { anchorX: 0.5 }),
  spt_effJian: sprite(),
  spt_arrow: sprite({ visible: false }, { img_arrow: image(`${ART}aim.png`, { anchorX: 0.5, anchorY: 0.5 }) }),
  img_hand: image('res/common/element/finger.png', { visible: false }),
  box_clickbg: sprite({ width: 900, height: 1600, mouseEnabled: true }),
  _high: high({
    sp_wind: plaque(
      { x: 270, y: 14, width: 360, height: 118 },
      {
        img_l_1: mark(124, -1),
        img_l_2: mark(88, -1),
        img_l_3: mark(52, -1),
        img_r_1: mark(236, 1),
        img_r_2: mark(272, 1),
        img_r_3: mark(308, 1),
        img_feng: image('', { x: 180, y: 36, width: 154, height: 44, anchorX: 0.5, anchorY: 0.5 }),
        lb_windpara: label('', {
          x: 130,
          y: 66,
          width: 100,
          align: 'center',
          fontSize: 32,
          bold: true,
          color: '#f0ddac',
        }),
      },
    ),
    _rings: plaque(
      { x: 660, y: 14, width: 224, height: 76 },
      {
        _word: name('环数', { on: 'night', x: 22, y: 20, fontSize: 26 }),
        fc_huan: fontClip('res/common/number/vq_textnum_04.png', { x: 96, y: 17, sheet: DIGITS }),
      },
    ),
    _arrows: plaque(
      { x: 16, y: 110, width: 238, height: 60 },
      { lb_num: body('', { on: 'night', x: 18, y: 16, width: 210, fontSize: 26 }) },
    ),
  }),
});
export default ui;
export class RangeUI extends layoutClass<typeof ui>('uilayer/games/Range.scene') {}
