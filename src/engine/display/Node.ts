import { Script } from '../layout/Script';
import { clock } from '../time/Clock';
import { tweens } from '../time/Tweens';
import { setColorFilter } from './ColorEffect';
import { type ColorFilter, grayFilter } from './ColorFilter';
import { Drag } from './Drag';
import { EventDispatcher } from './EventDispatcher';
import { Graphics } from './Graphics';
import type { Point, Rect } from './geometry';
import { setMask } from './mask';
import { Container, type ObservablePoint, PixiGraphics, ViewContainer } from './pixi';
import { pointerPlace } from './pointerPlace';
import type { Stage } from './Stage';
import { ascend, descend } from './transform';

export type BlendMode = 'normal' | 'add';

/**
 * What a node is when its window is fitted to the screen. A `paper` ends below what lies on it, a `ground` reaches the lower
 * edge of the screen, and so does the paper above a `bar`; `tabs` stay where the player looks for them; a `room`, the plain
 * `night` and a `veil` lie behind everything, and the `body` of a pop-up takes the touches on it.
 * A `window` has a title bar: it begins below the phone's status bar.
 */
export type FitAs = 'window' | 'paper' | 'ground' | 'bar' | 'tabs' | 'room' | 'night' | 'veil' | 'body';

const NONE: readonly Node[] = [];
const DEGREES = Math.PI / 180;
/** Rounds of layouts before a drawing; boxes that never settle wait for the next frame. */
const LAYOUT_ROUNDS = 20;

/**
 * Base of everything on the screen. It drives a PixiJS container, in which the node's own content lies at the bottom
 * and its children above. Numbers that mean something else there are kept here; all others live in the container.
 */
export class Node extends EventDispatcher {
  /** Runs when a node appears that was hidden, or comes under another one. */
  static whenShown: (() => void) | undefined = undefined;
  name = '';
  fitAs: FitAs | '' = '';
  /** Runs when something in the node has come, gone or changed its size; in lists only the rows count. */
  whenChanged: (() => void) | undefined = undefined;
  /** Unset: takes input only while it has a pointer listener. */
  mouseEnabled: boolean | undefined = undefined;
  /** The node's own area lets the pointer through, its children do not. */
  mouseThrough = false;
  hitArea: Rect | readonly number[] | undefined = undefined;

  protected readonly view: Container = this.createView();
  /** The view's place, kept here because moving is what happens most. */
  private readonly _place: ObservablePoint = this.view.position;
  /** Where the views of the children are put; a control may set another container inside `view`, in its constructor. */
  protected childView: Container = this.view;
  /** Children take no input outside this node's size. */
  protected clipsChildren = false;

  private _parentNode: Node | null = null;
  private _stageNode: Stage | null = null;
  private _isDestroyed = false;
  private _nodes: Node[] = [];
  /** The children by `zOrder`; none while they lie in the order of their indices. */
  private _sorted: Node[] | null = null;
  private _unsorted = false;
  private _contentView: Container | undefined = undefined;
  private _drawing: Graphics | undefined = undefined;
  private _scripts: Script[] | undefined = undefined;
  private _layoutState: 'done' | 'waiting' | 'running' = 'done';
  private _queued = false;

  private _givenWidth: number | undefined = undefined;
  private _givenHeight: number | undefined = undefined;
  private _anchorX: number | undefined = undefined;
  private _anchorY: number | undefined = undefined;
  private _pivotX = 0;
  private _pivotY = 0;
  private _degrees = 0;
  private _skewX = 0;
  private _skewY = 0;
  private _order = 0;
  private _shown = true;
  private _isGray = false;
  private _isDisabled = false;
  private _colorFilters: readonly ColorFilter[] | null = null;
  private _maskNode: Node | null = null;
  /** The nodes that this one masks. */
  private _masked: readonly Node[] = NONE;

  private static _waiting: Node[] = [];

  /** Runs the layouts and sorts the children that wait for the next drawing. */
  static settle(): void {
    for (let round = 0; round < LAYOUT_ROUNDS && Node._waiting.length > 0; round++) {
      const nodes = Node._waiting;
      Node._waiting = [];
      for (const node of nodes) node._settleOne();
    }
  }

  // ---- place ------------------------------------------------------------------------------------

  get x(): number {
    return this._place.x;
  }
  set x(value: number) {
    this._place.x = value;
  }

  get y(): number {
    return this._place.y;
  }
  set y(value: number) {
    this._place.y = value;
  }

  pos(x: number, y: number): this {
    this._place.set(x, y);
    return this;
  }

  get scaleX(): number {
    return this.view.scale.x;
  }
  set scaleX(value: number) {
    this.view.scale.x = value;
  }

  get scaleY(): number {
    return this.view.scale.y;
  }
  set scaleY(value: number) {
    this.view.scale.y = value;
  }

  scale(sx: number, sy: number): this {
    this.view.scale.set(sx, sy);
    return this;
  }

  get rotation(): number {
    return this._degrees;
  }
  set rotation(value: number) {
    this._degrees = value;
    this.view.rotation = value * DEGREES;
  }

  get skewX(): number {
    return this._skewX;
  }
  set skewX(value: number) {
    this._skewX = value;
    this.view.skew.x = -value * DEGREES;
  }

  get skewY(): number {
    return this._skewY;
  }
  set skewY(value: number) {
    this._skewY = value;
    this.view.skew.y = value * DEGREES;
  }

  // ---- size -------------------------------------------------------------------------------------

  get width(): number {
    return this._givenWidth ?? this.measureWidth();
  }
  set width(value: number) {
    if (value === this._givenWidth) return;
    this._givenWidth = value;
    this._resized();
  }

  get height(): number {
    return this._givenHeight ?? this.measureHeight();
  }
  set height(value: number) {
    if (value === this._givenHeight) return;
    this._givenHeight = value;
    this._resized();
  }

  /** The size that was set; none while it is measured. */
  get ownWidth(): number | undefined {
    return this._givenWidth;
  }
  get ownHeight(): number | undefined {
    return this._givenHeight;
  }

  size(width: number, height: number): this {
    if (width === this._givenWidth && height === this._givenHeight) return this;
    this._givenWidth = width;
    this._givenHeight = height;
    this._resized();
    return this;
  }

  get anchorX(): number | undefined {
    return this._anchorX;
  }
  set anchorX(value: number | undefined) {
    this._anchorX = value;
    this._placePivot();
  }

  get anchorY(): number | undefined {
    return this._anchorY;
  }
  set anchorY(value: number | undefined) {
    this._anchorY = value;
    this._placePivot();
  }

  get pivotX(): number {
    return this._pivotX;
  }
  set pivotX(value: number) {
    this.pivot(value, this._pivotY);
  }

  get pivotY(): number {
    return this._pivotY;
  }
  set pivotY(value: number) {
    this.pivot(this._pivotX, value);
  }

  pivot(x: number, y: number): this {
    this._pivotX = x;
    this._pivotY = y;
    this._placePivot();
    return this;
  }

  // ---- look -------------------------------------------------------------------------------------

  get alpha(): number {
    return this.view.alpha;
  }
  set alpha(value: number) {
    this.view.alpha = value;
  }

  get visible(): boolean {
    return this._shown;
  }
  set visible(value: boolean) {
    if (value === this._shown) return;
    this._shown = value;
    this._showView();
    this._parentNode?.childChanged(this);
    if (value) Node.whenShown?.();
  }

  /** Left out of the drawing, for panels that have scrolled the node out of view. */
  set culled(value: boolean) {
    this.view.culled = value;
  }

  /** The graphics card moves and fades the node as a whole, however much lies in it. */
  set movesAsOne(value: boolean) {
    this.view.isRenderGroup = value;
  }

  /** Only the look, with all children; the node still takes input. */
  get gray(): boolean {
    return this._isGray;
  }
  set gray(value: boolean) {
    if (value === this._isGray) return;
    this._isGray = value;
    this._applyFilters();
  }

  /** Grey and without input. */
  get disabled(): boolean {
    return this._isDisabled;
  }
  set disabled(value: boolean) {
    this._isDisabled = value;
    this.gray = value;
  }

  get filters(): readonly ColorFilter[] | null {
    return this._colorFilters;
  }
  set filters(value: readonly ColorFilter[] | null) {
    if (value === this._colorFilters) return;
    this._colorFilters = value;
    this._applyFilters();
  }

  get blendMode(): BlendMode {
    return this.view.blendMode === 'add' ? 'add' : 'normal';
  }
  set blendMode(value: BlendMode) {
    this.view.blendMode = value === 'add' ? 'add' : 'inherit';
  }

  /** The node is seen only where the other one is painted, even if that one is not visible. */
  get mask(): Node | null {
    return this._maskNode;
  }
  set mask(value: Node | null) {
    const old = this._maskNode;
    if (value === old || this._isDestroyed || value?._isDestroyed) return;
    this._maskNode = value;
    if (old) {
      old._masked = old._masked.filter((node) => node !== this);
      old._showView();
    }
    if (value) {
      value._masked = [...value._masked, this];
      value._showView();
    }
    setMask(this.view, value?.view ?? null);
  }

  /** Shapes drawn below the children. */
  get graphics(): Graphics {
    if (this._drawing === undefined) {
      this._drawing = new Graphics();
      this.view.addChildAt(this._drawing.view, this._contentView === undefined ? 0 : 1);
    }
    return this._drawing;
  }

  /** Siblings are drawn by `zOrder`, equal ones by child index. */
  get zOrder(): number {
    return this._order;
  }
  set zOrder(value: number) {
    if (value === this._order) return;
    this._order = value;
    this._parentNode?._sortLater();
  }

  // ---- tree -------------------------------------------------------------------------------------

  get parent(): Node | null {
    return this._parentNode;
  }

  /** Neither it nor anything around it is hidden. */
  get isSeen(): boolean {
    for (let at: Node | null = this; at; at = at.parent) if (!at.visible) return false;
    return true;
  }

  /** None while the node is not on the screen. */
  get stage(): Stage | null {
    return this._stageNode;
  }

  get destroyed(): boolean {
    return this._isDestroyed;
  }

  get numChildren(): number {
    return this._nodes.length;
  }

  get children(): readonly Node[] {
    return this._nodes;
  }

  /** The children as they lie on each other, the lowest first. */
  get drawOrder(): readonly Node[] {
    if (this._unsorted) this._sortChildren();
    return this._sorted ?? this._nodes;
  }

  addChild<T extends Node>(child: T): T {
    return this.addChildAt(child, this._nodes.length);
  }

  addChildren(...children: Node[]): void {
    for (const child of children) this.addChild(child);
  }

  /** Moves the child here if it has a parent. A destroyed node neither takes nor becomes a child. */
  addChildAt<T extends Node>(child: T, index: number): T {
    if (this._isDestroyed || child._isDestroyed) return child;
    if (child._parentNode === this) {
      this.setChildIndex(child, index);
      return child;
    }
    if (child.contains(this)) throw new Error('A node cannot be a child of itself or of its own content');
    child.removeSelf();
    // Leaving the screen runs hooks, and one of them may have ended the child or put it elsewhere.
    if (child._isDestroyed || child._parentNode) return child;
    const place = Math.max(0, Math.min(index, this._nodes.length));
    if (place === this._nodes.length) this._nodes.push(child);
    else this._nodes.splice(place, 0, child);
    child._parentNode = this;
    this._placeView(child, place);
    const { stage } = this;
    if (stage) child._enter(stage);
    this.childChanged(child);
    Node.whenShown?.();
    return child;
  }

  getChildAt(index: number): Node | undefined {
    return this._nodes[index];
  }

  getChildIndex(child: Node): number {
    return this._nodes.indexOf(child);
  }

  setChildIndex(child: Node, index: number): void {
    const from = this._nodes.indexOf(child);
    const to = Math.max(0, Math.min(index, this._nodes.length - 1));
    if (from < 0 || from === to) return;
    this._nodes.splice(from, 1);
    this._nodes.splice(to, 0, child);
    this._placeView(child, to);
    this.childChanged(child);
  }

  getChildByName(name: string): Node | undefined {
    return this._nodes.find((child) => child.name === name);
  }

  /** Whether `node` is this node or lies anywhere in it. */
  contains(node: Node): boolean {
    for (let at: Node | null = node; at !== null; at = at._parentNode) if (at === this) return true;
    return false;
  }

  removeChild(child: Node): void {
    if (child._parentNode === this) this.removeChildAt(this._nodes.indexOf(child));
  }

  removeChildAt(index: number): void {
    const child = this._nodes[index];
    if (child === undefined) return;
    this._nodes.splice(index, 1);
    if (this._sorted !== null) this._sortLater();
    child._parentNode = null;
    this.childView.removeChild(child.view);
    child._leave();
    this.childChanged(child);
  }

  removeChildren(): void {
    const removed = this._nodes;
    if (removed.length === 0) return;
    this._nodes = [];
    this._sorted = null;
    this._unsorted = false;
    this.childView.removeChildren(this._viewsBelow());
    for (const child of removed) child._parentNode = null;
    for (const child of removed) if (child._parentNode === null) child._leave();
    if (!this._isDestroyed) for (const child of removed) this.childChanged(child);
  }

  removeSelf(): this {
    this._parentNode?.removeChild(this);
    return this;
  }

  destroyChildren(): void {
    const children = this._nodes;
    this.removeChildren();
    for (const child of children) child.destroy();
  }

  /** Ends the node with all its content. Whatever is called on it afterwards has no effect. */
  destroy(): void {
    if (this._isDestroyed) return;
    this.removeSelf();
    // Leaving the screen runs hooks, and one of them may have destroyed the node.
    if (this._isDestroyed) return;
    this.mask = null;
    this._isDestroyed = true;
    for (const script of this._scripts ?? []) {
      clock.clearAll(script);
      script.onDestroy();
    }
    this._scripts = undefined;
    this.destroyChildren();
    for (const node of this._masked) node.mask = null;
    clock.clearAll(this);
    tweens.clearAll(this);
    this.offAll();
    unload(this.view);
  }

  /** Changes the parent and keeps place and scale on the screen. */
  reparent(parent: Node): void {
    const place = this._parentNode?.localToGlobal(this) ?? { x: this.x, y: this.y };
    const [fromX, fromY] = this._parentNode?._globalScale() ?? [1, 1];
    const [toX, toY] = parent._globalScale();
    parent.addChild(this);
    const { x, y } = parent.globalToLocal(place);
    this.pos(x, y);
    if (toX !== 0 && toY !== 0) this.scale((this.scaleX * fromX) / toX, (this.scaleY * fromY) / toY);
  }

  /** Hands parent, child index, place and scale over to `node` and leaves the tree. */
  replaceWith(node: Node): void {
    const parent = this._parentNode;
    if (parent === null || node === this) return;
    node.removeSelf();
    const index = parent.getChildIndex(this);
    this.removeSelf();
    node.pos(this.x, this.y).scale(this.scaleX, this.scaleY);
    parent.addChildAt(node, index);
  }

  localToGlobal(point: Point): Point {
    const result = { x: point.x, y: point.y };
    ascend(this.view, null, result);
    return result;
  }

  globalToLocal(point: Point): Point {
    const result = { x: point.x, y: point.y };
    descend(null, this.view, result);
    return result;
  }

  /** The pointer in this node's space. */
  get mouseX(): number {
    return this.globalToLocal(pointerPlace).x;
  }
  get mouseY(): number {
    return this.globalToLocal(pointerPlace).y;
  }

  /** The node follows the pointer until the press ends; `bounds` limits its place in the parent. */
  startDrag(bounds?: Readonly<Rect>): void {
    Drag.start(this, bounds);
  }

  stopDrag(): void {
    Drag.stop(this);
  }

  /** The loader has fetched these pictures anew; whoever shows one of them takes the new one. */
  reloadSkins(paths: ReadonlySet<string>): void {
    for (const child of this._nodes) child.reloadSkins(paths);
  }

  // ---- for the pointer --------------------------------------------------------------------------

  /** Whether the node takes hits in its whole size; otherwise only where something is painted. */
  get hasArea(): boolean {
    const sized = this._givenWidth !== undefined || this._givenHeight !== undefined || this.drawsItself;
    return sized && this.width > 0 && this.height > 0;
  }

  covers({ x, y }: Point): boolean {
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  /** Whether children can be hit at the point. */
  letsIn(point: Point): boolean {
    return !this.clipsChildren || this.covers(point);
  }

  /** The point in the space of a child; none where that is scaled to 0. */
  toChild(child: Node, point: Point): Point | null {
    const result = { x: point.x, y: point.y };
    return descend(this.view, child.view, result) ? result : null;
  }

  /** Whether the node itself, without its children, paints something at the point. */
  isDrawnAt(point: Point): boolean {
    return (this.drawsItself && this.covers(point)) || (this._drawing?.view.containsPoint(point) ?? false);
  }

  // ---- hooks and scripts ------------------------------------------------------------------------

  /** Runs when the node comes on the screen. */
  onEnable(): void {}

  /** Runs when the node leaves the screen. */
  onDisable(): void {}

  addScript<T extends Script>(script: T, props?: Readonly<Record<string, string>>): T {
    if (this._isDestroyed) return script;
    script.owner = this;
    Object.assign(script, props);
    this._scripts ??= [];
    this._scripts.push(script);
    script.awake();
    if (script.update !== Script.prototype.update) clock.everyFrames(1, script, script.update);
    return script;
  }

  getScript<T extends Script>(type: new () => T): T | undefined {
    return this._scripts?.find((script) => script instanceof type) as T | undefined;
  }

  // ---- for the engine's own controls ------------------------------------------------------------

  /** A control that is one picture makes that picture its view, which saves a container. */
  protected createView(): Container {
    return new Container();
  }

  /** What the control itself draws; made on first use. */
  protected get content(): Container {
    if (this._contentView === undefined) {
      this._contentView = new Container();
      this.view.addChildAt(this._contentView, 0);
    }
    return this._contentView;
  }

  /** Whether the natural size is that of a picture or text of this control, and not of its children. */
  protected get drawsItself(): boolean {
    return this._contentView !== undefined;
  }

  /** Natural size, used while no own size is set. */
  protected measureWidth(): number {
    let right = 0;
    for (const child of this._nodes) {
      if (!child._shown) continue;
      child.view.updateLocalTransform();
      const { a, c, tx } = child.view.localTransform;
      right = Math.max(right, tx + Math.max(0, a * child.width) + (c === 0 ? 0 : Math.max(0, c * child.height)));
    }
    return right;
  }

  protected measureHeight(): number {
    let bottom = 0;
    for (const child of this._nodes) {
      if (!child._shown) continue;
      child.view.updateLocalTransform();
      const { b, d, ty } = child.view.localTransform;
      bottom = Math.max(bottom, ty + Math.max(0, d * child.height) + (b === 0 ? 0 : Math.max(0, b * child.width)));
    }
    return bottom;
  }

  /** Hook: the own or the natural size changed. */
  protected sizeChanged(): void {
    if (this._anchorX !== undefined || this._anchorY !== undefined) this._placePivot();
  }

  /** To be called when the natural size changed: a picture arrived, a text was set. */
  protected contentChanged(): void {
    if (this._givenWidth === undefined || this._givenHeight === undefined) this._resized();
  }

  /** Asks for `layoutNow` before the next drawing. */
  protected layoutLater(): void {
    if (this._layoutState !== 'done') return;
    this._layoutState = 'waiting';
    this._queue();
  }

  /** Hook: puts the children in their places. What it changes in them asks for no further layout of this node. */
  protected layoutNow(): void {}

  /** Runs a waiting layout at once; for getters whose value depends on it. */
  protected flushLayout(): void {
    if (this._layoutState !== 'waiting' || this._isDestroyed) return;
    this._layoutState = 'running';
    try {
      this.layoutNow();
    } finally {
      this._layoutState = 'done';
    }
  }

  /** Hook: a child was added, removed, moved in the order, resized, shown or hidden. */
  protected childChanged(_child: Node): void {
    this.contentChanged();
    this.changedInside();
  }

  /** Tells those who wait for it that something in this node has changed. */
  protected changedInside(): void {
    this.whenChanged?.();
    this._parentNode?.changedInside();
  }

  // ---- inside -----------------------------------------------------------------------------------

  private _resized(): void {
    this.sizeChanged();
    this._parentNode?.childChanged(this);
  }

  private _placePivot(): void {
    const x = this._anchorX === undefined ? this._pivotX : this._anchorX * this.width;
    const y = this._anchorY === undefined ? this._pivotY : this._anchorY * this.height;
    this.view.pivot.set(x, y);
  }

  private _placeView(child: Node, index: number): void {
    if (this._sorted !== null || this._unsorted || child._order !== 0) {
      if (child.view.parent !== this.childView) this.childView.addChild(child.view);
      this._sortLater();
      return;
    }
    this.childView.addChildAt(child.view, index + this._viewsBelow());
  }

  /** Containers below the first child's. */
  private _viewsBelow(): number {
    if (this.childView !== this.view) return 0;
    return (this._contentView === undefined ? 0 : 1) + (this._drawing === undefined ? 0 : 1);
  }

  /** The drawing library would hide all that an invisible mask masks. */
  private _showView(): void {
    this.view.visible = this._shown || this._masked.length > 0;
  }

  /** Hook: what `gray` does to the colours. */
  protected get grayLook(): ColorFilter {
    return grayFilter;
  }

  private _applyFilters(): void {
    const filters = this._isGray ? [...(this._colorFilters ?? []), this.grayLook] : (this._colorFilters ?? []);
    const all = filters.reduce<ColorFilter | null>((before, next) => before?.followedBy(next) ?? next, null);
    setColorFilter(this.view, all);
  }

  private _sortLater(): void {
    this._unsorted = true;
    this._queue();
  }

  private _sortChildren(): void {
    this._unsorted = false;
    const order = this._nodes.slice().sort((a, b) => a._order - b._order);
    this._sorted = order.some((child) => child._order !== 0) ? order : null;
    const views = this.childView.children;
    const below = this._viewsBelow();
    let moved = false;
    for (let i = 0; i < order.length; i++) {
      const { view } = order[i]!;
      if (views[i + below] === view) continue;
      views[i + below] = view;
      moved = true;
    }
    const group = this.childView.renderGroup ?? this.childView.parentRenderGroup;
    if (moved && group) group.structureDidChange = true;
  }

  private _queue(): void {
    if (this._queued || this._isDestroyed) return;
    this._queued = true;
    Node._waiting.push(this);
  }

  private _settleOne(): void {
    this._queued = false;
    if (this._isDestroyed) return;
    try {
      this.flushLayout();
    } catch (error) {
      clock.onError(error);
    }
    if (this._unsorted) this._sortChildren();
  }

  private _enter(stage: Stage): void {
    if (this._stageNode === stage) return;
    this._stageNode = stage;
    this.onEnable();
    if (this._nodes.length === 0) return;
    // A copy: the hooks may change the children. Whoever left the screen meanwhile stays out.
    for (const child of this._nodes.slice()) {
      if (child._parentNode === this && this._stageNode === stage) child._enter(stage);
    }
  }

  private _leave(): void {
    if (this._stageNode === null) return;
    this._stageNode = null;
    this.onDisable();
    if (this._nodes.length === 0) return;
    for (const child of this._nodes.slice()) if (child._parentNode === this && this._stageNode === null) child._leave();
  }

  private _globalScale(): [number, number] {
    const origin = this.localToGlobal({ x: 0, y: 0 });
    const right = this.localToGlobal({ x: 1, y: 0 });
    const down = this.localToGlobal({ x: 0, y: 1 });
    const sx = Math.hypot(right.x - origin.x, right.y - origin.y);
    const sy = Math.hypot(down.x - origin.x, down.y - origin.y);
    return [right.x < origin.x ? -sx : sx, down.y < origin.y ? -sy : sy];
  }
}

/** Frees what the drawing keeps of a destroyed node. The containers stay usable, so that late calls do no harm. */
function unload(view: Container): void {
  if (view instanceof PixiGraphics) view.context.unload();
  if (view instanceof ViewContainer) view.unload();
  // Whoever moves as one next takes over its buffers on the graphics card.
  view.isRenderGroup = false;
  for (const child of view.children) unload(child);
}

clock.phases.layouts = () => Node.settle();
