/*
 * Lays out the privilege page as an activity page with one empty `box_content` of 820 by 1050, for
 * other code to fill.
 */
import { box, layout, layoutClass } from '../../../../engine';
import { activityPage } from '../../../../kits/activity/activityFrame.ui';

const ui = layout('uilayer/activity/privilege/Privilege.scene', 900, 1600, {
  _page: activityPage({ box_content: box({ x: 24, y: 28, width: 820, height: 1050 }) }),
});
export default ui;
export class PrivilegeUI extends layoutClass<typeof ui>('uilayer/activity/privilege/Privilege.scene') {}
