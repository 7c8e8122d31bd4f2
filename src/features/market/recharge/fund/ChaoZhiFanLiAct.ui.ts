/*
 * Gives ChaoZhiFanLiAct a 900 by 1600 scene, made of the shared activity frame and a title of its
 * own.
 */
import { layout, layoutClass } from '../../../../engine';
import { activityFrame } from '../../../../kits/activity/activityFrame.ui';

const ui = layout('uilayer/activity/ChaoZhiFanLiAct.scene', 900, 1600, { root: activityFrame('超值返利') });
export default ui;
export class ChaoZhiFanLiActUI extends layoutClass<typeof ui>('uilayer/activity/ChaoZhiFanLiAct.scene') {}
