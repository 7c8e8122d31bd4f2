import { GameInit } from '../../core/boot/GameInit';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { VexGlobal } from '../../core/host/VexGlobal';
import { GameUtil } from '../../core/text/GameUtil';
import { type Node, type Point, type PointerEvent, Sprite, stage } from '../../engine';
import { TweenRunner } from '../tween/TweenRunner';
import { MapDataMng } from './MapDataMng';
import { MapGround } from './MapGround';
import { MapTap, type Tapped } from './MapTap';
import { type MapAim, MapWatchEvent } from './MapWatchEvent';

/** Cities stay visible so far outside the screen. */
const MARGIN = 150;
const GLIDE_TIME = 400;
/** A drag that ends nearer to its start is none for `dealDragComp`. */
const SHORTEST_DRAG = Math.sqrt(250);
const BORDER_WIDTH = 4;

/** A map of any size that the player drags: the ground, and above it layers for all that stands there. */
export class TiledMap extends Sprite {
  /** Thumbnail and tiles; takes presses on the bare ground. */
  readonly mapSprite = this.addChild(new Sprite());
  readonly dixingSprite = this.addChild(new Sprite());
  readonly effectSprite = this.addChild(new Sprite());
  readonly pathSprite = this.addChild(new Sprite());
  readonly citySprite = this.addChild(new Sprite());
  readonly carSprite = this.addChild(new Sprite());
  readonly roleSprite = this.addChild(new Sprite());
  readonly shapeSprite = this.addChild(new Sprite());
  readonly maskSprite = this.addChild(new Sprite());
  readonly uiSprite = this.addChild(new Sprite());

  mapId = 0;
  mapWidth = 0;
  mapHeight = 0;
  /** The point of the map at the upper left corner of the screen. */
  _tx = 0;
  _ty = 0;

  private ground: MapGround | null = null;
  private wasWatched = false;
  /** The middle of the window, from its upper left corner. */
  private middle: Point = { x: 0, y: 0 };
  private readonly glide: Point = { x: 0, y: 0 };
  private readonly pressed: Point = { x: 0, y: 0 };
  private readonly pointer: Point = { x: 0, y: 0 };

  get isdelete(): boolean {
    return this.destroyed;
  }

  open(mapId: number, width: number, height: number, _tileScale: number, parent: Node): void {
    this.mapId = mapId;
    this.mapWidth = width;
    this.mapHeight = height;
    this.mapSprite.size(width, height);
    this.mapSprite.mouseEnabled = true;
    this.ground = new MapGround(this.mapSprite, mapId, width, height);
    parent.addChild(this);
    if (!this.stage) this.fitWindow();
    this.on('mousedown', this, this.pressedOn);
    MapWatchEvent.instance.on(MapWatchEvent.WACTH_BY_SMALL, this, this.followThumbnail);
    this.onShow();
  }

  /** Ends the map with all that is on it. */
  close(): void {
    this.destroy();
  }

  /** Shows a point of the map at the upper left corner of the screen, or in its middle. */
  watch(x: number, y: number, centre = false): void {
    this.endGlide();
    this.moveTo(this.viewOf(x, y, centre));
  }

  /** The same, but the map glides there. */
  watchTween(x: number, y: number, centre = false, ms = GLIDE_TIME): void {
    const to = this.viewOf(x, y, centre);
    TweenRunner.to(this.glide, ms, { x: [this._tx, to.x], y: [this._ty, to.y] }, this, null, this.moveTo);
  }

  /** For the thumbnail, which needs no news of a move that it asked for. */
  watchBySmall(x: number, y: number, centre = false): void {
    this.endGlide();
    this.place(this.viewOf(x, y, centre));
  }

  /** Calls `method` with the point of the map wherever the bare ground is tapped. */
  listenTap(caller: object | null, method: Tapped): void {
    new MapTap(this.mapSprite, caller, method);
  }

  /** Draws the borders of these cities; those drawn before go. */
  drawBelongs(cityIds: readonly number[], colour: string): void {
    const borders = MapDataMng.instance.GetMapVo(this.mapId)?.belongsDic ?? {};
    const { graphics } = this.shapeSprite;
    graphics.clear();
    for (const id of cityIds) {
      const border = borders[id];
      if (border) graphics.drawPoly(border.flat(), null, colour, BORDER_WIDTH);
    }
  }

  /** Hook: the map is open. */
  onShow(): void {}

  /** Hook: whether a press may drag the map. */
  checkCanDrag(_event: PointerEvent): boolean {
    return true;
  }

  /** Hook: the map was dragged and let go. */
  dealDragComp(): void {}

  /** Hook: the nodes that hide while they are off the screen, by their ids. */
  getCityItemMap(): Readonly<Record<string, Node>> | null {
    return null;
  }

  /** Hook: how much of the map is seen at once. */
  getWindow(): { readonly width: number; readonly height: number } {
    return ScreenInfo;
  }

  /** Hook: the height of a bar over the upper edge of the window. What stands at the edge of the map comes out below it. */
  coveredAbove(): number {
    return 0;
  }

  /** Hook: after each move of the map and each change of the screen's size. */
  updateCityRect(): void {
    const { width, height } = this.getWindow();
    const right = this._tx + width + MARGIN;
    const bottom = this._ty + height + MARGIN;
    for (const node of Object.values(this.getCityItemMap() ?? {})) {
      const { x, y } = node;
      node.visible = x >= this._tx - MARGIN && x <= right && y >= this._ty - MARGIN && y <= bottom;
    }
  }

  override onEnable(): void {
    if (!VexGlobal.IS_APP) GameInit.AddResize(this, this.fitWindow);
    this.fitWindow();
  }

  override onDisable(): void {
    GameInit.removeResize(this, this.fitWindow);
    this.endDrag();
  }

  override destroy(): void {
    this.endGlide();
    this.endDrag();
    MapWatchEvent.instance.offAllCaller(this);
    this.ground?.dispose();
    this.ground = null;
    super.destroy();
  }

  private viewOf(x: number, y: number, centre: boolean): Point {
    const { width, height } = this.getWindow();
    const left = centre ? x - width / 2 : x;
    const covered = this.coveredAbove();
    const top = centre ? y - (height + covered) / 2 : y;
    return this.ground?.clamp(left, top, covered) ?? { x: 0, y: 0 };
  }

  private moveTo(view: Readonly<Point>): void {
    if (this.place(view)) MapWatchEvent.instance.event(MapWatchEvent.WACTH_BY_BIG, { x: view.x, y: view.y });
  }

  /** Whether the map has moved. The first view counts as a move wherever it is. */
  private place({ x, y }: Readonly<Point>): boolean {
    if (!this.ground || (this.wasWatched && x === this._tx && y === this._ty)) return false;
    this.wasWatched = true;
    this.showAt(x, y);
    return true;
  }

  private showAt(x: number, y: number): void {
    this._tx = x;
    this._ty = y;
    this.pos(-x, -y);
    this.ground?.show(x, y);
    this.updateCityRect();
  }

  private fitWindow(): void {
    if (!this.ground) return;
    const { width, height } = this.getWindow();
    this.ground.setWindow(width, height);
    const middle = { x: width / 2, y: height / 2 };
    // What is seen in the middle of the screen stays there.
    const [right, down] = this.wasWatched ? [this.middle.x - middle.x, this.middle.y - middle.y] : [0, 0];
    this.middle = middle;
    const { x, y } = this.ground.clamp(this._tx + right, this._ty + down, this.coveredAbove());
    this.showAt(x, y);
  }

  private followThumbnail({ x, y, centre }: MapAim): void {
    this.watchBySmall(x, y, centre);
  }

  private endGlide(): void {
    TweenRunner.stop(this.glide);
  }

  private pressedOn(event: PointerEvent): void {
    this.endGlide();
    if (!this.checkCanDrag(event)) return;
    this.pressed.x = this.pointer.x = event.stageX;
    this.pressed.y = this.pointer.y = event.stageY;
    stage.on('mousemove', this, this.drag);
    stage.on('mouseup', this, this.released);
    stage.on('mouseout', this, this.released);
  }

  private drag({ stageX, stageY }: PointerEvent): void {
    const [x, y] = [this._tx + this.pointer.x - stageX, this._ty + this.pointer.y - stageY];
    this.pointer.x = stageX;
    this.pointer.y = stageY;
    this.moveTo(this.viewOf(x, y, false));
  }

  private released({ stageX, stageY }: PointerEvent): void {
    this.endDrag();
    const { x, y } = this.pressed;
    if (GameUtil.dist(x, y, stageX, stageY) > SHORTEST_DRAG) this.dealDragComp();
  }

  private endDrag(): void {
    stage.off('mousemove', this, this.drag);
    stage.off('mouseup', this, this.released);
    stage.off('mouseout', this, this.released);
  }
}
