/*
 * Gives the privilege layer its frame and heading; the pages bring their own content and layouts.
 */
import { layout, layoutClass } from '../../../../engine';
import { activityFrame } from '../../../../kits/activity/activityFrame.ui';

const ui = layout('uilayer/activity/privilege/PrivilegeAct.scene', 900, 1600, { root: activityFrame('驿客特权') });
export default ui;
export class PrivilegeActUI extends layoutClass<typeof ui>('uilayer/activity/privilege/PrivilegeAct.scene') {}
