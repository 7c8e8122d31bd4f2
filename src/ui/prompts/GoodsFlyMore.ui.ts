/*
 * Lays out the reward pop-up as a veil for the whole screen and a centred group that hangs from
 * `root_ui`. There are two places for the cells, and GoodsFlyMore fills one of them: `item_root`
 * for a single line, the scrolling `pn_item` for more. The sizes here are those of a single line.
 * For three lines `makeRoom` gives the panel a height of 512 and adds as much to the band (224
 * becomes 736), to `img_end` and to `box_below`, so these gaps stay the same.
 */
import { box, htmlLabel, image, layout, layoutClass, panel, vbox } from '../../engine';
import { deepVeil, divider, name, paper, title } from '../widgets/look';

const CENTER = { 'script/plugins/PlugAnchor': { anchorSide: 'Center' } };
const middle = { anchorX: 0.5, anchorY: 0.5 };
/**
 * The light, the title picture and the seal share this point, 112 above the upper edge of the
 * band, so a picture takes exactly the place of the seal.
 */
const seal = { y: -112 };

// The band of paper begins at y 0 of `root_ui` and is centred on x 0. A long list makes it higher.
const ui = layout('uilayer/common/GoodsFlyMore.scene', 3000, 2000, {
  btn_black: box({ width: 4000, height: 4000, ...middle, scripts: CENTER }, { _veil: deepVeil({ x: 2000, y: 2000 }) }),
  _center: box(
    { scripts: CENTER },
    {
      root_ui: box(
        { y: -70 },
        {
          _light: box(
            { alpha: 0.35, ...seal },
            { img_hdbg: image('res/tips/prizelight.png', { ...middle, width: 1200, height: 1200 }) },
          ),
          spr_bg: paper({ width: 1300, height: 224, anchorX: 0.5 }),
          img_title: image('', { ...seal, ...middle }),
          spr_eff: box(seal, { _seal: image('res/tips/prizeseal.png', middle) }),
          box_head: box(
            { x: -280, y: 26, visible: false },
            {
              _text: name('所得', { width: 560, align: 'center', letterSpacing: 8 }),
              _line: divider({ y: 48 }),
              img_end: divider({ y: 124 }),
            },
          ),
          item_root: box({ y: 112 }),
          pn_item: panel({ x: -450, y: 112, width: 900, height: 0, vertical: true, elastic: true }),
          box_below: vbox(
            { x: -350, y: 264, space: 28 },
            {
              lb_exchange: htmlLabel('', {
                width: 700,
                align: 'center',
                fontSize: 26,
                color: '#e9e7dd',
                visible: false,
              }),
              _continue: title('点击任意处继续', { on: 'night', width: 700, align: 'center', fontSize: 30 }),
            },
          ),
        },
      ),
    },
  ),
});
export default ui;
export class GoodsFlyMoreUI extends layoutClass<typeof ui>('uilayer/common/GoodsFlyMore.scene') {}
