import { clock } from '../time/Clock';
import { hitTest } from './hitTest';
import type { Node } from './Node';
import { PointerEvent } from './PointerEvent';
import { pointerPlace } from './pointerPlace';
import { type Stage, stage } from './Stage';

/** The one pointer: finds the node that is hit and delivers the events. Places are points of the stage. */
export class Pointer {
  private pressed: Node | null = null;
  private pressedPath = '';
  private clicks = false;
  /** The hit node and all that it lies in. */
  private entered: readonly Node[] = [];

  constructor(private readonly stage: Stage) {}

  get isDown(): boolean {
    return this.pressed !== null;
  }

  down(x: number, y: number): void {
    const target = this.moveTo(x, y);
    this.pressed = target;
    this.pressedPath = pathOf(target);
    this.clicks = true;
    this.send('mousedown', target);
  }

  move(x: number, y: number): void {
    this.send('mousemove', this.moveTo(x, y));
  }

  up(x: number, y: number): void {
    const target = this.moveTo(x, y);
    const clicked = this.clicks && this.isPressed(target);
    this.pressed = null;
    this.send('mouseup', target);
    if (clicked) this.send('click', target);
  }

  /** The finger is gone; nothing lies under the pointer any more. */
  lift(): void {
    this.enter([this.stage]);
  }

  /** The pointer left the canvas, or the system took the touch. Ends the press. */
  leave(): void {
    this.pressed = null;
    this.enter([]);
  }

  /** The present press gives no `click`: scrolling or dragging began. */
  cancelClick(): void {
    this.clicks = false;
  }

  /** A view may have drawn its buttons anew under the finger. */
  private isPressed(target: Node): boolean {
    return target === this.pressed || (this.pressed?.destroyed === true && pathOf(target) === this.pressedPath);
  }

  private moveTo(x: number, y: number): Node {
    pointerPlace.x = x;
    pointerPlace.y = y;
    const target = hitTest(this.stage, pointerPlace) ?? this.stage;
    if (this.entered[0] !== target) this.enter(ancestry(target));
    return target;
  }

  private enter(nodes: readonly Node[]): void {
    const left = this.entered;
    this.entered = nodes;
    for (const node of left) if (!nodes.includes(node)) this.deliver(this.create('mouseout', node), node);
    for (const node of nodes) if (!left.includes(node)) this.deliver(this.create('mouseover', node), node);
  }

  /** To the target, then up to the stage. */
  private send(type: string, target: Node): void {
    const event = this.create(type, target);
    for (const node of ancestry(target)) {
      this.deliver(event, node);
      if (event.stopped) return;
    }
  }

  private create(type: string, target: Node): PointerEvent {
    return new PointerEvent(type, target, target, pointerPlace.x, pointerPlace.y);
  }

  /** A faulty listener must not keep the event from the others, nor leave a press half done. */
  private deliver(event: PointerEvent, node: Node): void {
    if (node.destroyed) return;
    event.currentTarget = node;
    try {
      node.event(event.type, event);
    } catch (error) {
      clock.onError(error);
    }
  }
}

function ancestry(node: Node): Node[] {
  const nodes: Node[] = [];
  for (let at: Node | null = node; at; at = at.parent) nodes.push(at);
  return nodes;
}

const pathOf = (node: Node): string =>
  ancestry(node)
    .map(({ name }) => name)
    .join('/');

export const pointer = new Pointer(stage);
