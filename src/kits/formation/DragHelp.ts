import { EventMng } from '../../core/data/registry/EventMng';
import { StageLayers } from '../../core/host/StageLayers';
import { GameUtil } from '../../core/text/GameUtil';
import { type Node, type PointerEvent, stage } from '../../engine';

/** What counts as the length of a drag. */
export enum DragDistance {
  horizontal = 1,
  vertical = 2,
  straight = 3,
}

/** The pointer moves so far before the ghost appears. */
const GHOST_FROM = 30;

interface Drag {
  makeGhost: () => Node;
  distance: DragDistance;
  x: number;
  y: number;
  ghost: Node | null;
}

/** Drags a ghost of a unit with the pointer, one at a time. */
export class DragHelp {
  /** A drop target sets it in its own `mouseup`, which comes before the stage's. */
  static dragSuccess = false;
  private static drag: Drag | null = null;

  /** With `follow` the ghost appears at once. */
  static startDrag(press: PointerEvent, makeGhost: () => Node, follow = false, distance = DragDistance.straight): void {
    DragHelp.stopDrag();
    DragHelp.drag = { makeGhost, distance, x: press.stageX, y: press.stageY, ghost: null };
    stage.on('mousemove', DragHelp, DragHelp.onMove);
    stage.on('mouseup', DragHelp, DragHelp.onEnd);
    stage.on('mouseout', DragHelp, DragHelp.onEnd);
    if (follow) DragHelp.moveGhost(DragHelp.drag, press);
  }

  static stopDrag(): void {
    stage.offAllCaller(DragHelp);
    DragHelp.drag?.ghost?.destroy();
    DragHelp.drag = null;
    DragHelp.dragSuccess = false;
  }

  private static onMove(event: PointerEvent): void {
    const { drag } = DragHelp;
    if (drag && (drag.ghost || dragLength(drag, event) >= GHOST_FROM)) DragHelp.moveGhost(drag, event);
  }

  private static moveGhost(drag: Drag, { stageX, stageY }: PointerEvent): void {
    drag.ghost ??= drag.makeGhost();
    const { ghost } = drag;
    // The drop target under the pointer must get the release.
    ghost.mouseEnabled = false;
    if (!ghost.stage) StageLayers.tipLayer.addChild(ghost);
    const point = StageLayers.tipLayer.globalToLocal({ x: stageX, y: stageY });
    ghost.pos(point.x - ghost.width / 2, point.y - ghost.height / 2);
  }

  private static onEnd(): void {
    if (!DragHelp.dragSuccess) EventMng.instance.event(EventMng.DragFail);
    DragHelp.stopDrag();
  }
}

function dragLength({ distance, x, y }: Drag, { stageX, stageY }: PointerEvent): number {
  if (distance === DragDistance.horizontal) return Math.abs(stageX - x);
  if (distance === DragDistance.vertical) return Math.abs(stageY - y);
  return GameUtil.dist(x, y, stageX, stageY);
}
