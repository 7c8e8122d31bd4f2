/*
 * Lays out two scenes of the race: one runner with his name, mark and speech plaque, and the 900
 * by 1600 screen around the race. Labels start empty and the speech starts hidden, so whoever uses
 * a scene has to fill it. A runner's parts are placed around his origin: the name runs from -110
 * to 110 and the plaque from -180 to 180, so both stay centred over his feet wherever he is moved.
 */
import { box, fontClip, htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import {
  backButton,
  body,
  helpButton,
  levelPill,
  mainButton,
  name,
  plaque,
  redDot,
  secondButton,
  titleBar,
} from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';

const ELEMENT = 'res/common/element/';
/**
 * Spread last into the runner's name, so these two keys would win over equal ones written before
 * them.
 */
const WORD = { stroke: 5, strokeColor: '#1b2326' } as const;

/** Somebody on his lane, the feet at the origin. */
const runner = layout('uilayer/flyrace/FlyRacingItem.scene', 10, 10, {
  spt_model: sprite({}),
  lbl_name: name('', { on: 'night', x: -110, y: -172, width: 220, align: 'center', fontSize: 26, ...WORD }),
  img_support: levelPill({ x: 48, y: -176 }),
  sp_word: sprite(
    { y: -136, visible: false },
    {
      img_word: plaque({ x: -180, width: 360, height: 62 }),
      lb_word: body('', {
        on: 'night',
        x: -172,
        width: 344,
        height: 60,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
        overflow: 'shrink',
      }),
    },
  ),
});
/**
 * The type argument is gone at run time, so the path is all that layoutClass gets there. It has to
 * stay the same string as in the layout call above.
 */
export class FlyRacingItemUI extends layoutClass<typeof runner>('uilayer/flyrace/FlyRacingItem.scene') {}

/**
 * The parts are centred by hand on a width of 900. The way spans 110 to 790, and the big number's
 * 400 wide box starts at 450 - 200 = 250 and ends at 650. Below, the bar fills 1440 to 1600, and
 * the news ends at 1420, just above it. Changing a width means moving its x as well.
 */
const ui = layout('uilayer/flyrace/FlyRacingMainView.scene', 900, 1600, {
  box_ditu: sprite(),
  root: box(
    { width: 900, height: 1600, fitAs: 'window', mouseThrough: true },
    {
      ...titleBar('飞檐赛'),
      btn_close: backButton({ x: 16, y: 18 }),
      btn_sm: helpButton({ x: 826, y: 24 }),
      _time: plaque({ x: 200, y: 190, width: 500, height: 68 }),
      lbl_time: htmlLabel('', { x: 200, y: 200, width: 500, align: 'center', fontSize: 30, color: '#f0ddac' }),
      /** How far everybody is, from the start to the end. */
      sp_way: sprite(
        { x: 110, y: 330 },
        {
          _way: image(`${ELEMENT}vq_progressbg.png`, { y: -8, width: 680, height: 16, sliceGrid: '6,8,6,8' }),
          sp_heads: sprite({}),
        },
      ),
      img_leftBg: sprite(
        { x: 450, y: 760 },
        {
          img_leftNum: fontClip('res/number/qg_number.png', {
            x: -200,
            y: -58,
            width: 400,
            align: 'center',
            sheet: '0123456789',
          }),
        },
      ),
    },
  ),
  _low: low({
    // Above the runners it would lie over whoever leaps on the far lane.
    img_news: plaque(
      { x: 40, y: 1356, width: 820, height: 64 },
      { lb_news: body('', { on: 'night', width: 820, height: 62, align: 'center', valign: 'middle' }) },
    ),
    _bar: image(`${ELEMENT}vq_bottombar.png`, { y: 1440, width: 1140, height: 160, mouseEnabled: true }),
    btn_award: image(`${ELEMENT}icn_bx01.png`, { x: 40, y: 1446, width: 96, height: 96, mouseEnabled: true }),
    img_award_red: redDot(132, { y: 1446 }),
    lb_award: name('', { x: 0, y: 1548, width: 176, align: 'center', fontSize: 26, mouseEnabled: true }),
    btn_shop: secondButton('赛铺', { x: 196, y: 1474, width: 220 }),
    btn_zc: mainButton('下注', { x: 586, y: 1474 }),
    img_red: redDot(866, { y: 1468 }),
  }),
});
export default ui;
export class FlyRacingMainViewUI extends layoutClass<typeof ui>('uilayer/flyrace/FlyRacingMainView.scene') {}
