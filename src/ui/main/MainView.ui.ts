/*
 * Lays out the fixed frame of the main view: two empty sprites in the upper corners and a bottom
 * bar of six buttons. Buttons and red dots are separate children of the bar, placed by the same
 * column index, so a button that moves to another column needs its mark moved too.
 */
import { box, image, label, layout, layoutClass, type NodeProps, sprite } from '../../engine';
import { namedSign, redDot } from '../widgets/look';

/**
 * Six columns of 150 fill the width of 900.
 */
const PITCH = 150;

/** A round button of the bottom bar. */
/* @__NO_SIDE_EFFECTS__ */
function entry(skin: string, text: string, index: number) {
  // A sign of 100 leaves 25 on both sides of its column: index 2 gives x 325 in the column from
  // 300 to 450.
  return namedSign(skin, text, 100, { x: index * PITCH + 25, y: 12 });
}

/* @__NO_SIDE_EFFECTS__ */
function mark(index: number, props: NodeProps = {}) {
  // The given props are spread last, so they win over the computed place; index 2 alone gives x
  // 403.
  return redDot(100, { x: index * PITCH + 103, y: 10, ...props });
}

const ui = layout('uilayer/main/MainView.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, mouseThrough: true },
    {
      top_left: sprite({ x: 12, y: 14 }),
      top_right: sprite({ x: 888, y: 14 }),
      bottom_c: box(
        { y: 1440, width: 900, height: 160, mouseEnabled: true },
        {
          _ground: image('res/main/vq_bottom_bg.png', { width: 900, height: 160 }),
          btn_gen: entry('res/main/btn_xiake.png', '侠客', 0),
          btn_bag: entry('res/main/btn_beibao.png', '行囊', 1),
          btn_cultivate: entry('res/main/btn_peiyang.png', '培养', 2),
          btn_main: entry('res/main/btn_zhucheng.png', '主城', 3),
          btn_cont: entry('res/main/btn_banghui.png', '帮会', 4),
          btn_fight: entry('res/main/btn_jianghu.png', '江湖', 5),
          img_red_xiake: mark(0),
          img_red_bag: mark(1),
          img_bag_x: label('新', {
            x: 160,
            y: 8,
            fontSize: 21,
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
