/*
 * Finds the icon for a price: a tool's comes from its item id, while other kinds have one small
 * icon for their type.
 */
import { AttrId } from '../../../defs/GameEnum';
import type { Item } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';

/** The picture beside a price. */
export function costIcon({ type, id }: Item): string {
  return type === AttrId.Tool ? GoodsInfoHelp.getNIQInfo(id, type).iconskin : CommonHelp.getAttrDefineSmallIcon(type);
}
