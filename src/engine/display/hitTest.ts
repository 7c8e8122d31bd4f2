import type { Point } from './geometry';
import type { Node } from './Node';

const POINTER_EVENTS = ['mousedown', 'mousemove', 'mouseup', 'click', 'mouseover', 'mouseout'];

/** The node that a press at `point`, given in the space of `node`, reaches: the last drawn first, children first. */
export function hitTest(node: Node, point: Point): Node | null {
  if (node.letsIn(point)) {
    const children = node.drawOrder;
    for (let i = children.length - 1; i >= 0; i--) {
      const child = children[i]!;
      if (!child.visible || child.mouseEnabled === false || child.disabled) continue;
      const inside = node.toChild(child, point);
      const hit = inside && hitTest(child, inside);
      if (hit) return hit;
    }
  }
  return !node.mouseThrough && takesInput(node) && isInArea(node, point) ? node : null;
}

function takesInput(node: Node): boolean {
  return node.mouseEnabled ?? POINTER_EVENTS.some((type) => node.hasListener(type));
}

function isInArea(node: Node, point: Point): boolean {
  const { hitArea } = node;
  if (hitArea === undefined) return node.hasArea ? node.covers(point) : isPainted(node, point);
  if ('width' in hitArea) {
    const { x, y, width, height } = hitArea;
    return point.x >= x && point.y >= y && point.x < x + width && point.y < y + height;
  }
  return isInPolygon(hitArea, point);
}

/** Whether the node or anything in it shows a picture, a text or a drawing at the point. */
function isPainted(node: Node, point: Point): boolean {
  if (node.isDrawnAt(point)) return true;
  if (!node.letsIn(point)) return false;
  return node.children.some((child) => {
    const inside = child.visible ? node.toChild(child, point) : null;
    return inside !== null && isPainted(child, inside);
  });
}

/** Counts the edges to the right of the point. */
function isInPolygon(corners: readonly number[], { x, y }: Point): boolean {
  let inside = false;
  for (let i = 0, j = corners.length - 2; i < corners.length; j = i, i += 2) {
    const [x1, y1, x2, y2] = [corners[i]!, corners[i + 1]!, corners[j]!, corners[j + 1]!];
    if (y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1) inside = !inside;
  }
  return inside;
}
