/*
 * Lays out the hall on a ground of 900 by 1600, and one figure standing in it, and makes a class
 * of each for FactionHall and FactionHallPeople to fill. What lies on the paper is placed relative
 * to PAPER_Y, which FactionHall also gives to its window, so that paper and contents move
 * together. FactionHall reaches the named parts straight from ui, however deep they are nested, so
 * those names must be unique in the scene; names with an underscore, such as _head, may repeat.
 */
import { box, type Children, htmlLabel, image, label, layout, layoutClass, sprite } from '../../engine';
import {
  helpButton,
  hint,
  innerPanel,
  mainButton,
  name,
  quietButton,
  redDot,
  secondButton,
  title,
} from '../../ui/widgets/look';
import { flag, INK, night } from './parts.ui';

/** The hall takes the upper half of the window. */
export const PAPER_Y = 870;
/**
 * 36 and 828 end at 864, which leaves the same margin of 36 on the right.
 */
const PANEL = { x: 36, width: 828 } as const;
/**
 * The row of facts covers 1004 to 1068; the notice panel begins at 1082, and the same gap of 14
 * separates it from the salary.
 */
const FACTS = { y: PAPER_Y + 134, height: 64 } as const;

/** A caption and its value on a ground of their own. */
/* @__NO_SIDE_EFFECTS__ */
function fact<C extends Children>(text: string, x: number, width: number, children: C) {
  // The places of the children count from the panel's corner and not from the window's.
  return innerPanel(
    { ...FACTS, x, width },
    { _caption: hint(text, { x: 20, height: FACTS.height, valign: 'middle' }), ...children },
  );
}

/* @__NO_SIDE_EFFECTS__ */
function value(width: number) {
  // Takes the same width as the fact around it. For 190 the text runs from 70 to 170, which keeps
  // the caption free on the left and a margin of 20 on the right.
  return name('', { x: 70, width: width - 90, height: FACTS.height, align: 'right', valign: 'middle', fontSize: 28 });
}

/** Somebody in the hall, with the feet at the origin. */
const person = layout('uilayer/faction/FactionHallPerson.scene', 0, 0, {
  _shadow: image('res/common/element/touying.png', { x: -50, y: -14, width: 100, height: 28 }),
  spr_model: sprite(),
  lb_name: label('', {
    x: -82,
    y: -250,
    // The neighbour's name begins there.
    width: 164,
    overflow: 'shrink',
    align: 'center',
    font: 'serif',
    bold: true,
    fontSize: 26,
    color: '#fbf6ea',
    stroke: 5,
    strokeColor: '#1f323b',
  }),
});
/**
 * The name is 164 wide and centred on the origin. In the back row of the hall people stand 170
 * apart, at 280, 450 and 620, so 6 remain between two names; a closer row needs a narrower label.
 */
export class FactionHallPersonUI extends layoutClass<typeof person>('uilayer/faction/FactionHallPerson.scene') {}

/**
 * Order matters in the root: spr_people comes first, so flag, buttons and paper are drawn over the
 * figures. img_cgflag is an empty box over the flag that takes the touch for it. The three facts
 * share one row from 36 to 864 with gaps of 12: 36 and 190 end at 226, the next begins at 238,
 * ends at 448, and the last begins at 460.
 */
const ui = layout('uilayer/faction/FactionHall.scene', 900, 1600, {
  _night: night,
  root: box(
    { width: 900, height: 1600 },
    {
      spr_people: sprite(),
      ...flag(366, 160, 168),
      img_cgflag: box({ x: 366, y: 160, width: 168, height: 186, mouseEnabled: true }),
      btn_sm: helpButton({ x: 816, y: 180 }),
      lb_name: title('', { x: 44, y: PAPER_Y + 58, width: 300, overflow: 'shrink', fontSize: 42 }),
      lb_lv: name('', { x: 360, y: PAPER_Y + 70, fontSize: 26, color: '#964a14' }),
      _leader: hint('帮主', { x: 460, y: PAPER_Y + 74 }),
      lb_leader: htmlLabel('', {
        x: 520,
        y: PAPER_Y + 70,
        width: 170,
        font: 'serif',
        bold: true,
        fontSize: 27,
        color: INK,
      }),
      btn_name_xg: quietButton('改匾', { x: 704, y: PAPER_Y + 56, width: 154, small: true }),
      _rank: fact('名次', 36, 190, { lb_rank: value(190) }),
      _num: fact('人数', 238, 210, { lb_num: value(210) }),
      _exp: fact('经验', 460, 404, { lb_exp: value(404) }),
      _notice: innerPanel(
        { ...PANEL, y: PAPER_Y + 212, height: 148 },
        {
          _head: name('宣言', { x: 24, y: 14 }),
          btn_xy_mod: quietButton('改写', { x: 670, y: 8, width: 140, height: 58, small: true }),
          lb_notice: htmlLabel('', { x: 24, y: 72, width: 780, fontSize: 26, leading: 6, color: INK, wordWrap: true }),
        },
      ),
      _salary: innerPanel(
        { ...PANEL, y: PAPER_Y + 374, height: 170 },
        {
          _head: name('今日俸禄', { x: 24, height: 170, valign: 'middle' }),
          item: sprite({ x: 176, y: 19 }),
          btn_lq: mainButton('领俸禄', { x: 524, y: 43 }),
          red_gz: redDot(804, { y: 39 }),
        },
      ),
      btn_log: secondButton('帮会日志', { x: 36, y: PAPER_Y + 566, width: 260 }),
      btn_mail: secondButton('帮会传书', { x: 320, y: PAPER_Y + 566, width: 260 }),
      btn_exit: quietButton('离开帮会', { x: 604, y: PAPER_Y + 566, width: 260 }),
    },
  ),
});
export default ui;
export class FactionHallUI extends layoutClass<typeof ui>('uilayer/faction/FactionHall.scene') {}
