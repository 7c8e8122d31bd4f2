/*
 * Lets nested scrollers share one press: those that join with the same event are collected, and
 * the first movement long enough for `pickScroller` settles which one gets the drags. Stage
 * listeners for the press exist only between `begin` and `end`. The wheel goes its own way and
 * keeps no scrollers: each turn looks them up from the hit node upwards.
 */
import { hitTest } from '../display/hitTest';
import type { Node } from '../display/Node';
import { pointer } from '../display/Pointer';
import type { PointerEvent } from '../display/PointerEvent';
import { pointerPlace } from '../display/pointerPlace';
import { stage } from '../display/Stage';
import { pickScroller, type ScrollDirections } from './pickScroller';

/** A node whose content a finger can move. Places are points of the stage. */
export interface Scroller extends ScrollDirections {
  grab(x: number, y: number): void;
  drag(x: number, y: number): void;
  letGo(): void;
  push(dx: number, dy: number): void;
}

/** Follows the one pointer and gives its movement to one of the scrollers below it. */
class ScrollGesture {
  /** Those under the finger, innermost first. */
  private readonly scrollers: Scroller[] = [];
  private taker: Scroller | undefined = undefined;
  private press: PointerEvent | undefined = undefined;
  private hasWheel = false;

  /** To be called by each scroller that gets the `mousedown`. */
  join(scroller: Scroller, event: PointerEvent): void {
    // All scrollers of one press pass the same event object, so a different object means a new
    // press. The order of calls becomes the order that `pickScroller` searches.
    if (event !== this.press) this.begin(event);
    this.scrollers.push(scroller);
    scroller.grab(event.stageX, event.stageY);
  }

  /** Scrollers also move by the mouse wheel. */
  useWheel(): void {
    if (this.hasWheel) return;
    this.hasWheel = true;
    stage.on('wheel', this, this.turn);
  }

  private begin(event: PointerEvent): void {
    // Lets go of scrollers left from an earlier press and empties the list before the new ones are
    // added.
    this.end();
    this.press = event;
    stage.on('mousemove', this, this.move);
    stage.on('mouseup', this, this.end);
    stage.on('mouseout', this, this.end);
  }

  private move({ stageX, stageY }: PointerEvent): void {
    if (!pointer.isDown) {
      this.end();
      return;
    }
    if (this.taker) this.taker.drag(stageX, stageY);
    else this.decide(stageX, stageY);
  }

  private decide(x: number, y: number): void {
    // Measured from the press, not from the last move, so slow movement adds up: three moves of 4
    // make 12 and pass the threshold of 10.
    this.taker = pickScroller(this.scrollers, x - this.press!.stageX, y - this.press!.stageY);
    if (!this.taker) return;
    pointer.cancelClick();
    for (const scroller of this.scrollers) {
      // The taker is grabbed again where the decision fell. The others are let go here and once
      // more in `end`, so `letGo` has to bear a second call.
      if (scroller === this.taker) scroller.grab(x, y);
      else scroller.letGo();
    }
  }

  private end(): void {
    if (!this.press) return;
    this.press = undefined;
    this.taker = undefined;
    for (const scroller of this.scrollers) scroller.letGo();
    this.scrollers.length = 0;
    stage.off('mousemove', this, this.move);
    stage.off('mouseup', this, this.end);
    stage.off('mouseout', this, this.end);
  }

  private turn({ deltaX, deltaY }: { deltaX: number; deltaY: number }): void {
    const scrollers: (Node & Scroller)[] = [];
    for (let node = hitTest(stage, pointerPlace); node; node = node.parent) if (isScroller(node)) scrollers.push(node);
    // Only the direction counts for the choice: a delta of 3 becomes 100, well above the threshold
    // for fingers, and zero stays zero. The chosen scroller is pushed by the real deltas.
    const [dx, dy] = [Math.sign(deltaX) * 100, Math.sign(deltaY) * 100];
    pickScroller(scrollers, dx, dy)?.push(deltaX, deltaY);
  }
}

function isScroller(node: Node): node is Node & Scroller {
  return 'scrollsX' in node;
}

export const scrollGesture = new ScrollGesture();
