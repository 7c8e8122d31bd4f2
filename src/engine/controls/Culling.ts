import type { Node } from '../display/Node';
import { StackBox } from '../display/StackBox';

/** How far glows, marks and the like may reach beyond the size of a node. */
const margin = 100;

interface Part {
  readonly node: Node;
  /** The box between the panel and the node, if there is one. */
  readonly box: Node | null;
  readonly reachX: number;
  readonly reachY: number;
  hidden: boolean;
}

/**
 * Leaves out of the drawing what a panel has scrolled far out of view: its children, and the rows of boxes in it.
 * They may move at any time without a word, so their places are compared before each drawing.
 */
export class Culling {
  private parts: Part[] = [];

  /** To be called when nodes came, went or changed their size. */
  collect(nodes: readonly Node[]): void {
    this.clear();
    for (const node of nodes) {
      this.add(node, null);
      if (showsRows(node)) for (const row of node.children) this.add(row, node);
    }
  }

  clear(): void {
    for (const part of this.parts) if (part.hidden) part.node.culled = false;
    this.parts = [];
  }

  /** Gets the part of the content that is in view. */
  apply(left: number, top: number, right: number, bottom: number): void {
    for (const part of this.parts) {
      const { node, box, reachX, reachY } = part;
      const x = node.x + (box?.x ?? 0);
      const y = node.y + (box?.y ?? 0);
      const hidden = x + reachX < left || x - reachX > right || y + reachY < top || y - reachY > bottom;
      if (hidden === part.hidden) continue;
      part.hidden = hidden;
      node.culled = hidden;
    }
  }

  private add(node: Node, box: Node | null): void {
    const turned = node.rotation !== 0 || node.skewX !== 0 || node.skewY !== 0;
    const width = (node.width + Math.abs(node.pivotX)) * Math.abs(node.scaleX);
    const height = (node.height + Math.abs(node.pivotY)) * Math.abs(node.scaleY);
    const reachX = margin + (turned ? width + height : width);
    const reachY = margin + (turned ? width + height : height);
    this.parts.push({ node, box, reachX, reachY, hidden: false });
  }
}

/** Only of boxes that grow with their rows: others don't tell when a row comes or goes. */
function showsRows(node: Node): boolean {
  const { ownWidth, ownHeight, anchorX, anchorY, pivotX, pivotY, rotation, scaleX, scaleY } = node;
  const grows = node instanceof StackBox && (ownWidth === undefined || ownHeight === undefined);
  return grows && !anchorX && !anchorY && !pivotX && !pivotY && !rotation && scaleX === 1 && scaleY === 1;
}
