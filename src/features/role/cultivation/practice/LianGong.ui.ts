/*
 * Describes the practice page and the cell of its room list, and derives from each layout a class
 * with typed nodes. LianGong fills these nodes by name, so renaming a key here means changing it
 * there too. Keys with a leading underscore are fixed decoration that the page code doesn't touch.
 */
import { button, fontClip, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../../engine';
import { room as place } from '../../../../framework/places/room.ui';
import {
  body,
  helpButton,
  hint,
  listRow,
  mainButton,
  name,
  progressBar,
  quietButton,
  redDot,
  title,
} from '../../../../ui/widgets/look';

const LOCK = 'res/common/element/vq_lock.png';
const ADD = 'res/common/element/vq_add_01.png';

/**
 * Head, plus sign and lock share one spot in the middle, so the code must show just one of them.
 * `lb_msg` likewise serves both the years of an opened room and the price of a locked one.
 */
const room = layout('uilayer/xiulian/liangong/LianGongItem.scene', 270, 224, {
  btn_sel: listRow({ width: 262, height: 214, mouseEnabled: true }),
  img_sel: image('res/newbie/GG_2002.png', { x: -6, y: -6, width: 274, height: 226, sliceGrid: '60,60,60,60' }),
  lb_name: name('', { x: 16, y: 10, fontSize: 26 }),
  lb_room_lv: hint('', { x: 160, y: 12, width: 86, align: 'right' }),
  img_bg: image('', { x: 80, y: 48, width: 104, height: 104 }),
  img_head: image('', { x: 86, y: 54, width: 92, height: 92 }),
  img_add: image(ADD, { x: 106, y: 74, width: 52, height: 52 }),
  img_red_add: redDot(160, { y: 66 }),
  img_lock: image(LOCK, { x: 104, y: 68, width: 56, height: 56 }),
  img_res: image('', { x: 36, y: 158, width: 44, height: 44 }),
  lb_msg: htmlLabel('', { y: 162, width: 262, align: 'center', fontSize: 26, color: '#2b3538' }),
});
export class LianGongItemUI extends layoutClass<typeof room>('uilayer/xiulian/liangong/LianGongItem.scene') {}

/* @__NO_SIDE_EFFECTS__ */
const sign = (text: string, y: number) =>
  quietButton(text, { small: true, x: 620, y, width: 190, height: 60, labelSize: 26 });

/**
 * Yard, figure, effect, plus button and `btn_up` are centred on x 320; `btn_up`, for instance,
 * starts at 180 and is 280 wide. `sp_xk` has no position of its own, so its children use page
 * coordinates and vanish together when the room is empty. `sp_xiake`, `btn_up` and `lb_up_cd` lie
 * outside it and need their own switching. Three cells of 270 take 810 of the list's 812, so a
 * wider cell would no longer fit three to a row.
 */
const ui = layout('uilayer/xiulian/liangong/LianGong.scene', 868, 1160, {
  img_name: title('', { y: 18, width: 868, align: 'center', fontSize: 36 }),
  lb_title: htmlLabel('', { y: 70, width: 868, align: 'center', fontSize: 26, color: '#2b3538' }),
  btn_sm: helpButton({ x: 780, y: 18 }),
  _place: place('yard', { x: 60, y: 112, width: 520, height: 400 }),
  sp_xiake: sprite({ x: 320, y: 410 }),
  sp_up_eff: sprite({ x: 320, y: 320 }),
  btn_add: button(ADD, { x: 275, y: 266, width: 90, height: 90 }),
  img_red_add: redDot(366, { y: 262 }),
  sp_xk: sprite(
    {},
    {
      fc_lv: fontClip('res/common/number/vq_textnum_04.png', {
        x: 620,
        y: 126,
        width: 80,
        align: 'right',
        sheet: '0123456789()*/,.+-abcd',
      }),
      _year: body('年内力', { x: 708, y: 124, fontSize: 26 }),
      _exp: progressBar({ x: 121, y: 530, width: 625, height: 32 }),
      btn_xiake: sign('换人', 180),
      btn_danyao: sign('服丹', 254),
      btn_fuyong: sign('服丹记录', 328),
      btn_attr: sign('年限武学', 402),
    },
  ),
  btn_up: mainButton('突破', { x: 180, y: 420, width: 280 }),
  lb_up_cd: body('', {
    x: 380,
    y: 124,
    width: 184,
    align: 'right',
    on: 'night',
    stroke: 5,
    strokeColor: '#1f323b',
  }),
  btn_lv: quietButton('修房', { small: true, x: 620, y: 582, width: 190, height: 60, labelSize: 26 }),
  _rooms: hint('练功房', { x: 36, y: 602, fontSize: 26 }),
  pl_item: list({ x: 30, y: 656, width: 812, height: 480, cell: room, repeatX: 3, elastic: true }),
});
export default ui;
export class LianGongUI extends layoutClass<typeof ui>('uilayer/xiulian/liangong/LianGong.scene') {}
