/*
 * Lays out the member window: column heads with an arrow for the sorting, the list, and three
 * buttons at the foot. The arrow gets no x here, since FactionMember sets it whenever it draws the
 * list.
 */
import { box, button, image, layout, layoutClass, list, sprite } from '../../engine';
import { hint, mainButton, quietButton, redDot, secondButton } from '../../ui/widgets/look';
import { night } from './parts.ui';

/** The head of a column, which sorts by it. It ends where the arrow of its column stands. */
/* @__NO_SIDE_EFFECTS__ */
function column(text: string, right: number, width: number) {
  // Leaves 16 before the arrow's centre. For a right end of -122 and a width of 120, x is -258 and
  // the head ends at -138, while the arrow, 26 wide, begins at -135.
  return button('', {
    x: right - width - 16,
    width,
    height: 56,
    label: text,
    labelSize: 26,
    labelFont: 'serif',
    labelBold: true,
    labelColors: '#28619a',
  });
}

/**
 * The list ends at 546 + 922 = 1468, 18 above the buttons. The red dot's 584 is the right edge of
 * `btn_beask`, 314 + 270.
 */
const BUTTONS_Y = 1486;

const ui = layout('uilayer/faction/FactionMember.scene', 900, 1600, {
  _night: night,
  root: box(
    { width: 900, height: 1600 },
    {
      /** Everything counts from the middle of the screen. */
      _head: sprite(
        { x: 450, y: 484 },
        {
          btn_sort_1: column('职务', -122, 120),
          _power: hint('功夫', { x: -76, width: 170, height: 56, valign: 'middle' }),
          btn_sort_2: column('活跃', 214, 90),
          btn_sort_3: column('近况', 385, 90),
          img_lbch: image('res/common/element/vq_jiantou_01.png', {
            y: 28,
            width: 26,
            height: 26,
            anchorX: 0.5,
            anchorY: 0.5,
          }),
        },
      ),
      lst_mem: list({ x: 24, y: 546, width: 852, height: 922 }),
      btn_exit: quietButton('离帮', { x: 40, y: BUTTONS_Y, width: 250 }),
      btn_beask: secondButton('入帮申请', { x: 314, y: BUTTONS_Y, width: 270 }),
      red_beask: redDot(584, { y: BUTTONS_Y - 6 }),
      btn_invit: mainButton('邀人入帮', { x: 608, y: BUTTONS_Y, width: 252 }),
    },
  ),
});
export default ui;
export class FactionMemberUI extends layoutClass<typeof ui>('uilayer/faction/FactionMember.scene') {}
