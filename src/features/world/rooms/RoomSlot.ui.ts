/*
 * Lays out a single seat, the board of nine with its paging, and the popup for gains. The seat
 * becomes a class that RoomBoard creates nine times, whereas roomBoard and gainPopup return nodes
 * for other layouts to build in. Sizes needed in several places are constants, so that the grid,
 * its box and the popups agree.
 */
import { box, button, htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import { body, innerPanel, mainButton, name, plaque, popupFrame, quietButton } from '../../../ui/widgets/look';

/**
 * Also the step of the grid in RoomBoard: place 5 falls in column 2 of row 1, so its slot goes to
 * x 540, y 322.
 */
export const SLOT = { width: 270, height: 322 } as const;
const LINE = { x: 20, width: 230 } as const;
const CENTRED = { align: 'center', valign: 'middle', overflow: 'shrink' } as const;

/** One seat: whoever holds it stands on it. */
const slot = layout('uilayer/jianghu/event/JiangHuEventItem.scene', SLOT.width, SLOT.height, {
  img_seat: image('res/room/pedestal_stone.png', { x: 35, y: 196, width: 200, height: 74 }),
  spr_model: sprite({ x: SLOT.width / 2, y: 220 }),
  img_add: image('res/common/element/vq_add_01.png', { x: 107, y: 150, width: 56, height: 56 }),
  img_num: plaque(
    { x: 168, y: 10, width: 92, height: 48, visible: false },
    { lb_band: name('', { on: 'night', width: 92, height: 48, ...CENTRED, fontSize: 26, color: '#f0ddac' }) },
  ),
  img_army: image(
    'res/faction/bp_flag01.png',
    { x: 6, y: 96, width: 46, height: 66, visible: false },
    { lb_army: name('', { width: 44, height: 48, ...CENTRED, fontSize: 26, color: '#fbf6ea', stroke: 3 }) },
  ),
  box_yes: plaque(
    { ...LINE, y: 238, height: 84 },
    {
      lb_name: name('', { on: 'night', width: LINE.width, y: 4, height: 38, ...CENTRED, fontSize: 26 }),
      lb_zl: body('', { on: 'night', width: LINE.width, y: 40, height: 38, ...CENTRED, fontSize: 26 }),
    },
  ),
  img_my: image('res/jianghu/event/my.png', { x: 8, y: 8, width: 60, height: 60, visible: false }),
});
export class RoomSlotUI extends layoutClass<typeof slot>('uilayer/jianghu/event/JiangHuEventItem.scene') {}

/**
 * Comes to 810 by 966, which roomBoard centres on a width of 900 at x 45. Started at y 300, the
 * seats end at 1266, above the paging at 1304. That y is fixed and does not move with the board.
 */
const ROOMS = { width: 3 * SLOT.width, height: 3 * SLOT.height } as const;
const PAGE = { y: 1304, width: 110, height: 66 } as const;

/** Nine of them, the way to the other pages, and to the player's own. */
/* @__NO_SIDE_EFFECTS__ */
export function roomBoard(y: number) {
  return {
    box_rooms: box({ x: (900 - ROOMS.width) / 2, y, ...ROOMS }),
    btn_up: quietButton('上页', { ...PAGE, small: true, x: 250 }),
    _page: plaque(
      { ...PAGE, x: 376, width: 148 },
      { lb_page: name('', { on: 'night', width: 148, height: 66, align: 'center', valign: 'middle' }) },
    ),
    btn_down: quietButton('下页', { ...PAGE, small: true, x: 540 }),
    btn_my: button(
      'res/common/funcicon/icon3_weizhi.png',
      { x: 762, y: 1286, width: 84, height: 84 },
      {
        // A touch on the name is one on the sign.
        lb_my: name('', {
          x: -20,
          y: 84,
          width: 124,
          align: 'center',
          fontSize: 26,
          on: 'night',
          stroke: 5,
          strokeColor: '#1f323b',
          mouseEnabled: true,
        }),
      },
    ),
  };
}

/**
 * Shared with the layout in JiangHuEvent.ui, so that the scene and the popup's frame have the same
 * size.
 */
export const GAIN = { width: 720, height: 560 } as const;

/** What a room has brought; `none` while it is nothing. */
/* @__NO_SIDE_EFFECTS__ */
export function gainPopup(title: string, none: string) {
  // Centres the time and the empty notice over the full width. The goods sit at 360, 275, the
  // middle of the panel (180 + 190 / 2). The notice lies in the same panel and starts hidden;
  // RoomGain shows it once an answer brings no reward.
  const centre = { width: GAIN.width, align: 'center' } as const;
  return popupFrame(
    title,
    { height: GAIN.height },
    {
      lb_time: htmlLabel('', { ...centre, y: 120, fontSize: 28, color: '#2b3538' }),
      _panel: innerPanel({ x: 40, y: 180, width: 640, height: 190 }),
      sp_good: box({ x: GAIN.width / 2, y: 275 }),
      lb_no: body(none, { ...centre, y: 260, visible: false }),
      btn_ok: mainButton('领取', { x: 220, y: 410 }),
    },
  );
}
