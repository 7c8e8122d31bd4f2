/*
 * Lays out the fixed part of the main view: empty groups for the top corners, which code fills,
 * and the bottom bar with its six buttons and their dots. Buttons and dots are placed by the same
 * index, so a pair stays together when it moves. The names of the nodes become the typed fields of
 * MainViewUI.
 */
import { box, image, label, layout, layoutClass, type NodeProps, sprite } from '../../../engine';
import { namedSign, redDot } from '../../../ui/widgets/look';

/**
 * Six buttons of this pitch fill the layout's width of 900.
 */
const PITCH = 150;
const HEIGHT = 160;
/** The ground reaches to both edges of the widest screen. */
const WIDEST = 1140;

const anchor = (anchorSide: string) => ({ 'script/plugins/PlugAnchor': { anchorSide, openAdaptTop: 'true' } });

/** Buttons grow round their middle. */
const CENTRE = { anchorX: 0.5, anchorY: 0.5 };

/** A round button of the bottom bar. */
/* @__NO_SIDE_EFFECTS__ */
function entry(skin: string, text: string, index: number) {
  // x is the button's middle: index 3 gives 3 * 150 + 75 = 525.
  return namedSign(`res/main/${skin}.png`, text, 100, { ...CENTRE, x: index * PITCH + 75, y: 64 });
}

/* @__NO_SIDE_EFFECTS__ */
function mark(index: number, props: NodeProps = {}) {
  // Lies 24 to the right of the button's middle: 699 beside 675 for index 4. The props come last,
  // so they can override the place.
  return redDot(100, { x: index * PITCH + 99, y: 14, ...props });
}

/**
 * The ground starts at (900 - 1140) / 2 = -120 and so overhangs both sides equally. It takes
 * touches itself, while the root lets them through to what lies below.
 */
const ui = layout('uilayer/main/MainView.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, mouseThrough: true },
    {
      top_left: sprite({ scripts: anchor('TopLeft') }),
      top_right: sprite({ scripts: anchor('TopRight') }),
      bottom_c: box(
        { width: 900, height: HEIGHT, anchorX: 0.5, anchorY: 1, scripts: anchor('Bottom') },
        {
          _ground: image('res/main/vq_bottombar.png', {
            x: (900 - WIDEST) / 2,
            width: WIDEST,
            height: HEIGHT,
            mouseEnabled: true,
          }),
          btn_gen: entry('icon_xiake', '侠客', 0),
          btn_bag: entry('icon_beibao', '行囊', 1),
          btn_cultivate: entry('icon_liangong', '培养', 2),
          btn_main: entry('icon_home', '主城', 3),
          btn_cont: entry('icon_banghui', '帮会', 4),
          btn_fight: entry('icon_jianghu', '江湖', 5),
          img_red_xiake: mark(0),
          img_red_bag: mark(1),
          img_bag_x: label('新', {
            x: 232,
            y: 8,
            fontSize: 26,
            bold: true,
            color: '#F0DDAC',
            stroke: 4,
            strokeColor: '#7C2319',
            visible: false,
          }),
          img_red_cultivate: mark(2),
          img_red_cont: mark(4),
          img_red_fight: mark(5),
        },
      ),
    },
  ),
});
export default ui;
export class MainViewUI extends layoutClass<typeof ui>('uilayer/main/MainView.scene') {}
