/*
 * Lays out the whole travel screen and the cell of its dice chooser, and turns both layouts into
 * base classes. Small helper functions above the layout build parts that occur more than once,
 * such as the time and count on a sign or the tick and word of a switch. The main layout nests
 * them in groups for the top, the bottom, the roll, the progress effect and the dice choice. The
 * groups for effects and choice start hidden, so code that uses the class has to show them.
 */
import { box, button, image, label, layout, layoutClass, list, panel, sprite } from '../../../engine';
import { closeButton, hint, namedSign, plaque, redDot, title } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';

const ART = 'res/travel/';
const SIGN = 'res/common/funcicon/';
/**
 * Only the start of a path: the frame adds 'bg.png' and the fill adds '_yellow.png'.
 */
const BAR = 'res/common/element/vq_progress';
/**
 * Spread first into a label, so that keys written after it win: count() and lb_add replace the
 * colour '#fbf6ea' by '#f0ddac' and keep the stroke.
 */
const ON_PICTURE = { color: '#fbf6ea', stroke: 5, strokeColor: '#1b2326', bold: true } as const;
const SIGN_SIZE = 88;
/**
 * Outer width of the bar. The frame runs from 450 - 160 = 290 to 610, and the fill from 292 to
 * 608, which leaves 2 pixels at each end. TravelProgress takes off the same 4 pixels when it works
 * out the fill, so the two must change together.
 */
const BAR_WIDTH = 320;

/**
 * A function, because the two signs that show a time need a label each. The label is 88 + 52 = 140
 * wide and starts at -26, so it sticks out 26 on both sides and its text stays centred under the
 * sign.
 */
const time = () => label('', { ...ON_PICTURE, x: -26, y: 116, width: SIGN_SIZE + 52, align: 'center', fontSize: 26 });
/**
 * Sits on the upper right corner of a sign: from 58 to 98 across, 10 beyond the 88 of the sign,
 * and 10 above its top.
 */
const count = () =>
  label('', { ...ON_PICTURE, x: 58, y: -10, width: 40, align: 'center', fontSize: 26, color: '#f0ddac' });

/**
 * Takes no mouse input itself, so a press on the tick is left to the row that holds it.
 */
const tick = () =>
  button('res/common/element/vq_gouxuan_01.png', { width: 40, height: 40, states: 2, mouseEnabled: false });
/**
 * Starts 14 to the right of the 40 wide tick, and has the same height, so that the middle of the
 * text is level with the tick.
 */
const word = (text: string) => label(text, { ...ON_PICTURE, x: 54, height: 40, valign: 'middle', fontSize: 27 });

/**
 * The picture is inset by 5 on each side. The chooser holds 3 by 2 of these cells: 3 * 150 + 2 *
 * 18 = 486 of its 490 across, and 2 * 150 + 4 = 304 of its 310 down. A larger cell or gap would no
 * longer fit.
 */
const dice = layout('uilayer/travel/TravelDiceItem.scene', 150, 150, {
  btn_dice: box({ width: 150, height: 150 }, { img_dice: image('', { x: 5, y: 5, width: 140, height: 140 }) }),
});
export class TravelDiceItemUI extends layoutClass<typeof dice>('uilayer/travel/TravelDiceItem.scene') {}

/** The board on the whole screen: names above, who waits at the side, the dice below. */
const ui = layout('uilayer/travel/TravelMain.scene', 900, 1600, {
  _night: image('res/common/element/vq_nightbg.png', {
    fitAs: 'night',
    x: -120,
    width: 1140,
    height: 2027,
    mouseEnabled: true,
  }),
  sp_map: sprite(),
  _edge: low({ _night: image(`${ART}edge.png`, { x: -120, y: 1090, width: 1140, height: 510, mouseEnabled: false }) }),
  box_top: sprite(
    {},
    {
      _name: plaque(
        { x: 170, y: 150, width: 560, height: 164 },
        {
          lb_name: title('', {
            on: 'night',
            y: 8,
            width: 560,
            height: 66,
            align: 'center',
            valign: 'middle',
            fontSize: 38,
          }),
          lb_text: hint('', { on: 'night', y: 120, width: 560, align: 'center', overflow: 'shrink' }),
        },
      ),
      img_progress: image(`${BAR}bg.png`, {
        x: 450 - BAR_WIDTH / 2,
        y: 232,
        width: BAR_WIDTH,
        height: 28,
        sliceGrid: '8,12,8,12',
      }),
      pl_progress: panel(
        { x: 452 - BAR_WIDTH / 2, y: 234, width: BAR_WIDTH - 4, height: 24 },
        { _fill: image(`${BAR}_yellow.png`, { width: BAR_WIDTH - 4, height: 24, sliceGrid: '6,10,6,10' }) },
      ),
      lb_progress: label('', {
        ...ON_PICTURE,
        x: 290,
        y: 230,
        width: 320,
        height: 32,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
      }),
      btn_merchant: namedSign(
        `${SIGN}shop.png`,
        '行商',
        SIGN_SIZE,
        { x: 796, y: 150, visible: false },
        { lb_merchant: time(), red_merchant: redDot(SIGN_SIZE + 14), font_red_merchant: count() },
      ),
      btn_fight: namedSign(
        `${SIGN}shenbing.png`,
        '拦路',
        SIGN_SIZE,
        { x: 796, y: 306, visible: false },
        { lb_fight: time(), red_fight: redDot(SIGN_SIZE + 14), font_red_fight: count() },
      ),
      btn_game: namedSign(`${SIGN}pingtu.png`, '解谜', SIGN_SIZE, { x: 796, y: 462 }),
    },
  ),
  box_bottom: low({
    _bowl: image(`${ART}bowl.png`, { x: 270, y: 1266, width: 360, height: 200 }),
    img_die: image(`${ART}bg_sz_6.png`, { x: 385, y: 1258, width: 130, height: 130 }),
    btn_start: button(`${ART}btn_ks01.png`, { x: 310, y: 1478, width: 280, height: 88, sliceGrid: '24,24,24,24' }),
    box_auto: box({ x: 28, y: 1440, width: 230, height: 48 }, { img_auto: tick(), _auto: word('自动游历') }),
    box_continue: box(
      { x: 28, y: 1510, width: 230, height: 48 },
      { img_continue: tick(), _continue: word('连续游历') },
    ),
    btn_dice: namedSign(`${SIGN}shaizi.png`, '选点', 100, { x: 756, y: 1424 }),
  }),
  box_roll: low({
    sp_effect_bg: sprite({ x: 450, y: 1322, visible: false }, { sp_roll_bg: sprite() }),
    sp_effect: sprite(
      { x: 450, y: 1322, visible: false, mouseEnabled: false },
      {
        sp_roll: sprite(),
        img_roll: image('', { width: 190, height: 190, anchorX: 0.5, anchorY: 0.5, visible: false }),
      },
    ),
  }),
  sp_effect_progress: sprite(
    { visible: false, mouseEnabled: false },
    {
      sp_ball: sprite(
        {},
        { _light: image(`${ART}youli_bg_xuan_1.png`, { width: 90, height: 60, anchorX: 0.5, anchorY: 0.5 }) },
      ),
      sp_frame: sprite({ x: 450, y: 246 }),
      lb_add: label('', { ...ON_PICTURE, x: 620, y: 230, fontSize: 30, color: '#f0ddac' }),
    },
  ),
  sp_dice: sprite(
    { visible: false },
    {
      box_hide: box({ x: -120, width: 1140, height: 2100, mouseEnabled: true }),
      _panel: low({
        _ground: plaque({ x: 170, y: 1020, width: 560, height: 400, mouseEnabled: true }),
        _word: title('想走几步？', { on: 'night', x: 170, y: 1038, width: 560, align: 'center', fontSize: 32 }),
        list_dices: list({
          x: 205,
          y: 1100,
          width: 490,
          height: 310,
          cell: dice,
          repeatX: 3,
          repeatY: 2,
          spaceX: 18,
          spaceY: 4,
        }),
      }),
    },
  ),
  sp_main: sprite(),
  btn_close: closeButton({ x: 814, y: 18 }),
});
export default ui;
/**
 * Seven nodes here carry the names that Places in TravelProgress asks for, so they can't be
 * renamed on one side alone. sp_effect_progress lies at 0, 0, and therefore its children use the
 * coordinates of the screen: sp_frame at 450, 246 is the middle of the bar, as 232 + 28 / 2 = 246.
 */
export class TravelMainUI extends layoutClass<typeof ui>('uilayer/travel/TravelMain.scene') {}
