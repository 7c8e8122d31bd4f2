import { layout, layoutClass } from '../../../engine';
import { activityFrame } from '../../../ui/activity/activityFrame.ui';

const ui = layout('uilayer/activityfuli/ActivityFuLi.scene', 900, 1600, { root: activityFrame('福利') });
export default ui;
export class ActivityFuLiUI extends layoutClass<typeof ui>('uilayer/activityfuli/ActivityFuLi.scene') {}
