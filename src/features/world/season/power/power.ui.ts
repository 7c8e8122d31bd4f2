/*
 * Describes the windows and list cells of the powers as layouts, and derives from each a class
 * that the window code extends or opens. Positions are fixed numbers on scenes 900 wide and popups
 * 720 wide. Named parts become fields of the class however deeply they are nested, as `list_item`
 * inside `_middle` shows, so renaming a part breaks the code that reads it. Texts and pictures
 * left empty here are filled in when the window opens or its data arrives.
 */
import { box, button, htmlLabel, image, label, layout, layoutClass, list, sprite } from '../../../../engine';
import { askListFrame } from '../../../../ui/widgets/askListFrame.ui';
import {
  body,
  listRow,
  mainButton,
  name,
  namedSign,
  paper,
  plaque,
  popupFrame,
  quietButton,
  title,
} from '../../../../ui/widgets/look';
import { middle } from '../../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../../ui/widgets/sceneFrame.ui';

/**
 * Width shared by the popups; their centred parts are placed by it.
 */
const WIDTH = 720;
const CENTRED = { align: 'center', valign: 'middle' } as const;

/* @__NO_SIDE_EFFECTS__ */
function door(icon: string, text: string, x: number, y: number) {
  return namedSign(`res/common/funcicon/${icon}.png`, text, 130, { x, y });
}

/**
 * The doors stand in two columns, 206 apart from one to the next: 280, 486, 692. A further door in
 * a column would follow at 898.
 */
const hub = layout('uilayer/jianghuplus/power/JiangHuPlusPower.scene', 900, 1600, {
  root: sceneFrame('势力大厅', 'res/season/place_hall.jpg', {
    // The player stands on the platform of the hall, before the flag of his power.
    img_flag: image('', { x: 130, y: 600, width: 380, height: 703 }),
    sp_model: sprite({ x: 590, y: 1318 }),
    _name: plaque(
      { x: 290, y: 150, width: 320, height: 70 },
      { lb_name: title('', { on: 'night', width: 320, height: 70, ...CENTRED }) },
    ),
    btn_info: door('menpai', '势力', 24, 280),
    btn_player: door('haoyou', '成员', 24, 486),
    btn_honour: door('paihang', '荣誉', 24, 692),
    btn_office: door('guanzhi', '官职', 744, 280),
    btn_box: door('baoku', '宝库', 744, 486),
    btn_shangci: door('jiangli', '赏赐', 744, 692),
  }),
});
/**
 * The scene path is written once for the layout and once as the type-checked argument of the
 * class, so a change has to be made in both places.
 */
export class JiangHuPlusPowerUI extends layoutClass<typeof hub>('uilayer/jianghuplus/power/JiangHuPlusPower.scene') {}

/**
 * Used for the card itself, its ground and its selection frame, and for the box that holds the
 * cards. The window sets the cards 280 apart, which leaves a gap of 20; three of them end at 560 +
 * 260 = 820, exactly the width of `box_cards`.
 */
const CARD = { width: 260, height: 620 } as const;

/** A power that can be chosen. */
const card = layout('uilayer/jianghuplus/power/PowerCard.scene', CARD.width, CARD.height, {
  btn_box: box(
    { ...CARD, mouseEnabled: true },
    {
      _ground: plaque(CARD),
      sp_eff: sprite({ x: CARD.width / 2, y: 208, visible: false }),
      img_flag: image('', { x: 40, y: 40, width: 180, height: 334 }),
      lb_power: title('', { on: 'night', y: 400, width: CARD.width, align: 'center', fontSize: 32 }),
      lb_creed: body('', { on: 'night', x: 24, y: 466, width: 212, height: 130, align: 'center', wordWrap: true }),
      img_sel: image('res/newbie/GG_2002.png', {
        x: -10,
        y: -10,
        width: CARD.width + 20,
        height: CARD.height + 20,
        sliceGrid: '60,60,60,60',
        visible: false,
      }),
    },
  ),
});
export class PowerCardUI extends layoutClass<typeof card>('uilayer/jianghuplus/power/PowerCard.scene') {}

/**
 * The cards end at 160 + 620 = 780, just above the message at 800 and the countdown at 850. Making
 * the cards taller means moving both lines.
 */
const choice = layout('uilayer/jianghuplus/power/JiangHuPlusPowerSel.scene', 900, 1600, {
  root: sceneFrame(
    '择一势力',
    'res/season/place_tent.jpg',
    {
      // The player waits on the platform below the flags.
      sp_model: sprite({ x: 450, y: 1318 }),
      box_cards: box({ x: 40, y: 160, width: 820, height: CARD.height }),
      lb_msg: body('', {
        on: 'night',
        y: 800,
        width: 900,
        align: 'center',
        fontSize: 28,
        stroke: 5,
        strokeColor: '#1f323b',
      }),
      lb_time: htmlLabel('', { y: 850, width: 900, align: 'center', fontSize: 26, color: '#e9e7dd' }),
      btn_ok: mainButton('加入', { x: 310, y: 1480 }),
    },
    { help: false },
  ),
});
/**
 * `btn_ok` is shown or hidden by the window each time the offers are read, so the layout doesn't
 * hide it.
 */
export class JiangHuPlusPowerSelUI extends layoutClass<typeof choice>(
  'uilayer/jianghuplus/power/JiangHuPlusPowerSel.scene',
) {}

/**
 * The height stands both in the layout and in the frame, and the two have to agree. The flag is
 * centred: 270 + 180 / 2 = 360, half of 720.
 */
const joined = layout('uilayer/jianghuplus/power/JiangHuPlusPowerGo.scene', WIDTH, 680, {
  root: popupFrame(
    '从此是自家人',
    { height: 680 },
    {
      img_flag: image('', { x: 270, y: 120, width: 180, height: 334 }),
      lb_name: title('', { y: 470, width: WIDTH, align: 'center', fontSize: 42 }),
      btn_ok: mainButton('回营看看', { x: 220, y: 550 }),
    },
  ),
});
export class JiangHuPlusPowerGoUI extends layoutClass<typeof joined>(
  'uilayer/jianghuplus/power/JiangHuPlusPowerGo.scene',
) {}

/**
 * `btn_down` leaves the guild and `btn_add` follows the leader, so the weightier button is the one
 * without loss. The message wraps because the name of the power is put into it as HTML. The
 * `btn_close` that the window hides isn't listed here; it comes with the popup frame.
 */
const follow = layout('uilayer/jianghuplus/power/JiangHuPlusPowerAdd.scene', WIDTH, 440, {
  root: popupFrame(
    '同去',
    { height: 440 },
    {
      lb_msg: htmlLabel('', {
        x: 60,
        y: 140,
        width: 600,
        align: 'center',
        fontSize: 30,
        wordWrap: true,
        color: '#2b3538',
      }),
      btn_down: quietButton('退出帮会', { x: 50, y: 300 }),
      btn_add: mainButton('跟随', { x: 390, y: 300 }),
    },
  ),
});
export class JiangHuPlusPowerAddUI extends layoutClass<typeof follow>(
  'uilayer/jianghuplus/power/JiangHuPlusPowerAdd.scene',
) {}

/**
 * The ground is 142 high in a row of 150, which leaves a gap of 8 between neighbours.
 */
const ROW = { width: 792, height: 150 } as const;

/**
 * The columns meet without overlapping: the name ends at 150 + 300 = 450, where the office begins,
 * and the office ends at 600, where the status begins. Widening one means shifting the next.
 */
const member = layout('uilayer/jianghuplus/player/JiangHuPlusPowerPlayerItem.scene', ROW.width, ROW.height, {
  _ground: listRow({ ...ROW, height: 142 }),
  img_head: sprite({ x: 20, y: 16 }),
  lb_name: name('', { x: 150, y: 24, width: 300 }),
  lb_office: name('', { x: 450, y: 24, width: 150, fontSize: 26, color: '#b33b2b' }),
  lb_zl: body('', { x: 150, y: 84, width: 240 }),
  lb_num: body('', { x: 400, y: 84, width: 200 }),
  lb_status: label('', { x: 600, y: 54, width: 170, align: 'right', fontSize: 26 }),
});
/**
 * Base class of the row that fills these fields from a member's data; the head is built into
 * `img_head` there.
 */
export class PowerMemberUI extends layoutClass<typeof member>(
  'uilayer/jianghuplus/player/JiangHuPlusPowerPlayerItem.scene',
) {}

/**
 * The same `member` layout serves as cell here and as base of the row class, so the list measures
 * its rows by what is really drawn.
 */
const members = layout('uilayer/jianghuplus/player/JiangHuPlusPowerPlayer.scene', 900, 1600, {
  root: askListFrame('势力成员', { place: 'guild', cell: member, empty: '帐里还没有人' }),
});
export class JiangHuPlusPowerPlayerUI extends layoutClass<typeof members>(
  'uilayer/jianghuplus/player/JiangHuPlusPowerPlayer.scene',
) {}

/** A page for each honour. */
const honour = layout('uilayer/jianghuplus/honour/JiangHuPlusPowerHonourItem.scene', 900, 1080, {
  sp_icon: sprite({ x: 450, y: 330 }),
  img_token: image('', { x: 300, y: 150, width: 300, height: 300 }),
  img_title: image('', { x: 240, y: 590, width: 420, height: 120 }),
  _count: plaque(
    { x: 290, y: 720, width: 320, height: 66 },
    {
      lb_num: htmlLabel('', {
        y: 16,
        width: 320,
        align: 'center',
        fontSize: 28,
        color: '#e9e7dd',
      }),
    },
  ),
  _paper: paper({ x: 60, y: 830, width: 780, height: 220 }),
  lb_text: htmlLabel('', {
    x: 110,
    y: 880,
    width: 680,
    align: 'center',
    wordWrap: true,
    fontSize: 28,
    leading: 14,
    color: '#2b3538',
  }),
});
/**
 * The parts share the middle line x = 450: the picture is 300 + 150, the title 240 + 210, the
 * count 290 + 160. The text lies 50 inside its paper on the left, right and top.
 */
export class PowerHonourUI extends layoutClass<typeof honour>(
  'uilayer/jianghuplus/honour/JiangHuPlusPowerHonourItem.scene',
) {}

/**
 * Hidden at first, because whether there is a page to turn to is known only when the honours have
 * arrived.
 */
const ARROW = { y: 460, width: 80, height: 80, visible: false } as const;

/**
 * The list is as large as one `honour` cell, 900 by 1080, so a single page fills it and a step of
 * one index moves a whole page.
 */
const honours = layout('uilayer/jianghuplus/honour/JiangHuPlusPowerHonour.scene', 900, 1600, {
  root: sceneFrame(
    '势力荣誉',
    'res/season/place_hall.jpg',
    {
      _middle: middle({
        // Pages turn by the arrows alone.
        list_item: list({ y: 220, width: 900, height: 1080, cell: honour, horizontal: true, mouseEnabled: false }),
        btn_up: button('res/common/element/vq_arrow_left.png', { ...ARROW, x: 40 }),
        btn_next: button('res/common/element/vq_arrow_right.png', { ...ARROW, x: 780 }),
        img_list_no: plaque(
          { x: 190, y: 760, width: 520, height: 90, visible: false },
          {
            _words: body('架子擦好了，等第一份荣誉', { on: 'night', width: 520, height: 90, fontSize: 28, ...CENTRED }),
          },
        ),
      }),
    },
    { help: false },
  ),
});
export class JiangHuPlusPowerHonourUI extends layoutClass<typeof honours>(
  'uilayer/jianghuplus/honour/JiangHuPlusPowerHonour.scene',
) {}
