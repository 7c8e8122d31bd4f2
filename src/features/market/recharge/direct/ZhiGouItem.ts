/*
 * Shows one pack as a row with its rewards, its price and a line of text. refreshData takes a
 * ZhiGouEntry and draws the whole row, while updateTimer renews only the text, so that a countdown
 * can move on without touching the rest. Both the timer and the button work on the entry kept last
 * and do nothing before there is one.
 */
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameColor } from '../../../../core/text/GameColor';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { CommonHelp } from '../../../../state/CommonHelp';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { PBzhigou } from './PBzhigou';
import { ZhiGouItemUI } from './ZhiGou.ui';
import type { ZhiGouEntry } from './ZhiGouEntry';

const CELL = 100;
const GAP = 15;
/** So many items fit without scrolling. */
const FITTING = 3;

/** A pack with its rewards and its price. */
export class ZhiGouItem extends ZhiGouItemUI {
  private entry: ZhiGouEntry | null = null;
  private shownRewards = '';

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.buy, [], true);
  }

  refreshData(entry: ZhiGouEntry): void {
    this.entry = entry;
    const { freeBag, sealout, payId } = entry;
    this.img_icon.skin = `res/recharge/zhigou/${entry.text('icon')}.png`;
    this.lb_multiple.text = entry.text('multiple');
    this.btn_ok.label = freeBag ? Lang.v('activity', 'mianfei') : CommonHelp.PayMoneyWithSym(payId);
    this.btn_ok.visible = !sealout;
    this.img_red.visible = freeBag && !sealout;
    this.img_stamp.visible = sealout;
    this.showRewards(entry.rewards);
    this.updateTimer();
  }

  /** Every second. */
  updateTimer(): void {
    if (this.entry) this.lb_text.html = textOf(this.entry);
  }

  private showRewards(rewards: string): void {
    // Besides saving work, this keeps the place to which the player has scrolled when the rewards
    // are the same.
    if (rewards === this.shownRewards) return;
    this.shownRewards = rewards;
    const { pn_goods, sp_goods } = this;
    const count = rewards.split(',').length;
    // There is no gap after the last item: two items take 2 * 115 - 15 = 215.
    const width = count * (CELL + GAP) - GAP;
    GoodsItemMng.CreateAndUpdate(sp_goods, rewards, { w: CELL, h: CELL, spaceX: GAP, center: false });
    // Fewer than three items are centred in the panel; from three on they start at its left edge,
    // so that scrolling reaches them all.
    sp_goods.x = count < FITTING ? (pn_goods.width - width) / 2 : 0;
    pn_goods.contentWidth = width;
    // A row that is given other rewards would otherwise keep the old scroll position.
    pn_goods.scrollTo(0, 0);
  }

  private buy(): void {
    if (!this.entry) return;
    if (this.entry.freeBag) PBzhigou.takeFree(this.entry.netData.id);
    else VexGlobal.Pay(this.entry.payId);
  }
}

/** How many are left, or when a sold-out pack comes back. */
function textOf(entry: ZhiGouEntry): string {
  const { sealout, tbnum, netData } = entry;
  if (!sealout) {
    // With 5 allowed and 2 bought the text ends in "3/5", and only the 3 is green.
    const left = HtmlText.font(String(tbnum - netData.buyNum), GameColor.getColor(GameColor.GREEN));
    return `${entry.text('describe')}${left}/${tbnum}`;
  }
  // Without a time of return there is nothing to count down to, so the line stays empty.
  if (netData.time <= 0) return '';
  return GameUtil.format(Lang.v('activity', 'timechongzhi'), ServerTime.distServerTimeStr(netData.time));
}
