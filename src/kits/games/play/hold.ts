import { type Node, type PointerEvent, stage } from '../../../engine';

export interface Hold {
  /** False: a press is not followed. */
  accepts?(): boolean;
  press?(x: number, y: number): void;
  move?(x: number, y: number): void;
  /** The finger was lifted, or left the picture. */
  release?(x: number, y: number): void;
}

/** Follows a press on a node until its release, wherever that happens. Places are points of the stage. */
export function hold(node: Node, { accepts, press, move, release }: Hold): void {
  const owner = {};
  let [x, y] = [0, 0];
  const follow = (event: PointerEvent) => {
    [x, y] = [event.stageX, event.stageY];
    if (!node.destroyed) move?.(x, y);
  };
  const end = () => {
    stage.offAllCaller(owner);
    if (!node.destroyed) release?.(x, y);
  };
  node.on('mousedown', owner, (event: PointerEvent) => {
    if (accepts?.() === false) return;
    stage.offAllCaller(owner);
    [x, y] = [event.stageX, event.stageY];
    press?.(x, y);
    stage.on('mousemove', owner, follow);
    stage.once('mouseup', owner, end);
    stage.once('mouseout', owner, end);
  });
}
