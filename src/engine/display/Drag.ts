/*
 * Holds a node at the distance from the pointer that it had when the drag began. The constructor
 * listens on the stage, `follow` places the node at each move, and `end` takes the listeners off
 * and clears `present`.
 */
import type { Point, Rect } from './geometry';
import type { Node } from './Node';
import { pointerPlace } from './pointerPlace';
import type { Stage } from './Stage';

/** Moves a node with the pointer until the press ends. There is one pointer, so there is one drag. */
export class Drag {
  private static present: Drag | null = null;

  private readonly offset: Point;

  private constructor(
    private readonly node: Node,
    private readonly stage: Stage,
    private readonly bounds: Readonly<Rect> | undefined,
  ) {
    const { x, y } = this.pointer();
    // With the node at 100 and the pointer at 130 this is -30, so a pointer at 150 puts the node
    // at 120.
    this.offset = { x: node.x - x, y: node.y - y };
    stage.on('mousemove', this, this.follow);
    stage.once('mouseup', this, this.end);
    stage.once('mouseout', this, this.end);
  }

  /** `bounds` limits the node's place, in points of its parent. */
  static start(node: Node, bounds?: Readonly<Rect>): void {
    // The old drag must end before the new one is stored, as `end` clears `present`. A node
    // outside the stage starts no drag.
    Drag.present?.end();
    if (node.stage) Drag.present = new Drag(node, node.stage, bounds);
  }

  static stop(node: Node): void {
    if (Drag.present?.node === node) Drag.present.end();
  }

  private follow(): void {
    if (this.node.stage === null) {
      this.end();
      return;
    }
    const { bounds } = this;
    const pointer = this.pointer();
    const x = pointer.x + this.offset.x;
    const y = pointer.y + this.offset.y;
    this.node.pos(
      bounds ? clamp(x, bounds.x, bounds.x + bounds.width) : x,
      bounds ? clamp(y, bounds.y, bounds.y + bounds.height) : y,
    );
  }

  private end(): void {
    this.stage.offAllCaller(this);
    Drag.present = null;
  }

  private pointer(): Point {
    // Converted at each call, as the parent may move during the drag.
    return this.node.parent?.globalToLocal(pointerPlace) ?? pointerPlace;
  }
}

function clamp(value: number, least: number, most: number): number {
  return Math.min(Math.max(value, least), most);
}
