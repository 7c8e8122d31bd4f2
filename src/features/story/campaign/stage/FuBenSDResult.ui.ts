/*
 * Lays out the window that lists what a sweep has brought, and one row of that list as a class of
 * its own. A row has only a ground, a name and the empty sprite sp_goods.
 */
import { box, layout, layoutClass, panel, sprite } from '../../../../engine';
import { hint, listRow, mainButton, name, popupFrame } from '../../../../ui/widgets/look';

const row = layout('uilayer/fuben/FuBenSDResultUnit.scene', 762, 229, {
  img_bg: listRow({ width: 762, height: 229 }),
  lb_name: name('', { x: 32, y: 18, fontSize: 28 }),
  sp_goods: sprite({ x: 32, y: 76 }),
});
export class FuBenSDResultUnitUI extends layoutClass<typeof row>('uilayer/fuben/FuBenSDResultUnit.scene') {}

/**
 * pn_cnt is exactly as wide as a row, 762; its height of 940 shows four rows of 229, 916 in all,
 * when they are stacked without gaps.
 */
const ui = layout('uilayer/fuben/FuBenSDResult.scene', 830, 1180, {
  root: popupFrame(
    '扫荡所得',
    { width: 830, height: 1180 },
    {
      pn_cnt: panel({ x: 34, y: 92, width: 762, height: 940, vertical: true, elastic: true }),
      btn_yes: mainButton('收下', { x: 275, y: 1060 }),
      btn_flash: box({ x: 275, y: 1060, width: 280, height: 84 }, { _text: hint('') }),
    },
  ),
});
export default ui;
export class FuBenSDResultUI extends layoutClass<typeof ui>('uilayer/fuben/FuBenSDResult.scene') {}
