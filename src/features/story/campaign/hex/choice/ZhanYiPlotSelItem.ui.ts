/*
 * Lays out one option row. The ground is 176 high in a row of 190, which leaves a gap of 14
 * between rows; lb_name and lb_msg share a place until ZhanYiPlotSel moves the message aside.
 */
import { htmlLabel, image, label, layout, layoutClass } from '../../../../../engine';

const ui = layout('uilayer/zhanyi/ZhanYiPlotSelItem.scene', 660, 190, {
  _ground: image('res/common/element/vq_listbg_01.png', { width: 660, height: 176, sliceGrid: '20,20,20,20' }),
  lb_title: label('', { x: 30, y: 22, width: 600, fontSize: 32, font: 'serif', bold: true, color: '#1b2326' }),
  lb_name: label('', { x: 30, y: 74, width: 140, fontSize: 26, bold: true, color: '#2b3538' }),
  lb_msg: htmlLabel('', { x: 30, y: 74, width: 600, fontSize: 26, leading: 8, wordWrap: true, color: '#2b3538' }),
  lb_tip: label('', { x: 30, y: 134, width: 600, fontSize: 26, color: '#b33b2b' }),
});
export default ui;
export class ZhanYiPlotSelItemUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiPlotSelItem.scene') {}
