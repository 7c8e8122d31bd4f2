/*
 * Lays out the cultivation window: a row of tabs with red dots, and an empty sprite in which
 * `XiuLian` puts the root of each page.
 */
import { button, layout, layoutClass, list, sprite } from '../../../engine';
import { redDot, windowFrame } from '../../../ui/widgets/look';

const tab = layout('uilayer/xiulian/XiuLianTab.scene', 200, 70, {
  btn_ok: button('', { width: 190, height: 70, states: 2 }),
  img_red: redDot(190, { y: 0 }),
});
export class XiuLianTabUI extends layoutClass<typeof tab>('uilayer/xiulian/XiuLianTab.scene') {}

/** Room for the place above the pages. */
const LOWER = 210;

/**
 * Tabs start at 136 + 210 = 346 and end at 416, just over the paper's edge at 414, where the pages
 * begin too.
 */
const ui = layout('uilayer/xiulian/XiuLian.scene', 900, 1600, {
  root: windowFrame(
    '修炼',
    {
      list_btn: list({ x: 34, y: 136 + LOWER, width: 832, height: 70, cell: tab, horizontal: true, elastic: true }),
      sp_main: sprite({ x: 16, y: 204 + LOWER }),
    },
    { paperY: 204 + LOWER, paperHeight: 1160, place: 'kitchen', placeHeight: 330, short: true },
  ),
});
export default ui;
export class XiuLianUI extends layoutClass<typeof ui>('uilayer/xiulian/XiuLian.scene') {}
