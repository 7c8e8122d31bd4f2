/*
 * Shows one day of the calendar and turns a tap on it into the fitting action. refreshData gets
 * the day, decides from its count and date which button, stamp and red dot are seen, and keeps the
 * day for tap. tap then shows the reward, signs in, makes up a missed day or signs a second time.
 */
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { ask } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { type Node, tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBsignin } from './PBsignin';
import { SignInItemUI } from './SignIn.ui';
import { type SignDay, SignInHelp, TO_COME } from './SignInHelp';

const CELL = { w: 100, h: 100, center: false };
const BLINK = { rests: 1000, fades: 800 };
/**
 * The count at which today is finished; for an earlier day one sign-in is enough.
 */
const TWICE = 2;
const FADED = 0.45;

/** A shown node fades and comes back, again and again. */
function blink(node: Node, shown: boolean): void {
  // A refill may come while the last loop still runs. Without clearing it, loops would pile up and
  // a resting node would keep fading.
  tweens.clearAll(node);
  node.visible = shown;
  node.alpha = 1;
  if (!shown) return;
  const appear = () => tweens.to(node, { alpha: 1 }, BLINK.fades, null, fade);
  const fade = () => tweens.to(node, { alpha: 0 }, BLINK.fades, null, appear, BLINK.rests);
  fade();
}

/** One day of the month. */
export class SignInItem extends SignInItemUI {
  private data: SignDay | null = null;
  private shownReward = '';

  constructor() {
    super();
    // All areas lead to the same method, which chooses by the day's data and not by the area that
    // was hit.
    for (const area of [this.btn_ok, this.btn_bu, this.btn_double]) UIHelp.AddClick(area, this, this.tap);
  }

  refreshData(data: SignDay): void {
    const { id, getCnt, isToday, reward } = data;
    this.data = data;
    this.lb_day.text = TableMng.v_s('qdjiangli', id, 'day');
    // If curDay is 12 and getKaifuDay gives 3 in the opening month, firstDay is 10, so days 1 to 9
    // get neither the make-up button nor the stamp.
    const canSign = id >= SignInHelp.firstDay();
    const mayRecharge = !VexGlobal.iosNoChongzhi;
    const isWaiting = isToday && getCnt === 0;
    this.img_today.visible = isWaiting;
    blink(this.btn_sign, isWaiting);
    // Days to come are left out here because their count is TO_COME and not 0.
    this.btn_bu.visible = canSign && !isToday && getCnt === 0;
    const hasPaid = PBsignin.allInfo?.canExtraBuy ?? false;
    this.btn_double.label = hasPaid ? '充值礼' : '再签';
    blink(this.btn_double, canSign && isToday && getCnt === 1 && mayRecharge);
    // After one sign-in today the dot stays only if canExtraBuy is set, while the stamp waits for
    // the second sign-in in both cases.
    this.img_red.visible = canSign && isToday && getCnt < (hasPaid ? TWICE : 1);
    this.img_done.visible = canSign && getCnt >= (isToday ? TWICE : 1);
    // The stamp is read before what it lies on.
    this.sp_goods.alpha = this.img_done.visible ? FADED : 1;
    // The goods are rebuilt only for a different reward, so whatever depends on the day's state
    // has to be set above this line.
    if (reward === this.shownReward) return;
    this.shownReward = reward;
    GoodsItemMng.CreateAndUpdate(this.sp_goods, reward, CELL, undefined, false);
  }

  private tap(): void {
    const { data } = this;
    if (!data) return;
    if (data.getCnt === TO_COME) this.showTips(data.reward);
    else if (data.getCnt === 0 && data.isToday) PBsignin.reqQianDao();
    else if (data.getCnt === 0) this.makeUp(data.id);
    else if (data.getCnt === 1 && data.isToday && !VexGlobal.iosNoChongzhi) this.signTwice(data.id);
  }

  private showTips(reward: string): void {
    const { type, id } = ItemCreateHelp.createItemByString(reward);
    use('ToolsHelp')?.ShowTips(type, id);
  }

  private makeUp(day: number): void {
    // The cell can still be tapped where the make-up button is hidden, so the days before firstDay
    // are turned away here as well.
    if (day < SignInHelp.firstDay()) {
      console.log('开服前的日期不能补签');
      return;
    }
    const text = GameUtil.format(Lang.v('signin', 'const'), SignInHelp.getCostType(), SignInHelp.getBuqianPrice());
    ask(PBsignin, text, () => PBsignin.reqBuQian(day));
  }

  private signTwice(day: number): void {
    // With canExtraBuy the request goes out at once. Otherwise the prompt leads to the recharge
    // window, if an opener for it is registered.
    if (PBsignin.allInfo?.canExtraBuy) {
      PBsignin.reqDouble(day);
      return;
    }
    ask(PBsignin, Lang.v('signin', 'extQiandao'), () => UIOpen.RechargeShow?.());
  }
}
