import type { Node, PointerEvent } from '../../../../engine';
import { GeomUtil } from '../../../../gfx/GeomUtil';

/** Calls `run` for taps on a node of the map; a press that drags the map is none. */
export function onTap(node: Node, run: () => void): void {
  const start = { x: Number.NaN, y: Number.NaN };
  node.on('mousedown', node, ({ stageX, stageY }: PointerEvent) => {
    start.x = stageX;
    start.y = stageY;
  });
  node.on('mouseup', node, ({ stageX, stageY }: PointerEvent) => {
    if (GeomUtil.getMouseStatus(start.x, start.y, stageX, stageY)) run();
  });
}
