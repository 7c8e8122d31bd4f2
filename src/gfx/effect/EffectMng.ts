import type { BlendMode, Callback, Node } from '../../engine';
import { EffectSprite } from './EffectSprite';

export interface EffectOptions {
  readonly x?: number;
  readonly y?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly rotation?: number;
  readonly blend?: BlendMode;
  /** Milliseconds for all frames. */
  readonly time?: number;
  readonly loop?: boolean;
  /** Runs at the end, for a loop when its files are there; also when they are missing. */
  readonly complete?: Callback | null;
  /** When its files load: lower ones come first. */
  readonly priority?: number;
  readonly stopOnLast?: boolean;
  /** The frames to play instead of all. */
  readonly frames?: readonly number[] | null;
}

/** Starts and ends frame effects. */
export class EffectMng {
  /** Plays an effect in `parent`; once, as long as its frames say, unless told otherwise. */
  static addEffect(id: number | string, parent: Node | null | undefined, options: EffectOptions = {}): EffectSprite {
    const effect = new EffectSprite(id);
    if (!parent || parent.destroyed) {
      effect.dispose();
      return effect;
    }
    const { x = 0, y = 0, scaleX = 1, scaleY = 1, rotation = 0, blend = 'normal' } = options;
    const { time = 0, loop = false, complete = null, priority = 2, stopOnLast = false, frames = null } = options;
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
