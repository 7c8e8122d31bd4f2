import type { Node } from '../display/Node';

/**
 * A small component on a node. It is named in a layout or attached by code; its properties arrive as texts.
 * It lives as long as its node.
 */
export class Script {
  owner!: Node;

  /** Runs once, after the tree around the node is built. */
  awake(): void {}

  /** Runs in every frame. */
  update(): void {}

  onDestroy(): void {}
}
