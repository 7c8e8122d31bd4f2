/*
 * Keeps one map event in step with its server data: its looks, its cell in the path net and the
 * answer to a tap. ShowUnit reads the data, takes a GridStatus from the kind or from plainStatus,
 * marks the cell as free or blocked, and then picks the effects for that status. A tap goes
 * through onGridClick, which looks for a way and opens the kind's view with a tip. If the view
 * answers Go, goMoveGrid walks the route kept from that tap, and arrived opens the view again with
 * End.
 */
import { ConstHelp } from '../../../../../core/data/ConstHelp';
import { TableMng } from '../../../../../core/data/TableMng';
import { type Node, type Point, Sprite } from '../../../../../engine';
import type { MapPath } from '../../../../../gfx/map/PolygonAstar';
import type { ActionUnit } from '../../../../../gfx/model/ActionUnit';
import { getActionUnitNoShadow } from '../../../../../gfx/model/actionUnits';
import type { EventInfo } from '../../../../../proto';
import type { ZhanYiEventNode } from '../map/eventNodes';
import type { ZhanYiHexMap } from '../map/ZhanYiHexMap';
import { PBzhanyi } from '../PBzhanyi';
import { EventStatus, EventTab, EventTipType, EventType, GridStatus, WarId } from '../ZhanYiConst';
import { TWO_WAY_GATE, ZhanYiHelp } from '../ZhanYiHelp';
import { EffectSlot } from './EffectSlot';
import { type EventKind, eventKinds } from './eventKinds';

const FIGURE_SIZE = 893;
/**
 * An event with one of these statuses leaves its cell free for paths; any other, such as Event or
 * QzEventOk, blocks it.
 */
const PASSABLE: readonly GridStatus[] = [
  GridStatus.DiXing,
  GridStatus.EventOk,
  GridStatus.EventWalk,
  GridStatus.EventStatusDown,
];
/** The fog never covers these. */
const ALWAYS_SEEN: readonly number[] = [EventType.Type1023, EventType.Type1031];

/** An event on the map of a campaign: how it looks, whether one can pass, and what a tap does. */
export class ZhanYiEvent {
  readonly eventType: number;
  readonly eventTab: EventTab;
  eventData: EventInfo | undefined;
  unitShowType = GridStatus.DiXing;
  posX: number;
  posY: number;

  private readonly kind: EventKind;
  private readonly figureLayer: Sprite;
  private readonly background: EffectSlot;
  private readonly state: EffectSlot;
  private readonly change: EffectSlot;
  private figure: ActionUnit | null = null;
  private readonly size: number;
  /**
   * Set by a tap that has found a way and emptied when the walk starts, so a route serves for one
   * walk.
   */
  private route: MapPath | null = null;

  constructor(
    readonly node: ZhanYiEventNode,
    readonly eventId: number,
    readonly zyMap: ZhanYiHexMap,
  ) {
    this.eventType = ZhanYiHelp.getEventType(eventId);
    this.eventTab = ZhanYiHelp.getEventTab(eventId);
    // A type without an entry gets an empty kind: plainStatus decides its look, and a tap opens
    // nothing.
    this.kind = eventKinds[this.eventType] ?? {};
    this.posX = node.x;
    this.posY = node.y;
    const isPerson = this.eventTab === EventTab.PkNpc || this.eventTab === EventTab.PlotNpc;
    // The constant is in hundredths, so 150 would make a person 1.5 times as large.
    this.size = isPerson ? ConstHelp.getConstNumber(FIGURE_SIZE) / 100 : 1;
    const [x = 0, y = 0] = TableMng.v_s('shijianlx', eventId, 'sjwzpy').split('_').map(Number);
    const parent = ALWAYS_SEEN.includes(this.eventType) ? node.parentShow : node.parentMask;
    // Layers are added from the bottom up: ground effect, figure, state effect, change effect.
    // Keep the order of the calls below, since later children are drawn above earlier ones.
    const layer = () => parent.addChild(new Sprite()).pos(x, y);
    this.background = new EffectSlot(layer());
    this.figureLayer = layer();
    // A PkNpc gets its size in showFigure; a PlotNpc is drawn by an effect in the state slot, so
    // that layer is scaled instead.
    const scaled = (sprite: Node) => (this.eventTab === EventTab.PlotNpc ? sprite.scale(this.size, this.size) : sprite);
    this.state = new EffectSlot(scaled(layer()));
    this.change = new EffectSlot(layer());
    this.ShowUnit();
  }

  get posList(): readonly Point[] {
    return this.zyMap.cornersAt(this.posX, this.posY);
  }

  get cell(): Point {
    return this.zyMap.getIndex(this.posX, this.posY);
  }

  // ---- looks ----

  ShowUnit(): void {
    this.updateStatus();
    this.setEventEffect();
  }

  private updateStatus(): void {
    this.eventData = ZhanYiHelp.getBattleZjEvent(this.eventId);
    this.setEventUnitShowType(this.kind.status?.(this) ?? this.plainStatus());
  }

  plainStatus(): GridStatus {
    // Any state but Init and Select, and missing data too, counts as bare ground, which hides the
    // event and frees its cell.
    const isOpen = this.eventData?.state === EventStatus.Init || this.eventData?.state === EventStatus.Select;
    return isOpen ? GridStatus.Event : GridStatus.DiXing;
  }

  setEventUnitShowType(status: GridStatus): void {
    this.unitShowType = status;
    if (PASSABLE.includes(status)) this.zyMap.paths.clearBuffByIndex([this.cell]);
    else this.zyMap.paths.setBuffByIndex([this.cell]);
  }

  private setEventEffect(): void {
    if (PBzhanyi.isNowWarId(WarId.War_10) && this.eventData?.down === EventStatus.Finish) {
      // Written directly and not through setEventUnitShowType, so the cell stays as updateStatus
      // has just marked it.
      this.unitShowType = GridStatus.No;
      this.hideEvent();
      return;
    }
    const isSeen = this.unitShowType !== GridStatus.DiXing;
    this.background.show(isSeen ? TableMng.v_n('shijianlx', this.eventId, 'sjdwtx') : 0);
    // Without an effect of its own the event falls back to its initial one. For a PkNpc that same
    // id is the model of the figure, so the state slot stays empty.
    const own = this.stateEffect();
    const effect = own ?? ZhanYiHelp.getEventPlotIndexInitEffId(this.eventId);
    const isFigure = own === undefined && this.eventTab === EventTab.PkNpc;
    const isHidden = own === undefined && this.waitsForChoice();
    this.showFigure(isFigure && !isHidden && this.eventData?.state === EventStatus.Init ? effect : 0);
    this.state.show(isSeen && !isFigure && !isHidden ? effect : 0);
    this.state.visible = true;
  }

  /** What its progress shows; nothing of its own before there is any. */
  private stateEffect(): number | undefined {
    // The order of the tests matters: Select and a thornChange above 0 in Init win over the
    // status, and the status wins over Finish. A finished event with EventStatusDown therefore
    // shows the standing effect, not the one from shijianwcid.
    const { eventData, eventId, unitShowType } = this;
    if (!eventData) return undefined;
    const done = () => TableMng.v_n('shijianlx', eventId, 'shijianwcid');
    const standing = () => ZhanYiHelp.getEventPlayEffId(eventId, 0, true);
    if (eventData.state === EventStatus.Select) return ZhanYiHelp.getEventPlayEffId(eventId);
    if (eventData.state === EventStatus.Init && eventData.thornChange > 0) return standing();
    switch (unitShowType) {
      case GridStatus.EventOk:
        return done();
      case GridStatus.EventStatusDown:
      case GridStatus.EventStatusUp:
        return standing();
      case GridStatus.EventWalk:
        return eventData.state === EventStatus.Finish ? done() : TableMng.v_n('shijianlx', eventId, 'shijiancsid');
    }
    if (eventData.state === EventStatus.Finish) return done();
    const isReady = unitShowType === GridStatus.QzEventOk || unitShowType === GridStatus.PlotSelOk;
    return isReady ? standing() : undefined;
  }

  /** Until the player has chosen a way, nobody knows who and what stands there. */
  private waitsForChoice(): boolean {
    const { plotStatus, selStatus } = ZhanYiHelp.getZyPlotSelInfo();
    const depends = this.eventTab === EventTab.PkNpc || this.eventTab === EventTab.Award;
    return depends && plotStatus && !selStatus;
  }

  private showFigure(model: number): void {
    // The same model is kept as it is, so a redraw does not build the figure anew; 0 removes it.
    if (model && this.figure?.getBody() === model) return;
    this.figure?.dispose();
    this.figure = model ? getActionUnitNoShadow(null, this.figureLayer, 0, 0, model, this.size) : null;
  }

  hideEvent(): void {
    this.background.clear();
    this.state.clear();
    this.change.clear();
    this.showFigure(0);
  }

  // ---- changes ----

  /** The server has changed the event; `byStory` when its story tells of it. */
  updateUnit(byStory: boolean): void {
    if (!byStory) {
      this.playAtkRunEffect(ZhanYiHelp.getEventPlayEffId(this.eventId));
      return;
    }
    this.eventData = ZhanYiHelp.getBattleZjEvent(this.eventId);
    const hasGround = TableMng.v_n('shijianlx', this.eventId, 'dkzt') > 0;
    // A sunken event with ground of its own is left to the map's updateDxShow; the others redraw
    // themselves here.
    if (this.eventData?.down === EventStatus.Finish && hasGround) this.zyMap.updateDxShow(this.eventId);
    else this.playRunHouZhiEffect();
  }

  /** Plays an effect once in place of the usual one. */
  playAtkRunEffect(effectId: number): void {
    this.change.clear();
    if (effectId <= 0) {
      this.ShowUnit();
      return;
    }
    // The way is free at once, however long the effect lasts.
    this.updateStatus();
    // Hidden while the effect plays; ShowUnit makes it visible again when that ends.
    this.state.visible = false;
    this.change.playOnce(effectId, () => this.ShowUnit());
  }

  private playRunHouZhiEffect(): void {
    this.kind.flyWordShow?.(this);
    const effect = this.eventTab === EventTab.PkNpc ? 0 : ZhanYiHelp.getEventPlayEffId(this.eventId);
    this.change.clear();
    this.ShowUnit();
    if (effect <= 0) return;
    this.change.show(effect);
    // This must follow ShowUnit, which makes the state slot visible again. The effect in the
    // change slot loops and stands in for the usual one until that slot is next cleared.
    this.state.visible = false;
  }

  // ---- taps ----

  onGridClick(): void {
    const horse = this.zyMap._horse;
    if (!horse) return;
    if (this.eventType === EventType.Type1033) {
      this.zyMap.setEvent1033BuffStatus(this.eventId, GridStatus.EventWalk);
    } else this.zyMap.checkEvent1033Route();
    const route = this.zyMap.wayOf(horse, this.goalPoint());
    // No way at all gives No, an empty route means the horse is already there and gives Yes, and a
    // route with legs gives Go. If checkGridPass holds, a reachable event opens nothing.
    if (!route) this.openEvent(EventTipType.No);
    else if (!ZhanYiHelp.checkGridPass(this.eventId)) {
      this.route = route.length > 0 ? route : null;
      this.openEvent(this.route ? EventTipType.Go : EventTipType.Yes);
    }
  }

  /** A gate is entered from a cell beside it. */
  private goalPoint(): Point {
    const own = { x: this.posX, y: this.posY };
    if (this.eventType !== EventType.Type1034) return own;
    // The two-way gate counts as shut at index -1. Then, or if the entry event is not found on the
    // map, the goal is the gate's own place.
    const isShut = this.eventId === TWO_WAY_GATE && ZhanYiHelp.getEvent1034StatusIndexBy1001009() === -1;
    const entry = this.zyMap.getEventById(ZhanYiHelp.getEvent1034PosId(this.eventId));
    if (isShut || !entry) return own;
    return { x: entry.posX, y: entry.posY };
  }

  private openEvent(tip: EventTipType): void {
    const name = TableMng.v_s('shijianlx', this.eventId, 'shijianmc');
    console.log('事件id：', this.eventId, '事件类型：', this.eventType, '事件操作：', tip, '事件名称：', name);
    this.kind.eventView?.(this, tip);
  }

  /** Walks along the way that the tap has found; there the event opens. */
  goMoveGrid(): void {
    const { route } = this;
    // A route is a list of legs, each a list of points, so this is the end point of the last leg.
    const last = route?.at(-1)?.at(-1);
    this.route = null;
    if (!route || !last) return;
    ZhanYiHelp.checkGotoPosStatus(last);
    ZhanYiHelp.setGotoPos(this.zyMap.getIndex(last.x, last.y));
    // Set before startMove, so it is in place however soon the walk ends.
    this.zyMap.afterWalk = () => this.arrived();
    this.zyMap.startMove(route);
  }

  private arrived(): void {
    // The screen may have closed or the horse gone during the walk. The horse may also have
    // stopped elsewhere, so its cell is checked against the goal noted in goMoveGrid before the
    // view opens.
    if (!ZhanYiHelp.isopen || !this.zyMap._horse) return;
    if (ZhanYiHelp.checkGotoPosStatus(this.zyMap.horseCell)) this.openEvent(EventTipType.End);
  }
}
