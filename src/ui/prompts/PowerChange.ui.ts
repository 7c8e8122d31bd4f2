/*
 * Lays out the plaque that PowerChange fills and widens. Gain and loss share one place inside
 * spr_cg, since at most one of them has a text, and moving that box shifts both.
 */
import { box, fontClip, image, layout, layoutClass } from '../../engine';
import { name } from '../widgets/look';

/**
 * Has to hold the signs PowerChange writes besides digits, such as the "+" of a gain and the "-"
 * of a loss.
 */
const SHEET = '0123456789()*/,.+-abcd';
const digits = (colour: string, place = {}) =>
  fontClip(`res/common/number/vq_textnum_${colour}.png`, { sheet: SHEET, ...place });

const ui = layout('uilayer/common/PowerChange.scene', 3000, 2000, {
  _center: box(
    { scripts: { 'script/plugins/PlugAnchor': { anchorSide: 'Center' } } },
    {
      root_bg: box(
        {},
        {
          img_zqzl: image(
            'res/common/element/vq_plaque.png',
            { width: 620, height: 104, anchorX: 0.5, anchorY: 0.5, sliceGrid: '16,16,16,16' },
            {
              _power: name('战力', { x: 36, y: 28, fontSize: 33, on: 'night', color: '#f0ddac' }),
              fc_power: digits('04', { x: 120, y: 31 }),
              spr_cg: box({ x: 336, y: 31 }, { fc_add: digits('02'), fc_sub: digits('01') }),
            },
          ),
        },
      ),
    },
  ),
});
export default ui;
export class PowerChangeUI extends layoutClass<typeof ui>('uilayer/common/PowerChange.scene') {}
