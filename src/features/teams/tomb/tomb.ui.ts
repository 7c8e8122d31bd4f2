/*
 * Describes the tomb's panel and its four pop-ups as data: sizes, places and fixed words. Each
 * `layout` is paired with a class typed from it, through which the views reach the children by
 * name; a renamed child must therefore be renamed in its view too. Labels that start out empty get
 * their text from the view.
 */
import { layout, layoutClass, panel, sprite } from '../../../engine';
import {
  body,
  hint,
  inputField,
  mainButton,
  name,
  popupFrame,
  progressBar,
  quietButton,
  secondButton,
  title,
} from '../../../ui/widgets/look';

const NIGHT = { on: 'night' } as const;
const POPUP = 720;
/**
 * As wide as the pop-up itself, so a centred label needs no x of its own.
 */
const MIDDLE = { width: POPUP, align: 'center' } as const;

/**
 * `sp_goals` and `lb_rewards` lie over each other, which works because `GumuAbout` shows only one
 * of them at a time.
 */
const about = layout('gumu/GumuAbout.scene', 840, 182, {
  lb_record: body('', { ...NIGHT, x: 632, y: 20, width: 190, align: 'right', fontSize: 26, overflow: 'shrink' }),
  sp_goals: sprite({ x: 58, y: 20 }),
  sp_rewards: sprite({ x: 28, y: 72 }),
  lb_rewards: body('墓里可能有', { ...NIGHT, x: 28, y: 22, width: 300 }),
  lb_sweep: hint('', { ...NIGHT, x: 664, y: 66, width: 156, align: 'center' }),
  btn_quick: secondButton('点灯速探', { x: 664, y: 98, width: 156, small: true, labelSize: 26 }),
});
export class GumuAboutUI extends layoutClass<typeof about>('gumu/GumuAbout.scene') {}

const key = layout('gumu/GumuEnterRoomView.scene', POPUP, 420, {
  root: popupFrame(
    '对暗号',
    { height: 420 },
    {
      _tip: hint('门后的人等着四个数字', { y: 104, ...MIDDLE, fontSize: 26 }),
      _field: inputField('四位数字', { x: 160, y: 164, width: 400, height: 76 }),
      btn_create: mainButton('进去', { x: 220, y: 290 }),
    },
  ),
});
export class GumuEnterRoomViewUI extends layoutClass<typeof key>('gumu/GumuEnterRoomView.scene') {}

/**
 * The panel's 272 is exactly two rows of 116 + 20 as `GumuOverView` lays them out, and 310 is half
 * its width. `lb_none` lies over the same area and is visible only when there are no rewards.
 */
const over = layout('gumu/GumuOverView.scene', POPUP, 700, {
  root: popupFrame(
    '出墓清点',
    { height: 700 },
    {
      sp_effect: sprite({ x: POPUP / 2, y: 130 }),
      _now: hint('守到', { y: 116, ...MIDDLE, fontSize: 26 }),
      lb_now: title('', { y: 152, ...MIDDLE, fontSize: 56 }),
      lb_max: body('', { y: 236, ...MIDDLE }),
      pn_rewards: panel({ x: 50, y: 288, width: 620, height: 272, vertical: true }, { sp_rewards: sprite({ x: 310 }) }),
      lb_none: hint('空手出来，也算出来了', { y: 400, ...MIDDLE, fontSize: 26 }),
      box_di: mainButton('收下', { x: 220, y: 580 }),
    },
  ),
});
export class GumuOverViewUI extends layoutClass<typeof over>('gumu/GumuOverView.scene') {}

/**
 * `GumuJumpView` widens `pn_bar` to at most 617, a little less than the 621 here, so the two
 * numbers have to change together.
 */
const jump = layout('gumu/GumuJumpView.scene', POPUP, 380, {
  root: popupFrame(
    '熟门熟路',
    { height: 380 },
    {
      _tip: hint('打过的泥人让到一边', { y: 104, ...MIDDLE, fontSize: 26 }),
      lb_wave: name('', { y: 156, ...MIDDLE, fontSize: 32 }),
      _bar: progressBar({ x: 50, y: 240, width: 621, height: 30 }),
    },
  ),
});
export class GumuJumpViewUI extends layoutClass<typeof jump>('gumu/GumuJumpView.scene') {}

const offline = layout('gumu/GumuOfflineView.scene', POPUP, 400, {
  root: popupFrame(
    '墓里有回声',
    { height: 400 },
    {
      lb_msg: name('', { y: 130, ...MIDDLE, fontSize: 32 }),
      lb_more: hint('', { y: 190, ...MIDDLE, fontSize: 26 }),
      btn_exit: quietButton('不去了', { x: 60, y: 272 }),
      btn_go: mainButton('去看看', { x: 380, y: 272 }),
    },
  ),
});
export class GumuOfflineViewUI extends layoutClass<typeof offline>('gumu/GumuOfflineView.scene') {}
