/*
 * Gathers the pages for cards and lasting privileges in one activity layer. create opens the layer
 * and passes on the id of the page that is wanted, if there is one.
 */
import { SysId } from '../../../../defs/SysId';
import { ActivityLayer } from '../../../../kits/activity/ActivityLayer';
import { MonthCardView } from '../cards/MonthCardView';
import { PrivilegeYongJiu } from '../cards/PrivilegeYongJiu';
import { PrivilegeActUI } from './PrivilegeAct.ui';
import { Privilege, PrivilegeTop } from './PrivilegePage';
import { PrivilegeYongCng } from './PrivilegeYongCng';

/** Cards and privileges that last. */
export class PrivilegeAct extends ActivityLayer<PrivilegeActUI> {
  constructor() {
    super(PrivilegeActUI);
  }

  static create(sysId?: number): void {
    new PrivilegeAct().openPage(sysId);
  }

  override setAllChildList(): void {
    // Each page is paired with the system id it belongs to. The pages are made anew on each call,
    // so separate layers do not share them.
    this.allChildList = [
      [SysId.MONTH_CARD, new MonthCardView()],
      [SysId.TOP_LIGHT_PRIVPRIV, new PrivilegeTop()],
      [SysId.PRIVILEGE, new Privilege()],
      [SysId.ACTIVITY_YONGJIUFULU, new PrivilegeYongJiu()],
      [SysId.YONGCNG_TQ, new PrivilegeYongCng()],
    ];
  }
}
