import type { Node } from '../../engine';
import { MapTap, type TapRule } from '../../gfx/map/MapTap';

const NEAR = 5;
const isNear: TapRule = (x, y) => Math.ceil(Math.hypot(x, y)) < NEAR;

/** Calls `run` for taps on what stands on a map; a press that drags the map is none. */
export function onTap(node: Node, run: () => void): void {
  new MapTap(node, null, run, isNear);
}
