/*
 * Lets the player tick the kinds of goods to be listed and hands the choice to PaiMaiSaiXuanHelp.
 * The rows are built once, when the window opens, from the listings and table `auction_select`;
 * until the player confirms, the ticks live in the rows alone. An empty choice means all goods,
 * which is why the row for all and the other rows exclude each other.
 */
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { AuctionItemVo } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { PaiMaiSaiXuanUI, PaiMaiSXUnitUI } from './PaiMaiSaiXuan.ui';
import { PaiMaiSaiXuanHelp } from './PaiMaiSaiXuanHelp';

const ROW_PITCH = 76;
const ALL_QUALITY = 2;

/** One kind of goods to look for. */
class PaiMaiSXUnit extends PaiMaiSXUnitUI {
  constructor(
    name: string,
    color: string,
    readonly g_type = 0,
    readonly g_propId = 0,
  ) {
    super();
    this.lb_name.text = name;
    this.lb_name.color = color;
  }

  get status(): boolean {
    return this.check.selected;
  }

  set status(ticked: boolean) {
    this.check.selected = ticked;
  }
}

/** Chooses the goods that the auction shows. */
export class PaiMaiSaiXuan extends UILayer<PaiMaiSaiXuanUI> {
  /**
   * Kept apart from `kinds`, so its type 0 and id 0 never get into the stored choice.
   */
  private readonly all = new PaiMaiSXUnit(Lang.v('paimai', 'quanbu'), GameColor.getColor(ALL_QUALITY));
  private kinds: readonly PaiMaiSXUnit[] = [];

  private constructor(
    private readonly listings: readonly AuctionItemVo[],
    private readonly done: () => void,
  ) {
    super(PaiMaiSaiXuanUI);
  }

  /** `done` runs after another choice. */
  static create(listings: readonly AuctionItemVo[], done: () => void): void {
    new PaiMaiSaiXuan(listings, done).open();
  }

  override init(): void {
    super.init();
    const { selGoods } = PaiMaiSaiXuanHelp;
    this.kinds = this.presentKinds();
    for (const kind of this.kinds) {
      kind.status = selGoods.some(({ type, id }) => type === kind.g_type && id === kind.g_propId);
    }
    // If nothing of an earlier choice is on sale any more, no row at all is ticked, and `confirm`
    // asks for a choice.
    this.all.status = selGoods.length === 0;
    for (const [index, row] of [this.all, ...this.kinds].entries()) {
      // Rows are 68 high and stand 76 apart, which leaves a gap of 8.
      this.ui.pn_sel.addChild(row).pos(0, index * ROW_PITCH);
      UIHelp.AddClick(row, this, this.toggle, [row]);
    }
    this.ui.pn_sel.refresh();
    UIHelp.AddClick(this.ui.btn_sx, this, this.confirm, [], true);
  }

  /** Only what is on sale can be looked for. */
  private presentKinds(): PaiMaiSXUnit[] {
    const goods = this.listings.map(({ reward }) => ItemCreateHelp.createItemByString(reward));
    const rows = TableMng.getTB('auction_select');
    return rows.aIds.flatMap((row) => {
      const [type, id] = [rows.v_n(row, 'type'), rows.v_n(row, 'propId')];
      if (!goods.some((item) => item.type === type && item.id === id)) return [];
      const { quality } = GoodsInfoHelp.getNIQInfo(id, type);
      return new PaiMaiSXUnit(rows.v_s(row, 'name'), GameColor.getColor(quality), type, id);
    });
  }

  private toggle(row: PaiMaiSXUnit): void {
    // Unticking the last kind does not tick `all` again; `confirm` turns that state down.
    if (row !== this.all) {
      this.all.status = false;
      row.status = !row.status;
      return;
    }
    this.all.status = true;
    for (const kind of this.kinds) kind.status = false;
  }

  private confirm(): void {
    const chosen = this.kinds.filter(({ status }) => status);
    if (!this.all.status && chosen.length === 0) {
      say(Lang.v('paimai', 'qingxuanzlx'));
      return;
    }
    // This also empties the stored order, so the next getShowData builds the list anew from the
    // choice. `done` may read the choice, so it runs after the assignment. With `all` ticked,
    // `chosen` is empty.
    PaiMaiSaiXuanHelp.clearSel();
    PaiMaiSaiXuanHelp.selGoods = chosen.map(({ g_type, g_propId }) => ({ type: g_type, id: g_propId }));
    this.done();
    this.close();
  }
}
