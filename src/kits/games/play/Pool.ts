import type { Node } from '../../../engine';

/** Nodes that come and go often: figures, numbers, things on a road. What rests is not drawn. */
export class Pool<T extends Node> {
  private readonly resting: T[] = [];

  constructor(private readonly make: () => T) {}

  take(parent: Node, index = parent.numChildren): T {
    const node = this.resting.pop() ?? this.make();
    node.visible = true;
    return parent.addChildAt(node, index);
  }

  give(node: T): void {
    node.removeSelf();
    if (!node.destroyed) this.resting.push(node);
  }

  /** Ends what rests; what is in use ends with its parent. */
  destroy(): void {
    for (const node of this.resting.splice(0)) node.destroy();
  }
}
