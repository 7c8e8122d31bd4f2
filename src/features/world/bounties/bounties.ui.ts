/*
 * Declares the bounty scenes as data: a poster cell, the board that lists posters, the popup with
 * the reward, a seat for a helper and the popup of a guild's team. Each layout is paired with a
 * class that layoutClass types from it, so the node names written here become the members that
 * views use. The poster is built first because the board hands it to its list as the cell.
 * Renaming a node therefore changes the type of its class, and moving one means checking the
 * neighbours placed by the same sums.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import {
  body,
  divider,
  hint,
  innerPanel,
  mainButton,
  name,
  paper,
  plaque,
  popupFrame,
  quietButton,
  secondButton,
  signButton,
} from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * Shrinking needs a fixed width to shrink into, so each text that spreads this also sets its own.
 * The const assertion keeps both values as literal types instead of plain strings.
 */
const CENTRED = { align: 'center', overflow: 'shrink' } as const;

/**
 * Everything is centred on a width of 232: the head leaves 58 on both sides, the name 20 and the
 * stamp 41, while the goods are placed at the middle, x 116. The stamp begins at y 140 and so lies
 * across the lower part of the head, which ends at 190.
 */
const poster = layout('uilayer/xuanshang/XuanshangItem1.scene', 232, 348, {
  img_bg: image('', { width: 232, height: 348 }),
  img_head: image('', { x: 58, y: 74, width: 116, height: 116 }),
  lb_name: name('', { ...CENTRED, x: 20, y: 192, width: 192, fontSize: 26 }),
  sp_goods: sprite({ x: 116, y: 268 }),
  lb_take: name('揭榜', { ...CENTRED, y: 302, width: 232, fontSize: 26, color: '#a62e24' }),
  box_yet: image('res/common/artword/vq_yz_ywc3.png', { x: 41, y: 140, width: 150, height: 106 }),
});
/**
 * The path is written twice, here and in the layout, and both must stay the same.
 */
export class XuanshangItem1UI extends layoutClass<typeof poster>('uilayer/xuanshang/XuanshangItem1.scene') {}

/**
 * Three posters and two gaps take 3 * 232 + 2 * 14 = 724 of the list's 734, and two rows take 2 *
 * 348 + 20 = 716 of its 724. A poster wider than 235 would no longer fit three times. The boxes
 * box_show and box_yet both span the whole scene and fill the same area, and neither is hidden
 * here; mouseThrough keeps their empty parts from catching touches meant for what lies beneath.
 */
const ui = layout('uilayer/xuanshang/XuanshangSys.scene', 900, 1600, {
  root: sceneFrame(
    '悬赏',
    'res/season/place_board.jpg',
    {
      box_show: box(
        { width: 900, height: 1600, mouseThrough: true },
        { list_my: list({ x: 88, y: 426, width: 734, height: 724, cell: poster, repeatX: 3, spaceX: 14, spaceY: 20 }) },
      ),
      box_yet: box(
        { width: 900, height: 1600, mouseThrough: true },
        {
          _notice: paper({ x: 130, y: 430, width: 640, height: 700 }),
          _band: name('正在追捕', { ...CENTRED, x: 130, y: 460, width: 640, color: '#a62e24' }),
          _frame: innerPanel({ x: 170, y: 520, width: 200, height: 200 }),
          img_selfHead: image('', { x: 180, y: 530, width: 180, height: 180 }),
          lb_selfName: name('', { x: 394, y: 528, width: 350, fontSize: 46, overflow: 'shrink' }),
          lb_selfTime: body('', { x: 394, y: 602, width: 350, color: '#964a14' }),
          lb_place: body('', { x: 394, y: 646, width: 350 }),
          lb_desc: body('', { x: 176, y: 744, width: 552, height: 110, wordWrap: true, leading: 10, fontSize: 26 }),
          _line: divider({ x: 170, y: 866 }),
          sp_selfGoods: sprite({ x: 450, y: 954 }),
          btn_go: mainButton('去找他', { x: 310, y: 1024 }),
        },
      ),
      _low: low({
        _ground: plaque({ x: 30, y: 1300, width: 840, height: 212 }),
        lbl_cnt: name('', { on: 'night', x: 60, y: 1318, width: 262 }),
        img_add: signButton('res/common/element/vq_add_01.png', { x: 330, y: 1316, width: 42, height: 42 }),
        lbl_time: body('', { on: 'night', x: 60, y: 1362, width: 420 }),
        _note: hint('抓到人，赏钱当场结清；\n人家肯低头，也可以不打', {
          on: 'night',
          x: 60,
          y: 1406,
          width: 460,
          fontSize: 26,
          leading: 4,
        }),
        btn_fresh: secondButton('', { x: 560, y: 1350, width: 270 }),
        lbl_cost: htmlLabel('', { x: 560, y: 1442, width: 270, align: 'center', fontSize: 26, color: '#e9e7dd' }),
      }),
    },
    { help: false },
  ),
});
export default ui;
export class XuanshangSysUI extends layoutClass<typeof ui>('uilayer/xuanshang/XuanshangSys.scene') {}

/**
 * The height 780 is given to the scene and again to the frame, so change both together. The goods
 * sit in the middle of their panel: x 36 + 648 / 2 = 360 and y 470 + 172 / 2 = 556.
 */
const draw = layout('uilayer/xuanshang/XuanshangDraw.scene', 720, 780, {
  root: popupFrame(
    '缉拿有功',
    { height: 780 },
    {
      _frame: innerPanel({ x: 56, y: 120, width: 200, height: 200 }),
      img_head: image('', { x: 66, y: 130, width: 180, height: 180 }),
      lb_name: name('', { x: 284, y: 134, width: 380, fontSize: 46, overflow: 'shrink' }),
      lb_kind: hint('', { x: 284, y: 210, width: 380 }),
      lb_desc: body('', { x: 60, y: 344, width: 600, height: 110, wordWrap: true, leading: 10, fontSize: 26 }),
      _rewards: innerPanel({ x: 36, y: 470, width: 648, height: 172 }),
      sp_goods: sprite({ x: 360, y: 556 }),
      btn_get: mainButton('领赏', { x: 220, y: 666 }),
    },
  ),
});
export class XuanshangDrawUI extends layoutClass<typeof draw>('uilayer/xuanshang/XuanshangDraw.scene') {}

/**
 * Holds the parts for a taken and a free seat at once. The name and power share box_has, so one
 * flag can hide both, but the head stands outside it. The two small buttons overlap at x 76, with
 * only 14 between their tops, so they suit different states of the seat.
 */
const seat = layout('uilayer/xuanshang/XuanshangPlayer.scene', 320, 340, {
  _ground: innerPanel({ width: 320, height: 340 }),
  lb_seat: hint('', { ...CENTRED, y: 10, width: 320 }),
  sp_head: sprite({ x: 85, y: 36 }),
  box_has: sprite(
    {},
    {
      lb_name: name('', { ...CENTRED, x: 10, y: 180, width: 300 }),
      lb_power: body('', { ...CENTRED, x: 10, y: 218, width: 300 }),
    },
  ),
  img_add: signButton('res/common/element/vq_add_01.png', { x: 125, y: 84, width: 70, height: 70 }),
  btn_out: quietButton('', { x: 76, y: 264, small: true }),
  btn_join: mainButton('去帮忙', { x: 76, y: 250, small: true }),
});
export class XuanshangPlayerUI extends layoutClass<typeof seat>('uilayer/xuanshang/XuanshangPlayer.scene') {}

/**
 * The places for two players leave room for seats of 320 by 340: the first would end at 46 + 320 =
 * 366, 28 before the second, which would end at 714 and leave the same margin of 46 on the right.
 * The count and the button below share one band.
 */
const team = layout('uilayer/xuanshang/XuanshangHelp.scene', 760, 1080, {
  root: popupFrame(
    '帮会悬赏',
    { width: 760, height: 1080 },
    {
      _frame: innerPanel({ x: 46, y: 120, width: 200, height: 200 }),
      img_head: image('', { x: 56, y: 130, width: 180, height: 180 }),
      lb_name: name('', { x: 272, y: 134, width: 440, fontSize: 46, overflow: 'shrink' }),
      lb_time: body('', { x: 272, y: 210, width: 440, color: '#964a14' }),
      lb_desc: body('', { x: 50, y: 340, width: 660, height: 110, wordWrap: true, leading: 10, fontSize: 26 }),
      sp_goods: sprite({ x: 380, y: 530 }),
      box_play1: sprite({ x: 46, y: 612 }),
      box_play2: sprite({ x: 394, y: 612 }),
      lb_cnt: body('', { ...CENTRED, y: 984, width: 760 }),
      btn_go: mainButton('去找他', { x: 240, y: 968 }),
    },
  ),
});
export class XuanshangHelpUI extends layoutClass<typeof team>('uilayer/xuanshang/XuanshangHelp.scene') {}
