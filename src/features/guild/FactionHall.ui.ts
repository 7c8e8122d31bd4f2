import { box, htmlLabel, layout, layoutClass, sprite } from '../../engine';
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

const PANEL = { x: 36, width: 828 } as const;

/** A caption and its value, two in a line. */
/* @__NO_SIDE_EFFECTS__ */
function caption(text: string, column: number, line: number) {
  return hint(text, { x: 32 + column * 400, y: 22 + line * 54, fontSize: 24 });
}

/* @__NO_SIDE_EFFECTS__ */
function value(column: number, line: number) {
  return name('', { x: 110 + column * 400, y: 16 + line * 54, width: 280, fontSize: 28, overflow: 'shrink' });
}

const ui = layout('uilayer/faction/FactionHall.scene', 900, 1600, {
  _night: night,
  root: box(
    { width: 900, height: 1600 },
    {
      ...flag(52, 490, 150),
      img_cgflag: box(
        { x: 52, y: 490, width: 150, height: 186, mouseEnabled: true },
        { _change: hint('点旗换一面', { x: -10, y: 156, width: 160, align: 'center' }) },
      ),
      lb_name: title('', { x: 226, y: 504, width: 360, overflow: 'shrink' }),
      btn_name_xg: quietButton('改匾', { x: 604, y: 502, width: 132, small: true }),
      btn_sm: helpButton({ x: 792, y: 506 }),
      _leader: hint('帮主', { x: 228, y: 590, fontSize: 24 }),
      lb_leader: htmlLabel('', { x: 292, y: 584, width: 420, font: 'serif', bold: true, fontSize: 28, color: INK }),
      _facts: innerPanel(
        { ...PANEL, y: 704, height: 134 },
        {
          _lv: caption('等级', 0, 0),
          lb_lv: value(0, 0),
          _num: caption('人数', 1, 0),
          lb_num: value(1, 0),
          _rank: caption('名次', 0, 1),
          lb_rank: value(0, 1),
          _exp: caption('经验', 1, 1),
          lb_exp: value(1, 1),
        },
      ),
      _notice: innerPanel(
        { ...PANEL, y: 862, height: 216 },
        {
          _head: name('宣言', { x: 32, y: 20 }),
          btn_xy_mod: quietButton('改写', { x: 670, y: 12, width: 132, small: true }),
          lb_notice: htmlLabel('', { x: 32, y: 84, width: 764, fontSize: 25, leading: 6, color: INK, wordWrap: true }),
        },
      ),
      _salary: innerPanel(
        { ...PANEL, y: 1102, height: 236 },
        {
          _head: name('今日俸禄', { x: 32, y: 20 }),
          item: sprite({ x: 32, y: 78 }),
          btn_lq: mainButton('领俸禄', { x: 520, y: 102 }),
          red_gz: redDot(800, { y: 98 }),
        },
      ),
      btn_log: secondButton('帮会日志', { x: 36, y: 1380, width: 260 }),
      btn_mail: secondButton('帮会传书', { x: 320, y: 1380, width: 260 }),
      btn_exit: quietButton('离开帮会', { x: 604, y: 1380, width: 260 }),
    },
  ),
});
export default ui;
export class FactionHallUI extends layoutClass<typeof ui>('uilayer/faction/FactionHall.scene') {}
