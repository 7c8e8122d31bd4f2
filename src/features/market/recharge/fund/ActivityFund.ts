/*
 * Opens an activity window with the growth fund as its single page; create builds a new window
 * each time and opens it on the id under which setAllChildList lists the page.
 */
import { SysId } from '../../../../defs/SysId';
import { ActivityLayer } from '../../../../kits/activity/ActivityLayer';
import { ActivityFundUI } from './ActivityFund.ui';
import { ChengZJJView } from './ChengZJJView';

/** The growth fund in a window of its own. */
export class ActivityFund extends ActivityLayer<ActivityFundUI> {
  constructor() {
    super(ActivityFundUI);
  }

  static create(): void {
    new ActivityFund().openPage(SysId.CHENG_ZHENG_JI_JIN);
  }

  override setAllChildList(): void {
    this.allChildList = [[SysId.CHENG_ZHENG_JI_JIN, new ChengZJJView()]];
  }
}
