/*
 * Shows the running hero at his fixed row and moves him between the lanes, with fading copies of
 * himself behind him while he jumps. The caller picks the action through the methods for standing,
 * running, leaping and dying, and passes lane and jump state to `update`, which also ages the
 * copies. The copies come from a pool and go back to it when they have faded or when he stands or
 * dies.
 */
import { ActionMode } from '../../../../defs/GameEnum';
import { clock, Sprite } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { ActionUnit, actionPath } from '../../../../gfx/model/ActionUnit';
import { Pool } from '../../play/Pool';
import { HERO_ROW } from '../rules/road';
import { laneX } from './LaneThings';
import { placeRow } from './perspective';

const FOOT = 100;
const LEAP = 4001103;
/** Images of himself that he leaves behind in a jump. */
const GHOSTS = { every: 20, ms: 120, from: 0.9, to: 0.3 };

const Action = { stands: 'pkstand', runs: 'pkwave', jumps: 'pkjump', falls: 'pkdead' } as const;

/**
 * The paths cover standing, running and jumping; the fall isn't among them.
 */
export const figurePaths = (body: number | string): string[] =>
  [Action.stands, Action.runs, Action.jumps].map((action) => actionPath(action, body));

interface Ghost {
  readonly unit: ActionUnit;
  readonly born: number;
}

/** The runner, seen from behind. */
export class Figure extends Sprite {
  private readonly model = new ActionUnit();
  private readonly pool = new Pool(() => new ActionUnit());
  private ghosts: Ghost[] = [];
  private lastGhost = 0;

  constructor(
    body: number | string,
    private readonly cycle: number,
  ) {
    super();
    placeRow(this, HERO_ROW);
    this.addChild(this.model).pos(0, FOOT);
    this.model.setBody(body);
    this.stand();
  }

  stand(): void {
    this.dropGhosts();
    this.model.setAction(Action.stands);
  }

  run(): void {
    this.model.defaultAction = Action.runs;
    this.model.setAction(Action.runs, this.cycle);
  }

  /**
   * The jump is played over `ms` and then keeps its last frame, so he stays in that pose until
   * another action is set.
   */
  leap(ms: number): void {
    EffectMng.addEffect(LEAP, this, { x: this.model.x, y: this.y });
    this.model.setAction(Action.jumps, ms, ActionMode.StayLastFrame);
  }

  die(): void {
    this.dropGhosts();
    this.model.setAction(Action.falls, 0, ActionMode.StayLastFrame);
  }

  update(lane: number, isJumping: boolean): void {
    this.model.x = laneX(lane);
    // A new ghost comes at most every 20 ms and lives for 120 ms, so only a handful exist at once.
    if (isJumping && clock.now - this.lastGhost >= GHOSTS.every) this.leaveGhost();
    this.ghosts = this.ghosts.filter(({ unit, born }) => {
      const age = (clock.now - born) / GHOSTS.ms;
      // Age runs from 0 to 1: after 60 of the 120 ms it is 0.5, which gives 0.9 - 0.6 * 0.5 = 0.6.
      unit.alpha = GHOSTS.from + (GHOSTS.to - GHOSTS.from) * age;
      if (age < 1) return true;
      this.pool.give(unit);
      return false;
    });
  }

  override destroy(): void {
    this.pool.destroy();
    super.destroy();
  }

  private dropGhosts(): void {
    // `splice(0)` empties the list and returns what was in it, so no ghost is given back to the
    // pool a second time by a later `update`.
    for (const { unit } of this.ghosts.splice(0)) this.pool.give(unit);
  }

  private leaveGhost(): void {
    this.lastGhost = clock.now;
    const { model } = this;
    const unit = this.pool.take(this, 0);
    unit.pos(model.x, model.y);
    // A unit from the pool may still have the look of an earlier ghost, so body, action and frame
    // are all set anew from the model.
    unit.setBody(model.getBody());
    unit.setAction(model.getAction());
    unit.parts.setFixFrame(model.parts.rate);
    this.ghosts.push({ unit, born: clock.now });
  }
}
