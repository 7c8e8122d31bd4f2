import type { Node } from '../../../engine';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';

/** Shows the things of a reward side by side; a touch on one tells what it is. */
export function showRewards(parent: Node, items: string, width: number): void {
  if (items) GoodsItemMng.CreateAndUpdate(parent, items, { w: width, spaceX: 15 });
  else parent.destroyChildren();
}
