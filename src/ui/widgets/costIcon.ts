import { AttrId } from '../../defs/GameEnum';
import type { Item } from '../../proto';
import { CommonHelp } from '../../state/CommonHelp';
import { GoodsInfoHelp } from './GoodsInfoHelp';

/** The picture beside a price or an amount. */
export function costIcon({ type, id }: Pick<Item, 'type' | 'id'>): string {
  return type === AttrId.Tool ? GoodsInfoHelp.getNIQInfo(id, type).iconskin : CommonHelp.getAttrDefineSmallIcon(type);
}
