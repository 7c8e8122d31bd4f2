import { SysId } from '../../../../defs/SysId';
import { ActivityLayer } from '../../../../kits/activity/ActivityLayer';
import { Privilege } from '../privilege/PrivilegePage';
import { ChaoZhiFanLiActUI } from './ChaoZhiFanLiAct.ui';
import { ChengZJJView } from './ChengZJJView';

/** What pays back more than it costs: the growth fund and the privilege of the library. */
export class ChaoZhiFanLiAct extends ActivityLayer<ChaoZhiFanLiActUI> {
  /** The privilege has a window of its own, so tabs must not open its system. */
  override simuChildOpenId = true;

  constructor() {
    super(ChaoZhiFanLiActUI);
  }

  static create(sysId?: number): void {
    new ChaoZhiFanLiAct().openPage(sysId);
  }

  override setAllChildList(): void {
    this.allChildList = [
      [SysId.CHENG_ZHENG_JI_JIN, new ChengZJJView()],
      [SysId.PRIVILEGE, new Privilege()],
    ];
  }
}
