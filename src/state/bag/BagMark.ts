import type { Node } from '../../engine';

/** What draws the player's eye to an item, or to the tab that holds it. */
export enum BagMark {
  none = 0,
  red = 1,
  /** The item has just come. */
  fresh = 2,
}

export function showMark(nodes: { readonly red_tips: Node; readonly img_x: Node }, mark: BagMark): void {
  nodes.red_tips.visible = mark === BagMark.red;
  nodes.img_x.visible = mark === BagMark.fresh;
}
