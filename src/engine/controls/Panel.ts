import { Box } from '../display/Box';
import type { Node } from '../display/Node';
import type { PointerEvent } from '../display/PointerEvent';
import { Container } from '../display/pixi';
import { clock } from '../time/Clock';
import { Clip } from './Clip';
import { Culling } from './Culling';
import { ScrollAxis } from './ScrollAxis';
import { type Scroller, scrollGesture } from './ScrollGesture';

/** Stands for "not cut" along an axis without a size. */
const endless = 100_000;

/** Cuts its children off at its size and scrolls them. Event: `scroll`. */
export class Panel extends Box implements Scroller {
  /** Where the children's origin lies in the content; not 0 only for very long contents. */
  protected originX = 0;
  protected originY = 0;

  private readonly axisX = new ScrollAxis();
  private readonly axisY = new ScrollAxis();
  private readonly clip = new Clip(this.view);
  /** Unset where nobody has said whether the content moves up and down. */
  private vertically: boolean | undefined = undefined;
  private horizontally = false;
  private byTouch = true;
  private givenContentWidth = 0;
  private givenContentHeight = 0;
  private shownX = 0;
  private shownY = 0;
  private runs = false;
  private culling: Culling | undefined = undefined;
  /** Points of this panel for a point of the stage to the right and down. */
  private readonly perPoint = { xx: 1, xy: 0, yx: 0, yy: 1 };

  constructor() {
    super();
    this.childView = new Container();
    this.view.addChild(this.childView);
    this.clipsChildren = true;
  }

  get vertical(): boolean {
    return this.vertically ?? this.scrollsUnasked();
  }
  set vertical(value: boolean) {
    this.vertically = value;
    this.scrollingChanged();
  }

  get horizontal(): boolean {
    return this.horizontally;
  }
  set horizontal(value: boolean) {
    this.horizontally = value;
    this.scrollingChanged();
  }

  /** Whether fingers scroll the content; code always can. */
  get touchScroll(): boolean {
    return this.byTouch;
  }
  set touchScroll(value: boolean) {
    this.byTouch = value;
    this.scrollingChanged();
  }

  /** The content can be pulled beyond its ends and swings back. */
  get elastic(): boolean {
    return this.axisX.elastic;
  }
  set elastic(value: boolean) {
    this.axisX.elastic = value;
    this.axisY.elastic = value;
  }

  get scrollX(): number {
    this.flushLayout();
    return this.axisX.value;
  }
  set scrollX(value: number) {
    this.measureRange();
    this.axisX.jump(value);
    this.follow();
  }

  get scrollY(): number {
    this.flushLayout();
    return this.axisY.value;
  }
  set scrollY(value: number) {
    this.measureRange();
    this.axisY.jump(value);
    this.follow();
  }

  get maxScrollX(): number {
    this.measureRange();
    return this.axisX.max;
  }

  get maxScrollY(): number {
    this.measureRange();
    return this.axisY.max;
  }

  /** Measured, unless it is set to more than 0. */
  get contentWidth(): number {
    return this.givenContentWidth || this.measureContentWidth();
  }
  set contentWidth(value: number) {
    this.givenContentWidth = value;
    this.layoutLater();
  }

  get contentHeight(): number {
    return this.givenContentHeight || this.measureContentHeight();
  }
  set contentHeight(value: number) {
    this.givenContentHeight = value;
    this.layoutLater();
  }

  /** Whether there is anything that a finger could scroll to. */
  get scrollsX(): boolean {
    return this.byTouch && this.maxScrollX > 0;
  }
  get scrollsY(): boolean {
    return this.byTouch && this.maxScrollY > 0;
  }

  scrollTo(x: number, y: number): void {
    this.stopScroll();
    this.scrollX = x;
    this.scrollY = y;
  }

  /** Ends a throw where it is. */
  stopScroll(): void {
    this.axisX.jump(this.axisX.value);
    this.axisY.jump(this.axisY.value);
    this.follow();
  }

  /** Measures the content anew, for example after children have moved. */
  refresh(): void {
    this.measureRange();
    this.follow();
  }

  grab(x: number, y: number): void {
    this.measureRange();
    this.measureScale();
    this.axisX.hold(this.fingerX(x, y));
    this.axisY.hold(this.fingerY(x, y));
    this.run();
  }

  drag(x: number, y: number): void {
    this.axisX.drag(this.fingerX(x, y));
    this.axisY.drag(this.fingerY(x, y));
    this.follow();
  }

  letGo(): void {
    this.axisX.release();
    this.axisY.release();
  }

  /** Moves by the mouse wheel. */
  push(dx: number, dy: number): void {
    this.scrollTo(this.axisX.value + dx, this.axisY.value + dy);
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    this.culling?.clear();
    this.childView.onRender = null;
    this.clip.destroy();
  }

  protected measureContentWidth(): number {
    return super.measureWidth();
  }

  protected measureContentHeight(): number {
    return super.measureHeight();
  }

  protected override measureWidth(): number {
    return this.contentWidth;
  }

  protected override measureHeight(): number {
    return this.contentHeight;
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.cutContent();
    if (this.vertical || this.horizontal) this.layoutLater();
  }

  protected override childChanged(child: Node): void {
    super.childChanged(child);
    if (this.vertical || this.horizontal) this.layoutLater();
  }

  protected override layoutNow(): void {
    this.measureRange();
    this.follow();
    this.cullChildren();
  }

  /** Keeps children far out of view from being drawn. */
  protected cullChildren(): void {
    const long = this.axisX.max > 0 || this.axisY.max > 0;
    if (!long && !this.culling) return;
    this.culling ??= new Culling();
    this.culling.collect(long ? this.children : []);
    this.childView.onRender = long ? () => this.cull() : null;
  }

  /** Hook: the content has moved. */
  protected scrolled(): void {}

  protected placeContent(): void {
    this.childView.position.set(this.originX - this.shownX, this.originY - this.shownY);
  }

  private cull(): void {
    const { shownX: x, shownY: y, ownWidth = Number.POSITIVE_INFINITY, ownHeight = Number.POSITIVE_INFINITY } = this;
    this.culling?.apply(x, y, x + ownWidth, y + ownHeight);
  }

  private cutContent(): void {
    const { ownWidth, ownHeight } = this;
    if (ownWidth === undefined && ownHeight === undefined) return;
    const x = ownWidth === undefined ? -endless : 0;
    const y = ownHeight === undefined ? -endless : 0;
    this.clip.cut(x, y, ownWidth ?? 2 * endless, ownHeight ?? 2 * endless);
    this.view.addEffect(this.clip);
  }

  /** Hook: whether the content moves up and down when nobody has said so. */
  protected scrollsUnasked(): boolean {
    return false;
  }

  /** Hook: a direction or the touch scrolling was set. */
  protected scrollingChanged(): void {
    this.takeTouches(this.byTouch && (this.vertical || this.horizontal));
    this.layoutLater();
  }

  protected takeTouches(takes: boolean): void {
    if (takes) {
      this.on('mousedown', this, this.pressed);
      scrollGesture.useWheel();
    } else {
      this.off('mousedown', this, this.pressed);
    }
  }

  private pressed(event: PointerEvent): void {
    scrollGesture.join(this, event);
  }

  private measureRange(): void {
    this.axisX.max = this.horizontal ? this.contentWidth - this.width : 0;
    this.axisY.max = this.vertical ? this.contentHeight - this.height : 0;
  }

  private measureScale(): void {
    const origin = this.globalToLocal({ x: 0, y: 0 });
    const right = this.globalToLocal({ x: 1, y: 0 });
    const down = this.globalToLocal({ x: 0, y: 1 });
    this.perPoint.xx = right.x - origin.x;
    this.perPoint.yx = right.y - origin.y;
    this.perPoint.xy = down.x - origin.x;
    this.perPoint.yy = down.y - origin.y;
  }

  private fingerX(x: number, y: number): number {
    return x * this.perPoint.xx + y * this.perPoint.xy;
  }

  private fingerY(x: number, y: number): number {
    return x * this.perPoint.yx + y * this.perPoint.yy;
  }

  private run(): void {
    if (this.runs || this.destroyed) return;
    this.runs = true;
    clock.everyFrames(1, this, this.runOn);
  }

  private runOn(): void {
    this.axisX.step(clock.delta);
    this.axisY.step(clock.delta);
    this.follow();
    if (this.axisX.moving || this.axisY.moving) return;
    this.runs = false;
    clock.clear(this, this.runOn);
  }

  /** Shows the content where the axes say. */
  private follow(): void {
    const { value: x } = this.axisX;
    const { value: y } = this.axisY;
    if ((x === this.shownX && y === this.shownY) || this.destroyed) return;
    this.shownX = x;
    this.shownY = y;
    // From now on the graphics card moves the content as a whole.
    this.childView.isRenderGroup = true;
    this.placeContent();
    this.scrolled();
    this.event('scroll');
  }
}
