/*
 * Lets the player choose how many machines of one kind to buy and sends the purchase. The picker
 * gets its upper limit from a callback and hands the chosen count to showPrice, which colours the
 * cost and opens or shuts the button. What he owns is looked up in the war store at each use, so
 * the limit moves with it.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { CostHelp } from '../../../ui/widgets/CostHelp';
import type { CountPicker } from '../../../ui/widgets/CountPicker';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { pickCount } from '../../../ui/widgets/pickCount';
import { PBjianghuwar } from './PBjianghuwar';
import { SaijiMachine2UI } from './SaijiMachine2.ui';

/** Buys siege machines of one kind; one that isn't unlocked can only be looked at. */
export class SaijiMachine2 extends UILayer<SaijiMachine2UI> {
  private picker: CountPicker | null = null;

  constructor(
    private readonly kind: number,
    private readonly isLocked: boolean,
  ) {
    super(SaijiMachine2UI);
  }

  static create(kind: number, isLocked = false): void {
    new SaijiMachine2(kind, isLocked).open();
  }

  override init(): void {
    super.init();
    const { ui, kind } = this;
    const row = TableMng.getTB('s2_machine');
    ui.lb_name.text = row.v_s(kind, 'name');
    ui.lb_desc.html = row.v_s(kind, 'desc');
    ui.img_icon.skin = `res/saiji2/machine/${row.v_s(kind, 'icon')}.png`;
    ui.img_price.skin = GoodsInfoHelp.getNIQInfo(this.price.id, this.price.type).iconskin;
    ui.btn_buy.visible = !this.isLocked;
    ui.lb_lock.text = this.isLocked ? GameUtil.format(Lang.v('saiji', 'guanzhi_tip14'), row.v_n(kind, 'openLv')) : '';
    // Bound before the picker exists, so the count is looked up at the click; without a picker it
    // would be 0.
    UIHelp.AddClick(ui.btn_buy, this, () => PBjianghuwar.buyMachine(kind, this.picker?.count ?? 0), [], true);
    this.picker = pickCount(
      this,
      () => this.most,
      (count) => this.showPrice(count),
    );
    // Comes after the picker is made, because showStock steps it.
    this.shows(() => this.showStock());
  }

  private get price() {
    return ItemCreateHelp.createItemByString(TableMng.v_s('s2_machine', this.kind, 'buy'));
  }

  private get owned(): number {
    // A kind that is missing from the list counts as none owned, which leaves the whole inventory
    // as room.
    return PBjianghuwar.qixieList.find(({ type }) => type === this.kind)?.num ?? 0;
  }

  /** As many as the player can pay and store. */
  private get most(): number {
    const payable = CommonHelp.timesPayable(this.price);
    // The floor of 1 lets a player without money still see the price of one; the free room is
    // applied last and can bring the limit to 0. With an inventory of 10 and 8 owned, money for 5
    // gives 2, money for none gives 1, and a full store gives 0.
    return Math.min(Math.max(1, payable), TableMng.v_n('s2_machine', this.kind, 'inventory') - this.owned);
  }

  private showStock(): void {
    const room = TableMng.v_n('s2_machine', this.kind, 'inventory');
    this.ui.lb_have.text = GameUtil.format(Lang.v('saiji', 'machine_have'), `${this.owned}/${room}`);
    // Who has filled his store can buy no more.
    this.picker?.step(0);
  }

  private showPrice(count: number): void {
    const { type, id, num } = this.price;
    const [needNum, haveNum] = [num * count, CommonHelp.getItemOrPropNum(type, id)];
    CostHelp.setHtmlColorAndShow({ needNum, haveNum }, this.ui.lb_price);
    // The limit can offer one machine that he can't pay, so the funds are checked here again. At
    // 30 apiece, 2 machines need 60: with 50 the button is grey, with 60 it is open.
    this.ui.btn_buy.gray = this.isLocked || count <= 0 || needNum > haveNum;
    this.ui.btn_buy.mouseEnabled = !this.ui.btn_buy.gray;
  }
}
