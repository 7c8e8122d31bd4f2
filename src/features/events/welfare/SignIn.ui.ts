/*
 * Declares the layouts of the sign-in page, of one day in its list and of one tier above its bar,
 * with a class for each. SignIn, SignInItem and SignRewardInItem reach the nodes by the names
 * given here, so a node that is renamed must be renamed there too.
 */
import { box, button, image, layout, layoutClass, list, panel, sprite } from '../../../engine';
import { activityPage } from '../../../kits/activity/activityFrame.ui';
import { body, innerPanel, mainButton, name, redDot, secondButton } from '../../../ui/widgets/look';
import { PAGE_HEIGHT } from './ActivityFuLi.ui';

const CLAIMED = 'res/common/artword/vq_yz_ylq.png';
const small = { small: true, width: 108, height: 44, labelSize: 26, labelPadding: '0,0,2,0' } as const;

/**
 * The three buttons can share one place because SignInItem shows at most one of them: btn_sign and
 * btn_double are for today at different counts, and btn_bu is for other days.
 */
const day = layout('uilayer/activityfuli/signin/SignInItem.scene', 116, 152, {
  _ground: innerPanel({ width: 116, height: 148 }),
  img_today: image('res/newbie/GG_2002.png', { x: -4, y: -8, width: 124, height: 162, sliceGrid: '60,60,60,60' }),
  lb_day: body('', { y: -2, width: 116, align: 'center', fontSize: 26 }),
  sp_goods: sprite({ x: 8, y: 36 }),
  img_done: image(CLAIMED, { x: 10, y: 52, width: 96, height: 66 }),
  btn_bu: secondButton('补签', { ...small, x: 4, y: 98 }),
  btn_double: secondButton('再签', { ...small, x: 4, y: 98 }),
  btn_sign: mainButton('签到', { ...small, x: 4, y: 98 }),
  img_red: redDot(116),
  btn_ok: box({ width: 116, height: 148, mouseEnabled: true }),
});
export class SignInItemUI extends layoutClass<typeof day>('uilayer/activityfuli/signin/SignInItem.scene') {}

/**
 * SignIn places each tier at y -30 inside box_tiers, so it reaches from 122 to 272 on the page and
 * ends just where the bar begins.
 */
const tier = layout('uilayer/activityfuli/signin/SignRewardInItem.scene', 110, 150, {
  sp_goods: sprite({ x: 0, y: 0 }),
  img_done: image(CLAIMED, { x: 7, y: 22, width: 96, height: 66 }),
  lb_day: body('', { y: 110, width: 110, align: 'center', fontSize: 26 }),
  img_red: redDot(110),
  btn_ok: box({ width: 110, height: 140, mouseEnabled: true }),
});
export class SignRewardInItemUI extends layoutClass<typeof tier>(
  'uilayer/activityfuli/signin/SignRewardInItem.scene',
) {}

/** Whole rows: a list that is scrolled to its end cuts none. */
const ROWS = 4;
/**
 * A cell of 152 and the gap of 4 below it. Four of these without the last gap make the list 620
 * high.
 */
const ROW = 156;
/**
 * The background, the panel and the box of tiers share this x and width, so the end of the bar and
 * the tier icons are measured on the same scale. SignIn narrows only pn_pro, while the picture
 * inside keeps its full width.
 */
const TRACK = { x: 100, y: 272, width: 660, height: 18 };

/**
 * Seven cells of 116 and six gaps of 4 fill the list's width of 836. Four rows show 28 days, and a
 * longer month has to be scrolled.
 */
const ui = layout('uilayer/activityfuli/signin/SignIn.scene', 900, 1600, {
  _page: activityPage(
    {
      _month: name('本月已签', { x: 40, y: 30 }),
      font_month: name('', { x: 178, y: 30, color: '#964a14' }),
      _all: name('累计', { x: 270, y: 30 }),
      font_all: name('', { x: 346, y: 30, color: '#964a14' }),
      btn_chuandan: button(
        'res/common/button/vq_smallbtn_02.png',
        { x: 580, y: 20, width: 248, height: 66, sliceGrid: '24,24,24,24' },
        {
          lb_next: name('', {
            width: 248,
            height: 62,
            align: 'center',
            valign: 'middle',
            fontSize: 26,
            color: '#f6eedb',
          }),
          img_red: redDot(248),
        },
      ),
      _track: image('res/common/element/vq_progressbg.png', { ...TRACK, sliceGrid: '8,12,8,12' }),
      pn_pro: panel(
        { ...TRACK, mouseEnabled: false },
        {
          img_pro: image('res/common/element/vq_progress_jade.png', {
            width: TRACK.width,
            height: TRACK.height,
            sliceGrid: '6,10,6,10',
          }),
        },
      ),
      box_tiers: box({ x: TRACK.x, y: 152, width: TRACK.width, height: 1 }),
      lst_days: list({
        x: 18,
        y: 326,
        width: 836,
        height: ROWS * ROW - 4,
        cell: day,
        repeatX: 7,
        spaceX: 4,
        spaceY: 4,
        elastic: true,
      }),
    },
    PAGE_HEIGHT,
  ),
});
export default ui;
export class SignInUI extends layoutClass<typeof ui>('uilayer/activityfuli/signin/SignIn.scene') {}
