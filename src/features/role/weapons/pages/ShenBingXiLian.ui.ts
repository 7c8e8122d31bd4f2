/*
 * Lays out the refining page and the row that it repeats. The page holds two empty sprites,
 * `sp_kept` and `sp_wait`, which the page's class fills with rows.
 */
import { box, htmlLabel, image, layout, layoutClass, sprite } from '../../../../engine';
import { helpButton, listRow, mainButton, name, quietButton, redDot, secondButton } from '../../../../ui/widgets/look';
import { costRow } from './parts.ui';

/**
 * The parts fit side by side in 410: the text ends at 292, the help button runs from 300 to 342,
 * the lock from 346 to 408. The effect sprites `sp_bg` and `sp_eff` sit at 205, 35, the middle of
 * the 410 by 70 background.
 */
const row = layout('uilayer/shenbing/ShenBingXiLianItem.scene', 410, 74, {
  img_bg: listRow({ width: 410, height: 70 }),
  sp_bg: sprite({ x: 205, y: 35 }),
  sp_one: sprite({ x: 14, y: 35 }),
  lb_name: htmlLabel('', {
    x: 22,
    width: 270,
    height: 68,
    valign: 'middle',
    fontSize: 26,
    wordWrap: true,
    overflow: 'shrink',
  }),
  btn_tip: helpButton({ x: 300, y: 14, width: 42, height: 42 }),
  btn_lock: box(
    { x: 346, width: 62, height: 70, mouseEnabled: true },
    { img_lock: image('', { x: 10, y: 15, width: 40, height: 40 }) },
  ),
  sp_eff: sprite({ x: 205, y: 35 }),
});
export class ShenBingXiLianItemUI extends layoutClass<typeof row>('uilayer/shenbing/ShenBingXiLianItem.scene') {}

/**
 * The right column starts at 438, which is 20 + 410 for the left one and a gap of 8.
 */
const ui = layout('uilayer/shenbing/ShenBingXiLian.scene', 868, 760, {
  _kept: name('现有', { x: 20, y: 26, width: 410, align: 'center', fontSize: 28 }),
  lb_title: name('', { x: 438, y: 26, width: 410, align: 'center', fontSize: 28 }),
  sp_kept: sprite({ x: 20, y: 74 }),
  sp_wait: sprite({ x: 438, y: 74 }),
  sp_good: costRow(434),
  _keep: sprite({ x: 84, y: 640 }, { btn_up: secondButton('替换'), img_red_up: redDot(280) }),
  _refine: sprite({ x: 504, y: 640 }, { btn_ok: mainButton(''), img_red_ok: redDot(280) }),
  btn_attr_xilian: quietButton('预览', { small: true, x: 716, y: 500, width: 128, height: 54, labelSize: 26 }),
});
export default ui;
export class ShenBingXiLianUI extends layoutClass<typeof ui>('uilayer/shenbing/ShenBingXiLian.scene') {}
