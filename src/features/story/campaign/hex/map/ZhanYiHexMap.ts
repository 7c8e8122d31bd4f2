/*
 * Builds the campaign map and turns taps into walks, events and messages. A tap goes from tapEnds
 * to tapped, which asks the event in the cell first and otherwise finds a path for startMove. The
 * base class then calls back through walkBegins, cellReached and walkEnds, where fog, camera,
 * reports and event checks follow the figure. isMoveing and isPloting are shared with the helpers
 * for gates, blocks, boat and balls. Events that change later pass through waiting lists in
 * PBzhanyi, emptied either at once or by a story.
 */
import { use } from '../../../../../core/data/registry/helpers';
import { TableMng } from '../../../../../core/data/TableMng';
import { ScreenInfo } from '../../../../../core/host/ScreenInfo';
import { ServerTime } from '../../../../../core/time/ServerTime';
import { type Node, type Point, type PointerEvent, Sprite } from '../../../../../engine';
import { EffectMng } from '../../../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../../../gfx/effect/EffectSprite';
import type { AstarItem } from '../../../../../gfx/map/AstarItem';
import { HexGrid } from '../../../../../gfx/map/HexGrid';
import { HexMap } from '../../../../../gfx/map/HexMap';
import type { HexWalker } from '../../../../../gfx/map/HexWalker';
import type { MapVo } from '../../../../../gfx/map/MapVo';
import type { MapPath } from '../../../../../gfx/map/PolygonAstar';
import { EffectSlot } from '../events/EffectSlot';
import { ZhanYiEvent } from '../events/ZhanYiEvent';
import { ZhanYiTerrainEff } from '../events/ZhanYiTerrainEff';
import { fly } from '../fly';
import { PBzhanyi } from '../PBzhanyi';
import { EventStatus, EventTab, EventType, GridStatus, HorseType, MapMaskRadiusType, WarId } from '../ZhanYiConst';
import { TWO_WAY_GATE, ZhanYiHelp } from '../ZhanYiHelp';
import { ZhanYiPlotHelp } from '../ZhanYiPlotHelp';
import { checkEventStatus, checkNextEvent1025Type } from './cellChecks';
import { ZhanYiEventNode, ZhanYiTerrainNode } from './eventNodes';
import { HexBalls } from './HexBalls';
import { HexBlocks } from './HexBlocks';
import { HexBoat } from './HexBoat';
import { type GateHost, HexGates } from './HexGates';
import { ZhanYiFog } from './ZhanYiFog';
import { ZhanYiHorse } from './ZhanYiHorse';

/** A press that moves farther is a drag. */
const LONGEST_TAP = 100;
/** The server hears at most so often where the player walks. */
const REPORT_EVERY = 300;
const GOAL = 4000980;
/** Lie flat on the ground, so that everybody stands above them. */
const ON_THE_GROUND: readonly number[] = [
  EventType.Type1020,
  EventType.Type1023,
  EventType.Type1035,
  EventType.Type1036,
];
/** Nearer to the edges of the screen the map follows who walks there. */
const EDGE = { side: 140, top: 320, bottom: 320 };
const UP_LEFT = 7;
const UP_RIGHT = 1;

const numberOf = (id: number, field: 'dkzt' | 'sjdtzz' | 'sjdctx') => TableMng.v_n('shijianlx', id, field);

/** The map of a hexagonal campaign: its events, the fog, and the player who walks from cell to cell. */
export class ZhanYiHexMap extends HexMap {
  readonly eventDict = new Map<number, ZhanYiEventNode>();
  /**
   * Null before setMapVo and after destroy, which is why callers and delayed callbacks use it with
   * a question mark.
   */
  _horse: ZhanYiHorse | null = null;
  /**
   * More than a state: clearing it during a walk asks for a halt, which cellReached carries out on
   * the next cell.
   */
  isMoveing = false;
  /** Something moves by itself; the player waits. */
  isPloting = false;
  /** The event to which the player walks; a later one takes its place. */
  afterWalk: (() => void) | null = null;
  /** The cells of the present walk. */
  _movePointList: readonly Point[] = [];

  readonly gates: HexGates;
  readonly blocks = new HexBlocks(this);
  readonly boat = new HexBoat(this);
  private readonly balls = new HexBalls(this);
  private readonly diXingDict = new Map<number, ZhanYiTerrainNode>();
  private readonly dtEffDict = new Map<number, Node>();
  /**
   * Added before flatLayer and therefore drawn beneath it.
   */
  private readonly terrainLayer = this.dixingSprite.addChild(new Sprite());
  private readonly flatLayer = this.dixingSprite.addChild(new Sprite());
  private readonly selection = this.effectSprite.addChild(new Sprite());
  private readonly _diXingSelEff = new EffectSlot(this.selection);
  /**
   * Added to maskSprite before the fog exists, so closed tiles cover these effects.
   */
  private readonly mistLayer = this.maskSprite.addChild(new Sprite());
  private fog: ZhanYiFog | null = null;
  private readonly _walkableDict = new Set<string>();
  /**
   * Cell 0,0 stands for no goal, as the columns and rows of the map count from 1.
   */
  private goal: Point = { x: 0, y: 0 };
  private readonly down: Point = { x: 0, y: 0 };
  /**
   * With 0 the next cell reached is reported without waiting.
   */
  private _upTime = 0;

  constructor(host: GateHost) {
    super();
    this.gates = new HexGates(this, host);
  }

  // ---- building ----

  override setMapVo(record: MapVo): void {
    super.setMapVo(record);
    this.createGrid(record);
    this._horse = new ZhanYiHorse(this, HorseType.Role);
    this.boat.setHorseChuan();
    this.setHorsePos(this._horse);
    this.setMist();
    this.fog?.setMaskImgDict(this.mapWidth, this.mapHeight, this);
    this.openFog(this.isFresh ? MapMaskRadiusType.Init : MapMaskRadiusType.Horse);
    this.balls.addBallTimer(record.astarItems ?? []);
  }

  private createGrid(record: MapVo): void {
    this.mapSprite.on('mousedown', this, this.tapBegins);
    this.mapSprite.on('mouseup', this, (event: PointerEvent) => this.tapEnds(false, event));
    for (let row = 1; row <= record.bGridRow; row++) {
      for (let column = 1; column <= record.bGridCol; column++) {
        if (this.paths.getMapTile(column, row)?.walkable) this._walkableDict.add(`${column}_${row}`);
      }
    }
    // Comes before the events, because addEvent reads from it whether the map has fog. Its tiles
    // are built later, in setMapVo.
    this.fog = this.maskSprite.addChild(new ZhanYiFog(this.eventDict));
    // Of two events in one cell, the one with the lower id counts.
    const items = [...(record.astarItems ?? [])].sort((a, b) => a.id - b.id);
    // The order lasts because a Map keeps its order of insertion and the searches by cell return
    // the first match.
    for (const item of items) this.addEvent(item);
  }

  private addEvent({ id, x, y }: AstarItem): void {
    const event = ZhanYiHelp.getBattleZjEvent(id);
    // An event that has been moved, such as a pushed block, has its own cell in the record. Both
    // numbers must be above 0; with 4 and 0 the cell from the map data is used.
    const isMoved = event !== undefined && event.siteX > 0 && event.siteY > 0;
    const cell = isMoved ? { x: event.siteX, y: event.siteY } : { x, y };
    const place = this.getPoint(cell.x, cell.y);
    // Terrain is laid only while the event hasn't gone down. An event without a record gets none.
    if (numberOf(id, 'dkzt') > 0 && event?.down === EventStatus.Init) this.addTerrain(id, place, y);
    // Without fog no tile will ever open over the event, so the node learns here that it needn't
    // wait for one.
    const node = new ZhanYiEventNode(!this.fog?._isMaskStatus);
    const isFlat = ON_THE_GROUND.includes(ZhanYiHelp.getEventType(id));
    (isFlat ? this.flatLayer : this.citySprite).addChild(node);
    node.pos(place.x, place.y);
    // Larger rows lie lower on the screen and are drawn in front.
    node.zOrder = cell.y;
    node.eventVo = new ZhanYiEvent(node, id, this);
    this.eventDict.set(id, node);
    if (numberOf(id, 'sjdtzz') > 0) this.addMapEffect(id, place);
  }

  private addTerrain(id: number, { x, y }: Point, row: number): void {
    const node = this.terrainLayer.addChild(new ZhanYiTerrainNode());
    node.pos(x, y);
    node.zOrder = row;
    node.dxVo = new ZhanYiTerrainEff(node.parentShow, id);
    this.diXingDict.set(id, node);
  }

  /** Effects that wait until the player uses the event. */
  private addMapEffect(id: number, place: Point): void {
    const holder = this.mistLayer.addChild(new Sprite());
    // An offset in pixels from the cell: "20_-15" moves the effect 20 to the right and 15 up.
    const [x = 0, y = 0] = TableMng.v_s('shijianlx', id, 'sjdtzzpy').split('_').map(Number);
    holder.pos(place.x, place.y);
    holder.visible = false;
    EffectMng.addEffect(numberOf(id, 'sjdtzz'), holder, { x, y, loop: true });
    this.dtEffDict.set(id, holder);
  }

  private setMist(): void {
    for (const id of ZhanYiHelp.getZhanYiEventIds(PBzhanyi.nowZyId)) {
      const effect = numberOf(id, 'sjdctx');
      if (effect <= 0) continue;
      const place = this.getAstarItemPos(id);
      const [x = 0, y = 0] = TableMng.v_s('shijianlx', id, 'sjzzpy').split('_').map(Number);
      // Unlike the effects of addMapEffect, these have no holder of their own and aren't kept in a
      // dictionary, so showMapEffect can't switch them.
      EffectMng.addEffect(effect, this.mistLayer, { x: place.x + x, y: place.y + y, loop: true });
    }
  }

  private get isFresh(): boolean {
    return ZhanYiHelp.checkUnDo(PBzhanyi.nowZyId);
  }

  private setHorsePos(horse: ZhanYiHorse): void {
    const { nowZyId, curX, curY } = PBzhanyi;
    const { x, y } = this.getPoint(curX, curY);
    horse.SetHorsePos(x, y);
    horse.setOrder(curY);
    const { plotStatus, selStatus } = ZhanYiHelp.getZyPlotSelInfo();
    // While the campaign's way is still to be chosen the figure stays hidden; setPlotSelHorseShow
    // brings it back.
    if (plotStatus && !selStatus) horse.setVisible(false);
    if (ZhanYiPlotHelp.hasReveal() && this.isFresh) {
      horse.updateWay(TableMng.v_n('fubenzhangjie', nowZyId, 'cx') === 0 ? UP_LEFT : UP_RIGHT);
      // In this campaign only the name is hidden, as the boat decides whether the figure is
      // visible. setPlotSelHorseShow makes the same distinction and has to change along with this.
      if (nowZyId === WarId.War_8) horse._nameItem.setNameShow(false);
      else horse.setVisible(false);
      if (nowZyId === WarId.War_10) PBzhanyi.reqEventDown();
    }
    // Only the camera is shifted; the player stays in the stored cell.
    const shift = ZhanYiHelp.getZyWatchPos();
    this.watch(x + shift.x, y + shift.y, true);
  }

  // ---- cells ----

  cornersAt(x: number, y: number): Point[] {
    return HexGrid.PosArr.map((corner) => ({ x: x + corner.x, y: y + corner.y }));
  }

  get horseCell(): Point {
    return this._horse?.cell ?? this.getIndex(0, 0);
  }

  isWalkable({ x, y }: Point): boolean {
    return this._walkableDict.has(`${x}_${y}`);
  }

  /**
   * An unknown id gives 0,0, which looks like a real point. Where the difference matters, ask
   * getAstarItem first, as the gates do.
   */
  getAstarItemPos(id: number): Point {
    const item = this.getAstarItem(id);
    return item ? this.getPoint(item.x, item.y) : { x: 0, y: 0 };
  }

  getEventById(id: number): ZhanYiEvent | undefined {
    return this.eventDict.get(id)?.eventVo ?? undefined;
  }

  /**
   * Collected anew on each call; nodes without an event are left out.
   */
  get events(): ZhanYiEvent[] {
    return [...this.eventDict.values()].flatMap(({ eventVo }) => eventVo ?? []);
  }

  /** The event in a cell, whatever has become of it. */
  getEventByIndex({ x, y }: Point): ZhanYiEvent | undefined {
    return this.events.find(({ cell }) => cell.x === x && cell.y === y);
  }

  /** The event in a cell with which something is left to do. */
  getEventByPos({ x, y }: Point): ZhanYiEvent | undefined {
    return this.events.find(({ cell, eventId }) => cell.x === x && cell.y === y && !ZhanYiHelp.checkGridPass(eventId));
  }

  // ---- taps ----

  /** While a story plays or something moves by itself, the map waits. */
  checkGridUnClick(): boolean {
    // If no story manager is available, no story counts as running and only isPloting decides.
    return this.isPloting || !(use('StoryMng')?.gInst().noSlotData() ?? true);
  }

  override checkCanDrag(): boolean {
    return !this.checkGridUnClick();
  }

  tapBegins({ stageX, stageY }: PointerEvent): void {
    this.down.x = stageX;
    this.down.y = stageY;
  }

  tapEnds(isFog: boolean, { stageX, stageY }: PointerEvent): void {
    // The longer of both directions counts: 60 across and 90 down is 90 and still a tap, while 101
    // in one direction is a drag.
    const farthest = Math.max(Math.abs(stageX - this.down.x), Math.abs(stageY - this.down.y));
    if (this.checkGridUnClick() || farthest > LONGEST_TAP) return;
    if (isFog) fly('tip_7');
    else this.tapped(this.globalToLocal({ x: stageX, y: stageY }));
  }

  private tapped(point: Point): void {
    const horse = this._horse;
    const cell = this.getIndex(point.x, point.y);
    const isGoal = cell.x === this.goal.x && cell.y === this.goal.y;
    // A second tap on the goal of the present walk changes nothing, so the walk doesn't start
    // over.
    if (!horse || (this.isMoveing && isGoal)) return;
    // Tested before select, so a cell whose event has gone down neither becomes the goal nor gets
    // the mark.
    if (this.getEventByIndex(cell)?.eventData?.down === EventStatus.Finish) {
      fly('tip_0');
      return;
    }
    this.select(cell);
    const here = this.horseCell;
    // The player's own cell is marked but starts neither a walk nor an event.
    if (cell.x === here.x && cell.y === here.y) return;
    const event = this.getEventByPos(cell);
    if (event) {
      // A story may claim the tap; only if it doesn't does the event get it.
      if (!ZhanYiPlotHelp.clickCheckPlot(event.eventId)) event.onGridClick();
      return;
    }
    // Has to come before the path search, because it changes how the cells of these events are
    // marked.
    this.checkEvent1033Route();
    const path = this.wayOf(horse, point);
    if (path?.length) this.startMove(path);
    else fly(this.isWalkable(cell) ? 'tip_11' : 'tip_0');
  }

  private select(cell: Point): void {
    // The goal is kept for a closed cell too; only the mark needs a walkable one.
    this.goal = cell;
    if (!this.isWalkable(cell)) return;
    const { x, y } = this.getPoint(cell.x, cell.y);
    this.selection.pos(x, y);
    this._diXingSelEff.show(GOAL);
  }

  delDiXingSelEff(): void {
    this._diXingSelEff.clear();
  }

  // ---- walking ----

  startMove(path: MapPath): void {
    const horse = this._horse;
    if (!horse) return;
    if (this.isMoveing) this.standStill();
    // The first point of each stretch stands for its cell, and an empty stretch is dropped.
    const cells = path.flatMap(([point]) => (point ? [this.getIndex(point.x, point.y)] : []));
    // Begins with the present cell, so index 1 is the first step. It is stored ahead of the
    // checks, which receive the map and can read it.
    this._movePointList = [this.horseCell, ...cells];
    if (checkNextEvent1025Type(this, this.horseCell)) return;
    // Comes last among the checks, since follow may already set the boat moving. A refusal after
    // it would send the boat off without the player.
    if (!this.boat.follow(path)) return;
    horse.StartMove(path);
  }

  /** The walk ends on the next cell. */
  setHorseStop(): void {
    // Clears only the flag; the figure walks on until cellReached sees it.
    this.isMoveing = false;
  }

  /** The walk ends here. */
  setEventHorseStop(): void {
    this.isMoveing = false;
    this.standStill();
  }

  private standStill(): void {
    this._horse?.StopMove();
    this.boat.stop();
  }

  override walkBegins(): void {
    this.isMoveing = true;
  }

  override cellReached(walker: HexWalker): void {
    // The boat is a walker on this map as well. Without this line its steps would be reported and
    // checked as if they were the player's.
    if (walker !== this._horse) return;
    this.openFog(MapMaskRadiusType.Horse);
    this.keepInSight(walker.place);
    if (!this.isMoveing) {
      this.standStill();
      this.goal = { x: 0, y: 0 };
      this.delDiXingSelEff();
      // Nothing else would tell the server where the walk has ended.
      this._upTime = 0;
    }
    const now = ServerTime.GetServerTime();
    // With reports at 0 and cells reached at 250 and 500, the one at 250 is skipped and the one at
    // 500 is sent.
    if (now - this._upTime > REPORT_EVERY) {
      this._upTime = now;
      this.report();
    }
    // Follows the halt and the report, so an event that starts here finds the walk already
    // settled.
    checkEventStatus(this, this.horseCell);
  }

  override walkEnds(walker: HexWalker): void {
    if (walker !== this._horse) return;
    this.isMoveing = false;
    // Sent regardless of REPORT_EVERY, so the last cell isn't lost to the limit.
    this.report();
    checkEventStatus(this, this.horseCell);
    this.openFog(MapMaskRadiusType.Horse);
    this.keepInSight(walker.place);
    this.delDiXingSelEff();
    const { afterWalk } = this;
    // Cleared before the call, so a new step that the callback sets for the next walk isn't wiped
    // out.
    this.afterWalk = null;
    afterWalk?.();
  }

  override walks(): void {
    this._horse?.setOrder(this.horseCell.y);
  }

  private report(): void {
    const { x, y } = this.horseCell;
    PBzhanyi.reqChangePos(x, y);
  }

  /** Puts the player on the cell of an event, without a walk. */
  jumpTo({ x, y }: Point): void {
    PBzhanyi.reqChangePos(x, y, false);
    PBzhanyi.curX = x;
    PBzhanyi.curY = y;
  }

  openFog(reason: MapMaskRadiusType): void {
    if (this._horse) this.fog?.updateMaskImgShow(this._horse.place, reason);
  }

  // ---- camera ----

  private keepInSight({ x, y }: Point): void {
    // Position on the screen, measured from the left and upper edges. On a screen 750 wide, the
    // camera stays still between 140 and 610 and moves at the borders themselves.
    const [right, below] = [x - this._tx, y - this._ty];
    const isInside = right > EDGE.side && right < ScreenInfo.width - EDGE.side;
    if (!isInside || below < EDGE.top || below > ScreenInfo.height - EDGE.bottom) this.watchTween(x, y, true);
  }

  watchHorsePos(): void {
    // During a story the camera belongs to the story, so it isn't pulled back to the player.
    if (this._horse && !this.checkGridUnClick()) this.watch(this._horse.getPosX(), this._horse.getPosY(), true);
  }

  /** A story looks at a cell, or with "0,0" at the player. */
  morePlotWatch([, cell, time]: readonly unknown[]): void {
    const [column = 0, row = 0] = String(cell).split(',').map(Number);
    // One number other than 0 is enough to mean a cell, so "0,5" isn't taken for the player.
    const { x, y } = column || row ? this.getPoint(column, row) : (this._horse?.place ?? { x: 0, y: 0 });
    this.fog?.updateMaskImgShow({ x, y }, MapMaskRadiusType.Plot);
    this.watchTween(x, y, true, Number(time));
  }

  override getCityItemMap(): Readonly<Record<string, Node>> {
    const tiles = this.fog ? Object.fromEntries(this.fog._maskImgDict) : {};
    // Event ids are plain numbers and tile keys contain "mm", so neither can overwrite the other.
    return { ...Object.fromEntries(this.eventDict), ...tiles };
  }

  // ---- what changes on the map ----

  setPloting(isPloting: boolean): void {
    this.isPloting = isPloting;
  }

  /** The player appears once the campaign's way is chosen. */
  setPlotSelHorseShow(): void {
    if (PBzhanyi.isNowWarId(WarId.War_8)) this._horse?._nameItem.setNameShow(true);
    else this._horse?.setVisible(true);
  }

  delMaskImgShow(): void {
    // Does nothing until the campaign's progress is full.
    if (ZhanYiHelp.getWarExpMaxStatus()) this.fog?.delMaskImgDict();
  }

  updateEventShowAll(): void {
    for (const event of this.events) event.ShowUnit();
  }

  updateEventTabShowAll(): void {
    for (const event of this.events) {
      if (event.eventTab === EventTab.PkNpc || event.eventTab === EventTab.Award) event.ShowUnit();
    }
  }

  updateEventShowNowId(withFollowUps = true): void {
    const id = PBzhanyi.updateNowEventId;
    // The event itself is refreshed before those that follow from it. Without follow-ups the id
    // isn't reset here, so a later call finds the same event again.
    if (id > 0) this.getEventById(id)?.updateUnit(false);
    if (withFollowUps) this.updateHouZhiEvent();
  }

  /** What follows from the last event shows at once, unless a story tells of it. */
  updateHouZhiEvent(): void {
    PBzhanyi.updateNowEventId = 0;
    // With a story the ids stay in the list until the story asks for them, one by one or all
    // together.
    if (!PBzhanyi.isPlot) this.plotHouZhiEventAll();
  }

  plotHouZhiEventAll(): void {
    this.showFollowUps(false);
  }

  plotHouZhiEventAllRun(): void {
    this.showFollowUps(true);
  }

  private showFollowUps(byStory: boolean): void {
    // The list is emptied before the first update, so an id isn't handled twice, and one added
    // meanwhile waits for the next call.
    for (const id of PBzhanyi.updateHouZhiEventList.splice(0)) this.getEventById(id)?.updateUnit(byStory);
  }

  plotHouZhiEvent(id: number): void {
    const waiting = PBzhanyi.updateHouZhiEventList;
    const at = waiting.indexOf(id);
    // An id that isn't waiting is ignored, except for the gate with two sides, which a story may
    // refresh at any time.
    if (at < 0 && id !== TWO_WAY_GATE) return;
    if (at >= 0) waiting.splice(at, 1);
    this.getEventById(id)?.updateUnit(true);
  }

  loadResPlotHouZhi(): void {
    // Only reads the list; the ids go on waiting for their turn.
    for (const id of PBzhanyi.updateHouZhiEventList) EffectSprite.preloadRes(ZhanYiHelp.getEventPlayEffId(id));
  }

  /** Takes what has sunk off the map. */
  hideEvent(): void {
    // Empties the list as it goes, so what has sunk is hidden once.
    for (const { id } of PBzhanyi.dxList.splice(0)) this.getEventById(id)?.hideEvent();
  }

  updateDxShow(id: number): void {
    this.diXingDict.get(id)?.dxVo?.playDownHouZhiEffect();
  }

  showMapEffect(id: number, shown: boolean): void {
    const effect = this.dtEffDict.get(id);
    if (effect) effect.visible = shown;
  }

  /** Some cells can only be entered by a walk that leads there. */
  checkEvent1033Route(): void {
    const { x, y } = this.horseCell;
    for (const event of this.events) {
      if (event.eventType !== EventType.Type1033) continue;
      const isHere = event.cell.x === x && event.cell.y === y;
      // Depends on where the player stands now, so it is worked out again for a new tap instead of
      // being kept.
      event.setEventUnitShowType(isHere ? GridStatus.EventWalk : GridStatus.Event);
    }
  }

  setEvent1033BuffStatus(id: number, status: GridStatus): void {
    const event = this.getEventById(id);
    if (event?.eventType === EventType.Type1033) event.setEventUnitShowType(status);
  }

  override destroy(): void {
    // The timer goes first, so no tick reaches a map that is being taken apart. The reference to
    // the player is cleared after disposal, which lets callbacks still waiting pass over it.
    this.balls.delBallTimer();
    this._horse?.Dispose();
    this._horse = null;
    this.boat.dispose();
    super.destroy();
  }
}
