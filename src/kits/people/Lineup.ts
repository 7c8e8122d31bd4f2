import { TableMng } from '../../core/data/TableMng';
import { AttrId, GoodsPrefab } from '../../defs/GameEnum';
import type { Node } from '../../engine';
import type { Item } from '../../proto';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import type { GoodsItem } from '../../ui/widgets/GoodsItem';
import { GoodsItemMng, type GoodsLayoutOpts } from '../../ui/widgets/GoodsItemMng';

/** The enemies of a line-up in their order, with the levels that the table gives them. */
export function enemiesOf(lineUp: number, levelOf = (level: number): number => level): Item[] {
  return TableMng.v_s('battleout', lineUp, 'zdz')
    .split(',')
    .map(Number)
    .filter((unit) => unit > 0)
    .map((unit) => ItemCreateHelp.createItem(AttrId.Npc, unit, levelOf(TableMng.v_n('battleinside', unit, 'lvl'))));
}

/** Who fights for an opponent; a tap tells about each. */
export function showLineup(
  place: Node,
  people: readonly Item[],
  options: GoodsLayoutOpts,
  perLine = 3,
): readonly GoodsItem[] {
  place.destroyChildren();
  if (people.length === 0) return [];
  const cells = GoodsItemMng.CreateGoodsNum(place, GoodsPrefab.noname, people.length, options, perLine);
  GoodsItemMng.UpdateGoodsItems(cells, people);
  return cells;
}
