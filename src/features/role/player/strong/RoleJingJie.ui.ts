/*
 * Lays out the realm page with empty labels that RoleJingJie fills.
 */
import { layout, layoutClass } from '../../../../engine';
import { body, divider, hint, mainButton, title } from '../../../../ui/widgets/look';

/**
 * The size is that of the paper in RoleStrongSys.ui, on which the page lies. The description is
 * centred by its margins: 94 + 680 + 94 = 868.
 */
const ui = layout('uilayer/roleinfo/RoleJingJie.scene', 868, 642, {
  _now: hint('当前境界', { y: 64, width: 868, align: 'center' }),
  lb_name: title('', { y: 108, width: 868, align: 'center', fontSize: 56 }),
  _line: divider({ x: 154, y: 196 }),
  lb_about: body('', { x: 94, y: 246, width: 680, align: 'center', wordWrap: true, leading: 8 }),
  lb_next: hint('', { y: 366, width: 868, align: 'center' }),
  btn_enter: mainButton('去历练', { x: 294, y: 470 }),
});
export default ui;
export class RoleJingJieUI extends layoutClass<typeof ui>('uilayer/roleinfo/RoleJingJie.scene') {}
