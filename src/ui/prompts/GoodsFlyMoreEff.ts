import { clock, type Node } from '../../engine';
import { EffectMng } from '../../gfx/effect/EffectMng';
import { EffectSprite } from '../../gfx/effect/EffectSprite';

const FLASH = 4000004;
const GLOW = 4000005;
const PAUSE = (1000 / 12) * 3;

/** The light over a reward: a flash, and then a glow that stays. */
export class GoodsFlyMoreEff {
  static appendMore(parent: Node): void {
    EffectSprite.preloadRes(FLASH);
    EffectSprite.preloadRes(GLOW);
    const play = (id: number, loop: boolean, order: number) => {
      EffectMng.addEffect(id, parent, { loop }).zOrder = order;
    };
    clock.once(PAUSE, parent, play, [FLASH, false, 3]);
    clock.once(2 * PAUSE, parent, play, [GLOW, true, 2]);
  }
}
