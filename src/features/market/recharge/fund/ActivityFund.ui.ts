/*
 * Puts the shared activity frame, under the fund's title, into a 900 by 1600 scene for
 * ActivityFund.
 */
import { layout, layoutClass } from '../../../../engine';
import { activityFrame } from '../../../../kits/activity/activityFrame.ui';

const ui = layout('uilayer/activityfund/ActivityFund.scene', 900, 1600, { root: activityFrame('成长基金') });
export default ui;
export class ActivityFundUI extends layoutClass<typeof ui>('uilayer/activityfund/ActivityFund.scene') {}
