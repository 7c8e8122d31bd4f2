import { box, htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import { activityPage } from '../../../kits/activity/activityFrame.ui';
import { body, redDot } from '../../../ui/widgets/look';
import { PAGE_HEIGHT } from './ActivityFuLi.ui';

const item = layout('uilayer/activityfuli/sevenlogin/SevenLoginItem.scene', 260, 250, {
  img_bg: image('res/activityfuli/sevenlogin/qrqd_dl01.png', {
    width: 260,
    height: 250,
    sliceGrid: '20,20,20,20',
  }),
  lb_day: htmlLabel('', { y: 16, width: 260, align: 'center', fontSize: 32 }),
  sp_goods: sprite({ x: 130, y: 152 }),
  img_done: image('res/common/artword/vq_yz_ylq.png', { x: 66, y: 106, width: 128, height: 90 }),
  img_red: redDot(260),
  btn_ok: box({ width: 260, height: 250, mouseEnabled: true }),
});
export class SevenLoginItemUI extends layoutClass<typeof item>(
  'uilayer/activityfuli/sevenlogin/SevenLoginItem.scene',
) {}

/** Three in a row, and the last one alone in the middle. */
/* @__NO_SIDE_EFFECTS__ */
const place = (index: number) =>
  sprite({ x: index === 6 ? 304 : 26 + (index % 3) * 278, y: 92 + Math.floor(index / 3) * 278 });

const ui = layout('uilayer/activityfuli/sevenlogin/SevenLogin.scene', 900, 1600, {
  _page: activityPage(
    {
      _text: body('来满七天，掌柜的就记得你爱吃什么。', { y: 30, width: 868, align: 'center', fontSize: 28 }),
      day1: place(0),
      day2: place(1),
      day3: place(2),
      day4: place(3),
      day5: place(4),
      day6: place(5),
      day7: place(6),
    },
    PAGE_HEIGHT,
  ),
});
export default ui;
export class SevenLoginUI extends layoutClass<typeof ui>('uilayer/activityfuli/sevenlogin/SevenLogin.scene') {}
