/*
 * Shows one daily deal as a row and handles its button. refreshData keeps the deal it is given and
 * sets every changing part of the row from it, so a row can be handed another deal at any time. A
 * click later acts on that kept deal, not on fresh data from the store; the row has to be
 * refreshed when the state changes.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import { Lang } from '../../../../core/text/Lang';
import { CommonHelp } from '../../../../state/CommonHelp';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { CLAIMABLE, type Deal, DealType, DONE, MeiRiTeHuiHelp } from './MeiRiTeHuiHelp';
import { MeiRiTeHuiItemUI } from './MeiRiTeHuView.ui';
import { PBmeiritehui } from './PBmeiritehui';

const CELL = { w: 100, h: 100, spaceX: 10, center: false };
const STAMPS = 'res/common/artword/vq_yz_';

/** An offer of the day. */
export class MeiRiTeHuiItem extends MeiRiTeHuiItemUI {
  /**
   * Stands in until refreshData brings a real deal, so that onClick never meets an undefined one.
   */
  private deal = MeiRiTeHuiHelp.getOneItemData(0);
  private shownRewards = '';

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.onClick, [], true);
  }

  refreshData(deal: Deal): void {
    this.deal = deal;
    const { id, type, leftCnt, buyState } = deal;
    const isFree = type === DealType.free;
    const isClaimable = buyState === CLAIMABLE;
    const isDone = buyState === DONE;
    const limit = TableMng.v_n('meiritehui', id, 'limit');
    this.lb_name.text = TableMng.v_s('meiritehui', id, 'name');
    this.img_quality.skin = `res/recharge/common/${TableMng.v_s('meiritehui', id, 'quality')}.png`;
    this.lb_discount.text = `${TableMng.v_s('meiritehui', id, 'discount')}%`;
    // Exactly one of the two corner boxes is visible, whichever way the row was used before.
    this.box_discount.visible = !isFree;
    this.box_free.visible = isFree;
    this.btn_ok.label = priceText(deal);
    this.btn_ok.skin = `res/common/button/vq_smallbtn_0${isClaimable ? 4 : 2}.png`;
    this.btn_ok.visible = !isDone;
    this.img_red.visible = isClaimable;
    this.img_stamp.visible = isDone;
    this.img_stamp.skin = `${STAMPS}${isFree ? 'ylq' : 'ysq2'}.png`;
    // The count matters only for a paid deal that can be bought more than once; with a limit of 3
    // and 2 left it reads "2/3".
    this.box_count.visible = !isFree && limit > 1;
    this.lb_count.text = `${leftCnt}/${limit}`;
    this.showRewards(MeiRiTeHuiHelp.getItmeRewad(id));
  }

  private showRewards(rewards: string): void {
    // A refresh that leaves the rewards alone doesn't build their cells again.
    if (rewards === this.shownRewards) return;
    this.shownRewards = rewards;
    GoodsItemMng.CreateAndUpdate(this.sp_goods, rewards, CELL);
  }

  private onClick(): void {
    const { id, buyState } = this.deal;
    if (buyState === CLAIMABLE) {
      PBmeiritehui.getReward(id);
      return;
    }
    if (buyState === DONE) {
      UIOpen.FlyWordShow?.(Lang.v('meirith', 'libaoshouqin'));
      return;
    }
    PBmeiritehui.rechargeId = id;
    PBmeiritehui.reqBuyState(TableMng.v_n('meiritehui', id, 'recharge'));
  }
}

function priceText({ id, type, buyState }: Deal): string {
  // The type is tested before the state, so a free deal keeps its own label even while it is
  // claimable.
  if (type === DealType.free) return Lang.v('meirith', 'mianfei');
  if (buyState === CLAIMABLE) return Lang.v('meirith', 'lingqu');
  return CommonHelp.moneyWithSym(MeiRiTeHuiHelp.getPlayRMB(id));
}
