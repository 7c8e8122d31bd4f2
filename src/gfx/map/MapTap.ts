import { SafeHandler } from '../../core/time/SafeHandler';
import type { Method, Node, PointerEvent } from '../../engine';

/** A press that moves farther on either axis is a drag. */
const LONGEST_MOVE = 5;

/** Tells taps on a node from drags. The method gets the point in the node. */
export class MapTap {
  private readonly tapped: SafeHandler;
  private startX = 0;
  private startY = 0;
  private isDrag = false;

  constructor(
    private readonly node: Node,
    caller: object | null,
    method: Method,
  ) {
    this.tapped = SafeHandler.create(caller, method, null, false);
    node.on('mousedown', this, this.begin);
  }

  private begin({ stageX, stageY }: PointerEvent): void {
    this.startX = stageX;
    this.startY = stageY;
    this.isDrag = false;
    this.node.on('mousemove', this, this.follow);
    this.node.on('mouseup', this, this.end);
    this.node.on('mouseout', this, this.end);
  }

  private follow({ stageX, stageY }: PointerEvent): void {
    const farthest = Math.max(Math.abs(stageX - this.startX), Math.abs(stageY - this.startY));
    if (farthest > LONGEST_MOVE) this.isDrag = true;
  }

  private end(event: PointerEvent): void {
    this.follow(event);
    this.node.off('mousemove', this, this.follow);
    this.node.off('mouseup', this, this.end);
    this.node.off('mouseout', this, this.end);
    if (this.isDrag) return;
    const { x, y } = this.node.globalToLocal({ x: event.stageX, y: event.stageY });
    this.tapped.runWith([x, y]);
  }
}
