import { Sprite, tweens } from '../../engine';
import { EffectMng, type EffectOptions } from '../effect/EffectMng';
import type { EffectSprite } from '../effect/EffectSprite';
import { TweenRunner } from '../tween/TweenRunner';
import { EffPointType } from './EffPointType';

/** The usual time of an effect on a figure. */
const ONE_ROUND = 1000;

export interface UnitEffectOptions extends EffectOptions {
  readonly point?: EffPointType;
  /** A loop that runs already begins anew. */
  readonly replace?: boolean;
  readonly underBody?: boolean;
}

/** A unit of a scene with the effects that it carries. */
export class GameUnit extends Sprite {
  /** Heights of the points where effects are attached, seen from the feet. */
  headPos = 0;
  hurtPos = 0;
  /** The looping effects by their ids. */
  private readonly loops = new Map<string, EffectSprite>();

  get global_x(): number {
    return this.x;
  }
  set global_x(value: number) {
    this.x = value;
  }

  get global_y(): number {
    return this.y;
  }
  set global_y(value: number) {
    this.y = value;
  }

  setXY(x: number, y: number): void {
    this.pos(x, y);
  }

  get isDisposed(): boolean {
    return this.destroyed;
  }

  /** Hook: whoever holds the unit calls it in each frame. */
  update(_now: number): void {}

  /** Plays an effect on the unit. A looping one is there once; adding it again gives the present one. */
  addEff(id: number | string, options: UnitEffectOptions = {}): EffectSprite {
    const { point = EffPointType.BOTTOM, replace = false, underBody = false, ...look } = options;
    const { time = ONE_ROUND, loop = false, y = 0 } = look;
    if (loop) {
      const present = this.getEff(id);
      if (present && !replace) return present;
      this.removeEff(id);
    }
    const effect = EffectMng.addEffect(id, this, { ...look, time, y: y + this.heightOf(point) });
    if (underBody || point === EffPointType.BOTTOM_UNDER_BODY) this.setChildIndex(effect, this.bodyIndex);
    if (loop) this.loops.set(String(id), effect);
    return effect;
  }

  removeEff(id: number | string): void {
    this.getEff(id)?.dispose();
    this.loops.delete(String(id));
  }

  getEff(id: number | string): EffectSprite | undefined {
    const effect = this.loops.get(String(id));
    return effect?.destroyed ? undefined : effect;
  }

  setEffLoopVisible(visible: boolean): void {
    for (const effect of this.loops.values()) effect.visible = visible;
  }

  /** Makes the unit ready for another use. */
  resetGameUnit(): void {
    this.stopTweens();
    this.alpha = 1;
    this.visible = true;
    for (const effect of this.loops.values()) effect.dispose();
    this.loops.clear();
  }

  dispose(): void {
    this.destroy();
  }

  override destroy(): void {
    this.stopTweens();
    this.loops.clear();
    super.destroy();
  }

  /** Where the body lies among the children. */
  protected get bodyIndex(): number {
    return 0;
  }

  private heightOf(point: EffPointType): number {
    if (point === EffPointType.HIT_POINT) return this.hurtPos;
    return point === EffPointType.HEAD ? this.headPos : 0;
  }

  private stopTweens(): void {
    TweenRunner.stop(this);
    tweens.clearAll(this);
  }
}
