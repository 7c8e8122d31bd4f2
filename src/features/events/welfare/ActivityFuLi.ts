import { PBrole } from '../../../core/data/PBrole';
import { SysId } from '../../../defs/GameEnum';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { PBroleSys } from '../../../login/PBroleSys';
import { ActivityLayer } from '../../../ui/activity/ActivityLayer';
import { ActivityFuLiUI } from './ActivityFuLi.ui';
import { Lunch } from './Lunch';
import { LvAward } from './LvAward';
import { SevenLogin } from './SevenLogin';
import { SevenLoginHelp } from './SevenLoginHelp';
import { SignIn } from './SignIn';

/** She keeps the inn of the post station. */
const HOST = { model: 1000311, scale: 0.6 };

/** Presents for those who come: each day, in the first week, and with each level. */
export class ActivityFuLi extends ActivityLayer<ActivityFuLiUI> {
  constructor() {
    super(ActivityFuLiUI);
  }

  static create(sysId?: number): void {
    new ActivityFuLi().openPage(sysId);
  }

  override setAllChildList(): void {
    this.allChildList = [
      [SysId.QI_RI_DL, new SevenLogin()],
      [SysId.SIGN_IN, new SignIn()],
      [SysId.LV_REWARD, new LvAward()],
      ...(PBrole.getSect() ? [[SysId.FACTION_LUNCH, new Lunch()] as const] : []),
    ];
  }

  override init(): void {
    super.init();
    SkeletonMng.addXiaKeZS(HOST.model, this.ui.sp_host, 0, 0, HOST.scale);
    this.ui.lb_words.text = '长一级，添一碗，趁热端走。';
  }

  /** After the seventh present the first week is over. */
  override dispose(): void {
    if (SevenLoginHelp.isGetAll()) PBroleSys.deleteDynIcon(SysId.QI_RI_DL);
    super.dispose();
  }
}
