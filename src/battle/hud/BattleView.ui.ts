import { box, button, fontClip, image, layout, layoutClass, sprite } from '../../engine';
import { body, name, plaque } from '../../ui/widgets/look';

const HEAD_WIDTH = 320;

const ui = layout('uilayer/battle/BattleView.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, mouseThrough: true },
    {
      boCenter: box({ width: 900, height: 1600, mouseThrough: true }, { center: sprite({ x: 450, y: 800 }) }),
      sprCitywarUI: sprite({ mouseThrough: true }),
      sprTop: sprite(
        { mouseThrough: true },
        {
          sprHeadLeft: plaque(
            { x: 14, y: 14, width: HEAD_WIDTH, height: 112 },
            {
              headLeft: sprite({ x: 8, y: 8 }),
              laRoleNameLeft: name('', { x: 112, y: 12, width: 200, on: 'night', fontSize: 26, overflow: 'shrink' }),
              laLevelLeft: body('', { x: 112, y: 50, on: 'night', fontSize: 21 }),
              fontZhanlLeft: body('', { x: 112, y: 78, on: 'night', fontSize: 21, color: '#f0ddac' }),
              sprXianLeft: image('res/fight/xian.png', { x: HEAD_WIDTH - 44, y: 66, width: 36, height: 36 }),
            },
          ),
          sprHeadRight: plaque(
            { x: 886 - HEAD_WIDTH, y: 14, width: HEAD_WIDTH, height: 112 },
            {
              headRight: sprite({ x: HEAD_WIDTH - 104, y: 8 }),
              laRoleNameRight: name('', {
                x: 8,
                y: 12,
                width: 200,
                align: 'right',
                on: 'night',
                fontSize: 26,
                overflow: 'shrink',
              }),
              laLevelRight: body('', { x: 8, y: 50, width: 200, align: 'right', on: 'night', fontSize: 21 }),
              fontZhanlRight: body('', {
                x: 8,
                y: 78,
                width: 200,
                align: 'right',
                on: 'night',
                fontSize: 21,
                color: '#f0ddac',
              }),
              sprXianRight: image('res/fight/xian.png', { x: 8, y: 66, width: 36, height: 36 }),
            },
          ),
          sprHeadList: sprite({ x: 450, y: 206, mouseEnabled: false }),
        },
      ),
      imgHurt: image(
        'res/fight/bg_zsh.png',
        { x: 250, y: 300, width: 400, height: 90, visible: false },
        {
          hurtType: image('res/fight/title_zsh.png', { y: 18, width: 130, height: 54 }),
          tfhurtValue: fontClip('res/common/number/vq_textnum_01.png', { y: 22, sheet: '0123456789()*/,.+-abcd' }),
        },
      ),
      sprBtns: sprite(
        { mouseThrough: true },
        {
          sprNormalBtn: sprite(
            { mouseThrough: true },
            {
              btnPlayRate: button(
                'res/common/button/vq_smallbtn_02.png',
                { x: 36, y: 1478, width: 130, height: 76, sliceGrid: '24,24,24,24' },
                { imgPlayRate: image('res/fight/title_x1.png', { x: 25, y: 14, width: 80, height: 44 }) },
              ),
              btnJump: button('res/common/button/vq_smallbtn_05.png', {
                x: 734,
                y: 1478,
                width: 130,
                height: 76,
                sliceGrid: '24,24,24,24',
                label: '跳过',
                labelFont: 'serif',
                labelBold: true,
                labelSize: 28,
                labelColors: '#2b3538',
              }),
            },
          ),
        },
      ),
      boLeft: box({ y: 560, width: 900, height: 420, mouseEnabled: false }),
      boRight: box({ y: 560, width: 900, height: 420, mouseEnabled: false }),
    },
  ),
});
export default ui;
export class BattleViewUI extends layoutClass<typeof ui>('uilayer/battle/BattleView.scene') {}
