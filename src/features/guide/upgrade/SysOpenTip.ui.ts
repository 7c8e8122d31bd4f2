/*
 * Lays out the overlay of the opening tips, nested by what has to vanish together. Hiding
 * `spr_root` removes the texts and pictures but keeps veil and light, while hiding `spr_hide`
 * removes those too. `spr_animicon` stands beside them and so survives both. The click area
 * reaches far past the 900 by 1600 root on every side, so that taps beyond its edges count as
 * well.
 */
import { box, image, layout, layoutClass, sprite } from '../../../engine';
import { deepVeil, title } from '../../../ui/widgets/look';

const ELEMENT = 'res/common/element/';
/**
 * Makes x and y name the middle of a picture instead of its corner.
 */
const middle = { anchorX: 0.5, anchorY: 0.5 };
/**
 * Puts the origin of a group at the centre of the screen. That is why texts 900 wide start at x
 * -450: they reach from -450 to 450.
 */
const CENTRE = { 'script/plugins/PlugAnchor': { anchorSide: 'Center' } };

/** Lies over the whole home screen, which stays in sight: the icon flies to its button there. */
const ui = layout('uilayer/upgrade/SysOpenTip.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      btn_next: box({ x: -600, y: -600, width: 3000, height: 4000, mouseEnabled: true }),
      spr_hide: sprite(
        { scripts: CENTRE },
        {
          _veil: deepVeil(),
          _light: image('res/tips/prizelight.png', { ...middle, y: -120, width: 900, height: 900, alpha: 0.35 }),
          spr_root: sprite(
            { y: -120 },
            {
              _title: title('新事可为', {
                on: 'night',
                x: -450,
                y: -290,
                width: 900,
                align: 'center',
                fontSize: 48,
                letterSpacing: 12,
              }),
              _continue: title('点击任意处继续', {
                on: 'night',
                x: -450,
                y: 350,
                width: 900,
                align: 'center',
                fontSize: 30,
              }),
              img_sys: image('', { ...middle, width: 200, height: 200 }),
              img_namebg: image(`${ELEMENT}vq_plaque.png`, {
                ...middle,
                y: 190,
                width: 509,
                height: 124,
                sliceGrid: '16,16,16,16',
              }),
              img_name: image('', { ...middle, y: 190 }),
            },
          ),
        },
      ),
      spr_animicon: sprite({ scripts: CENTRE }),
    },
  ),
});
export default ui;
export class SysOpenTipUI extends layoutClass<typeof ui>('uilayer/upgrade/SysOpenTip.scene') {}
