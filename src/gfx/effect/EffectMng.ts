import type { BlendMode, Callback, Node } from '../../engine';
import { EffectSprite } from './EffectSprite';

/** Starts and ends frame effects. */
export class EffectMng {
  /**
   * Plays an effect in `parent`. `complete` runs at the end, for a loop when its files are there; also when they are
   * missing. `frames` are the frames to play instead of all.
   */
  static addEffect(
    id: number | string,
    parent: Node | null | undefined,
    x = 0,
    y = 0,
    time = 0,
    loop = false,
    complete: Callback | null = null,
    priority = 2,
    blend: BlendMode = 'normal',
    stopOnLast = false,
    scaleX = 1,
    scaleY = 1,
    rotation = 0,
    _tweenPosition = false,
    frames: readonly number[] | null = null,
  ): EffectSprite {
    const effect = new EffectSprite(id);
    if (!parent || parent.destroyed) {
      effect.dispose();
      return effect;
    }
    effect.pos(x, y).scale(scaleX, scaleY);
    effect.rotation = rotation;
    effect.blendMode = blend;
    parent.addChild(effect);
    effect.start({ time, loop, complete, priority, stopOnLast, frames });
    return effect;
  }

  static removeEffect(effect: EffectSprite | null | undefined): void {
    effect?.dispose();
  }
}
