import type { AstarNode } from './AstarNode';

/**
 * The reached nodes, the one with the smallest `f` on top. All clients walk the same way only if equal nodes leave it in
 * the same order everywhere, so the comparisons are part of what the game has agreed on.
 */
export class AstarHeap {
  private readonly nodes: AstarNode[] = [];

  push(node: AstarNode): void {
    const { nodes } = this;
    let at = nodes.length;
    while (at > 0) {
      const above = (at - 1) >> 1;
      if (nodes[above]!.f <= node.f) break;
      nodes[at] = nodes[above]!;
      at = above;
    }
    nodes[at] = node;
  }

  pop(): AstarNode | undefined {
    const { nodes } = this;
    const top = nodes[0];
    const last = nodes.pop();
    if (!last || nodes.length === 0) return top;
    let at = 0;
    for (;;) {
      let child = 2 * at + 1;
      if (child + 1 < nodes.length && nodes[child + 1]!.f < nodes[child]!.f) child++;
      if (child >= nodes.length || nodes[child]!.f >= last.f) break;
      nodes[at] = nodes[child]!;
      at = child;
    }
    nodes[at] = last;
    return top;
  }
}
