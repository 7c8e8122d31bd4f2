/*
 * Keeps the bodies of the hero and the monsters in step with the state of the round. `update`
 * places the hero, takes back the units of monsters that are gone, shows those that are here and
 * sorts them by depth at most once in 100 ms. `units` leads from a monster to its body, which
 * comes from the pool when the monster is first shown and returns there in `remove`. Flashes and
 * sparks are held back per body by the times in two weak maps.
 */
import { ActionMode } from '../../../../defs/GameEnum';
import { clock, Image, type Node } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { ActionName } from '../../../../gfx/model/ActionName';
import { ActionUnit, actionPath } from '../../../../gfx/model/ActionUnit';
import { byDepth } from '../../../../kits/games/play/byDepth';
import { Pool } from '../../../../kits/games/play/Pool';
import type { Hero } from '../rules/Hero';
import type { Monster } from '../rules/Monster';

/**
 * Also the length of one phase when a guarded hero blinks.
 */
const FLASH_EVERY = 300;
const SORT_EVERY = 100;
/**
 * A body stays visible until its place is this far outside the screen, so that it doesn't vanish
 * while part of it can still be seen.
 */
const MARGIN = 120;
const BAR = { width: 82, height: 8, y: -150 };
const PROGRESS = 'res/common/element/vq_progress';

/** Bodies of maps, which turn to eight ways. */
const mapBody = (model: number): number => model * 100 + 2;

/** What the hero does all the time, and how his enemies come. */
export const figurePaths = (hero: number, monsters: readonly number[]): string[] => [
  ...[ActionName.stand, ActionName.run, ActionName.att3].map((action) => actionPath(action, mapBody(hero))),
  ...new Set(monsters.map((monster) => actionPath(ActionName.run, mapBody(monster)))),
];

/**
 * Asks first, so that a call per frame doesn't set the running action again.
 */
function act(unit: ActionUnit, action: string): void {
  if (unit.getAction() !== action) unit.setAction(action);
}

/** The hero and the monsters, drawn from the farthest to the nearest. */
export class Figures {
  readonly hero = new ActionUnit();
  private readonly bar = new Image(`${PROGRESS}_jade.png`);
  /** Tells where he will strike. */
  private readonly arrow = new Image('res/sgame/ydgame/xyx_fxjt.png');
  private readonly units = new Map<Monster, ActionUnit>();
  private readonly pool = new Pool(() => new ActionUnit());
  /**
   * The times belong to the body, not to the monster, so a pooled unit keeps its time when it
   * serves the next one.
   */
  private readonly flashed = new WeakMap<ActionUnit, number>();
  private readonly sparked = new WeakMap<ActionUnit, number>();
  private order: ActionUnit[] = [];
  private sortedAt = 0;

  constructor(
    private readonly layer: Node,
    model: number,
    scale: number,
  ) {
    layer.addChild(this.hero).scale(scale, scale);
    this.arrow.anchorX = this.arrow.anchorY = 0.5;
    this.hero.addChildAt(this.arrow, 0);
    this.hero.setBody(mapBody(model));
    this.hero.defaultAction = ActionName.stand;
    this.hero.startTimer();
    // The ground is added before the bar, so that the bar lies on top of it. Both start at full
    // width; `showHero` later narrows the bar alone.
    const ground = this.hero.addChild(new Image(`${PROGRESS}bg.png`));
    for (const image of [ground, this.hero.addChild(this.bar)]) {
      image.pos(-BAR.width / 2, BAR.y).size(BAR.width, BAR.height);
    }
  }

  /** Only figures between `left` and `right` are drawn. */
  update(hero: Hero, monsters: readonly Monster[], now: number, left: number, right: number): void {
    this.showHero(hero);
    // Units are given back before the next loop takes any. A monster that is gone but still listed
    // mustn't report `isHere`, or that loop would add it again.
    for (const [monster, unit] of this.units) if (monster.isGone(now)) this.remove(monster, unit);
    for (const monster of monsters) if (monster.isHere) this.show(monster, now, left, right);
    if (clock.now - this.sortedAt < SORT_EVERY) return;
    this.sortedAt = clock.now;
    // The hero takes part in the sorting, so monsters can stand before him as well as behind him.
    this.order = [this.hero, ...this.units.values()];
    byDepth(this.order).forEach((unit, place) => {
      unit.zOrder = place;
    });
  }

  unitOf(monster: Monster): ActionUnit | undefined {
    return this.units.get(monster);
  }

  attack(ms: number): void {
    this.hero.setAction(ActionName.att3, ms, ActionMode.EndToDefault);
  }

  flash(unit: ActionUnit): void {
    if (this.isDue(this.flashed, unit)) unit.doBright();
  }

  /** Sparks where something sharp hits. */
  spark(unit: ActionUnit, effect: number): void {
    // Visibility is asked first, so that a hidden unit doesn't use up its turn in `sparked`.
    if (unit.visible && this.isDue(this.sparked, unit)) EffectMng.addEffect(effect, unit, { y: unit.hurtPos });
  }

  /** Nobody shines all the time, however often he is hit. */
  private isDue(last: WeakMap<ActionUnit, number>, unit: ActionUnit): boolean {
    // A refused call leaves the time as it was: hits at 1000, 1200 and 1400 shine at 1000 and
    // 1400.
    if (clock.now - (last.get(unit) ?? 0) < FLASH_EVERY) return false;
    last.set(unit, clock.now);
    return true;
  }

  destroy(): void {
    this.pool.destroy();
  }

  private showHero({ place, way, angle, moves, hp, maxHp, isGuarded }: Hero): void {
    const { hero } = this;
    this.arrow.rotation = angle;
    hero.pos(place.x, place.y);
    hero.setWay(way);
    hero.defaultAction = moves ? ActionName.run : ActionName.stand;
    // Running replaces whatever the hero does, even an attack. When he stands still, just `run` is
    // replaced, so that an attack can play to its end and then fall back to the default action set
    // above.
    if (moves || hero.getAction() === ActionName.run) act(hero, hero.defaultAction);
    // The alpha changes with each phase of 300 ms: at 600 the phase is 2 and he is fully seen, at
    // 900 it is 3 and he is faint.
    hero.parts.alpha = isGuarded && Math.floor(clock.now / FLASH_EVERY) % 2 === 1 ? 0.3 : 1;
    // With 30 of 120 points the bar is 82 * 30 / 120 = 20.5 wide; points below zero leave it
    // empty.
    this.bar.width = (BAR.width * Math.max(0, hp)) / maxHp;
  }

  private show(monster: Monster, now: number, left: number, right: number): void {
    const unit = this.units.get(monster) ?? this.add(monster);
    const { x, y } = monster.place;
    unit.pos(x, y);
    unit.visible = x > left - MARGIN && x < right + MARGIN;
    // A hidden unit has been moved already, which keeps its depth right; its way, alpha and action
    // wait until it is seen.
    if (!unit.visible) return;
    unit.setWay(monster.way);
    const fallen = monster.fallen(now);
    // A `fallen` of 0.5 gives an alpha of 0.75.
    unit.alpha = 1 - fallen / 2;
    act(unit, monster.isDead ? ActionName.hit1 : ActionName.run);
  }

  private add(monster: Monster): ActionUnit {
    const unit = this.pool.take(this.layer);
    const { model, scale } = monster.kind;
    unit.setBody(mapBody(model));
    unit.scale(scale, scale);
    this.units.set(monster, unit);
    return unit;
  }

  private remove(monster: Monster, unit: ActionUnit): void {
    this.units.delete(monster);
    // `show` may have faded the unit, and the next monster mustn't inherit that. Body and scale
    // need no reset, since `add` sets them.
    unit.alpha = 1;
    this.pool.give(unit);
  }
}
