/*
 * Shows the guild's stored goods beside the things the player may give, and passes a chosen one to
 * FactionBagDon. Opening draws what is known, then asks with viewBag; message 2595 fills the
 * goods, renews the player's own things and opens the way for donate. The choice is an index into
 * own, kept in FactionHelp.donSelIndex and shared by showOwn, the cells and donate, so the list
 * and the index have to change together.
 */
import { ObjCopyHelp } from '../../core/data/ObjCopyHelp';
import { RENEWALS } from '../../core/net/commands';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { UIHelp } from '../../framework/UIHelp';
import { view } from '../../framework/view';
import { create, type Item } from '../../proto';
import { PBfaction } from '../../state/guild/PBfaction';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GoodsItem } from '../../ui/widgets/GoodsItem';
import { tellRules } from '../../ui/widgets/tellRules';
import { FactionBagDon } from './FactionBagDon';
import { FactionHelp } from './FactionHelp';
import { fly } from './fly';
import { FactionBagUI, FactionBagUnit1UI, FactionBagUnit2UI } from './warehouse.ui';

const RULES = 101;
const WAREHOUSE = 2595;
const ROWS = 3;
const FULL = '#8fd29b';
const ROOM = '#ffffff';

/** Whole pages and lines of places, the last ones empty. */
function withEmptyPlaces(items: readonly Item[], columns: number): Item[] {
  // A copy, because fillArray adds the blank items to the array it is given; goods and own must
  // keep real things alone, as donate and showOwn search them. A blank item has id 0, which the
  // cells test for.
  const places = [...items];
  ObjCopyHelp.fillArray(places, () => create('Item'), columns, ROWS);
  return places;
}

/** The guild's warehouse, and what the player could add to it. */
export class FactionBag extends view(FactionBagUI) {
  private goods: Item[] = [];
  private own: Item[] = [];
  /** The server has told what lies there, and what the player has given today. */
  private isKnown = false;

  override init(): void {
    super.init();
    this.hear(RENEWALS, () => PBfaction.viewBag());
    this.hear(WAREHOUSE, () => {
      const message = PBfaction.msg_GC_2595;
      if (!message) return;
      // From here on donate works. Before the answer, goods is empty and totalGongXian is the 0
      // set in init, so both the free room and the day's remainder would come out too large.
      this.isKnown = true;
      PBfaction.totalGongXian = message.totalGongXian;
      this.goods = ItemCreateHelp.itemsIn(message.itemStr);
      this.showGoods();
      this.showOwn();
    });
    const { btn_don, btn_sm } = this.ui;
    UIHelp.AddClick(btn_don, this, this.donate, [], true);
    tellRules(btn_sm, RULES);
    PBfaction.totalGongXian = 0;
    this.showGoods();
    this.shows(() => this.showOwn());
    PBfaction.viewBag();
  }

  private showGoods(): void {
    const { lst_faction } = this.ui;
    UIHelp.fillList(lst_faction, FactionBagUnit1, withEmptyPlaces(this.goods, lst_faction.repeatX));
  }

  private showOwn(): void {
    // The choice is remembered by unitId, since the thing may stand at another place in the new
    // list.
    const chosen = this.own[FactionHelp.donSelIndex]?.unitId;
    this.own = FactionHelp.getCanDonBag();
    const index = this.own.findIndex(({ unitId }) => unitId === chosen);
    // With a, b, c and c chosen, the loss of a leaves b, c and moves the index from 2 to 1. If c
    // itself is gone, the first thing is chosen; with nothing left to give the index stays -1.
    FactionHelp.donSelIndex = index < 0 && this.own.length > 0 ? 0 : index;
    this.drawOwn();
  }

  private drawOwn(): void {
    const choose = (index: number) => {
      FactionHelp.donSelIndex = index;
      // The whole list is drawn again, so that the cell chosen before loses its mark.
      this.drawOwn();
    };
    const { lst_my } = this.ui;
    const rows = withEmptyPlaces(this.own, lst_my.repeatX).map((item) => ({ item, choose }));
    UIHelp.fillList(lst_my, FactionBagUnit2, rows);
  }

  private donate(): void {
    if (!this.isKnown) return;
    const chosen = this.own[FactionHelp.donSelIndex];
    if (!chosen) {
      fly('qxztarget');
      return;
    }
    // One kind of thing may lie in several stacks, and the capacity counts them together: stacks
    // of 30 and 12 give 42 stored.
    const same = this.goods.filter(({ type, id }) => type === chosen.type && id === chosen.id);
    const stored = same.reduce((sum, { num }) => sum + num, 0);
    FactionBagDon.create(chosen, stored, FactionHelp.getMaxNumCK(chosen.id));
  }
}

class FactionBagUnit1 extends FactionBagUnit1UI {
  private readonly cell = GoodsItem.of(this.root_item);

  refreshData(item: Item): void {
    const isThere = item.id > 0;
    this.root_item.visible = this.lb_num.visible = isThere;
    // A blank place stops here, before its id 0 reaches the table lookup for the capacity.
    if (!isThere) return;
    this.cell.UpdateByItem(item);
    this.cell.showNum(false);
    const capacity = FactionHelp.getMaxNumCK(item.id);
    const count = HtmlText.font(item.num, item.num >= capacity ? FULL : ROOM);
    this.lb_num.html = GameUtil.format('{0}/{1}', count, capacity);
  }
}

interface OwnRow {
  readonly item: Item;
  choose(index: number): void;
}

class FactionBagUnit2 extends FactionBagUnit2UI {
  private readonly cell = GoodsItem.of(this.root_item, { opensTips: false });
  private row: OwnRow | null = null;
  private index = -1;

  constructor() {
    super();
    // Bound once, in the constructor. The handler reads row and index at the click, so refreshData
    // can give the cell another thing without adding a second handler.
    this.cell.addClick(this, () => this.row?.choose(this.index));
  }

  refreshData(row: OwnRow, index: number): void {
    this.row = row;
    this.index = index;
    const isThere = row.item.id > 0;
    this.root_item.visible = isThere;
    if (isThere) this.cell.UpdateByItem(row.item);
    // The blank places at the end are left unmarked, and an index of -1 marks no cell.
    this.img_sel.visible = isThere && index === FactionHelp.donSelIndex;
  }
}
