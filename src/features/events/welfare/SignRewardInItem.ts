/*
 * Shows one tier above the month's bar and handles the tap on it; SignIn makes new ones at each
 * draw.
 */
import { use } from '../../../core/data/registry/helpers';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBsignin } from './PBsignin';
import { SignRewardInItemUI } from './SignIn.ui';
import { type DaysReward, RewardState } from './SignInHelp';

const CELL = { w: 110, h: 110, center: false };

/** A reward for many days of the month. */
export class SignRewardInItem extends SignRewardInItemUI {
  setData({ tianshu, state, reward }: DaysReward): void {
    this.lb_day.text = GameUtil.format(Lang.v('signin', 'day'), tianshu);
    const [cell] = GoodsItemMng.CreateAndUpdate(this.sp_goods, reward, CELL, undefined, false);
    cell?.setGray(state === RewardState.received);
    this.img_done.visible = state === RewardState.received;
    this.img_red.visible = state === RewardState.canGet;
    // The handler keeps the state and reward of this call, so a change needs another setData. The
    // request names the tier by its days, the number that setLeijiArray looks for in
    // receivedMonthReward.
    UIHelp.AddClick(this.btn_ok, this, () => {
      const { type, id } = ItemCreateHelp.createItemByString(reward);
      if (state === RewardState.open) use('ToolsHelp')?.ShowTips(type, id);
      else PBsignin.reqMonthReward(tianshu);
    });
  }
}
