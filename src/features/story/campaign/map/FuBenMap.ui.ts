import { image, layout, layoutClass, sprite } from '../../../../engine';

const WAY = 'res/fuben/movebg.png';
const WAY_WIDTH = 1800;

/** The head of the role in a pin whose tip stands at 0, 0. */
/* @__NO_SIDE_EFFECTS__ */
const pin = () => image('res/fuben/head_pin.png', { x: -70, y: -178 });
const HEAD = { x: -54, y: -54, width: 108, height: 108 } as const;

const ui = layout('uilayer/fuben/FuBenMap.scene', 900, 1600, {
  btnroot: sprite(),
  root: sprite({}, { spr_com: sprite() }),
  // Where the heroes walk. It rises and sinks below the main menu, and repeats itself.
  _walk: sprite(
    { scripts: { 'script/plugins/PlugAnchor': { anchorSide: 'BottomLeft' } } },
    {
      pos_walk: sprite(
        { y: -440 },
        {
          spr_movebg: sprite({}, { _first: image(WAY), _second: image(WAY, { x: WAY_WIDTH }) }),
          rootgen: sprite({ y: 212 }),
        },
      ),
    },
  ),
  spr_head: sprite(
    {},
    {
      // Over the house, so that the name below stays free.
      effhead: sprite({ y: -70 }),
      pos_head: sprite(
        {},
        {
          rota_head: sprite({}, { _pin: pin(), rota_headicon: sprite({ y: -112 }, { img_head: image('', HEAD) }) }),
        },
      ),
    },
  ),
  // Leads back to the head when that is off the screen.
  rootguide: sprite(
    { x: 450, y: 330, visible: false },
    {
      guiderota: sprite({}, { _pin: image('res/fuben/head_pin.png', { x: -70, y: -66 }) }),
      guide_head: image('', HEAD),
    },
  ),
});
export default ui;
export class FuBenMapUI extends layoutClass<typeof ui>('uilayer/fuben/FuBenMap.scene') {}
