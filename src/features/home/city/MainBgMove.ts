/*
 * Scrolls the city within the width of its map and decides what a finger on it means. Pressing
 * notes the entrance below and starts listening; moving further than a few points makes it a drag;
 * lifting ends in a swing, in the method of an entrance, or in a call for the open ground. Drag,
 * swing, glide and jump all go through `scrollTo`, which keeps to the edges and sets the slow
 * layers. A swing or a glide is stopped before another movement begins, so no two of them pull at
 * the city together.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import {
  clock,
  type Method,
  type Node,
  type Point,
  type PointerEvent,
  pointer,
  type Rect,
  type TweenRun,
  tweens,
} from '../../../engine';

const INERTIA_ROW = 302;
/**
 * In points, for each direction by itself: 5 is still a touch, 6 is a drag.
 */
const DRAG_FROM = 5;
/** A slower finger leaves no swing. */
const FLICK_SPEED = 5;
/**
 * Milliseconds between the last move and lifting the finger. Whoever rests longer wants the city
 * to stay where it is.
 */
const FLICK_AT_MOST = 100;
const STANDS = 0.1;
/** Speeds are points in this time. */
const FRAME = 1000 / 60;

interface ClickArea extends Rect {
  readonly owner: object;
  readonly method: Method;
  readonly args: readonly unknown[];
}

/** Lets the player drag the city sideways, with a swing and slower far layers, and tells drags from touches. */
export class MainBgMove {
  /** Off while a story keeps the role in its place. */
  canClickMap = true;
  /**
   * Held in points of the city. Where two areas overlap, the one added first answers.
   */
  private readonly listClickArea: ClickArea[] = [];
  private background: (() => void) | null = null;
  private slowLayers: readonly { layer: Node; rate: number }[] = [];
  private readonly friction: number;

  private pressed: ClickArea | undefined = undefined;
  /** Whoever stands in the city answers a touch himself. */
  private isOnGround = false;
  private isdrop = false;
  private last: Point = { x: 0, y: 0 };
  private lstTime = 0;
  /**
   * The length of the latest move, positive when the finger goes left and the view therefore moves
   * right.
   */
  private moveSpeed = 0;
  private glide: TweenRun | null = null;

  constructor(
    private readonly viewRoot: Node,
    private readonly ground: Node,
    private readonly mapWidth: number,
  ) {
    const inertia = ConstHelp.getConstNumber(INERTIA_ROW) || 200;
    console.log('speed_fly', inertia);
    // The share of its speed that a swing keeps per frame: 200 gives 0.679. From 295 on the limit
    // of 1 applies, since a greater factor would make the swing faster and faster; at 1 it runs
    // until the edge.
    this.friction = Math.min(1, (0.95 * inertia) / 280);
    viewRoot.on('mousedown', this, this.onDown);
  }

  /** Layers that move by `rate` per cent of the city's movement. */
  slowTarget(layers: readonly { layer: Node; rate: number }[]): void {
    this.slowLayers = layers;
    // Scrolling to the present offset moves nothing but the new layers, which take their places at
    // once.
    this.scrollTo(this.offset);
  }

  AddClick(area: Rect, owner: object, method: Method, args: readonly unknown[] = []): void {
    this.listClickArea.push({ ...area, owner, method, args });
  }

  AddClickBg(touched: (point: Point) => void): void {
    // There is one such listener, and a second call replaces it. The point is read when the touch
    // happens, in points of the city.
    this.background = () => touched({ x: this.viewRoot.mouseX, y: this.viewRoot.mouseY });
  }

  forceToPosX(x: number): void {
    this.stop();
    this.scrollTo(x);
  }

  tweenToOpenID(x: number, ms: number): void {
    this.stop();
    const state = { offset: this.offset };
    clock.everyFrames(1, this, this.followGlide, [state]);
    // The tween changes a plain object, and `followGlide` carries its value over to the city in
    // each frame. The goal is limited beforehand, so that the glide does not spend its last part
    // standing at the edge.
    this.glide = tweens.to(state, { offset: this.clamp(x) }, ms, null, () => {
      clock.clear(this, this.followGlide);
      this.glide = null;
      // The frame callback has just been removed, so the last value must be applied here for the
      // city to end exactly at the goal.
      this.scrollTo(state.offset);
    });
  }

  /** The screen has another width. */
  resize(): void {
    this.scrollTo(this.offset);
  }

  dispose(): void {
    this.stop();
    this.endTouch();
  }

  private get offset(): number {
    return -this.viewRoot.x;
  }

  private clamp(x: number): number {
    // On a screen wider than the map the upper limit is negative, and the outer `Math.max` then
    // yields 0.
    return Math.max(0, Math.min(x, this.mapWidth - ScreenInfo.width));
  }

  private scrollTo(x: number): void {
    const offset = this.clamp(x);
    this.viewRoot.pos(-offset, 0);
    // The layers ride on the city and are pushed back against it. At an offset of 100 a rate of 30
    // sets x to 70, so on the screen the layer has moved by 30.
    for (const { layer, rate } of this.slowLayers) layer.x = offset * (1 - rate / 100);
  }

  private stop(): void {
    this.moveSpeed = 0;
    this.glide?.stop();
    this.glide = null;
    clock.clear(this, this.swing);
    clock.clear(this, this.followGlide);
  }

  private followGlide(state: { offset: number }): void {
    this.scrollTo(state.offset);
  }

  private areaAt(): ClickArea | undefined {
    // Measured within `viewRoot`, so the areas need no correction after scrolling. Their borders
    // count as inside.
    const { mouseX: x, mouseY: y } = this.viewRoot;
    return this.listClickArea.find(
      (area) => x >= area.x && x <= area.x + area.width && y >= area.y && y <= area.y + area.height,
    );
  }

  private onDown(event: PointerEvent): void {
    // A press during a glide is dropped altogether: nothing listens for its move or its end.
    if (!this.canClickMap || this.glide) return;
    this.stop();
    this.pressed = this.areaAt();
    // When the finger lands on a person or another child, `onUp` leaves the touch to that child's
    // own click.
    this.isOnGround = event.target === this.ground;
    this.isdrop = false;
    this.last = { x: event.stageX, y: event.stageY };
    this.lstTime = clock.now;
    this.viewRoot.on('mousemove', this, this.onMove);
    this.viewRoot.on('mouseup', this, this.onUp);
    this.viewRoot.on('mouseout', this, this.onUp);
  }

  private onMove(event: PointerEvent): void {
    const dx = this.last.x - event.stageX;
    const dy = this.last.y - event.stageY;
    // `last` stays at the point of pressing until the drag begins, so small moves add up: from 150
    // by way of 153 to 156 is a drag.
    if (!this.isdrop && Math.abs(dx) <= DRAG_FROM && Math.abs(dy) <= DRAG_FROM) return;
    if (this.isdrop) {
      // Reached from the second move of a drag on. The one that begins it does not shift the city,
      // which avoids a jump, but takes the click away from whoever is under the finger.
      this.moveSpeed = dx;
      this.scrollTo(this.offset + dx);
    } else pointer.cancelClick();
    this.isdrop = true;
    this.last = { x: event.stageX, y: event.stageY };
    this.lstTime = clock.now;
  }

  private onUp(): void {
    this.endTouch();
    if (this.isdrop) {
      // A last move of 100 points, lifted at once, swings on; one of 5 points does not, nor does
      // any after a rest of 100 ms.
      const isFlick = Math.abs(this.moveSpeed) > FLICK_SPEED && clock.now - this.lstTime < FLICK_AT_MOST;
      if (isFlick) clock.everyFrames(1, this, this.swing);
      return;
    }
    if (!this.isOnGround) return;
    const area = this.areaAt();
    // A touch that began on open ground counts for the ground, even if it trembled onto an
    // entrance. One that began on an entrance must also end on it, otherwise nothing happens.
    if (!this.pressed) this.background?.();
    else if (area === this.pressed) area.method.apply(area.owner, area.args as never[]);
  }

  private endTouch(): void {
    this.viewRoot.off('mousemove', this, this.onMove);
    this.viewRoot.off('mouseup', this, this.onUp);
    this.viewRoot.off('mouseout', this, this.onUp);
  }

  private swing(): void {
    const before = this.offset;
    // 1 at sixty frames a second, 0.5 at twice that rate. As an exponent for the friction and a
    // factor for the way, it makes the swing depend on time and hardly on the rate of frames.
    const frames = clock.delta / FRAME;
    this.moveSpeed *= this.friction ** frames;
    this.scrollTo(before + this.moveSpeed * frames);
    // Compares where the city really is, so a swing ends at the edge as well, where the limit
    // allows no further step however great the speed.
    if (Math.abs(this.offset - before) < STANDS) clock.clear(this, this.swing);
  }
}
