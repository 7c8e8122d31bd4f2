/*
 * Lays out the page of the quiz and the plaque that tells the verdict. On the page the card with
 * the sentence stays at the top, while the pupil, the two lit places and the answer buttons share
 * one box, `sp_foot`, and so move together when the page is taller. `LessonPage` runs `sp_pupil`
 * between the marks `sp_left` and `sp_right`, which carry no picture of their own and serve as
 * places.
 */
import { box, button, htmlLabel, image, label, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { body, mainButton, name, paper, plaque } from '../../../ui/widgets/look';

/**
 * Shared by both answers, which add only their x, word and colour. At x 56 and 464 the buttons
 * leave 56 at both edges and 28 between them.
 */
const ANSWER = {
  y: 1330,
  width: 380,
  height: 120,
  sliceGrid: '24,24,24,24',
  labelSize: 54,
  labelFont: 'serif',
  labelBold: true,
  labelPadding: '0,0,5,0',
} as const;
/**
 * The start of a path: the number and the ending are added below, and "2.png" gives the same
 * picture that `LessonPage` uses for a side not chosen.
 */
const BUTTON = 'res/common/button/vq_mainbtn_0';

/** A sentence, and two sides to stand on. */
const ui = layout('uilayer/act2309/act230901/Act230901Ask.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 416, width: 840, height: 1060, ...spare({ grows: 1 }) }),
  _card: paper({ x: 60, y: 436, width: 780, height: 290 }),
  lb_no: name('', { x: 90, y: 456, width: 240, fontSize: 26, color: '#a62e24' }),
  lb_count: body('', { x: 330, y: 458, width: 480, align: 'right' }),
  lb_text: name('', {
    x: 90,
    y: 504,
    width: 720,
    height: 160,
    align: 'center',
    valign: 'middle',
    wordWrap: true,
    fontSize: 34,
  }),
  lb_time: htmlLabel('', { x: 90, y: 678, width: 720, align: 'center', fontSize: 26, color: '#a62e24' }),
  sp_foot: box(
    { width: 900, height: 1600, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      _left: image('res/room/light.png', { x: 90, y: 1190, width: 300, height: 110 }),
      _right: image('res/room/light.png', { x: 510, y: 1190, width: 300, height: 110 }),
      sp_left: sprite({ x: 240, y: 1250 }),
      sp_right: sprite({ x: 660, y: 1250 }),
      sp_pupil: sprite(
        { x: 240, y: 1250 },
        {
          sp_model: sprite({}),
          lb_name: name('', {
            on: 'night',
            x: -120,
            y: -290,
            width: 240,
            align: 'center',
            fontSize: 26,
            stroke: 5,
            strokeColor: '#1b2326',
          }),
          img_face: image('', { x: -36, y: -370, width: 72, height: 72, visible: false }),
        },
      ),
      btn_left: button(`${BUTTON}2.png`, { ...ANSWER, x: 56, label: '对', labelColors: '#f6eedb' }),
      btn_right: button(`${BUTTON}2.png`, { ...ANSWER, x: 464, label: '错', labelColors: '#f6eedb' }),
    },
  ),
  lb_big: label('', {
    y: 820,
    width: 900,
    align: 'center',
    font: 'serif',
    bold: true,
    fontSize: 170,
    color: '#f0ddac',
    stroke: 12,
    strokeColor: '#1b2326',
    mouseEnabled: false,
  }),
  sp_start: plaque(
    { x: 200, y: 734, width: 500, height: 220 },
    {
      lb_games: htmlLabel('', { y: 40, width: 500, align: 'center', fontSize: 32, color: '#fbf6ea' }),
      btn_game: mainButton('上课', { x: 110, y: 104 }),
    },
  ),
});
export default ui;
/**
 * The pupil starts at x 240, the place of `sp_left`, because `LessonPage` begins on the left side
 * and moves him only when the side changes. The lights are 300 wide and begin at 90 and 510, so
 * their centres are the marks at 240 and 660; a light and its mark have to be moved together.
 */
export class LessonPageUI extends layoutClass<typeof ui>('uilayer/act2309/act230901/Act230901Ask.scene') {}

/**
 * `btn_box` covers the whole plaque and comes last, above the title and the text, so a touch
 * anywhere on it closes the verdict.
 */
const verdict = layout('uilayer/act2309/act230901/Act230901AskTip.scene', 640, 300, {
  root: plaque(
    { width: 640, height: 300 },
    {
      img_title: image('', { x: 120, y: 40, width: 400, height: 120 }),
      lb_close: body('', { y: 212, width: 640, align: 'center', color: '#b3bfbb' }),
      btn_box: box({ width: 640, height: 300, mouseEnabled: true }),
    },
  ),
});
export class VerdictUI extends layoutClass<typeof verdict>('uilayer/act2309/act230901/Act230901AskTip.scene') {}
