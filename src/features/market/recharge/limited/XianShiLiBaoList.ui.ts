/*
 * Lays out the list of packs and the single tab that the list repeats.
 */
import { box, image, layout, layoutClass } from '../../../../engine';
import { body, name, paper, redDot } from '../../../../ui/widgets/look';

/**
 * The size of the tab is the step of the grid, and btn_ok covers all of it so that a tap anywhere
 * counts.
 */
const tab = layout('uilayer/xianshilibao/XianShiLiBaoTab.scene', 160, 144, {
  img_icon: image('', { x: 40, width: 80, height: 80 }),
  lb_name: name('', { y: 80, width: 160, align: 'center', fontSize: 26 }),
  lb_time: body('', { y: 112, width: 160, align: 'center', fontSize: 24 }),
  img_red: redDot(120),
  btn_ok: box({ width: 160, height: 144, mouseEnabled: true }),
});
export class XianShiLiBaoTabUI extends layoutClass<typeof tab>('uilayer/xianshilibao/XianShiLiBaoTab.scene') {}

/**
 * The ground of 182 by 166 is one tab with 11 on each side, the offset of box_tabs; SMALLEST in
 * the list repeats these numbers.
 */
const ui = layout('uilayer/xianshilibao/XianShiLiBaoList.scene', 900, 1600, {
  btn_close: box({ width: 900, height: 1600, mouseEnabled: true }),
  box_content: box({}, { img_bg: paper({ width: 182, height: 166 }), box_tabs: box({ x: 11, y: 11 }) }),
});
export default ui;
export class XianShiLiBaoListUI extends layoutClass<typeof ui>('uilayer/xianshilibao/XianShiLiBaoList.scene') {}
