import { GoodsPrefab } from '../../defs/GameEnum';
import type { Label, Node } from '../../engine';
import type { Item } from '../../proto';
import { GoodsInfoHelp } from '../widgets/GoodsInfoHelp';
import { GoodsItemMng } from '../widgets/GoodsItemMng';

const CELL = { w: 68, h: 68, center: true, isShowNum: false } as const;
const SPACE = 15;
const ON_NIGHT = 2;

/** Fills a line of a notice with an item: its cell, its name and "X" with the count, all in the middle. */
export function showGoods({ root_jl, lb_name, lb_num }: { root_jl: Node; lb_name: Label; lb_num: Label }, item: Item) {
  const cells = GoodsItemMng.CreateGoodsNum(root_jl, GoodsPrefab.noname, 1, CELL, 1, false);
  GoodsItemMng.UpdateGoodsItems(cells, [item]);
  GoodsInfoHelp.setNameIconQuaByItem(item, { label: lb_name, colorType: ON_NIGHT });
  lb_num.text = `X${item.num}`;
  const width = CELL.w + lb_name.textWidth + lb_num.textWidth + 2 * SPACE;
  const left = ((root_jl.parent?.width ?? 0) - width) / 2;
  root_jl.x = left + CELL.w / 2;
  lb_name.x = left + CELL.w + SPACE;
  lb_num.x = lb_name.x + lb_name.textWidth + SPACE;
}
