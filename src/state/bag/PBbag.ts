import { PBrole } from '../../core/data/PBrole';
import { provide, use } from '../../core/data/registry/helpers';
import { Store } from '../../core/data/Store';
import { TableMng } from '../../core/data/TableMng';
import { request } from '../../core/net/request';
import { AttrId, ShowBagType } from '../../defs/GameEnum';
import { SysId } from '../../defs/SysId';
import { RedTipMng } from '../../framework/RedTipMng';
import { SceneMng } from '../../framework/SceneMng';
import { create, type EquipVo, type GC_1201, type GC_1204, type Item, type SimpleItem } from '../../proto';
import { getSkinNum } from '../heroes/heroKinds';
import { PBxiake } from '../heroes/PBxiake';
import { BagMark } from './BagMark';
import { byColumn } from './byColumn';
import { keptInTab, keptNumber, tellKeepers } from './keepers';

/** All units of one item id taken together. */
interface Holding {
  num: number;
  unitId: string;
}

const isEquipment = ({ type }: Item) => type === AttrId.Equip;

function isToolOf({ type, id }: Item, tab: ShowBagType): boolean {
  return type === AttrId.Tool && TableMng.v_n('item', id, 'bagType') === tab;
}

/** The role's bag, and the one place that knows how much of anything the role has. */
export const PBbag = new (class PBbag extends Store {
  /** By unit id, which is a text: it has 64 bits. */
  allItem = new Map<string, Item>();
  /** Items whose red dot the player has seen. */
  dict_red_status = new Set<number>();
  /** The bag button shows a red dot. */
  red_status = false;
  /** The bag button shows the mark of new items. */
  red_xing = false;
  private holdings: Map<number, Holding> | null = null;

  // ---- requests ----

  private readonly useItem = request(1203, 'item');
  private readonly useItemOn = request(1203, 'item', 'target');

  askUseTools(item: Pick<Item, 'id' | 'unitId'>, num: number, target?: Pick<SimpleItem, 'type' | 'id'>): void {
    const used = { id: item.id, unitId: item.unitId, num };
    if (target) this.useItemOn(used, { type: target.type, id: target.id });
    else this.useItem(used);
  }

  askSell(items: readonly Item[]): void {
    request(1202, { itemList: [...items] });
  }

  readonly askToolsHc = request(1205, 'unitId', 'num');

  /** Tells the server that the player looks at a tab. */
  readonly viewBagTable = request(1206, 'tab');

  /** A thing has become another one, in its place. */
  turnInto(unitId: string, id: number): void {
    const item = this.allItem.get(unitId);
    if (!item) return;
    item.id = id;
    this.holdings = null;
  }

  // ---- what the role has ----

  getAllItem(): ReadonlyMap<string, Item> {
    return this.allItem;
  }

  getItemById(id: number): Item {
    const held = this.holding(id);
    return create('Item', { type: AttrId.Tool, id, num: held?.num ?? 0, unitId: held?.unitId });
  }

  getNumById(id: number | string): number {
    return this.holding(Number(id))?.num ?? 0;
  }

  getResouceNum(type: number, id: number): number {
    switch (type) {
      case AttrId.Tool:
      case AttrId.Equip:
        return this.getNumById(id);
      case AttrId.General:
        return PBxiake.getNumById(id);
      case AttrId.GenSkin:
        return getSkinNum(id);
      default:
        return keptNumber(type, id) ?? Number(PBrole.getParaById(type));
    }
  }

  /** The list of a tab, as copies that the views may change. */
  getBagDataByType(tab: ShowBagType): Item[] {
    const kept = keptInTab(tab);
    if (kept) return kept;
    const isShown = tab === ShowBagType.Equip ? isEquipment : (item: Item) => isToolOf(item, tab);
    const items = [...this.allItem.values()].filter(isShown);
    return items.map((item) => this.copyItem(item)).sort(byColumn((id) => TableMng.v_n('item', id, 'order')));
  }

  copyItem(item: Item): Item {
    const { id, expire, num, type, unitId, showRed } = item;
    return create('Item', { id, expire, num, type, unitId, showRed });
  }

  copyGFItem(manual: Pick<Item, 'id' | 'unitId'>): Item {
    return create('Item', { id: manual.id, unitId: manual.unitId, type: AttrId.GongFa });
  }

  // ---- red marks ----

  checkRedView(id: number): boolean {
    return this.dict_red_status.has(id);
  }

  setRedView(id: number): void {
    if (this.dict_red_status.has(id)) return;
    this.dict_red_status.add(id);
    this.changed();
  }

  /** The player has seen a new item: the mark goes from every stack of it. */
  setNewToolsView(id: number): void {
    for (const item of this.allItem.values()) if (item.id === id) item.showRed = false;
  }

  /** No mark stays on these items. */
  setSeen(ids: Iterable<number>): void {
    const seen = new Set(ids);
    for (const id of seen) this.setRedView(id);
    for (const item of this.allItem.values()) if (seen.has(item.id)) item.showRed = false;
  }

  checkRed(force = false): void {
    const before = [this.red_status, this.red_xing];
    const mark = this.markOf((item) => item.type === AttrId.Tool);
    this.red_status = mark === BagMark.red;
    this.red_xing = mark === BagMark.fresh;
    if (force || before[0] !== this.red_status || before[1] !== this.red_xing) SceneMng.gInst().updateRedTips();
  }

  /** The mark on an item's own cell. */
  getMark({ id, type, showRed }: Item): BagMark {
    if (type !== AttrId.Tool) return BagMark.none;
    if (showRed) return BagMark.fresh;
    return !this.checkRedView(id) && TableMng.v_n('item', id, 'hongdiants') === 1 ? BagMark.red : BagMark.none;
  }

  getTabMark(tab: ShowBagType): BagMark {
    return this.markOf((item) => isToolOf(item, tab));
  }

  checkOtherSysRed(): void {
    if (use('CangJingGeHelp')?.getRedStatus()) RedTipMng.addRedStatusList([SysId.CANGJINGGE]);
  }

  // ---- changes ----

  updateBag(message: Pick<GC_1201, 'itemList'>, logDuplicates: boolean): void {
    this.clear();
    this.updateList(message.itemList, logDuplicates);
    this.checkRed();
    this.checkOtherSysRed();
  }

  updateList(items: readonly Item[] = [], logDuplicates = false): void {
    this.holdings = null;
    for (const item of items) {
      const held = this.allItem.get(item.unitId);
      if (held && logDuplicates) console.error('背包unitid重复==》', item.unitId);
      if (held && held.expire > 0) item.expire = held.expire;
      this.allItem.set(item.unitId, item);
    }
  }

  updateEquipBag(equipment: readonly Pick<EquipVo, 'id' | 'tid'>[], add = true): void {
    this.holdings = null;
    for (const { id: unitId, tid: id } of equipment) {
      if (add) this.allItem.set(unitId, create('Item', { id, unitId, num: 1, type: AttrId.Equip }));
      else this.allItem.delete(unitId);
    }
  }

  NDGC_1201(message: GC_1201): void {
    this.updateBag(message, false);
  }

  NDGC_1204(message: GC_1204): void {
    for (const item of message.delList) this.allItem.delete(item.unitId);
    this.updateList(message.updateList);
    this.updateList(message.addList);
    tellKeepers(message);
    this.checkRed();
    this.checkOtherSysRed();
    SceneMng.gInst().updateTopResShow();
  }

  /** New things win over those that ask for the player's attention until he has seen them. */
  private markOf(isMeant: (item: Item) => boolean): BagMark {
    let mark = BagMark.none;
    for (const item of this.allItem.values()) {
      if (!isMeant(item)) continue;
      if (item.showRed) return BagMark.fresh;
      if (!this.checkRedView(item.id) && TableMng.v_n('item', item.id, 'hongdiants') > 0) mark = BagMark.red;
    }
    return mark;
  }

  /** Costs are checked all over the game, so the counts are added up once for each change. */
  private holding(id: number): Holding | undefined {
    this.holdings ??= this.addUp();
    return this.holdings.get(id);
  }

  private addUp(): Map<number, Holding> {
    const holdings = new Map<number, Holding>();
    for (const { id, num, unitId } of this.allItem.values()) {
      holdings.set(id, { num: (holdings.get(id)?.num ?? 0) + num, unitId });
    }
    return holdings;
  }
})();

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    PBbag: typeof PBbag;
  }
}
provide('PBbag', PBbag);
