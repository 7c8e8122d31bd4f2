/*
 * Lays out the page of the permanent card from top to bottom: banner with the rebate, instant
 * items, weekly pack, rights, and the button with its stamps. The item sprites and box_rights are
 * empty places that the view fills.
 */
import { box, htmlLabel, image, layout, layoutClass, sprite } from '../../../../engine';
import { activityPage } from '../../../../kits/activity/activityFrame.ui';
import { body, divider, innerPanel, mainButton, name, plaque, redDot, title } from '../../../../ui/widgets/look';

const PANEL = { x: 34, width: 800 };
/**
 * Shared by both value labels so that they line up; they end at 770, 30 points before the edge of
 * the panel.
 */
const VALUE = { x: 420, y: 22, width: 350, align: 'right', fontSize: 26, color: '#2b3538' } as const;

/**
 * Both item sprites stand at x 400, the middle of a panel 800 wide, because the view centres its
 * items on that point. box_rights has room for three lines of 48 points in its 150, and btn_ok
 * follows 30 points below it.
 */
const ui = layout('uilayer/activity/privilege/PrivilegeYongJiu.scene', 900, 1600, {
  _page: activityPage({
    _banner: plaque(
      { x: 24, y: 24, width: 820, height: 130 },
      {
        _title: title('一次买下，长久有礼', { on: 'night', x: 40, y: 40 }),
        _rebate: body('总返利', { on: 'night', x: 560, y: 50 }),
        lb_rebate: name('', { on: 'night', x: 640, y: 34, width: 150, align: 'right', fontSize: 46, color: '#f0ddac' }),
      },
    ),
    _now: innerPanel(
      { ...PANEL, y: 176, height: 246 },
      {
        _head: name('买下即得', { x: 30, y: 20 }),
        lb_value1: htmlLabel('价值{0}元宝', VALUE),
        sp_now: sprite({ x: 400, y: 152 }),
      },
    ),
    _weekly: innerPanel(
      { ...PANEL, y: 440, height: 246 },
      {
        _head2: name('每周可领', { x: 30, y: 20 }),
        lb_value2: htmlLabel('', VALUE),
        sp_weekly: sprite({ x: 400, y: 152 }),
        img_claimed: image('res/common/artword/vq_yz_ylq.png', { x: 640, y: 96, width: 140, height: 98 }),
      },
    ),
    _line: divider({ x: 154, y: 706 }),
    _rights: name('长明特权', { x: 64, y: 742 }),
    box_rights: box({ x: 64, y: 796, width: 740, height: 150 }),
    btn_ok: mainButton('', { x: 274, y: 976, width: 320, height: 96 }),
    img_red: redDot(594, { y: 970 }),
    img_bought: image('res/common/artword/vq_yz_ygm.png', { x: 680, y: 950, width: 150, height: 106 }),
  }),
});
export default ui;
export class PrivilegeYongJiuUI extends layoutClass<typeof ui>('uilayer/activity/privilege/PrivilegeYongJiu.scene') {}
