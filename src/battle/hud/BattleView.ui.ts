import { box, button, fontClip, image, layout, layoutClass, panel, sprite } from '../../engine';
import { body, name, plaque } from '../../ui/widgets/look';

const HEAD_WIDTH = 320;
/** Buttons grow about their middle when a guide introduces them. */
const BUTTON = { y: 1516, width: 130, height: 76, anchorX: 0.5, anchorY: 0.5, sliceGrid: '24,24,24,24' } as const;
const RATE_SKIN = 'res/common/button/vq_smallbtn_02.png';
const RATE_PLACE = { ...BUTTON, x: 101 };
const JUMP_SKIN = 'res/common/button/vq_smallbtn_05.png';
const JUMP_PLACE = { ...BUTTON, x: 799 };

const ui = layout('uilayer/battle/BattleView.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, mouseThrough: true },
    {
      imgFire: image('res/common/element/vq_bottombar.png', { y: 1440, width: 900, height: 160 }),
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
          // Who comes later stands to the left, out of sight.
          _queue: panel(
            { x: 190, y: 1440, width: 520, height: 160, mouseEnabled: false },
            { sprHeadList: sprite({ x: 330, y: 74 }) },
          ),
          sprRoleSkills: sprite({ x: 450, y: 1480 }),
          sprNormalBtn: sprite(
            { mouseThrough: true },
            {
              btnPlayRate2: image(RATE_SKIN, { ...RATE_PLACE, visible: false }),
              btnPlayRate: button(RATE_SKIN, RATE_PLACE, {
                imgPlayRate: image('res/fight/title_x1.png', { x: 25, y: 14, width: 80, height: 44 }),
              }),
              btnJump2: image(JUMP_SKIN, { ...JUMP_PLACE, visible: false }),
              btnJump: button(JUMP_SKIN, {
                ...JUMP_PLACE,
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
