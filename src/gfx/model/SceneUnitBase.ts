import type { Point } from '../../engine';

/** Base of what stands in a scene and is drawn in the order of its position. */
export class SceneUnitBase {
  readonly zOrder_pos: Point = { x: 0, y: 0 };

  getPos(): Point {
    return this.zOrder_pos;
  }

  setZOrder(_zOrder: number): void {}

  setScale(_scale: number): void {}
}
