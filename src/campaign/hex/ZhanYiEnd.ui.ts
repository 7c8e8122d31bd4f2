import { box, htmlLabel, layout, layoutClass, sprite } from '../../engine';
import { hint } from '../../ui/widgets/look';

const TEXT = { width: 760, align: 'center', font: 'serif', bold: true, leading: 16 } as const;

const ui = layout('uilayer/zhanyi/ZhanYiEnd.scene', 900, 1400, {
  root: box(
    { width: 900, height: 1400 },
    {
      sp_eff: sprite({ x: 450, y: 420 }),
      lb_yes: htmlLabel('', { ...TEXT, x: 70, y: 640, fontSize: 40, color: '#f0ddac' }),
      lb_no: htmlLabel('', { ...TEXT, x: 70, y: 600, fontSize: 40, color: '#f0ddac' }),
      lb_tip: htmlLabel('', { ...TEXT, x: 70, y: 800, fontSize: 28, color: '#e9e7dd' }),
      lb_close: hint('点击任意处关闭', { on: 'night', y: 1240, width: 900, align: 'center', fontSize: 26 }),
      btn_box: box({ width: 900, height: 1400 }),
    },
  ),
});
export default ui;
export class ZhanYiEndUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiEnd.scene') {}
