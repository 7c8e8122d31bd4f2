import { TableMng } from '../../../core/data/TableMng';
import { AttrId, ItemSpeStatus } from '../../../defs/GameEnum';
import type { Item } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ItemHelp, ToolsTipsType } from './ItemHelp';

/** Only boxes of this kind tell which of their things come by chance. */
const TELLS_CHANCE = 250;

/** One thing in a box. */
export interface BoxThing {
  readonly item: Item;
  /** Its place in the box. */
  readonly index: number;
  /** It comes for certain while others come by chance. */
  readonly isCertain: boolean;
  /** The player gets one thing of his choice. */
  readonly canPick: boolean;
}

/** What lies in a box, as its tip and its use view list it. */
export function boxContent({ type, id }: Item): BoxThing[] {
  const kind = ItemHelp.getTipsType(id);
  const content = ItemHelp.getSelectToolsContent(id);
  const items =
    kind === ToolsTipsType.lvlibao
      ? ItemCreateHelp.createItemsByStrings(ItemHelp.getLvLibaoSD(content))
      : ItemHelp.randAndSurely(content);
  const canPick = kind === ToolsTipsType.selectitem;
  const isSilent = type === AttrId.Tool && TableMng.v_n('item', id, 'tips') !== TELLS_CHANCE;
  if (canPick || isSilent) for (const item of items) item.expire = 0;
  const hasChance = items.some(isByChance);
  return items.map((item, index) => ({ item, index, isCertain: hasChance && !isByChance(item), canPick }));
}

function isByChance({ expire }: Item): boolean {
  return expire === ItemSpeStatus.ShuiJi;
}
