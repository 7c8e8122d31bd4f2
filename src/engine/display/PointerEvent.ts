import type { Node } from './Node';

/** What pointer listeners get. */
export class PointerEvent {
  stopped = false;

  constructor(
    readonly type: string,
    /** The node that was hit. */
    public target: Node,
    /** The node whose listener runs. */
    public currentTarget: Node,
    public stageX: number,
    public stageY: number,
  ) {}

  /** The nodes above do not get the event. */
  stopPropagation(): void {
    this.stopped = true;
  }
}
