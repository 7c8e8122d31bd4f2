/*
 * Lays out the level page: the level and weapon line on top, six attribute cells, three skill
 * cells, and the button with its cost. Attributes and skills have small layouts of their own,
 * which are repeated in a grid and a row and reach GenLevelPage as attr1 to attr6 and skill1 to
 * skill3.
 */
import { box, grid, hbox, image, inner, layout, layoutClass, row } from '../../../engine';
import { body, hint, innerPanel, mainButton, name, redDot } from '../../../ui/widgets/look';

/**
 * The grid sets these 408 wide cells 416 apart in two columns, which leaves a gap of 8 between
 * them.
 */
const attribute = layout('uilayer/general/GenAttr.scene', 408, 46, {
  _ground: innerPanel({ width: 408, height: 46 }),
  lb_name: hint('', { x: 20, height: 46, valign: 'middle' }),
  lb_value: body('', { x: 120, width: 268, height: 46, valign: 'middle', align: 'right', bold: true, fontSize: 26 }),
});
/**
 * The row sets these cells 162 apart, so 6 remain between two neighbours. Long names shrink to the
 * width of 156.
 */
const skill = layout('uilayer/general/GenSkill.scene', 156, 136, {
  img_icon: image('', { x: 32, width: 92, height: 92 }),
  lb_name: hint('', { y: 100, width: 156, align: 'center', overflow: 'shrink' }),
});
/** Attributes, skills and the next level of a hero. */
const ui = layout('uilayer/general/GenLevelPage.scene', 868, 454, {
  _level: hbox(
    { x: 36, y: 20, width: 390, height: 56, space: 8 },
    { _caption: hint('等级', { y: 10 }), lb_lv: name('', { fontSize: 38 }) },
  ),
  lb_job: hint('', { x: 440, y: 30, width: 392, align: 'right' }),
  _attributes: grid('attr', 6, [2, 416, 52], () => inner(attribute), { x: 22, y: 76 }),
  _skills: row('skill', 3, 162, () => inner(skill), { x: 16, y: 256 }),
  box_cost: box({ x: 690, y: 270 }),
  btn_up: mainButton('升级', { x: 520, y: 302, width: 326, height: 92 }),
  btn_next: mainButton('换人来练', { x: 520, y: 302, width: 326, height: 92 }),
  img_red: redDot(846, { y: 298 }),
  lb_hint: hint('', { y: 396, width: 868, align: 'center' }),
});
export default ui;
export class GenLevelPageUI extends layoutClass<typeof ui>('uilayer/general/GenLevelPage.scene') {}
