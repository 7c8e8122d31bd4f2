/*
 * Follows a press on a node from its start to its end and reports it as a tap unless it has moved
 * too far. The listeners for moving and ending exist only during a press.
 */
import { SafeHandler } from '../../core/time/SafeHandler';
import type { Node, PointerEvent } from '../../engine';

/** Whether a press that has moved so far may still become a tap. */
export type TapRule = (x: number, y: number) => boolean;

/** Takes the point in the node. */
export type Tapped = (x: number, y: number) => void;

const LONGEST_MOVE = 5;
/**
 * With a limit of 5, a move by (5, -5) may still be a tap, while (6, 0) is a drag.
 */
const onEachAxis: TapRule = (x, y) => Math.max(Math.abs(x), Math.abs(y)) <= LONGEST_MOVE;

/** Tells taps on a node from drags. */
export class MapTap {
  private readonly tapped: SafeHandler;
  private startX = 0;
  private startY = 0;
  private isDrag = false;

  constructor(
    private readonly node: Node,
    caller: object | null,
    method: Tapped,
    private readonly isTap: TapRule = onEachAxis,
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
    // Never set back during a press, so a drag that returns to its start is still a drag.
    if (!this.isTap(stageX - this.startX, stageY - this.startY)) this.isDrag = true;
  }

  private end(event: PointerEvent): void {
    // The press may end further away than the last move that was seen.
    this.follow(event);
    this.node.off('mousemove', this, this.follow);
    this.node.off('mouseup', this, this.end);
    this.node.off('mouseout', this, this.end);
    if (this.isDrag) return;
    const { x, y } = this.node.globalToLocal({ x: event.stageX, y: event.stageY });
    this.tapped.runWith([x, y]);
  }
}
