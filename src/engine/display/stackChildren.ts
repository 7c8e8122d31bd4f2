import type { Node } from './Node';

export interface Stacking {
  /** Side by side, or one below the other. */
  readonly axis: 'x' | 'y';
  readonly space: number;
  /** In the order of their present places instead of their child index. */
  readonly sorted: boolean;
  /** Part of the spare room before each child on the other axis; none leaves it where it is. */
  readonly align: number | undefined;
}

/** Puts the visible children of a box in a row. */
export function stackChildren(box: Node, { axis, space, sorted, align }: Stacking): void {
  const across = axis === 'x' ? 'y' : 'x';
  const items = box.children.filter((child) => child.visible);
  if (sorted) items.sort((a, b) => a[axis] - b[axis]);
  const room =
    align === undefined ? 0 : (ownLength(box, across) ?? Math.max(0, ...items.map((i) => length(i, across))));
  let place = 0;
  for (const item of items) {
    moveEdge(item, axis, place);
    place += length(item, axis) + space;
    if (align !== undefined) moveEdge(item, across, (room - length(item, across)) * align);
  }
}

function ownLength(node: Node, axis: 'x' | 'y'): number | undefined {
  return axis === 'x' ? node.ownWidth : node.ownHeight;
}

function length(node: Node, axis: 'x' | 'y'): number {
  return axis === 'x' ? node.width * Math.abs(node.scaleX) : node.height * Math.abs(node.scaleY);
}

/** Moves the left or upper edge of a node, whatever its anchor. */
function moveEdge(node: Node, axis: 'x' | 'y', edge: number): void {
  const size = axis === 'x' ? node.width : node.height;
  const scale = axis === 'x' ? node.scaleX : node.scaleY;
  const anchor = axis === 'x' ? node.anchorX : node.anchorY;
  const pivot = anchor === undefined ? (axis === 'x' ? node.pivotX : node.pivotY) : anchor * size;
  node[axis] = edge + (scale < 0 ? (pivot - size) * scale : pivot * scale);
}
