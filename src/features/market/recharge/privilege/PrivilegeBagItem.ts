/*
 * Shows one bag of privileges and lets the player pay for it and then claim its award. Texts and
 * picture are set once when the card is built, whereas refresh redraws whatever depends on the
 * state in PBprivilege. The card does not redraw itself after a payment or claim; its page calls
 * refresh for that.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { Lang } from '../../../../core/text/Lang';
import { type RoomKind, roomPicture } from '../../../../framework/places/rooms';
import { UIHelp } from '../../../../framework/UIHelp';
import { CommonHelp } from '../../../../state/CommonHelp';
import { BagState, PBprivilege } from '../../../../state/recharge/PBprivilege';
import { PrivilegeHelp } from '../../../../state/recharge/PrivilegeHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { PrivilegeBagItemUI } from './PrivilegeBagCard.ui';

const CELL = { w: 132, h: 132, spaceX: 30, center: true };

/** A bag of privileges, with its award. */
export class PrivilegeBagItem extends PrivilegeBagItemUI {
  /** The privileges hold in that place. */
  constructor(
    private readonly bag: number,
    place: RoomKind,
  ) {
    super();
    this.img_place.skin = roomPicture(place, this.img_place.width, this.img_place.height);
    // Name and description belong to the product sold for the bag, not to the bag's own row in
    // jianghutq.
    const text = (column: 'name' | 'desc') => TableMng.v_s('chongzhi', this.product, column);
    this.lb_name.text = text('name');
    this.lb_des.text = text('desc');
    this.lb_rights.text = PrivilegeHelp.getPrivilegeBagStrs(bag);
    UIHelp.AddClick(this.btn_ok, this, this.onClick, [], true);
    this.refresh();
  }

  refresh(): void {
    // Read once, so that cells, button, dot and mark all agree on one state.
    const { state } = this;
    const cells = GoodsItemMng.CreateAndUpdate(this.sp_goods, TableMng.v_s('jianghutq', this.bag, 'jiangli'), CELL);
    for (const cell of cells) cell.showEff_Ylq(state === BagState.claimed);
    this.btn_ok.label =
      state === BagState.bought ? Lang.v('activity', 'btn_lq') : CommonHelp.PayMoneyWithSym(this.product);
    // A claimed bag has no button, which also keeps onClick from paying for it again.
    this.btn_ok.visible = state !== BagState.claimed;
    this.img_red.visible = state === BagState.bought;
    this.img_act.visible = state === BagState.claimed;
  }

  protected get state(): BagState {
    return PBprivilege.getState(this.bag);
  }

  private get product(): number {
    return TableMng.v_n('jianghutq', this.bag, 'chongzhi');
  }

  private onClick(): void {
    // The state is read at the tap, so a button once used for paying claims as soon as the bag is
    // bought.
    if (this.state === BagState.bought) PBprivilege.getReward(this.bag);
    else VexGlobal.Pay(this.product);
  }
}
