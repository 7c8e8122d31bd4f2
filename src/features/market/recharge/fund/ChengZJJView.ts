/*
 * Shows the current growth fund: what it pays out in total, its rebate, the button to buy it and a
 * row for each payout. ChengZJJHelp works all of this out from the table, the role's level and the
 * lists in PBchengzjj. Presses only send requests or start a payment; the server's answers change
 * the store, and the page follows. The list and its scroll position both come from payouts, so the
 * index fits the order of the rows.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';
import { HaiwaiDadian } from '../../../../core/host/HaiwaiDadian';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameColor } from '../../../../core/text/GameColor';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { Claim } from '../../../../defs/Claim';
import { SysId } from '../../../../defs/SysId';
import { UIHelp } from '../../../../framework/UIHelp';
import { ActivityChildBase } from '../../../../kits/activity/ActivityChildBase';
import { CommonHelp } from '../../../../state/CommonHelp';
import { type Offer, OfferRow } from '../../../../ui/widgets/OfferRow';
import { ChengZJJHelp, type FundRow } from './ChengZJJHelp';
import { ChengZJJViewUI } from './ChengZJJView.ui';
import { PBchengzjj } from './PBchengzjj';

/** The growth fund: paid once, it pays back with the role's levels. */
export class ChengZJJView extends ActivityChildBase<ChengZJJViewUI> {
  override funId = SysId.CHENG_ZHENG_JI_JIN;
  override titleSkin = 'res/recharge/chengzhangjj/title_czdl.png';
  override tabSkin = 'res/recharge/tab_czjj.png';

  constructor() {
    super(ChengZJJViewUI);
  }

  override createNode(): void {
    super.createNode();
    this.hear([5251, 5252], () => this.answered());
    // The receipt doesn't say that it was for the fund.
    this.hear(5143, () => PBchengzjj.reqCZJJInfo());
    // The product is looked up at the press, since the current fund changes once the last one is
    // paid out.
    UIHelp.AddClick(this.ui.btn_buy, this, () => VexGlobal.Pay(ChengZJJHelp.getPayId()), [], true);
    this.shows(() => this.showFund());
    // The store may hold data from before this page was made, so the list is placed without
    // waiting for an answer.
    this.answered();
  }

  override updateInfo(): void {
    PBchengzjj.reqCZJJInfo();
  }

  private showFund(): void {
    const { ui } = this;
    const type = ChengZJJHelp.DefaultType();
    const product = ChengZJJHelp.getPayId();
    const isBought = PBchengzjj.activeCzIds.includes(product);
    ui.btn_buy.visible = ChengZJJHelp.isForSale();
    ui.btn_buy.label = CommonHelp.PayMoneyWithSym(product);
    ui.img_bought.visible = isBought;
    // Counts only the first kind of item in the payouts, and shows 0 when there are none.
    ui.font_total.value = String(ChengZJJHelp.getAwardNumByType(type)[0]?.num ?? 0);
    ui.lb_rebate.text = ChengZJJHelp.getRebate(type);
    UIHelp.fillList(ui.lst_items, OfferRow, payouts().map(payoutOffer));
  }

  private answered(): void {
    this.ui.lst_items.scrollTo(ChengZJJHelp.getscrollTo(payouts()));
    if (!PBchengzjj.activeCzIds.includes(ChengZJJHelp.getPayId())) return;
    HaiwaiDadian.ft_evt28();
    HaiwaiDadian.yn_evt30();
  }
}

/**
 * If row 3 is claimed, row 4 ready and row 5 waiting, the keys are 1003, 4 and 105, so the order
 * is 4, 5, 3. Sorting in place is harmless, as getAllData builds a new array.
 */
const payouts = (): FundRow[] => ChengZJJHelp.getAllData(ChengZJJHelp.DefaultType()).sort((a, b) => a.sort - b.sort);

export function payoutOffer({ id, ischarge, isget, finish, receive }: FundRow): Offer {
  const needed = TableMng.v_n('chengzhangdl', id, 'tjz');
  // The level is capped at the goal: for a goal of 50, level 37 reads (37/50) and level 62 reads
  // (50/50).
  const level = `(${finish ? needed : PBrole.getLV()}/${needed})`;
  // The level is reached but the fund isn't bought: a note says so in place of the count, and the
  // row has no button.
  const waitsForFund = finish && !ischarge;
  return {
    name: GameUtil.format(TableMng.v_s('chengzhangdl', id, 'tjms'), needed),
    note: waitsForFund
      ? Lang.v('activity', 'fund_first')
      : HtmlText.font(level, GameColor.getColor(finish ? GameColor.GREEN : GameColor.RED)),
    hasNoButton: waitsForFund,
    rewards: TableMng.v_s('chengzhangdl', id, 'jl'),
    claim: isget ? Claim.done : receive ? Claim.ready : Claim.locked,
    press: () => PBchengzjj.reqGetReward(id),
  };
}
