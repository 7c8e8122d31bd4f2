/*
 * Picks the layer that fits an item: a tip, the list of sources, composing or using. Tips and use
 * share `useEff1`, which tells single things from boxes with content to list. Loading the module
 * also registers the class, so that code elsewhere can reach it through `use('ToolsHelp')` without
 * importing it.
 */
import { provide, use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { AttrId } from '../../../defs/GameEnum';
import type { Item } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ItemHelp, ToolsTipsType } from './ItemHelp';
import { ToolsCompose } from './ToolsCompose';
import { ToolsGetLocal } from './ToolsGetLocal';
import { ToolsTips1 } from './ToolsTips1';
import { ToolsTips2 } from './ToolsTips2';
import { ToolsUse1 } from './ToolsUse1';
import { ToolsUse2 } from './ToolsUse2';

/** Finds the pop-up that explains a thing, or that uses it. */
export class ToolsHelp {
  /**
   * Heroes, `ShenBing` and skins have tips that are registered elsewhere. If one isn't registered,
   * the call does nothing instead of throwing.
   */
  static ShowTips(kind: number, id: number): void {
    const item = ItemCreateHelp.createItem(kind, id);
    if (kind === AttrId.Tool) showToolTips(item);
    else if (kind === AttrId.General) UIOpen.GeneralTipShow?.(id);
    else if (kind === AttrId.ShenBing) UIOpen.ShenBingTipShow?.(id);
    else if (kind === AttrId.GenSkin) use('GeneralSkinTip')?.create(item);
    else ToolsTips1.create(item);
  }

  /** Where to get more of a thing. */
  static GetLocal(kind: number, id: number): void {
    ToolsGetLocal.create(ItemCreateHelp.createItem(kind, id));
  }

  static BagUnitClick(item: Item): void {
    // A recipe wins over a use: an item that has both opens the compose pop-up.
    if (TableMng.v_s('item', item.id, 'hc')) ToolsCompose.create(item);
    else ToolsHelp.GoodsUse(item);
  }

  static GoodsUse(item: Item): void {
    if (ToolsHelp.useEff1(item, ItemHelp.getTipsType(item.id))) ToolsUse1.create(item);
    else ToolsUse2.create(item);
  }

  /** Whether an item gives one thing at most, so that there is no content to list. */
  static useEff1({ id }: Item, kind: ToolsTipsType): boolean {
    // Entries are separated by commas, so '111_1_1' is one thing and '111_1_1,111_2_1' is a box.
    // Kinds other than `common` and `normal` count as boxes whatever they hold.
    if (kind === ToolsTipsType.common) return !ItemHelp.getSelectToolsContent(id).includes(',');
    return kind === ToolsTipsType.normal;
  }
}

function isBox(item: Item): boolean {
  return !ToolsHelp.useEff1(item, ItemHelp.getTipsType(item.id));
}

function showToolTips(item: Item): void {
  // A piece with recipe 111_4_10 yields item 4 as its product. The item itself is tested first, so
  // the product matters only when the item is no box.
  const product = ItemCreateHelp.createItemByString(TableMng.v_s('item', item.id, 'hc'));
  if (isBox(item)) ToolsTips2.create(item);
  else if (product.type === AttrId.Tool && isBox(product)) ToolsTips2.createSuiP(product, item);
  else ToolsTips1.create(item);
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    ToolsHelp: typeof ToolsHelp;
  }
}
provide('ToolsHelp', ToolsHelp);
