import { layout, layoutClass } from '../../engine';
import { redDot, tabButton } from '../../ui/widgets/look';

/** The tab and room for the red dot on its corner. */
const ui = layout('uilayer/activity/ActivityTab.scene', 160, 80, {
  btn_ok: tabButton('', { x: 2, y: 10, width: 156, sliceGrid: '' }),
  img_red: redDot(152, { y: 2 }),
});
export default ui;
export class ActivityTabUI extends layoutClass<typeof ui>('uilayer/activity/ActivityTab.scene') {}
