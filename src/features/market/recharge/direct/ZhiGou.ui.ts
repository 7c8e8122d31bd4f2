import { htmlLabel, image, layout, layoutClass, list, panel, sprite } from '../../../../engine';
import { activityPage } from '../../../../ui/activity/activityFrame.ui';
import { listRow, name, redDot, secondButton } from '../../../../ui/widgets/look';

const pack = layout('uilayer/recharge/zhigou/ZhiGouItem.scene', 804, 190, {
  _ground: listRow({ width: 804, height: 184 }),
  img_icon: image('', { x: 24, y: 22, width: 100, height: 100 }),
  lb_multiple: name('', { x: 14, y: 128, width: 120, align: 'center', fontSize: 28, color: '#a62e24' }),
  pn_goods: panel({ x: 150, y: 18, width: 420, height: 106, horizontal: true }, { sp_goods: sprite() }),
  lb_text: htmlLabel('', { x: 150, y: 138, width: 420, fontSize: 24, color: '#2b3538' }),
  btn_ok: secondButton('', { x: 604, y: 60, small: true }),
  img_red: redDot(772, { y: 54 }),
  img_stamp: image('res/common/artword/vq_yz_ysq2.png', { x: 620, y: 44, width: 136, height: 96 }),
});
export class ZhiGouItemUI extends layoutClass<typeof pack>('uilayer/recharge/zhigou/ZhiGouItem.scene') {}

const ui = layout('uilayer/recharge/zhigou/ZhiGou.scene', 900, 1600, {
  img_bg: activityPage({}),
  lst_items: list({ x: 48, y: 284, width: 804, height: 1056, cell: pack, vertical: true, elastic: true, spaceY: 6 }),
});
export default ui;
export class ZhiGouUI extends layoutClass<typeof ui>('uilayer/recharge/zhigou/ZhiGou.scene') {}
