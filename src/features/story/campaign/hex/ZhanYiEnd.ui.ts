/*
 * Describes the 900 by 1400 closing panel and derives from it the class that ZhanYiEnd reads its
 * named nodes from.
 */
import { box, htmlLabel, layout, layoutClass, sprite } from '../../../../engine';
import { hint, plaque, title } from '../../../../ui/widgets/look';

/**
 * With x at 60, the width of 780 leaves 60 on the right too, so centred text sits mid-panel.
 */
const TEXT = { width: 780, align: 'center', font: 'serif', bold: true, leading: 16 } as const;

/**
 * btn_box comes last and spans the panel, so a click on the texts reaches it as well.
 */
const ui = layout('uilayer/zhanyi/ZhanYiEnd.scene', 900, 1400, {
  root: box(
    { width: 900, height: 1400 },
    {
      sp_eff: sprite({ x: 450, y: 470 }),
      _band: plaque({ x: 20, y: 560, width: 860, height: 260 }),
      _over: title('此行已毕', { on: 'night', y: 594, width: 900, align: 'center' }),
      lb_yes: htmlLabel('', { ...TEXT, x: 60, y: 690, fontSize: 38, color: '#f0ddac' }),
      lb_no: htmlLabel('', { ...TEXT, x: 60, y: 664, fontSize: 38, color: '#f0ddac' }),
      lb_tip: htmlLabel('', { ...TEXT, x: 60, y: 744, fontSize: 26, color: '#e9e7dd' }),
      lb_close: hint('点击任意处关闭', { on: 'night', y: 860, width: 900, align: 'center', fontSize: 26 }),
      btn_box: box({ width: 900, height: 1400 }),
    },
  ),
});
export default ui;
export class ZhanYiEndUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiEnd.scene') {}
