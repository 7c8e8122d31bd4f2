/*
 * Shows the day's deals as a list, with a button for buying or claiming them all together.
 * updateInfo forgets the order and asks for fresh data; the next drawing with known data sorts the
 * deals and keeps their ids, and later drawings read each deal's state anew in that order. A
 * single deal is not paid for at once: its press asks for the buy state, and payment starts in
 * payOrRefuse when message 5263 is heard. The bundle is paid for directly.
 */
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { Claim } from '../../../../defs/Claim';
import { AttrId } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import { UIHelp } from '../../../../framework/UIHelp';
import { ActivityChildBase } from '../../../../kits/activity/ActivityChildBase';
import { CommonHelp } from '../../../../state/CommonHelp';
import { type Offer, OfferRow } from '../../../../ui/widgets/OfferRow';
import { CLAIMABLE, DealType, DONE, MeiRiTeHuiHelp } from './MeiRiTeHuiHelp';
import { MeiRiTeHuViewUI } from './MeiRiTeHuView.ui';
import { PBmeiritehui } from './PBmeiritehui';

/** Any other state is for sale. */
const CLAIMS = new Map([
  [CLAIMABLE, Claim.ready],
  [DONE, Claim.done],
]);
const BUNDLE = 'res/activityfuli/meirith/tab_yjgm_0';

/** The offers of the day: a free one, paid ones, and all of them together. */
export class MeiRiTeHuView extends ActivityChildBase<MeiRiTeHuViewUI> {
  override funId = SysId.MEI_RI_TE_HUI;
  override isActSys = false;
  override smId = 34;
  override resList = [AttrId.YuanBao];
  override titleSkin = 'res/activityfuli/meirith/mrthtitle_bg_01.png';
  override tabSkin = 'res/activityfuli/meirith/tab_mrth.png';
  /** The deals keep their places until the page is shown again. */
  private order: readonly number[] = [];
  private bundlePrice = '';

  constructor() {
    super(MeiRiTeHuViewUI);
  }

  override createNode(): void {
    super.createNode();
    this.hear(5263, () => this.payOrRefuse());
    // Worked out once and kept, because showBundle swaps the label between this price, the claim
    // text and nothing.
    this.bundlePrice = CommonHelp.moneyWithSym(MeiRiTeHuiHelp.getPlayRMB(MeiRiTeHuiHelp.getallPlayId()));
    UIHelp.AddClick(this.ui.btn_all, this, this.onBundle, [], true);
    this.shows(() => this.updateMeiRiTHView());
  }

  override updateInfo(): void {
    // An empty order is the sign for updateMeiRiTHView to sort again.
    this.order = [];
    PBmeiritehui.reqInfo();
  }

  private updateMeiRiTHView(): void {
    this.ui.btn_all.visible = PBmeiritehui.isKnown;
    // Before the data is known nothing is sorted, so no order is fixed too early.
    if (!PBmeiritehui.isKnown) return;
    if (this.order.length === 0) {
      const deals = MeiRiTeHuiHelp.getItemDatas().sort((a, b) => a.sort - b.sort);
      // Keeps ids and not the deals, so that a claimed deal changes its look but not its place.
      this.order = deals.map(({ id }) => id);
    }
    UIHelp.fillList(this.ui.lst_items, OfferRow, this.order.map(dealOffer));
    this.showBundle();
  }

  /**
   * The button has three looks. Picture 1 is open: the bundle can be bought or something claimed.
   * Picture 2 is spent: bought, with nothing left to claim, and no label. Picture 3 is closed:
   * neither holds, so the price stays but the button is disabled.
   */
  private showBundle(): void {
    const { btn_all } = this.ui;
    const canClaim = MeiRiTeHuiHelp.isCanGetAllRew();
    const isSpent = MeiRiTeHuiHelp.isBuyAllRew() && !canClaim;
    const isOpen = MeiRiTeHuiHelp.canAllBuy() || canClaim;
    btn_all.skin = `${BUNDLE}${isOpen ? 1 : isSpent ? 2 : 3}.png`;
    btn_all.label = canClaim ? Lang.v('meirith', 'onekey') : isSpent ? '' : this.bundlePrice;
    btn_all.disabled = !isOpen;
    btn_all.labelColors = isOpen ? '#fff6e2' : '#5e6462';
  }

  private onBundle(): void {
    // The button is enabled just when the bundle can be bought or claimed, so the other branch is
    // a claim.
    if (MeiRiTeHuiHelp.canAllBuy()) MeiRiTeHuiHelp.Pay(MeiRiTeHuiHelp.getallPlayId());
    else PBmeiritehui.getAllReward();
  }

  /**
   * rechargeId is the product to pay for when `available` is set; otherwise the same field is put
   * into the refusal text.
   */
  private payOrRefuse(): void {
    const { available, rechargeId } = PBmeiritehui;
    if (available) MeiRiTeHuiHelp.Pay(rechargeId);
    else say(GameUtil.format(Lang.v('meirith', 'nobuy'), rechargeId));
  }
}

/**
 * Turns a deal into the data that an OfferRow draws. A free deal has its own label and note but no
 * ribbon; a paid one has a ribbon with its discount. Its note counts what is left, such as 2/3,
 * and is dropped at a limit of 1.
 */
function dealOffer(id: number): Offer {
  const { type, leftCnt, buyState } = MeiRiTeHuiHelp.getOneItemData(id);
  const { v_n, v_s } = TableMng;
  // States missing from CLAIMS fall back to open, that is, for sale.
  const claim = CLAIMS.get(buyState) ?? Claim.open;
  const isFree = type === DealType.free;
  const limit = v_n('meiritehui', id, 'limit');
  const product = v_n('meiritehui', id, 'recharge');
  return {
    name: v_s('meiritehui', id, 'name'),
    ground: `res/recharge/common/${v_s('meiritehui', id, 'quality')}.png`,
    rewards: MeiRiTeHuiHelp.getItmeRewad(id),
    claim,
    product,
    label: isFree ? Lang.v('meirith', 'mianfei') : undefined,
    ribbon: isFree ? undefined : GameUtil.format(Lang.v('meirith', 'zhishou'), v_s('meiritehui', id, 'discount')),
    note: isFree ? Lang.v('meirith', 'meiri') : limit > 1 ? `${leftCnt}/${limit}` : undefined,
    // `claim` is fixed when the offer is built, so the list must be filled again after a change of
    // state for a press to act on it.
    press: () => {
      if (claim === Claim.ready) PBmeiritehui.getReward(id);
      else PBmeiritehui.reqBuyState(id, product);
    },
  };
}
