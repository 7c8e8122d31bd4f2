/*
 * Walks the display tree from the stage downwards and lists the nodes that listen for clicks and
 * whose middle a touch would really hit. A target carries only a name and a rounded place, no
 * node.
 */
import type { Node } from '../../../src/engine';
import type { Client } from '../client';

/** Something that a finger can touch. */
export interface Target {
  readonly what: string;
  readonly x: number;
  readonly y: number;
}

/** Beside most pop-ups. */
export const ASIDE: Target = { what: 'aside', x: 450, y: 1590 };

/** All that takes touches and that a finger reaches. */
export function targetsOf({ stage, hitTest }: Client): Target[] {
  const found: Target[] = [];
  // A hit on a descendant counts, for the way up from it leads to the node. A node covered by
  // another one doesn't.
  const isReached = (node: Node, x: number, y: number): boolean => {
    let hit = hitTest(stage, { x, y });
    while (hit && hit !== node) hit = hit.parent;
    return hit === node;
  };
  const look = (node: Node, path: readonly string[]): void => {
    // Leaves out the whole branch, children included.
    if (!node.visible || node.mouseEnabled === false) return;
    const names = node.name ? [...path, node.name] : path;
    const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
    const isInside = node.width <= stage.width && x > 0 && y > 0 && x < stage.width && y < stage.height;
    if (isInside && node !== stage && node.hasListener('click') && isReached(node, x, y)) {
      found.push({ what: names.slice(-2).join('/'), x: Math.round(x), y: Math.round(y) });
    }
    for (const child of node.children) look(child, names);
  };
  look(stage, []);
  return found;
}
