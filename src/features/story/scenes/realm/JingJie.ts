/*
 * Runs a walkable map for the player's current realm. `enterRealm` finds the map and has it
 * decoded, and `mapLoaded` then builds the map, the path finder and the people. A tap or the task
 * button sets a goal through `findPath`; from then on `updatePos` moves the player and lets the
 * map follow, until `hasArrived` stops him and may start a story. The people live in the shared
 * `sceneNpcs`, which has to be emptied whenever the place is left.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { LOGIN } from '../../../../core/net/commands';
import { SafeHandler } from '../../../../core/time/SafeHandler';
import type { Point } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { view } from '../../../../framework/view';
import { CellAstar } from '../../../../gfx/map/CellAstar';
import { MapDataMng } from '../../../../gfx/map/MapDataMng';
import { MapUnit } from '../../../../gfx/map/MapUnit';
import type { MapVo } from '../../../../gfx/map/MapVo';
import { TiledMap } from '../../../../gfx/map/TiledMap';
import { PBjingjie } from '../../../../state/scenes/PBjingjie';
import { CommonBtnHelp } from '../../../../ui/widgets/CommonBtnHelp';
import { CommonTitle1 } from '../../../../ui/widgets/CommonTitle';
import { JingJieUI } from './JingJie.ui';
import { JingJieHelp } from './JingJieHelp';
import { JingJieStoryMng } from './JingJieStoryMng';
import { JingJieTaskHelp } from './JingJieTaskHelp';
import { JingJieNpc, JingJieRole } from './JingJieUnits';
import { sceneNpcs } from './sceneNpcs';

const SORT_EVERY = 40;
/** Where the player stands before whom he visits. */
const BESIDE = { x: 80, y: 20 };
const TITLE = 'res/jingjie/jqtitle_01.png';

/** Follows the player and can't be dragged. */
class JingJieMap extends TiledMap {
  override checkCanDrag(): boolean {
    return false;
  }
}

/** A place to walk in, where people have tasks that lead to the next realm. */
export class JingJie extends view(JingJieUI) {
  private jingjieMap: JingJieMap | null = null;
  private mapId = 0;
  private actPlayer: JingJieRole | null = null;
  /** The person to whom the player is on the way; 0 for nobody. */
  private npcUid = 0;
  override keepForBattle = true;

  override init(): void {
    super.init();
    this.hear(LOGIN, () => PBjingjie.askInfo());
    // The same map stays in place if the realm now shown still uses it.
    this.hear(5584, () => this.enterRealm());
    const { ui } = this;
    CommonTitle1.create(ui.spr_title, TITLE);
    CommonBtnHelp.close(ui);
    UIHelp.AddClick(ui.btn_task, this, this.clickTask, [], true);
    this.every(1, () => this.updatePos());
    this.every(SORT_EVERY, () => this.sort());
    this.enterRealm();
    this.shows(() => this.updateInfo());
  }

  override dispose(): void {
    // A second call must not get as far as `leavePlace`, which empties the shared `sceneNpcs`.
    if (this.isdelete) return;
    JingJieStoryMng.gInst().dispose();
    this.leavePlace();
    super.dispose();
  }

  // ---- the map ----

  private get units(): MapUnit[] {
    // Without a player the list is empty; this holds together because `addPeople` creates him
    // before the others and `leavePlace` drops them all at once.
    return this.actPlayer ? [this.actPlayer, ...sceneNpcs.values()] : [];
  }

  private get isTop(): boolean {
    return UILayerMng.gInst().gCLayer() === this;
  }

  /** The next realm may have a place of its own. */
  private enterRealm(): void {
    const { ui } = this;
    const realm = JingJieHelp.showJingJieId();
    ui.lb_realm.text = TableMng.v_s('zhujuejj', realm, 'name');
    ui.lb_motto.text = TableMng.v_s('zhujuejj', realm, 'ms');
    const mapId = TableMng.v_n('zhujuejj', realm, 'ditid');
    if (mapId === this.mapId) return;
    // Set before decoding starts, so that `mapLoaded` can tell whether its map is still the one
    // wanted.
    this.mapId = mapId;
    this.leavePlace();
    const loaded = SafeHandler.create(this, () => this.mapLoaded(mapId));
    MapDataMng.instance.Decode(mapId, loaded, true, false, true);
  }

  private leavePlace(): void {
    // `units` reads both the player and `sceneNpcs`, so disposing has to come before either is
    // cleared.
    for (const unit of this.units) unit.dispose();
    sceneNpcs.clear();
    this.actPlayer = null;
    this.jingjieMap?.close();
    this.jingjieMap = null;
  }

  private mapLoaded(mapId: number): void {
    const record = MapDataMng.instance.GetMapVo(mapId);
    // Decoding may finish late. If map 5 was asked for and the realm then changed to map 6, the
    // answer for 5 finds `mapId` at 6 and is dropped; a closed view or a map already built stops
    // it too.
    if (this.isdelete || !record || this.jingjieMap || mapId !== this.mapId) return;
    const map = new JingJieMap();
    this.jingjieMap = map;
    map.open(mapId, record.mapWidth, record.mapHeight, 1, this.ui.spr_map);
    map.listenTap(this, this.clickMap);
    // The path finder is shared, so it has to get this map's record before the first `findPath`.
    CellAstar.gInst().init(record);
    this.addPeople(map, record);
    // The people are new, so the task mark has to be set on them again.
    this.updateInfo();
  }

  private addPeople(map: JingJieMap, { astarItems = [] }: MapVo): void {
    const start = TableMng.v_s('zhujuejj', JingJieHelp.showJingJieId(), 'chushengd');
    // A text such as "640,900" gives the starting point, and an empty one gives (0,0).
    const [x = 0, y = 0] = start.split(',').map(Number);
    this.actPlayer = new JingJieRole(map.roleSprite, { x, y });
    for (const item of astarItems) sceneNpcs.set(item.id, new JingJieNpc(map.roleSprite, item, item.id));
    map.watch(x, y, true);
  }

  private sort(): void {
    MapUnit.sortUnits(this.units);
  }

  // ---- walking ----

  private clickTask(): void {
    const npcId = JingJieTaskHelp.getTarNpc();
    if (npcId) this.walkToNpc(npcId);
  }

  walkToNpc(npcId: number): void {
    const npc = sceneNpcs.get(npcId);
    if (!npc) return;
    this.npcUid = npcId;
    const { x, y } = npc.getPos();
    // The player stops on the side he comes from. For somebody at (500,300) and a player at x 350,
    // the side is -1 and the goal (420,320); if no way leads there, the person's own point is
    // tried.
    const side = (this.actPlayer?.getPos().x ?? x) < x ? -1 : 1;
    // Behind him the player would vanish.
    if (!this.findPath({ x: x + side * BESIDE.x, y: y + BESIDE.y })) this.findPath({ x, y });
  }

  private clickMap(x: number, y: number): void {
    if (!this.isTop) return;
    const touched = [...sceneNpcs.values()].filter((npc) => npc.inClickArea(x, y));
    if (touched.length > 0) {
      // Where people overlap, the lowest id wins: of 12 and 7, the player walks to 7.
      this.walkToNpc(Math.min(...touched.map(({ tbid }) => tbid)));
      return;
    }
    // Walking to a bare spot gives up the visit; otherwise stopping near that person would still
    // count as arriving.
    this.npcUid = 0;
    this.findPath({ x: Math.floor(x), y: Math.floor(y) });
  }

  /** Sets out for the goal, if a way leads there. */
  private findPath(goal: Point): boolean {
    const { actPlayer } = this;
    if (!actPlayer) return false;
    const { x, y } = actPlayer.getPos();
    const start = { x: Math.floor(x), y: Math.floor(y) };
    const way = CellAstar.gInst().find(start.x, start.y, goal.x, goal.y);
    // `flat` joins the parts of the way into one list of corners, and no way at all becomes an
    // empty list.
    const corners = way?.flat().map((corner) => ({ x: Math.floor(corner.x), y: Math.floor(corner.y) })) ?? [];
    if (corners.length > 0) actPlayer.walk([start, ...corners]);
    // A way without corners counts as found although nobody walks, so `walkToNpc` does not try its
    // second goal.
    return way !== null;
  }

  private updatePos(): void {
    const { actPlayer } = this;
    // Arrival is checked before moving, so the player makes no further step in the turn in which
    // he stops.
    if (!actPlayer || this.hasArrived(actPlayer)) return;
    const { x, y } = actPlayer.getPos();
    actPlayer.updatePos();
    const now = actPlayer.getPos();
    if (now.x !== x || now.y !== y) this.jingjieMap?.watch(now.x, now.y, true);
  }

  private hasArrived(player: JingJieRole): boolean {
    const npc = sceneNpcs.get(this.npcUid);
    const { x, y } = player.getPos();
    // Being near is not enough: the walk must be over and this view on top, so an arrival under
    // another view waits until that one is gone.
    if (!npc?.inBattleArea(x, y) || !this.isTop || player.isWalking) return false;
    // Cleared at once, so that one visit is handled only once although this check runs again and
    // again.
    this.npcUid = 0;
    player.stand();
    // Only the person of the current task starts a story; beside anybody else the player just
    // stops.
    if (npc.tbid === JingJieTaskHelp.getTarNpc()) {
      JingJieStoryMng.gInst().start(TableMng.v_n('jingjrenwu', JingJieHelp.getTaskId(), 'jiequrw'));
    }
    return true;
  }

  // ---- the task ----

  private updateInfo(): void {
    const npcId = JingJieTaskHelp.getTarNpc();
    const task = TableMng.v_s('jingjrenwu', JingJieHelp.getTaskId(), 'wenzimiaosyi');
    // A task without text hides the whole plaque, and the button goes as well when the task has
    // nobody to visit.
    this.ui.img_task.visible = task !== '';
    this.ui.lb_des.html = task;
    this.ui.btn_task.visible = npcId > 0;
    for (const npc of sceneNpcs.values()) npc.setTask(npc.tbid === npcId);
  }
}
