import { button, type Children, htmlLabel, image, layout, layoutClass, sprite } from '../../../../engine';
import { namedSign, plaque, redDot } from '../../../../ui/widgets/look';

const SIDE = 84;
const THUMB = { width: 397, height: 250 } as const;

const anchor = (anchorSide: string) => ({ 'script/plugins/PlugAnchor': { anchorSide, openAdaptTop: 'true' } });

/* @__NO_SIDE_EFFECTS__ */
function sideButton<C extends Children>(icon: string, text: string, children: C) {
  const skin = `res/common/funcicon/${icon}.png`;
  return namedSign(skin, text, SIDE, { x: -58, anchorX: 0.5, anchorY: 0.5, visible: false }, children);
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
      _side: sprite(
        { y: -40 },
        {
          btn_manor: sideButton('lingdi', '领地', { img_red_manor: redDot(SIDE) }),
          btn_hot: sideButton('fenghuo', '烽火', { img_red_hot: redDot(SIDE) }),
          btn_team: sideButton('haoyou', '组队', {}),
        },
      ),
    },
  ),
  _top: sprite(
    { scripts: anchor('Top') },
    {
      img_war: plaque(
        { x: -230, y: 160, width: 460, height: 60, visible: false },
        {
          lb_war: htmlLabel('', {
            width: 460,
            height: 60,
            align: 'center',
            valign: 'middle',
            fontSize: 26,
            color: '#fbf6ea',
          }),
        },
      ),
    },
  ),
});
export default ui;
export class MainViewJiangHuUI extends layoutClass<typeof ui>('uilayer/main/MainViewJiangHu.scene') {}
