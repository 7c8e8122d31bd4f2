import { LoadingBig } from '../../core/boot/loading/LoadingBig';
import { PBrole } from '../../core/data/PBrole';
import { say } from '../../core/data/registry/prompts';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { LOGIN } from '../../core/net/commands';
import { SafeHandler } from '../../core/time/SafeHandler';
import { TimerMgr } from '../../core/time/TimerMgr';
import { clock, type Node, type Point, Sprite } from '../../engine';
import { SceneBase } from '../../framework/SceneBase';
import { SceneMng } from '../../framework/SceneMng';
import type { UILayer } from '../../framework/UILayer';
import { GeomHelp } from '../../gfx/GeomHelp';
import { CellAstar } from '../../gfx/map/CellAstar';
import { MapDataMng } from '../../gfx/map/MapDataMng';
import type { MapVo } from '../../gfx/map/MapVo';
import { PathRunner } from '../../gfx/map/PathRunner';
import { TiledMap } from '../../gfx/map/TiledMap';
import type { Markers } from '../map/MarkerSet';
import { RouteMarks } from './RouteMarks';
import { Walker } from './Walker';
import { PLATE } from './Walker.ui';
import type { Aim, WalkField, WalkingPerson } from './WalkField';

const MUSIC = '6000304';
/** Points from which one reaches whatever one walks to. */
const REACH = 50;
const ON_POINT = 1;
const TAP_PAUSE = 350;
const SORT_EVERY = 40;
const NAMES_EVERY = 200;
/** Of a figure, below the lower edge of its name. */
const FACE = { top: 8, bottom: 56 + PLATE.height, width: 48 };
/** Who stands so far outside the screen is neither drawn nor moved. */
const MARGIN = 160;
/** So many people step onto the field in a frame: all at once would take long. */
const COME_AT_ONCE = 4;

export const NOWHERE: Readonly<Point> = { x: -1e6, y: -1e6 };

/** The height of the bar at the lower edge, which the map leaves free. */
export const BAR_HEIGHT = 236;

/** The height of the title's bar without its ornament. */
const TITLE_HEIGHT = 104;

/** The width of the panels at the left edge. Who is watched stands in the middle of what they leave free. */
const PANELS = 356;

class WalkMap extends TiledMap {
  override getWindow() {
    return { width: ScreenInfo.width, height: ScreenInfo.height - BAR_HEIGHT };
  }

  override coveredAbove(): number {
    return TITLE_HEIGHT;
  }
}

/** Whether the name of one lies before the face of somebody who stands behind him; both are given by their feet. */
function hidesFace(front: Readonly<Point>, behind: Readonly<Point>): boolean {
  const nearer = front.y - behind.y;
  return nearer > FACE.top && nearer < FACE.bottom && Math.abs(front.x - behind.x) < (PLATE.width + FACE.width) / 2;
}

const whole = ({ x, y }: Readonly<Point>): Point => ({ x: Math.floor(x), y: Math.floor(y) });

/** A battlefield on which everybody walks. What is special about one stands in its `field`. */
export abstract class WalkScene<One extends WalkingPerson> extends SceneBase {
  override bgMusicId = MUSIC;
  override readonly isWar = true;
  map: TiledMap | null = null;
  readonly walkers = new Map<string, Walker<One>>();
  own: Walker<One> | null = null;
  /** Who is here, but not yet on the field. */
  private readonly coming = new Set<string>();
  private order: Aim | null = null;
  /** Where the way leads that was asked for last. */
  private goal: Readonly<Point> = NOWHERE;
  private readonly paths = new CellAstar();
  private fixtures: Markers[] = [];
  private marks: RouteMarks | null = null;
  private lastTap = Number.NEGATIVE_INFINITY;
  /** The server has confirmed the way of the own figure. */
  private isConfirmed = false;
  private timers: readonly number[] = [];

  protected abstract readonly ui: Node & { readonly sp_map: Node };
  protected abstract readonly field: WalkField<One>;
  protected abstract makeHud(): UILayer;

  // ---- the scene

  override loadSceneViewBack(): void {
    const { commands, send } = this.field;
    this.sceneView = this.ui;
    this.hear(commands.state, () => this.showAll());
    this.hear(commands.people, ({ updates }) => {
      for (const { rid } of updates) this.showPerson(this.field.people().find((one) => one.rid === rid));
    });
    this.hear(commands.route, ({ moveRid, moveRoute }) => {
      if (moveRoute) this.setOut(moveRid, { ...moveRoute });
    });
    this.hear(commands.place, ({ moveRid, stop }) => {
      if (stop) this.figureOf(moveRid)?.stop();
    });
    // The connection was broken: what has happened meanwhile is asked for.
    this.hear(LOGIN, () => send.enter());
    MapDataMng.instance.Decode(this.field.map, SafeHandler.create(this, this.loadMap), true, false, true);
  }

  override loadUIViewBack(): void {
    SceneMng.gInst().LoadEnd();
    this.showAll();
    this.watchOwn();
    clock.everyFrames(1, this, this.step);
    // Who is off the screen isn't drawn even once.
    this.step();
    this.timers = [
      TimerMgr.AddTimer(SORT_EVERY, -1, this, this.sort),
      TimerMgr.AddTimer(NAMES_EVERY, -1, this, this.thinNames),
    ];
  }

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    for (const set of this.fixtures) if (set.hears(cmd)) set.compare();
    if (this.field.commands.looks.includes(cmd)) this.refreshLooks();
    // Whoever has been beaten stands up in his camp, and wants nothing there.
    const isDown = this.own !== null && this.field.isDown(this.own.person);
    if (this.order && (isDown || !this.order.isThere())) this.drop();
  }

  override Destroy(): void {
    clock.clear(this, this.step);
    for (const timer of this.timers) TimerMgr.RemoveTimer(timer);
    for (const set of this.fixtures) set.clear();
    this.fixtures = [];
    this.clearPeople();
    this.map?.close();
    this.map = null;
    this.field.send.leave();
    super.Destroy();
  }

  private loadMap(record: MapVo): void {
    if (this.isdelete) return;
    const map = new WalkMap();
    this.map = map;
    map.open(record.mapId, record.mapWidth, record.mapHeight, 1, this.ui.sp_map);
    map.listenTap(this, this.tap);
    this.paths.init(record);
    this.marks = new RouteMarks(map.pathSprite.addChild(new Sprite()));
    const ground = { getCityVoById: () => undefined, pathSprite: map.pathSprite };
    this.fixtures = this.field.fixtures.map((make) => make(map.roleSprite, ground));
    LoadingBig.setPro(90);
    this.inTurn(
      () => this.showAll(),
      () => this.fill(),
    );
  }

  /** The field is seen when everybody stands there. */
  private fill(): void {
    this.step();
    if (this.coming.size > 0) this.inTurn(() => this.fill());
    else
      this.inTurn(
        () => this.openUI(this.makeHud()),
        () => this.finishUI(),
      );
  }

  // ---- who is there

  refreshLooks(): void {
    for (const walker of this.walkers.values()) walker.show(this.field.looks(walker.person));
  }

  private showAll(): void {
    const people = this.field.people();
    const here = new Set(people.map(({ rid }) => rid));
    for (const [rid, walker] of this.walkers) if (!here.has(rid)) this.remove(rid, walker);
    this.coming.clear();
    for (const one of people) {
      if (this.walkers.has(one.rid) || PBrole.isSelf(one.rid)) this.showPerson(one);
      else this.coming.add(one.rid);
    }
    for (const set of this.fixtures) set.compare();
  }

  private letCome(): void {
    let left = COME_AT_ONCE;
    for (const rid of this.coming) if (left-- > 0) this.figureOf(rid);
  }

  private figureOf(rid: string): Walker<One> | undefined {
    if (this.coming.has(rid)) this.showPerson(this.field.people().find((one) => one.rid === rid));
    this.coming.delete(rid);
    return this.walkers.get(rid);
  }

  private showPerson(person: One | undefined): void {
    if (!person || !this.map) return;
    this.coming.delete(person.rid);
    const known = this.walkers.get(person.rid);
    const walker = known ?? this.add(person, this.map);
    walker.update(person);
    walker.show(this.field.looks(person));
    if (!walker.isSelf) return;
    this.markWay(walker);
    if (known) return;
    this.own = walker;
    this.watchOwn();
  }

  private add(person: One, map: TiledMap): Walker<One> {
    const isOwn = () => this.own?.person.rid === person.rid;
    const walker = new Walker(map.roleSprite, person, this.field.numbers(), {
      point: ({ x, y }) => {
        if (isOwn() && this.isConfirmed) this.field.send.place(x, y, false);
      },
      end: () => {
        if (isOwn()) this.wayOver();
      },
    });
    this.walkers.set(person.rid, walker);
    return walker;
  }

  protected remove(rid: string, walker = this.walkers.get(rid)): void {
    if (walker === this.own) this.own = null;
    walker?.dispose();
    this.walkers.delete(rid);
    this.coming.delete(rid);
  }

  private clearPeople(): void {
    for (const [rid, walker] of this.walkers) this.remove(rid, walker);
    this.coming.clear();
    this.order = null;
  }

  private setOut(rid: string, route: { route: string; speed: number }): void {
    const walker = this.figureOf(rid);
    if (!walker) return;
    if (walker.isSelf) this.isConfirmed = true;
    walker.walk(route);
    if (walker.isSelf) this.markWay(walker);
  }

  private markWay({ runner, isWalking }: Walker<One>): void {
    if (!this.field.marksRoute) return;
    if (isWalking) this.marks?.show(runner.leavePoint);
    else this.marks?.clear();
  }

  // ---- what the player wants

  /** Whose figure is meant by a tap: the first that fits and can be met. */
  figureAt(x: number, y: number, fits: (one: One) => boolean): Walker<One> | undefined {
    return [...this.walkers.values()].find((one) => one.inClickArea(x, y) && fits(one.person));
  }

  /** Walks there as after a tap, however soon after the last one. */
  go(x: number, y: number): void {
    if (!this.own) return;
    this.drop();
    for (const choose of this.field.aims) {
      const aim = choose(x, y);
      if (aim === 'done') return;
      if (aim) {
        this.pursue(aim);
        return;
      }
    }
    this.leaveFor({ x, y });
  }

  pursue(aim: Aim): void {
    this.leaveFor(aim.point, aim);
  }

  private leaveFor(point: Readonly<Point>, aim: Aim | null = null): void {
    this.drop();
    const refusal = this.field.refusal();
    if (refusal !== null) {
      if (refusal) say(refusal);
      return;
    }
    this.order = aim;
    this.findWay(point);
  }

  /** Stands still and says so. */
  halt(): void {
    if (!this.own) return;
    this.own.stop();
    this.marks?.clear();
    const { x, y } = whole(this.own.getPos());
    this.field.send.place(x, y, true);
  }

  /** Keeps busy where the player stands, until `aim` is dropped or released. */
  hold(aim: Aim): void {
    this.order = aim;
  }

  release(aim: Aim): void {
    if (this.order === aim) this.order = null;
  }

  /** Somebody who may walk on meanwhile. */
  aimAt({ person: { rid } }: Walker<One>, reached: () => void): Aim {
    const figure = () => this.walkers.get(rid);
    return {
      get point() {
        return figure()?.getPos() ?? NOWHERE;
      },
      isThere: () => {
        const one = figure();
        return one !== undefined && !this.field.isDown(one.person);
      },
      reached,
    };
  }

  private drop(): void {
    const { order } = this;
    this.order = null;
    order?.dropped?.();
  }

  private tap(x: number, y: number): void {
    if (clock.now - this.lastTap < TAP_PAUSE) return;
    this.lastTap = clock.now;
    this.go(x, y);
  }

  private findWay(to: Readonly<Point>): void {
    if (!this.own) return;
    const [from, goal] = [whole(this.own.getPos()), whole(to)];
    this.goal = goal;
    if (GeomHelp.apart(from, goal) <= ON_POINT) return;
    const way = this.paths.find(from.x, from.y, goal.x, goal.y);
    if (!way) return;
    const route = PathRunner.getSendPath([from, ...way.flat().map(whole)]);
    console.log(`寻路==》${route}`);
    if (!route) return;
    this.isConfirmed = false;
    this.field.send.route(route);
  }

  /** The player has come to the end of his way, perhaps beside what can't be stepped on. */
  private wayOver(): void {
    this.marks?.clear();
    const { order, own } = this;
    if (!order || !own) return;
    if (order.fromAfar && GeomHelp.apart(own.getPos(), order.point) <= order.fromAfar) {
      this.order = null;
      order.reached();
    } else if (order.isThere() && GeomHelp.apart(this.goal, order.point) > REACH) {
      // Whom he wants to meet has walked on.
      this.findWay(order.point);
    }
  }

  private arrive(): boolean {
    const { order, own } = this;
    if (!order || !own || !order.isThere() || GeomHelp.apart(own.getPos(), order.point) > REACH) return false;
    this.order = null;
    this.halt();
    order.reached();
    return true;
  }

  // ---- every frame

  private step(): void {
    const { map, own } = this;
    if (!map) return;
    this.letCome();
    const { width, height } = map.getWindow();
    const view = { x: map._tx - MARGIN, y: map._ty, width: width + 2 * MARGIN, height: height + MARGIN };
    const hasArrived = this.arrive();
    const { now } = clock;
    for (const walker of this.walkers.values()) {
      if (!(hasArrived && walker === own)) walker.step(now);
      const { x, y } = walker.getPos();
      const isNear = x > view.x && x < view.x + view.width && y > view.y && y < view.y + view.height;
      walker.sprRoot.visible = isNear && !this.field.isDown(walker.person);
    }
    if (own?.isWalking) this.marks?.pass(own.getPos(), own.runner.calcuIndex);
    for (const set of this.fixtures) set.cull(view, 0);
  }

  /** Who stands lower on the screen stands in front. */
  private sort(): void {
    for (const { sprRoot } of this.walkers.values()) sprRoot.zOrder = sprRoot.y + sprRoot.x / 100_000;
  }

  /** Of names that would cover each other the one in front shows, and none before a face; the player's own always does. */
  private thinNames(): void {
    const order = ({ isSelf, sprRoot }: Walker<One>) => (isSelf ? Number.POSITIVE_INFINITY : sprRoot.zOrder);
    const seen = [...this.walkers.values()]
      .filter(({ sprRoot }) => sprRoot.visible)
      .sort((a, b) => order(b) - order(a));
    const guards = this.field.guards?.() ?? [];
    const heads = [...guards, ...seen.map((walker) => walker.getPos())];
    const named: Readonly<Point>[] = [...guards];
    for (const walker of seen) {
      const at = walker.getPos();
      const meets = ({ x, y }: Readonly<Point>) =>
        Math.abs(x - at.x) < PLATE.width && Math.abs(y - at.y) < PLATE.height;
      const isFree = walker.isSelf || !(named.some(meets) || heads.some((head) => hidesFace(at, head)));
      walker.showName(isFree);
      if (isFree) named.push(at);
    }
  }

  // ---- the camera

  watchOwn(): void {
    if (this.own) this.watch(this.own.getPos());
  }

  watch({ x, y }: Readonly<Point>): void {
    this.map?.watch(x - PANELS / 2, y, true);
  }

  /** Where the own figure is on the screen; null without one. */
  ownPlace(): Point | null {
    return this.own?.sprRoot.localToGlobal({ x: 0, y: 0 }) ?? null;
  }
}
