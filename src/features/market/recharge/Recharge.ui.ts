/*
 * Lays out the recharge window on the common activity frame and derives its typed class.
 */
import { layout, layoutClass } from '../../../engine';
import { activityFrame } from '../../../kits/activity/activityFrame.ui';

const ui = layout('uilayer/recharge/Recharge.scene', 900, 1600, { root: activityFrame('钱庄') });
export default ui;
export class RechargeUI extends layoutClass<typeof ui>('uilayer/recharge/Recharge.scene') {}
