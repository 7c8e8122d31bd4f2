/*
 * Draws the sign-in page of the month from the data that PBsignin holds. Entering the page and
 * updateInfo both ask the server for that data, and draw fills the day list, the bar with its
 * tiers and the button for the long-term rewards from it. States and rewards are worked out by
 * SignInHelp, while the day cells and tier icons handle their own taps.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { UIHelp } from '../../../framework/UIHelp';
import { ActivityChildBase } from '../../../kits/activity/ActivityChildBase';
import { PBsignin } from './PBsignin';
import { SignInUI } from './SignIn.ui';
import { SignInHelp } from './SignInHelp';
import { SignInItem } from './SignInItem';
import { SignInLQ } from './SignInLQ';
import { SignRewardInItem } from './SignRewardInItem';

/** The calendar of the month: a present for each day, and more for many days. */
export class SignIn extends ActivityChildBase<SignInUI> {
  override funId = SysId.SIGN_IN;
  override titleSkin = 'res/activityfuli/signin/qd_word_04.png';
  override tabSkin = 'res/activityfuli/tab_mrqd.png';

  /** The day whose row has been brought into sight. */
  private today = 0;

  constructor() {
    super(SignInUI);
  }

  override createNode(): void {
    super.createNode();
    UIHelp.AddClick(this.ui.btn_chuandan, this, () => SignInLQ.create(), [], true);
    this.shows(() => this.draw());
  }

  override updateInfo(): void {
    PBsignin.reqAllInfo();
  }

  override onEnter(): void {
    PBsignin.reqAllInfo();
  }

  private draw(): void {
    if (!this.scene || !PBsignin.allInfo) return;
    const { lst_days, font_all, font_month } = this.ui;
    const { historyCnt, monthCnt, curDay } = PBsignin.allInfo;
    UIHelp.fillList(lst_days, SignInItem, SignInHelp.setForArrayNew());
    // The list scrolls only when the day differs from the last one drawn, so a redraw after a
    // claim leaves the player's own position alone. Days count from 1, rows from 0.
    if (curDay !== this.today) lst_days.scrollTo(curDay - 1);
    this.today = curDay;
    this.isNet = true;
    font_all.text = String(historyCnt);
    font_month.text = String(monthCnt);
    this.showTiers(monthCnt);
    this.showNext();
  }

  private showTiers(monthCnt: number): void {
    const { box_tiers, pn_pro } = this.ui;
    const tiers = SignInHelp.setLeijiArray();
    // Tiers stand at equal distances whatever their day counts, the first at 0 and the last at the
    // full width. A single tier would otherwise divide by zero.
    const gap = tiers.length > 1 ? box_tiers.width / (tiers.length - 1) : box_tiers.width;
    box_tiers.destroyChildren();
    for (const [index, tier] of tiers.entries()) {
      const item = box_tiers.addChild(new SignRewardInItem());
      item.pos(index * gap - item.width / 2, -30);
      item.setData(tier);
    }
    const reached = tiers.filter(({ tianshu }) => monthCnt >= tianshu).length;
    const [last, next] = [tiers[reached - 1]?.tianshu ?? 0, tiers[reached]?.tianshu];
    // With tiers at 3 and 7 days the gap is 660. Five signed days give reached 1 and part 0.5, so
    // the bar is 330 wide. Below the first tier the width comes out negative and is cut to 0.
    const part = next === undefined ? 1 : (monthCnt - last) / (next - last);
    // The first reward stands at the beginning of the bar.
    const width = next === undefined ? box_tiers.width : (reached + part - 1) * gap;
    pn_pro.width = Math.max(0, Math.min(width, box_tiers.width));
  }

  private showNext(): void {
    const days = SignInHelp.ShengYubyday();
    const key = days > 0 ? 'reward' : days === 0 ? 'canGet' : 'allGot';
    this.ui.lb_next.text = GameUtil.format(Lang.v('signin', key), days);
    this.ui.img_red.visible = SignInHelp.historyCanGet();
  }
}
