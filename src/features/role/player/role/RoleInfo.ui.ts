/*
 * Lays out the player's card: the nodes shared with other person views, a line for level and
 * experience, a panel with four rows of facts, and the buttons below. The helpers caption and
 * value place a row's two halves by its number, so both stay in line.
 */
import { box, hbox, layout, layoutClass } from '../../../../engine';
import {
  body,
  hint,
  innerPanel,
  mainButton,
  name,
  popupFrame,
  progressBar,
  quietButton,
  redDot,
  secondButton,
} from '../../../../ui/widgets/look';
import { personNodes } from '../person.ui';

/**
 * Height of one row of facts; the panel, the captions, the values and the copy button are all
 * reckoned from it.
 */
const ROW = 74;

/** A line of the card: what it tells, and room for a button at its end. */
/* @__NO_SIDE_EFFECTS__ */
function caption(text: string, row: number) {
  // Row 2, for example, starts at 2 * 74 = 148.
  return hint(text, { x: 28, y: row * ROW, height: ROW, valign: 'middle' });
}

/* @__NO_SIDE_EFFECTS__ */
function value(row: number) {
  // Ends at 128 + 300 = 428, short of the buttons at 440; a longer text shrinks instead of running
  // under them.
  return body('', {
    x: 128,
    y: row * ROW,
    width: 300,
    height: ROW,
    valign: 'middle',
    fontSize: 26,
    overflow: 'shrink',
  });
}

/**
 * The panel is 4 * 74 + 12 = 308 high, which leaves 6 above and below the rows, and ends at 670,
 * clear of the buttons at 726. The VIP row is a box of its own so that RoleInfo can hide it as a
 * whole; inside it the row numbers start again at 0.
 */
const ui = layout('uilayer/roleinfo/RoleInfo.scene', 720, 870, {
  root: popupFrame(
    '名帖',
    { height: 870 },
    {
      ...personNodes(720),
      btn_name: quietButton('改名', { x: 500, y: 100, small: true }),
      _level: hbox(
        { x: 48, y: 296, width: 140, height: 44, space: 6 },
        {
          _caption: body('等级', { height: 44, valign: 'middle' }),
          lb_lv: name('', { height: 44, valign: 'middle', fontSize: 34 }),
        },
      ),
      bar_exp: progressBar({ x: 196, y: 306, width: 476, height: 26 }),
      _facts: innerPanel(
        { x: 48, y: 362, width: 624, height: 4 * ROW + 12 },
        {
          _rows: box(
            { y: 6, width: 624, height: 4 * ROW },
            {
              _fame: caption('名望', 0),
              lb_fame: value(0),
              _guild: caption('帮会', 1),
              lb_guild: value(1),
              _uid: caption('编号', 2),
              lb_uid: value(2),
              btn_copy: quietButton('复制', { x: 440, y: 2 * ROW + 4, small: true }),
              box_vip: box(
                { y: 3 * ROW, width: 624, height: ROW },
                {
                  _vip: caption('贵宾', 0),
                  lb_vip: value(0),
                  btn_vip: secondButton('特权', { x: 440, y: 4, small: true }),
                  img_redVip: redDot(608),
                },
              ),
            },
          ),
        },
      ),
      btn_setting: quietButton('设置', { x: 60, y: 726 }),
      btn_head: mainButton('装扮', { x: 380, y: 726 }),
      img_redHead: redDot(660, { y: 722 }),
    },
  ),
});
export default ui;
export class RoleInfoUI extends layoutClass<typeof ui>('uilayer/roleinfo/RoleInfo.scene') {}
