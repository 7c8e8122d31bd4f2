/*
 * Lays out a popup of 720 by 460 whose sprite sp_list starts empty and takes the rows at run time.
 */
import { layout, layoutClass, sprite } from '../../../../../engine';
import { popupFrame } from '../../../../../ui/widgets/look';

const ui = layout('uilayer/zhanyi/ZhanYiLockTip.scene', 720, 460, {
  root: popupFrame('开启条件', { height: 460 }, { sp_list: sprite({ x: 60, y: 130 }) }),
});
export default ui;
export class ZhanYiLockTipUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiLockTip.scene') {}
