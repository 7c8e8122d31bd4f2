import { TableMng } from '../../../../core/data/TableMng';
import { AttrId } from '../../../../defs/GameEnum';
import type { Item } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GongFaHelp } from '../../../../state/manuals/GongFaHelp';

/** What a fusion shows of its recipe. */
export const MATERIALS = 3;

export function recipeOf(manualId: number): Item[] {
  return ItemCreateHelp.itemsIn(TableMng.v_s('xkgongfa', manualId, 'ronghe'));
}

/** Manuals that somebody wears don't count. */
export function ownedOf({ type, id }: Item): number {
  return type === AttrId.GongFa ? GongFaHelp.getNoDressTargNum(id) : CommonHelp.getItemOrPropNum(type, id);
}

export const isCovered = (material: Item): boolean => ownedOf(material) >= material.num;
