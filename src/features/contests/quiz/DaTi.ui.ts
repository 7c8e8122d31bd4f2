/*
 * These layouts hold the static picture of the quiz: a figure for the hall, a row of the ranking,
 * the main scene and a result tip. Each layout call fixes sizes, places and starting texts, and
 * layoutClass turns its type into a class whose named parts view code fills in. Texts left empty
 * and pictures without a skin are slots for that code. The row layout also serves as the cell of
 * the ranking list in the main scene, so the two must keep the same width. The path string is
 * given twice for each layout, to layout and to layoutClass, and both must agree.
 */
import { box, button, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import { body, hint, inputField, name, plaque, quietButton, secondButton, tabButton } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';
import type { DaTiRankAu } from './DaTiRankAu';

const ELEMENT = 'res/common/element/';

/**
 * The origin lies at the figure's feet, so everything above has a negative y. Name and face are
 * centred by hand on x 0: a width of 180 starts at -90 and one of 72 at -36. A change of width
 * needs a new x of minus half of it.
 */
const figure = layout('uilayer/dati/DaTiAu.scene', 100, 200, {
  sp_au: sprite(
    {},
    {
      sp_model: sprite({}),
      lb_name: name('', {
        on: 'night',
        x: -90,
        y: -206,
        width: 180,
        align: 'center',
        fontSize: 26,
        stroke: 3,
        strokeColor: '#1b2326',
      }),
      img_face: image('', { x: -36, y: -290, width: 72, height: 72, visible: false }),
    },
  ),
});
/**
 * The class offers nested parts directly: DaTiAu reads sp_model and lb_name from itself, though
 * they sit inside sp_au. Names within one layout therefore have to be unique, whatever their
 * depth.
 */
export class DaTiAuUI extends layoutClass<typeof figure>('uilayer/dati/DaTiAu.scene') {}

/**
 * The rank number stands outside sp_yes, so it stays when that group is hidden. The line for a
 * vacant place starts at x 64, just where the player's name starts, so only one of the two can be
 * shown at a time. Neither is hidden here.
 */
const rankRow = layout('uilayer/dati/DaTiRankAu.scene', 360, 56, {
  lb_rank: name('', { on: 'night', x: 4, height: 54, width: 48, align: 'center', valign: 'middle', fontSize: 26 }),
  sp_yes: sprite(
    {},
    {
      lb_name: name('', {
        on: 'night',
        x: 64,
        height: 54,
        width: 190,
        valign: 'middle',
        fontSize: 26,
        overflow: 'shrink',
      }),
      lb_point: name('', {
        on: 'night',
        x: 260,
        height: 54,
        width: 90,
        align: 'right',
        valign: 'middle',
        fontSize: 26,
        color: '#f0ddac',
      }),
    },
  ),
  lb_no: hint('虚位以待', { on: 'night', x: 64, height: 54, valign: 'middle' }),
});
export class DaTiRankAuUI extends layoutClass<typeof rankRow>('uilayer/dati/DaTiRankAu.scene') {}

/* @__NO_SIDE_EFFECTS__ */
const answer = (text: string, x: number) =>
  ({
    x,
    y: 716,
    width: 360,
    height: 116,
    sliceGrid: '24,24,24,24',
    label: text,
    labelSize: 52,
    labelBold: true,
    labelColors: '#f0ddac',
  }) as const;
const GROUND = 'res/common/button/vq_mainbtn_02.png';
/**
 * The highlight has the same size as the buttons made by answer and is placed at the same x and y,
 * so it covers them exactly. Change both sizes together.
 */
const CHOSEN = { width: 360, height: 116 } as const;

const LINE = { fontSize: 26, color: '#fff6e2' } as const;

/**
 * Several parts share a spot and take turns: lb_tip and sp_title on the board, and the two arrows
 * beside the ranking. Both answer boxes start at x 0, so their children use scene coordinates: the
 * buttons span 40 to 400 and 500 to 860, leaving 40 at either edge of 900. The sprites below sit
 * at the button centres, 40 + 180 = 220 and 500 + 180 = 680. In the ranking, three rows need 3 *
 * 56 + 2 * 2 = 172 of the list's height of 174.
 */
const ui = layout('uilayer/dati/DaTi.scene', 900, 1600, {
  root: sceneFrame('江湖问答', 'res/dati/bg.jpg', {
    _time: plaque(
      { x: 200, y: 118, width: 500, height: 50 },
      { lb_time: htmlLabel('', { ...LINE, width: 500, height: 50, align: 'center', valign: 'middle' }) },
    ),
    _board: plaque(
      { x: 36, y: 172, width: 828, height: 176 },
      {
        lb_tip: name('', { on: 'night', width: 828, height: 176, align: 'center', valign: 'middle', fontSize: 30 }),
        sp_title: sprite(
          {},
          {
            lb_title_code: name('', {
              on: 'night',
              y: 20,
              width: 828,
              align: 'center',
              fontSize: 26,
              color: '#f0ddac',
            }),
            lb_title: name('', {
              on: 'night',
              x: 34,
              y: 58,
              width: 760,
              height: 100,
              align: 'center',
              valign: 'middle',
              fontSize: 31,
              wordWrap: true,
              leading: 8,
            }),
          },
        ),
      },
    ),
    lb_cd: htmlLabel('', {
      y: 362,
      width: 900,
      align: 'center',
      fontSize: 32,
      color: '#ffd76a',
      stroke: 4,
      strokeColor: '#3a2518',
      bold: true,
    }),
    img_max: plaque(
      { x: 536, y: 424, width: 340, height: 88, visible: false },
      {
        lb_max_num: htmlLabel('', { ...LINE, y: 8, width: 322, align: 'right' }),
        lb_max_exp: htmlLabel('', { ...LINE, y: 44, width: 322, align: 'right' }),
      },
    ),
    box_left: box(
      { width: 450, height: 1600 },
      {
        btn_left: button(GROUND, answer('对', 40)),
        btn_left_sel: image('res/newbie/GG_2002.png', { x: 40, y: 716, ...CHOSEN, sliceGrid: '40,40,40,40' }),
        sp_left_hua: sprite({ x: 220, y: 960 }),
      },
    ),
    box_right: box(
      { width: 900, height: 1600 },
      {
        btn_right: button(GROUND, answer('错', 500)),
        btn_right_sel: image('res/newbie/GG_2002.png', { x: 500, y: 716, ...CHOSEN, sliceGrid: '40,40,40,40' }),
        sp_right_hua: sprite({ x: 680, y: 960 }),
      },
    ),
    box_au: box({ width: 900, height: 1600 }),
    // Comments fly over the people, not over question and answers.
    rootdm: sprite({ y: 860 }),
    sp_rank: sprite(
      { y: 420 },
      {
        _ground: plaque({ width: 388, height: 262 }),
        btn_army: tabButton('帮会', { x: 20, y: 10, width: 120, height: 58 }),
        btn_role: tabButton('玩家', { x: 146, y: 10, width: 120, height: 58 }),
        btn_rank: quietButton('全部', { small: true, x: 280, y: 14, width: 96, height: 48, labelSize: 26 }),
        list_rank: list<DaTiRankAu>({ x: 14, y: 76, width: 360, height: 174, cell: rankRow, spaceY: 2 }),
        btn_rankchhide: button(`${ELEMENT}vq_arrow_left.png`, { x: 392, y: 106, width: 50, height: 50 }),
        btn_rankchshow: button(`${ELEMENT}vq_arrow_right.png`, { x: 392, y: 106, width: 50, height: 50 }),
      },
    ),
    _low: low({
      inp_chat: inputField('说点什么', { on: 'night', x: 30, y: 1496, width: 560, height: 72 }),
      btn_send: secondButton('发送', { small: true, x: 606, y: 1499 }),
      btn_dm: button(`${ELEMENT}vq_danmu_01.png`, { x: 790, y: 1496, width: 72, height: 72 }),
    }),
  }),
});
export default ui;
export class DaTiUI extends layoutClass<typeof ui>('uilayer/dati/DaTi.scene') {}

/**
 * The box btn_box comes last and spans the whole plaque, so it lies above the other parts and
 * takes a touch anywhere on the tip. Parts added after it would cover it.
 */
const tip = layout('uilayer/dati/DaTiTip.scene', 640, 380, {
  root: plaque(
    { width: 640, height: 380 },
    {
      img_title: image('', { x: 160, y: 30, width: 320, height: 64 }),
      sp_good: sprite({ x: 320, y: 200 }),
      lb_close: body('', { on: 'night', y: 320, width: 640, align: 'center' }),
      btn_box: box({ width: 640, height: 380, mouseEnabled: true }),
    },
  ),
});
export class DaTiTipUI extends layoutClass<typeof tip>('uilayer/dati/DaTiTip.scene') {}
