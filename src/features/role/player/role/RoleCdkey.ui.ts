/*
 * Lays out the small popup in which a gift code is typed, with its two buttons side by side.
 */
import { layout, layoutClass } from '../../../../engine';
import { hint, inputField, mainButton, popupFrame, quietButton } from '../../../../ui/widgets/look';

/**
 * The height 460 is given to both the layout and the frame; change them together.
 */
const ui = layout('uilayer/roleinfo/RoleCdkey.scene', 720, 460, {
  root: popupFrame(
    '兑换码',
    { height: 460 },
    {
      _hint: hint('有人给过你一张写着字的纸吗？', { y: 132, width: 720, align: 'center' }),
      _field: inputField('请写下兑换码', { x: 70, y: 186, width: 580, height: 84 }),
      btn_cancel: quietButton('取消', { x: 60, y: 330 }),
      btn_send: mainButton('兑换', { x: 380, y: 330 }),
    },
  ),
});
export default ui;
export class RoleCdkeyUI extends layoutClass<typeof ui>('uilayer/roleinfo/RoleCdkey.scene') {}
