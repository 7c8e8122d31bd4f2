/*
 * Lays out the battle display in groups that are tied to an edge or the middle through on, so that
 * each keeps its distance from there. Later groups are drawn over earlier ones: the ground and the
 * centre come first, then the heads, the total, the queue with the buttons, and the boxes in the
 * middle. The root lets the mouse through, as do the containers around the buttons, so that taps
 * beside them can reach what lies below. Texts and pictures start out empty or with a default, and
 * the battle classes fill them in.
 */
import { box, button, fontClip, image, layout, layoutClass, panel, sprite } from '../../../engine';
import { body, name, plaque } from '../../../ui/widgets/look';
import { on } from './sides.ui';

/**
 * A plaque holds a head of 96 with a margin of 8 and a block of 248 for the texts and the bar. On
 * the left that block runs from 112 to 360, on the right from 12 to 260, which leaves 12 at the
 * outer edge in both cases.
 */
const HEAD_WIDTH = 372;
/**
 * Name and share split the width of the bar: 178 for the name, a gap of 2 and 68 for the share
 * make 248. A longer name shrinks and does not run into the percentage.
 */
const NAME = { on: 'night', y: 8, width: 178, fontSize: 26, overflow: 'shrink' } as const;
const SHARE = { on: 'night', y: 14, width: 68, fontSize: 26 } as const;
/** Level, power and the mark of who begins stand in one line. */
const LINE = { on: 'night', y: 77, fontSize: 24 } as const;
/**
 * The width has to agree with HEALTH_WIDTH in BattleView, which sets the fill to a share of it. A
 * larger value there would let a full bar run past its track.
 */
const HEALTH = { y: 48, width: 248, height: 20 } as const;

/**
 * Spread into a plaque ahead of the fill, so that the track is drawn beneath it and shows where
 * health is lost.
 */
const track = (x: number) => ({
  _track: image('res/common/element/vq_progressbg.png', { ...HEALTH, x, sliceGrid: '8,10,8,10' }),
});
/** What a side has left; the width is the share. */
const health = (fill: 'jade' | 'red', x: number) =>
  image(`res/common/element/vq_progress_${fill}.png`, { ...HEALTH, x, sliceGrid: '6,8,6,8' });
/** Buttons grow about their middle when a guide introduces them. */
const BUTTON = { y: -84, width: 130, height: 76, anchorX: 0.5, anchorY: 0.5, sliceGrid: '24,24,24,24' } as const;
/**
 * The button and its hidden twin use the same skin and place. introduce receives both, and a
 * difference between them would show as a jump.
 */
const RATE_SKIN = 'res/common/button/vq_smallbtn_02.png';
/**
 * Centred at 349 on either side with a width of 130, the buttons cover 284 to 414 from the middle.
 * The queue between them runs from -262 to 230 and touches neither.
 */
const RATE_PLACE = { ...BUTTON, x: -349 };
const JUMP_SKIN = 'res/common/button/vq_smallbtn_05.png';
const JUMP_PLACE = { ...BUTTON, x: 349 };

/**
 * The children of imgHurt have no x here because BattleTotalHurt works it out from the length of
 * the number. The queue is a panel, so heads outside its 492 by 200 window are cut off, and
 * sprHeadList at 342 marks the place that the queue counts from. boLeft and boRight cover the same
 * area, 900 by 420, which is the size of the skill and weapon banners, and they ignore the mouse
 * so that a banner does not block taps.
 */
const ui = layout('uilayer/battle/BattleView.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, mouseThrough: true },
    {
      _ground: sprite(on('Bottom'), {
        imgFire: image('res/common/element/vq_bottombar.png', { y: -160, width: 900, height: 160, anchorX: 0.5 }),
      }),
      boCenter: sprite(on('Center'), { center: sprite() }),
      sprCitywarUI: sprite(on('Top')),
      sprTop: sprite(
        { mouseThrough: true },
        {
          sprHeadLeft: plaque(
            { x: 14, y: 14, width: HEAD_WIDTH, height: 112 },
            {
              headLeft: sprite({ x: 8, y: 8 }),
              laRoleNameLeft: name('', { ...NAME, x: 112 }),
              laHealthLeft: body('', { ...SHARE, x: 292, align: 'right', color: '#9fd8b4' }),
              ...track(112),
              imgHealthLeft: health('jade', 112),
              laLevelLeft: body('', { ...LINE, x: 112 }),
              fontZhanlLeft: body('', { ...LINE, x: 172, width: 148, color: '#f0ddac' }),
              sprXianLeft: image('res/fight/xian.png', { x: HEAD_WIDTH - 46, y: 72, width: 34, height: 34 }),
            },
          ),
          _middle: sprite(on('Top'), {
            sprRound: plaque(
              { x: -59, y: 14, width: 118, height: 112 },
              {
                _round: body('回合', { on: 'night', y: 14, width: 118, align: 'center', fontSize: 26 }),
                laRound: name('', { on: 'night', y: 42, width: 62, align: 'right', fontSize: 42, color: '#f0ddac' }),
                laRoundTotal: body('', { on: 'night', x: 64, y: 62, fontSize: 26 }),
              },
            ),
          }),
          _right: sprite(on('TopRight'), {
            sprHeadRight: plaque(
              { x: -14 - HEAD_WIDTH, y: 14, width: HEAD_WIDTH, height: 112 },
              {
                headRight: sprite({ x: HEAD_WIDTH - 104, y: 8 }),
                laRoleNameRight: name('', { ...NAME, x: 82, align: 'right' }),
                laHealthRight: body('', { ...SHARE, x: 12, color: '#f0a08c' }),
                ...track(12),
                imgHealthRight: health('red', 12),
                laLevelRight: body('', { ...LINE, x: 202, width: 58, align: 'right' }),
                fontZhanlRight: body('', { ...LINE, x: 52, width: 148, align: 'right', color: '#f0ddac' }),
                sprXianRight: image('res/fight/xian.png', { x: 12, y: 72, width: 34, height: 34 }),
              },
            ),
          }),
        },
      ),
      _upper: sprite(on('Top'), {
        imgHurt: image(
          'res/fight/bg_zsh.png',
          { x: -200, y: 300, width: 400, height: 90, visible: false },
          {
            hurtType: image('res/fight/title_zsh.png', { y: 18, width: 130, height: 54 }),
            tfhurtValue: fontClip('res/common/number/vq_textnum_01.png', { y: 22, sheet: '0123456789()*/,.+-abcd' }),
          },
        ),
      }),
      _lower: sprite(on('Bottom'), {
        sprBtns: sprite(
          { mouseThrough: true },
          {
            // Who comes later stands to the left, out of sight; to the right one is left of those who have acted, and
            // nothing of the next one's glow. Above there is room for the glow around who acts.
            _queue: panel(
              { x: -262, y: -200, width: 492, height: 200, mouseEnabled: false },
              { sprHeadList: sprite({ x: 342, y: 104 }) },
            ),
            sprRoleSkills: sprite({ y: -120 }),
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
      }),
      _middle: sprite(on('Center'), {
        boLeft: box({ x: -450, y: -240, width: 900, height: 420, mouseEnabled: false }),
        boRight: box({ x: -450, y: -240, width: 900, height: 420, mouseEnabled: false }),
      }),
      sprWar: sprite(on('Bottom')),
    },
  ),
});
export default ui;
/**
 * The fields come from the names in the layout, so a renamed child has to be renamed in BattleView
 * and BattleTotalHurt too.
 */
export class BattleViewUI extends layoutClass<typeof ui>('uilayer/battle/BattleView.scene') {}
