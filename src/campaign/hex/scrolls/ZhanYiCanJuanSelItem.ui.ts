import { image, label, layout, layoutClass } from '../../../engine';
import { mainButton } from '../../../ui/widgets/look';

const TEXT = { x: 14, width: 222, align: 'center' } as const;

const ui = layout('uilayer/zhanyi/ZhanYiCanJuanSelItem.scene', 250, 520, {
  img_sel: image('res/newbie/GG_2002.png', { x: -12, y: -12, width: 274, height: 444, sliceGrid: '60,60,60,60' }),
  img_bg: image('', { width: 250, height: 420 }),
  img_icon: image('', { x: 65, y: 34, width: 120, height: 120 }),
  lb_name: label('', { ...TEXT, y: 172, fontSize: 30, font: 'serif', bold: true }),
  lb_msg: label('', { ...TEXT, x: 22, y: 224, width: 206, fontSize: 23, leading: 8, wordWrap: true, color: '#2b3538' }),
  btn_ok: mainButton('选它', { x: 41, y: 446, small: true }),
});
export default ui;
export class ZhanYiCanJuanSelItemUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiCanJuanSelItem.scene') {}
