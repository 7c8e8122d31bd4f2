/*
 * Describes the strip over the world map as one tree of named nodes: small map at the lower left,
 * goal, hunt and score panel at the lower right, war icons at the upper right and the war notice
 * at the top. Each group hangs on its own anchor, so the negative positions inside count back from
 * that side. Much starts invisible and is switched on by the strip and its parts once they know
 * the state.
 */
import { box, button, type Children, htmlLabel, image, layout, layoutClass, sprite } from '../../../../engine';
import { body, name, namedSign, plaque, redDot } from '../../../../ui/widgets/look';

/**
 * The side of a side button, on which the count dot depends: it starts at 72 - 25 = 47 and is 34
 * wide, so it ends at 81, which is 9 past the edge, just as it begins 9 above the top.
 */
const SIDE = 72;
/** The red dot with a number, on the corner of a side button. */
const COUNT = { x: SIDE - 25, y: -9, width: 34, height: 34 } as const;
/**
 * The plaque behind is 20 larger both ways and starts 10 further out, which leaves a rim of 10
 * round the picture: 417 by 270 at 8, -495 behind 397 by 250 at 18, -485. The strip changes the
 * width on the season map but keeps this height.
 */
const THUMB = { width: 397, height: 250 } as const;
/**
 * Goal, hunt row and panel share this column, which ends at -452 + 440 = -12. Going down they
 * cover -626 to -502, -495 to -443 and -437 to -303, so a taller one runs into its neighbour
 * unless the others move.
 */
const PANEL = { x: -452, width: 440 } as const;
/**
 * The node for the progress is the full 92 wide, and the score ring takes its radius of 46 from
 * that width. The disc is set in by 7 on each side, so a rim of 7 is left for the progress to
 * show.
 */
const RING = 92;
const CENTRED = { align: 'center', valign: 'middle' } as const;

/**
 * Only the side differs from group to group. The flag is given as the text 'true', not as a
 * boolean.
 */
const anchor = (anchorSide: string) => ({ 'script/plugins/PlugAnchor': { anchorSide, openAdaptTop: 'true' } });

/* @__NO_SIDE_EFFECTS__ */
function sideButton<C extends Children>(icon: string, text: string, children: C) {
  // Callers give the bare file name: 'huo' becomes res/common/funcicon/huo.png. The button gets no
  // x and starts hidden, since showButtons in the strip decides both.
  const skin = `res/common/funcicon/${icon}.png`;
  return namedSign(skin, text, SIDE, { y: 18, visible: false }, children);
}

/** What the main view shows over the world map. Each group keeps to its side of the screen. */
const ui = layout('uilayer/main/MainViewJiangHu.scene', 900, 1600, {
  _bottomLeft: sprite(
    { scripts: anchor('BottomLeft') },
    {
      img_thumb_bg: plaque({ x: 8, y: -495, width: THUMB.width + 20, height: THUMB.height + 20 }),
      img_thumb: image('', { x: 18, y: -485, ...THUMB, mouseEnabled: true }),
      btn_map: button('res/common/funcicon/ditu.png', { x: 360, y: -538, width: 76, height: 76 }),
    },
  ),
  _bottomRight: sprite(
    { scripts: anchor('BottomRight') },
    {
      btn_maintask: plaque(
        { x: PANEL.x, y: -626, width: PANEL.width, height: 124, visible: false, mouseEnabled: true },
        {
          _sign: image('res/common/funcicon/renwu.png', { x: 10, y: 34, width: 56, height: 56 }),
          lb_main_desc: htmlLabel('', {
            x: 76,
            y: 8,
            width: 352,
            height: 72,
            valign: 'middle',
            fontSize: 26,
            color: '#e9e7dd',
            wordWrap: true,
          }),
          lb_main_progress: htmlLabel('', { x: 76, y: 82, width: 352, fontSize: 26, color: '#fbf6ea' }),
          img_red_maintask: redDot(PANEL.width),
        },
      ),
      box_site: box(
        { x: PANEL.x, y: -495, width: PANEL.width, height: 52 },
        {
          btn_guaji: plaque(
            { width: PANEL.width, height: 52, visible: false, mouseEnabled: true },
            {
              _sign: image('res/common/funcicon/shijian.png', { x: 8, y: 6, width: 40, height: 40 }),
              _name: name('挂机', { on: 'night', x: 56, width: 70, height: 52, valign: 'middle', fontSize: 26 }),
              lb_guaji: htmlLabel('', { x: 130, width: 296, height: 52, ...CENTRED, fontSize: 26, color: '#e9e7dd' }),
              sp_guaji_eff: sprite({ x: 28, y: 26 }),
              img_red_guaji: redDot(PANEL.width),
            },
          ),
        },
      ),
      _panel: plaque(
        { ...PANEL, y: -437, height: 134 },
        {
          btn_score: box(
            { x: 14, y: 8, width: RING, height: RING + 24, mouseEnabled: true, visible: false },
            {
              img_exp_mask: sprite({ width: RING, height: RING }),
              _disc: image('res/common/element/vq_skillbg_01.png', { x: 7, y: 7, width: RING - 14, height: RING - 14 }),
              img_score_icon: image('', { x: 20, y: 20, width: RING - 40, height: RING - 40 }),
              sp_score_eff: sprite({ x: RING / 2, y: RING / 2 }),
              lb_score: htmlLabel('', {
                x: -10,
                y: RING - 6,
                width: RING + 20,
                align: 'center',
                fontSize: 26,
                color: '#f0ddac',
              }),
            },
          ),
          _side: sprite(
            { x: 128 },
            {
              btn_power: sideButton('banghui', '势力', {}),
              btn_chanye: sideButton('jiayuan', '农庄', {}),
              btn_manor: sideButton('lingdi', '领地', { img_red_manor: redDot(SIDE) }),
              btn_hot: sideButton('huo', '烽火', {
                img_red_hot: redDot(SIDE, COUNT),
                lb_red_hot: body('', { ...COUNT, ...CENTRED, fontSize: 20, color: '#ffffff' }),
              }),
              btn_team: sideButton('haoyou', '组队', {}),
            },
          ),
        },
      ),
    },
  ),
  _topRight: sprite({ scripts: anchor('TopRight') }, { sp_war_icon: sprite({ x: -364, y: 66 }) }),
  _top: sprite(
    { scripts: anchor('Top') },
    {
      img_war: plaque(
        { x: -230, y: 190, width: 460, height: 60, visible: false },
        { lb_war: htmlLabel('', { width: 460, height: 60, ...CENTRED, fontSize: 26, color: '#fbf6ea' }) },
      ),
    },
  ),
});
export default ui;
/**
 * The fields of this class are typed from the names in the tree above, so renaming a node there
 * shows up as a type error where it is used.
 */
export class MainViewJiangHuUI extends layoutClass<typeof ui>('uilayer/main/MainViewJiangHu.scene') {}
