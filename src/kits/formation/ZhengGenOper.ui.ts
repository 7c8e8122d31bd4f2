/*
 * Lays out a popup, 380 high, with one line of text over two buttons side by side. The text stays
 * empty until the layer's `init` fills it and binds both buttons by name.
 */
import { htmlLabel, layout, layoutClass } from '../../engine';
import { popupFrame, quietButton, secondButton } from '../../ui/widgets/look';

const ui = layout('uilayer/zheng/ZhengGenOper.scene', 720, 380, {
  root: popupFrame(
    '布阵',
    { height: 380 },
    {
      lb_des: htmlLabel('', { x: 60, y: 140, width: 600, align: 'center', fontSize: 28, color: '#2b3538' }),
      btn_xia: quietButton('下阵', { x: 64, y: 250 }),
      btn_chuan: secondButton('传功', { x: 376, y: 250 }),
    },
  ),
});
export default ui;
export class ZhengGenOperUI extends layoutClass<typeof ui>('uilayer/zheng/ZhengGenOper.scene') {}
