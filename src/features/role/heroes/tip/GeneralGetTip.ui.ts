/*
 * Lays out the entrance of a hero around a centre point. A 4000 point box with the dark veil takes
 * the touches behind everything, and root_ui holds the rest. Children are drawn in their order, so
 * the light and spr_back lie behind the figure, spr_front lies before it, and the paper covers
 * them where they meet.
 */
import { box, image, layout, layoutClass, sprite } from '../../../../engine';
import { body, deepVeil, divider, name, paper, title } from '../../../../ui/widgets/look';

/**
 * With this anchor x and y name a node's middle, and scaling and turning go around it. The light,
 * 1700 high at y -130, reaches from -980 to 720.
 */
const middle = { anchorX: 0.5, anchorY: 0.5 };
const CENTER = { 'script/plugins/PlugAnchor': { anchorSide: 'Center' } };

/** A new hero steps out of the light. Everything is centred on x 0 of `root_ui`. */
const ui = layout('uilayer/general/GeneralGetTip.scene', 900, 1600, {
  btn_black: box(
    { width: 4000, height: 4000, ...middle, scripts: CENTER },
    { box_veil: deepVeil({ x: 2000, y: 2000 }) },
  ),
  _center: box(
    { scripts: CENTER },
    {
      root_ui: box(
        {},
        {
          img_light: image('res/tips/prizelight.png', { y: -130, width: 1700, height: 1700, alpha: 0.55, ...middle }),
          spr_back: sprite({ y: 270 }),
          img_quality: image('', { y: -620, width: 420, height: 120, ...middle }),
          spr_xiake: sprite({ y: 300 }),
          spr_front: sprite({ y: -130 }),
          box_paper: box(
            { y: 330 },
            {
              _paper: paper({ width: 1300, height: 250, anchorX: 0.5 }),
              img_zhiye: image('', { x: -212, y: 44, width: 62, height: 62 }),
              lb_name: name('', { x: -250, y: 34, width: 500, align: 'center', fontSize: 60, letterSpacing: 8 }),
              lb_title: body('', { x: -400, y: 112, width: 800, align: 'center', color: '#5e6462' }),
              _line: divider({ x: -280, y: 146 }),
              lb_saying: name('', { x: -420, y: 178, width: 840, align: 'center', fontSize: 32 }),
            },
          ),
          lb_continue: title('点击任意处继续', {
            on: 'night',
            x: -400,
            y: 630,
            width: 800,
            align: 'center',
            fontSize: 30,
          }),
        },
      ),
    },
  ),
});
export default ui;
export class GeneralGetTipUI extends layoutClass<typeof ui>('uilayer/general/GeneralGetTip.scene') {}
