/*
 * Builds the 900 by 1600 archery page from the range, the rewards strip beside it and the close
 * button; the class at the end takes its member types from these keys.
 */
import { layout, layoutClass, sprite } from '../../../engine';
import { backButton, paper } from '../../../ui/widgets/look';
import { high } from '../../../ui/widgets/low.ui';

/** The range on the whole screen, with the rewards beside it. */
const ui = layout('uilayer/jianghuyishi/archery/Archery.scene', 900, 1600, {
  sp_range: sprite(),
  _rewards: paper({ x: 774, y: 846, width: 122, height: 540 }),
  img_exp: sprite({ x: 788, y: 870 }),
  _high: high({ btn_close: backButton({ x: 16, y: 18 }) }),
});
export default ui;
export class ArcheryViewUI extends layoutClass<typeof ui>('uilayer/jianghuyishi/archery/Archery.scene') {}
