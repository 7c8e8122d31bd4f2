/*
 * Fills the city's picture with the decorations that the table `mainscene_assembly` lists for a
 * map. `build` clears the former map, sorts the rows into three layers by depth, and gives the two
 * rear ones to the scroller with their own rates. Each kind of decoration has its own way of being
 * added, and what needs later care is kept in lists. `update` must be called in every frame to
 * sway the willows and move the cycles on, while carts travel by tweens alone. `clear` gives
 * everything back and empties the lists.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { TableMng } from '../../../core/data/TableMng';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { clock, Image, type Node, Sprite, tweens } from '../../../engine';
import { hangWillow } from '../../../framework/places/wind';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import type { SkeletonPlayer } from '../../../gfx/skeleton/SkeletonPlayer';
import type { MainBgMove } from './MainBgMove';
import { isStarEventOn } from './MainMapBtnMng';

enum DecorType {
  image = 1,
  skeleton = 2,
  effect = 3,
  npc = 4,
  /** The boughs of a willow that the map's picture has. */
  willow = 5,
}

/**
 * This and the next are ids in the table of constants, not the rates themselves.
 */
const FAR_RATE = 300;
const MIDDLE_RATE = 301;
const STAR_PICTURE = 'r.png';
const STAR_EFFECT = 4000950;
const FADE = 3000;
/** Points a second of a cart on its way. */
const CART_SPEED = 24;

/** Something that goes through its entries in turn, each for its time. */
interface Cycle {
  readonly durations: readonly number[];
  readonly enter: (entry: number) => void;
  entry: number;
  /**
   * The clock's time at which the present entry began.
   */
  since: number;
}

interface DecorRow {
  readonly type: number;
  readonly resource: string;
  readonly hierarchy: number;
  readonly x: number;
  readonly y: number;
  /** Where a cart turns that goes to and fro, or how high a willow is. */
  readonly reach: number | undefined;
  /**
   * For an effect a list of durations such as "3000,2000"; for a figure each entry is an action
   * and its duration, joined by an underscore.
   */
  readonly cycle: string;
  readonly isFixed: boolean;
}

function readRow(id: string): DecorRow {
  // "100_50_340" gives x 100, y 50 and a reach of 340; "700_50" leaves the reach undefined. If y
  // is missing, the decoration stands at 0, 0.
  const [x, y, reach] = TableMng.v_s('mainscene_assembly', id, 'gaodu').split('_').map(Number);
  const isPlaced = x !== undefined && y !== undefined;
  return {
    type: TableMng.v_n('mainscene_assembly', id, 'type'),
    resource: TableMng.v_s('mainscene_assembly', id, 'ziyuan'),
    hierarchy: TableMng.v_n('mainscene_assembly', id, 'hierarchy'),
    x: isPlaced ? x : 0,
    y: isPlaced ? y : 0,
    reach,
    cycle: TableMng.v_s('mainscene_assembly', id, 'xunhuan'),
    isFixed: TableMng.v_n('mainscene_assembly', id, 'guding') === 1,
  };
}

/** What stands in the city's picture: images, skeletons, effects and figures, in layers of different depth. */
export class MainMapDecor {
  /**
   * Skeletons and figures are listed because `clear` has to release each of them itself, besides
   * destroying the layers.
   */
  private skeInfoList: SkeletonPlayer[] = [];
  private npcs: ActionUnit[] = [];
  private cycles: Cycle[] = [];
  private willows: (() => void)[] = [];
  /** Shown only while the star event runs. */
  private starNodes: Node[] = [];

  constructor(
    private readonly sprmap: Node,
    private readonly screenEff: Node,
    private readonly scroller: MainBgMove,
  ) {}

  /** Replaces everything by the decorations of a map, whose files lie in `folder`. */
  build(mapId: string, folder: string): void {
    this.clear();
    const [far, middle, near] = [new Sprite(), new Sprite(), new Sprite()];
    this.sprmap.addChildren(far, middle, near);
    const rows = TableMng.getTB('mainscene_assembly').aIds.filter(
      (id) => TableMng.v_s('mainscene_assembly', id, 'main') === mapId,
    );
    for (const row of rows.map(readRow)) {
      // Depths up to 3 are far, 4 to 6 middle, and from 7 on near. Within its layer the same
      // number serves as the order of drawing.
      const layer = row.hierarchy <= 3 ? far : row.hierarchy <= 6 ? middle : near;
      this.add(row, layer, folder);
    }
    // The layers are new with each build, so the scroller has to be given them again. The near
    // layer gets no rate of its own.
    this.scroller.slowTarget([
      { layer: far, rate: ConstHelp.getConstNumber(FAR_RATE) },
      { layer: middle, rate: ConstHelp.getConstNumber(MIDDLE_RATE) },
    ]);
    // The star nodes were just made and would be visible without the event until the next check.
    this.checkStarEvent();
  }

  /** Called in every frame. */
  update(): void {
    for (const sway of this.willows) sway();
    for (const cycle of this.cycles) {
      // A cycle moves on by one entry at most in a call, and its time counts from now. After a
      // long pause it goes on from the next entry and does not run through the missed ones.
      if (clock.now - cycle.since < cycle.durations[cycle.entry]!) continue;
      cycle.entry = (cycle.entry + 1) % cycle.durations.length;
      cycle.since = clock.now;
      cycle.enter(cycle.entry);
    }
  }

  checkStarEvent(): void {
    const isOn = isStarEventOn();
    for (const node of this.starNodes) node.visible = isOn;
  }

  clear(): void {
    // Skeletons and figures are released while their nodes still exist; the layers that hold them
    // are destroyed last.
    for (const skeleton of this.skeInfoList) SkeletonMng.remove(skeleton);
    for (const npc of this.npcs) npc.dispose();
    this.skeInfoList = [];
    this.npcs = [];
    this.cycles = [];
    this.willows = [];
    this.starNodes = [];
    this.sprmap.destroyChildren();
    this.screenEff.destroyChildren();
  }

  private add(row: DecorRow, layer: Node, folder: string): void {
    if (row.type === DecorType.image) this.addImage(row, layer, folder);
    else if (row.type === DecorType.skeleton) this.addSkeleton(row, layer, folder);
    else if (row.type === DecorType.effect) this.addEffect(row, layer);
    else if (row.type === DecorType.npc) this.addNpc(row, layer);
    else if (row.type === DecorType.willow) this.addWillow(row, layer);
  }

  private addWillow({ x, y, reach = 0, hierarchy }: DecorRow, layer: Node): void {
    const tree = layer.addChild(new Sprite()).pos(x, y);
    tree.zOrder = hierarchy;
    // `hangWillow` returns the function that moves the boughs, and `update` calls it in every
    // frame.
    this.willows.push(hangWillow(tree, reach));
  }

  private addImage(row: DecorRow, layer: Node, folder: string): void {
    const image = layer.addChild(new Image(folder + row.resource));
    image.pos(row.x, row.y).zOrder = row.hierarchy;
    // The event's picture is known by its file name alone, whichever map it belongs to.
    if (row.resource === STAR_PICTURE) this.starNodes.push(image);
  }

  private addSkeleton(row: DecorRow, layer: Node, folder: string): void {
    const holder = layer.addChild(new Sprite());
    holder.pos(row.x, row.y).zOrder = row.hierarchy;
    this.skeInfoList.push(SkeletonMng.addMainScene(folder + row.resource, holder));
  }

  private addEffect(row: DecorRow, layer: Node): void {
    // A fixed effect ignores the row's place. It stands in the middle of the screen and hangs on
    // the screen's node, so dragging the map does not carry it along.
    const x = row.isFixed ? ScreenInfo.width / 2 : row.x;
    const y = row.isFixed ? ScreenInfo.height / 2 : row.y;
    const effect = EffectMng.addEffect(row.resource, row.isFixed ? this.screenEff : layer, { x, y, loop: true });
    effect.zOrder = row.hierarchy;
    // The check is for undefined, because 0 is a place where a cart can turn.
    if (row.reach !== undefined) drive(effect, row.reach);
    if (Number(row.resource) === STAR_EFFECT) this.starNodes.push(effect);
    // Every second entry is a time without the effect.
    this.addCycle(row.cycle ? row.cycle.split(',').map(Number) : [], (entry) => {
      // Entry 0 fades in and entry 1 fades out, each over 3 seconds. With "8000,5000" the effect
      // is there from the start, begins to fade after 8 seconds and comes back 5 seconds later.
      // The alpha is set first so that the fade starts from a full value.
      effect.alpha = entry === 0 ? 0 : 1;
      tweens.to(effect, { alpha: entry === 0 ? 1 : 0 }, FADE, null, null, 0, true);
    });
  }

  private addNpc(row: DecorRow, layer: Node): void {
    const entries = row.cycle.split(',').map((entry) => entry.split('_'));
    // An entry without an action name becomes undefined, and the figure then falls back to its
    // default action.
    const actions = entries.map(([action]) => action || undefined);
    const npc = UIHelp.getActionUnitNoShadow(
      null,
      layer,
      row.x,
      row.y,
      row.resource,
      1,
      0,
      actions[0],
      undefined,
      false,
    );
    npc.zOrder = row.hierarchy;
    this.npcs.push(npc);
    // The first action is already given to the figure above, since a cycle calls `enter` only when
    // it changes to another entry.
    this.addCycle(
      entries.map(([, duration]) => Number(duration)),
      (entry) => npc.setAction(actions[entry] ?? npc.defaultAction),
    );
  }

  private addCycle(durations: readonly number[], enter: (entry: number) => void): void {
    // A single entry has nothing to change to. This also keeps out a figure with an empty cycle
    // text, whose one entry has no valid duration.
    if (durations.length > 1) this.cycles.push({ durations, enter, entry: 0, since: clock.now });
  }
}

/** To that place, looking ahead, and back again. */
function drive(cart: Node, x: number): void {
  // The place it starts from is kept as the goal of the way back.
  const from = cart.x;
  // A sign of 0, for a goal at the cart's own place, would squeeze it to no width, so 1 is taken
  // instead.
  cart.scaleX = Math.sign(x - from) || 1;
  // The time follows from the distance, so carts go equally fast on short and long ways: 240
  // points take 10000 milliseconds. On arrival it calls itself with the old place, which turns the
  // cart round.
  tweens.to(cart, { x }, (Math.abs(x - from) / CART_SPEED) * 1000, null, () => drive(cart, from));
}
