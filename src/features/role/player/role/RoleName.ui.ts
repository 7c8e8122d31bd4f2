/*
 * Lays out the rename popup: an input field, the price below it and two buttons. The price starts
 * empty, as RoleName writes it in init.
 */
import { layout, layoutClass } from '../../../../engine';
import { body, inputField, mainButton, popupFrame, quietButton } from '../../../../ui/widgets/look';

/**
 * Layout and frame must keep the same height, 480.
 */
const ui = layout('uilayer/roleinfo/RoleName.scene', 720, 480, {
  root: popupFrame(
    '改名',
    { height: 480 },
    {
      _field: inputField('新的名字', { x: 70, y: 146, width: 580, height: 84 }),
      lb_price: body('', { y: 258, width: 720, align: 'center' }),
      btn_cancel: quietButton('取消', { x: 60, y: 350 }),
      btn_ok: mainButton('改名', { x: 380, y: 350 }),
    },
  ),
});
export default ui;
export class RoleNameUI extends layoutClass<typeof ui>('uilayer/roleinfo/RoleName.scene') {}
