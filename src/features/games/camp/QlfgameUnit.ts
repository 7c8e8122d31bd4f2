/*
 * Shows one npc of the battle and plays what it is told to do. The owner passes on orders through
 * move, attack and dead, and has to call updatePos repeatedly, since walking advances only there.
 * Once canDelete is set, the owner calls dispose. The table numbers in QlfgameHelp must be loaded
 * first: with a speed of 0 a walk would never end.
 */
import { TableMng } from '../../../core/data/TableMng';
import { ActionMode } from '../../../defs/GameEnum';
import { clock, type Node, type Point, platform, tweens } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { GeomHelp } from '../../../gfx/GeomHelp';
import { ActionName } from '../../../gfx/model/ActionName';
import { getActionUnitNoShadow } from '../../../gfx/model/actionUnits';
import type { QlfNpc } from '../../../proto';
import { QlfgameHelp } from './QlfgameHelp';

export enum QlfgameUnitStatus {
  stand = 0,
  move = 1,
  att = 2,
  dead = 3,
}

const SECOND = 1000;
/** Effects count their delays in frames of this length. */
const FRAME = SECOND / 12;
/**
 * Milliseconds, apart from alpha. Fading takes 600 and removal is allowed after 800, so the tween
 * has finished by then.
 */
const FALLS = { busy: 200, standing: 100, fades: 600, gone: 800, alpha: 0.2 };
const FLASH_PAUSE = 1000;
/** Where blows are seen, above the feet. */
const CHEST = 46;
const UNDER_ALL = 0;
const OVER_ALL = 99_999_999;

/** Somebody on the field. He does what the server says, a little scattered around the middle of his cell. */
export class QlfgameUnit {
  readonly uid: number;
  status = QlfgameUnitStatus.stand;
  /** He has faded and can be taken away. */
  canDelete = false;
  private readonly actUnit;
  private from: Point = { x: 0, y: 0 };
  private to: Point = { x: 0, y: 0 };
  private began = 0;
  private takes = 0;
  /**
   * Set as soon as death is ordered, while status becomes dead only when the fall begins. In
   * between, new moves and attacks are refused but a walk under way goes on.
   */
  private falls = false;
  /**
   * Lets the very first flash through, whatever the clock shows.
   */
  private lastFlash = Number.NEGATIVE_INFINITY;

  constructor(
    private readonly root: Node,
    { uid, npcId, campId, x, y }: QlfNpc,
  ) {
    this.uid = uid;
    // A scale of 0 in the table counts as 1.
    const scale = TableMng.v_n('qlf_npc', npcId, 'scale') || 1;
    this.actUnit = getActionUnitNoShadow(null, root, 0, 0, TableMng.v_n('qlf_npc', npcId, 'model'), scale);
    this.actUnit.setWay(QlfgameHelp.getModelWay(campId));
    const place = QlfgameHelp.gridTopx(x, y);
    this.actUnit.pos(place.x, place.y);
  }

  get x(): number {
    return this.actUnit.x;
  }
  get y(): number {
    return this.actUnit.y;
  }

  setZOrder(order: number): void {
    if (this.actUnit.zOrder !== order) this.actUnit.zOrder = order;
  }

  move(x: number, y: number): void {
    if (this.falls) return;
    const scatter = () => (0.5 - platform.random()) * (QlfgameHelp.gridSize / 2);
    const cell = QlfgameHelp.gridTopx(x, y);
    this.status = QlfgameUnitStatus.move;
    // Starts from the present position, so an order during a walk bends the path without a jump.
    this.from = { x: this.x, y: this.y };
    this.to = { x: cell.x + scatter(), y: cell.y + scatter() };
    this.began = clock.now;
    // For example, 120 points at a speed of 60 take 2000 milliseconds.
    this.takes = (GeomHelp.apart(this.to, this) / QlfgameHelp.mspeed) * SECOND;
    this.setAction(ActionName.run);
  }

  attack(skill: number): void {
    if (this.falls) return;
    // Ends a walk on the spot, because updatePos moves only units whose status is move.
    this.status = QlfgameUnitStatus.att;
    this.setAction(ActionName.att1);
    const effects = skill > 0 && TableMng.v_n('qlf_skill', skill, 'type') === 0;
    if (!effects) return;
    // Splitting an empty text yields one empty entry, which the filter drops.
    for (const entry of TableMng.v_s('qlf_skill', skill, 'effect').split(',').filter(Boolean)) this.addEffect(entry);
  }

  /** The flash of somebody who is hit, not more than one a second. */
  flash(): void {
    if (clock.now < this.lastFlash + FLASH_PAUSE) return;
    this.lastFlash = clock.now;
    this.actUnit.doBright();
  }

  dead(): void {
    if (this.falls) return;
    this.falls = true;
    const isBusy = this.status === QlfgameUnitStatus.move || this.status === QlfgameUnitStatus.att;
    clock.once(isBusy ? FALLS.busy : FALLS.standing, this, this.fall);
  }

  updatePos(): void {
    if (this.status !== QlfgameUnitStatus.move) return;
    const walked = clock.now - this.began;
    if (walked <= this.takes) {
      const { x, y } = GeomHelp.along(this.from, this.to, walked / this.takes);
      this.actUnit.pos(x, y);
      return;
    }
    this.status = QlfgameUnitStatus.stand;
    // A walk that ends before the delay set in dead is over starts the fall at once.
    if (this.falls) this.fall();
    else this.setAction(ActionName.stand);
  }

  dispose(): void {
    // Timers belong to this object and tweens to actUnit, so both are cleared before the unit is
    // destroyed; a late callback would otherwise use a destroyed unit.
    clock.clearAll(this);
    tweens.clearAll(this.actUnit);
    this.actUnit.destroy();
  }

  private fall(): void {
    // Cancels the delayed fall, which would otherwise run a second time when updatePos came first.
    // Effects still waiting are dropped too. It must precede the new timer below, or it would
    // clear that one as well.
    clock.clearAll(this);
    this.status = QlfgameUnitStatus.dead;
    this.setAction(ActionName.stand);
    tweens.to(this.actUnit, { alpha: FALLS.alpha }, FALLS.fades);
    clock.once(FALLS.gone, this, () => {
      this.canDelete = true;
    });
  }

  private setAction(name: string): void {
    // Repeating the current action doesn't restart it, so a run goes on smoothly through
    // successive moves.
    if (this.actUnit.getAction() === name) return;
    this.actUnit.setAction(name, 0, name === ActionName.att1 ? ActionMode.EndToDefault : ActionMode.Loop);
  }

  /** "effect_delay_layer_mirror" */
  private addEffect(entry: string): void {
    // "7_6_-1_1" shows effect 7 after 6 * 1000 / 12 = 500 milliseconds, beneath the units and
    // mirrored. Missing parts count as 0.
    const [id = 0, delay = 0, layer = 0, mirror = 0] = entry.split('_').map(Number);
    clock.once(
      delay * FRAME,
      this,
      () => {
        // The position is read when the delay is over, so the effect appears where the unit stands
        // by then. It hangs on the root and doesn't follow the unit afterwards.
        const effect = EffectMng.addEffect(id, this.root, {
          x: this.x,
          y: this.y - CHEST,
          scaleX: mirror === 1 ? -1 : 1,
        });
        effect.zOrder = layer === -1 ? UNDER_ALL : OVER_ALL;
      },
      undefined,
    );
  }
}
