import { type Node, tweens } from '../../engine';

const POP_IN = 220;

/** The opening of a prompt; the node grows around its anchor. */
export function popIn(node: Node): void {
  tweens.from(node, { scaleX: 0.92, scaleY: 0.92, alpha: 0 }, POP_IN);
}
