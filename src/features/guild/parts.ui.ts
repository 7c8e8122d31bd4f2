import { box, htmlLabel, image, layout, layoutClass } from '../../engine';
import { body, hint, listRow, name, quietButton, secondButton } from '../../ui/widgets/look';

/** The ground behind the full windows, as large as the largest screen. */
export const night = image('res/common/element/vq_nightbg.png', { fitAs: 'night', width: 1140, height: 2027 });

export const INK = '#2b3538';

/** How wide a flag is for its height. */
const FLAG = 118 / 168;

/** A guild's flag with the first character of its name, in the middle of a square. */
/* @__NO_SIDE_EFFECTS__ */
export function flag(x: number, y: number, size: number) {
  const width = size * FLAG;
  const left = x + (size - width) / 2;
  return {
    img_flag: image('', { x: left, y, width, height: size }),
    lb_sname: name('', {
      on: 'night',
      x: left + width * 0.23,
      y: y + size * 0.08,
      width: width * 0.5,
      height: size * 0.5,
      align: 'center',
      valign: 'middle',
      fontSize: Math.round(size * 0.26),
    }),
  };
}

/** Head, name, level and power of a player. The last two stand at `x` and `y`. */
/* @__NO_SIDE_EFFECTS__ */
function person(width: number, x: number, y: number) {
  return {
    _row: listRow({ width, height: 155 }),
    img_head: box({ x: 16, y: 14, width: 126, height: 126 }),
    lb_name: htmlLabel('', { x: 160, y: 20, width: 270, font: 'serif', bold: true, fontSize: 28, color: INK }),
    _lv: hint('等级', { x, y: y + 2 }),
    lb_lv: body('', { x: x + 54, y }),
    _power: hint('战力', { x, y: y + 38 }),
    lb_power: body('', { x: x + 54, y: y + 36 }),
  };
}

const member = layout('uilayer/faction/FactionMemUnit.scene', 852, 163, {
  ...person(852, 350, 42),
  img_job: image('', { x: 160, y: 83, width: 92, height: 40 }),
  lb_huoyue: name('', { x: 530, width: 130, height: 155, align: 'center', valign: 'middle', fontSize: 28 }),
  lb_status: body('', { x: 670, width: 168, height: 155, align: 'center', valign: 'middle', overflow: 'shrink' }),
  btn_ok: box({ width: 852, height: 155, mouseEnabled: true }),
});
export class FactionMemUnitUI extends layoutClass<typeof member>('uilayer/faction/FactionMemUnit.scene') {}

const LEFT = { x: 450, y: 44, width: 140, small: true } as const;
const RIGHT = { x: 602, y: 44, width: 140, small: true } as const;

const invitation = layout('uilayer/faction/FactionBeInviteUnit.scene', 762, 163, {
  _row: listRow({ width: 762, height: 155 }),
  ...flag(20, 20, 116),
  lb_des0: htmlLabel('', { x: 160, y: 34, width: 290, fontSize: 24, color: INK }),
  lb_des1: name('', { x: 160, y: 80, width: 280, overflow: 'shrink' }),
  btn_refuse: quietButton('婉拒', LEFT),
  btn_agree: secondButton('入帮', RIGHT),
});
export class FactionBeInviteUnitUI extends layoutClass<typeof invitation>(
  'uilayer/faction/FactionBeInviteUnit.scene',
) {}
