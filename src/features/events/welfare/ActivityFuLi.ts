/*
 * Shows the welfare pages under one frame, with the innkeeper and a saying above them. The base
 * class ActivityLayer runs the pages, while this class supplies the list, the host and the words.
 * Closing the layer also checks whether the seven-day icon is still needed.
 */
import { PBrole } from '../../../core/data/PBrole';
import { SysId } from '../../../defs/SysId';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { ActivityLayer } from '../../../kits/activity/ActivityLayer';
import { PBroleSys } from '../../../login/PBroleSys';
import { INN_HOST } from '../../../state/heroes/innHost';
import { ActivityFuLiUI } from './ActivityFuLi.ui';
import { Lunch } from './Lunch';
import { LvAward } from './LvAward';
import { SevenLogin } from './SevenLogin';
import { SevenLoginHelp } from './SevenLoginHelp';
import { SignIn } from './SignIn';

const HOST_SCALE = 0.6;
/** What the innkeeper says on each page. */
const WORDS: Readonly<Record<number, string>> = {
  [SysId.QI_RI_DL]: '头七天，碗里多卧一个蛋。',
  [SysId.SIGN_IN]: '来了就画个圈，省得我记错。',
  [SysId.LV_REWARD]: '长几级，添一碗，趁热端走。',
  [SysId.FACTION_LUNCH]: '一帮人一口锅，晚来没有肉。',
};

/** Presents for those who come: each day, in the first week, and with each level. */
export class ActivityFuLi extends ActivityLayer<ActivityFuLiUI> {
  constructor() {
    super(ActivityFuLiUI);
  }

  /**
   * The layer is made afresh for each call, and sysId, if given, is handed on as the page to open.
   */
  static create(sysId?: number): void {
    new ActivityFuLi().openPage(sysId);
  }

  override setAllChildList(): void {
    // Pairs of system id and page. The lunch joins the list only if the role has a sect when the
    // list is built.
    this.allChildList = [
      [SysId.QI_RI_DL, new SevenLogin()],
      [SysId.SIGN_IN, new SignIn()],
      [SysId.LV_REWARD, new LvAward()],
      ...(PBrole.getSect() ? [[SysId.FACTION_LUNCH, new Lunch()] as const] : []),
    ];
  }

  override init(): void {
    super.init();
    SkeletonMng.addXiaKeZS(INN_HOST, this.ui.sp_host, 0, 0, HOST_SCALE);
  }

  protected override updateSelChild(): void {
    super.updateSelChild();
    // A page without a saying gets an empty text, so the words of the page before don't stay.
    this.ui.lb_words.text = WORDS[this.curFun] ?? '';
  }

  /** After the seventh present the first week is over. */
  override dispose(): void {
    if (SevenLoginHelp.isGetAll()) PBroleSys.deleteDynIcon(SysId.QI_RI_DL);
    super.dispose();
  }
}
