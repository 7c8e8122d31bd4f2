/*
 * Lays out the attribute page and the items of its two lists. The item classes are imported as
 * types only, since RolelInfo.ts needs the classes made here while it loads, and a real import
 * would close the circle.
 */
import { hbox, image, layout, layoutClass, list } from '../../../../engine';
import { body, hint, innerPanel, name } from '../../../../ui/widgets/look';
import type { RoleAttrItem, RoleSkillItem } from './RolelInfo';

const attribute = layout('uilayer/roleinfo/RoleAttrItem.scene', 408, 56, {
  _ground: innerPanel({ width: 408, height: 56 }),
  lb_name: hint('', { x: 20, height: 56, valign: 'middle' }),
  lb_value: body('', { x: 120, width: 268, height: 56, valign: 'middle', align: 'right', bold: true, fontSize: 26 }),
});
export class RoleAttrItemUI extends layoutClass<typeof attribute>('uilayer/roleinfo/RoleAttrItem.scene') {}

/**
 * The label holds either the skill's name or the level that opens it, and shrinks so that both fit
 * the width.
 */
const skill = layout('uilayer/roleinfo/RoleSkillItem.scene', 180, 190, {
  img_icon: image('', { x: 30, width: 120, height: 120 }),
  lb_name: body('', { y: 134, width: 180, align: 'center', overflow: 'shrink' }),
});
export class RoleSkillItemUI extends layoutClass<typeof skill>('uilayer/roleinfo/RoleSkillItem.scene') {}

/**
 * Two attributes fill the width, 2 × 408 + 8 = 824, and three rows the height, 3 × 56 + 2 × 8 =
 * 184. Four skills take 4 × 180 + 3 × 24 = 792 of the 812 there.
 */
const ui = layout('uilayer/roleinfo/RolelInfo.scene', 868, 642, {
  _level: hbox(
    { x: 36, y: 26, width: 390, height: 56, space: 8 },
    { _caption: hint('等级', { y: 10 }), lb_lv: name('', { fontSize: 38 }) },
  ),
  lb_job: hint('', { x: 440, y: 36, width: 392, align: 'right' }),
  list_attr: list<RoleAttrItem>({ x: 22, y: 92, width: 824, height: 184, repeatX: 2, spaceX: 8, spaceY: 8 }),
  _skills: name('武学', { x: 36, y: 308, fontSize: 28 }),
  list_skill: list<RoleSkillItem>({ x: 28, y: 370, width: 812, height: 190, spaceX: 24 }),
});
export default ui;
export class RolelInfoUI extends layoutClass<typeof ui>('uilayer/roleinfo/RolelInfo.scene') {}
