import type { Node } from '../../../../engine';

const ROW = { height: 100, shrinks: 0.928 };
const TILE = { height: 1024, shrinks: 0.25 };

/** Puts a node `ahead` steps towards the horizon; each is smaller than the one before. */
function place(node: Node, ahead: number, { height, shrinks }: typeof ROW): void {
  const scale = shrinks ** ahead;
  node.y = (-height * (1 - scale)) / (1 - shrinks);
  node.scale(scale, scale);
}

/** On the road, in rows from the camera. */
export const placeRow = (node: Node, ahead: number) => place(node, ahead, ROW);

/** On the ground, in tiles. */
export const placeTile = (node: Node, ahead: number) => place(node, ahead, TILE);
