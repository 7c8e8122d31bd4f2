import type { Panel, Sprite } from '../../engine';
import type { GoodsItem } from '../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../ui/widgets/GoodsItemMng';

const CELL = { w: 96, h: 96, spaceX: 10, center: false };

/** Things in the middle of their room; more than it holds scroll. `before` leaves room for so many cells. */
export function fillGoods(room: Panel, holder: Sprite, goods: string, before = 0): readonly GoodsItem[] {
  holder.destroyChildren();
  if (!goods) return [];
  const cells = GoodsItemMng.CreateAndUpdate(holder, goods, CELL);
  const lead = before * (CELL.w + CELL.spaceX);
  const width = lead + cells.length * (CELL.w + CELL.spaceX) - CELL.spaceX;
  const left = before > 0 ? 0 : Math.max(0, (room.width - width) / 2);
  holder.pos(left + lead, (room.height - CELL.h) / 2);
  room.contentWidth = width;
  room.scrollTo(0, 0);
  return cells;
}
