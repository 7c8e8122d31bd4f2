/*
 * Lays out an icon for a call to a city and three popups: a power's leader, the standing of three
 * powers, and a plain message with one button. The shared constants are spread into the parts
 * first, so a key written after them replaces theirs. Each layout becomes a base class whose empty
 * texts and pictures are left to be filled.
 */
import { box, htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import { mainButton, name, plaque, popupFrame, signButton, title } from '../../../ui/widgets/look';

const WIDTH = 720;
/**
 * Spans the whole popup, so a text that gives no x is centred in it.
 */
const CENTRE = { width: WIDTH, align: 'center' } as const;
const TEXT = { color: '#2b3538', fontSize: 30, leading: 12, wordWrap: true } as const;
/**
 * The plaque's x of 40 and width of 250 add up to this width; the horn covers the 40 left free and
 * overlaps the plaque up to x 90.
 */
const ICON = { width: 290, height: 110 } as const;

/**
 * All parts sit inside btn_ok, which has the full icon size and takes the mouse, so the whole icon
 * is one button.
 */
const order = layout('uilayer/jianghuplus/order/JiangHuPlusOrderIcon.scene', ICON.width, ICON.height, {
  btn_ok: box(
    { ...ICON, mouseEnabled: true },
    {
      _ground: plaque({ x: 40, y: 14, width: 250, height: 82 }),
      _horn: signButton('res/common/funcicon/yuyin.png', { y: 10, width: 90, height: 90 }),
      _call: name('号召', { on: 'night', x: 96, y: 22, fontSize: 26, color: '#f0ddac' }),
      lb_name: name('', { on: 'night', x: 158, y: 22, width: 124, fontSize: 26, overflow: 'shrink' }),
      lb_time: htmlLabel('', { x: 96, y: 60, width: 186, fontSize: 26, color: '#f0ddac' }),
    },
  ),
});
export class JiangHuPlusOrderIconUI extends layoutClass<typeof order>(
  'uilayer/jianghuplus/order/JiangHuPlusOrderIcon.scene',
) {}

/**
 * The right column is centred on x 470: the seat (370 + 100), the name (260 + 210) and the message
 * (270 + 200). The empty seat starts hidden and stands where the head is.
 */
const boss = layout('uilayer/jianghuplus/power/JiangHuPlusPowerBoss.scene', WIDTH, 640, {
  root: popupFrame(
    '势力盟主',
    { height: 640 },
    {
      img_flag: image('', { x: 60, y: 130, width: 180, height: 334 }),
      img_head: sprite({ x: 410, y: 140 }),
      img_seat: image('res/room/empty_seat.png', { x: 370, y: 106, width: 200, height: 190, visible: false }),
      lb_boss: title('', { x: 260, y: 306, width: 420, align: 'center', fontSize: 38 }),
      lb_msg: htmlLabel('', { ...TEXT, x: 270, y: 376, width: 400, align: 'center' }),
      btn_ok: mainButton('前往', { x: 220, y: 510 }),
    },
  ),
});
export class JiangHuPlusPowerBossUI extends layoutClass<typeof boss>(
  'uilayer/jianghuplus/power/JiangHuPlusPowerBoss.scene',
) {}

/**
 * The helpers below take the centre x of a flag and its top. With (360, 120) the flag starts at x
 * 295 and ends at y 361, and its owner's name starts at x 250, y 369. A bond is placed by its
 * centre in both directions.
 */
const FLAG = { width: 130, height: 241 } as const;

/** The three powers stand in a triangle, and between each two of them how they get on. */
/* @__NO_SIDE_EFFECTS__ */
const flag = (x: number, y: number) => image('', { x: x - FLAG.width / 2, y, ...FLAG });
/* @__NO_SIDE_EFFECTS__ */
const owner = (x: number, y: number) =>
  name('', { x: x - 110, y: y + FLAG.height + 8, width: 220, align: 'center', overflow: 'shrink' });
/* @__NO_SIDE_EFFECTS__ */
const bond = (x: number, y: number) => image('', { x: x - 55, y: y - 55, width: 110, height: 110 });

/**
 * A flag and its owner get the same pair of numbers and have to move together. Bond 1 stands
 * between flags 1 and 2, bond 2 between 1 and 3, bond 3 between 2 and 3.
 */
const strongest = layout('uilayer/jianghuplus/power/JiangHuPlusPowerMax.scene', WIDTH, 900, {
  root: popupFrame(
    '天下大势',
    { height: 900 },
    {
      img_flag_1: flag(360, 120),
      img_flag_2: flag(160, 430),
      img_flag_3: flag(560, 430),
      lb_power_1: owner(360, 120),
      lb_power_2: owner(160, 430),
      lb_power_3: owner(560, 430),
      img_pk_1: bond(190, 330),
      img_pk_2: bond(530, 330),
      img_pk_3: bond(360, 560),
      lb_msg: htmlLabel('', { ...TEXT, ...CENTRE, x: 40, width: 640, y: 780 }),
    },
  ),
});
export class JiangHuPlusPowerMaxUI extends layoutClass<typeof strongest>(
  'uilayer/jianghuplus/power/JiangHuPlusPowerMax.scene',
) {}

/**
 * 70 + 580 + 70 fills the width of 720, which keeps the message centred.
 */
const buff = layout('uilayer/jianghuplus/common/JiangHuPlusBuff.scene', WIDTH, 420, {
  root: popupFrame(
    '江湖',
    { height: 420 },
    {
      lb_msg: htmlLabel('', { ...TEXT, x: 70, y: 140, width: 580, align: 'center' }),
      btn_ok: mainButton('知道了', { x: 220, y: 290 }),
    },
  ),
});
export class JiangHuPlusBuffUI extends layoutClass<typeof buff>('uilayer/jianghuplus/common/JiangHuPlusBuff.scene') {}
