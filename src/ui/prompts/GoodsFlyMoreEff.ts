import { clock, type Node, tweens } from '../../engine';
import { EffectMng } from '../../gfx/effect/EffectMng';
import { EffectSprite } from '../../gfx/effect/EffectSprite';

const FLASH = 4000004;
const GLOW = 4000005;
const SLOT = 1000 / 12;
const PAUSE = 3 * SLOT;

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

  /** The band and the rays behind it come out of the dark. */
  static fadeIn({ spr_bg, img_hdbg }: { readonly spr_bg: Node; readonly img_hdbg: Node }): void {
    fadeIn(spr_bg, [0.4, 0.9, 1]);
    fadeIn(img_hdbg, [0.1, 0.8, 1]);
  }
}

/** One value after another, each in a slot of its own. */
function fadeIn(node: Node, steps: readonly number[]): void {
  node.alpha = 0;
  for (const [index, alpha] of steps.entries()) {
    clock.once(index * SLOT + 1, node, () => tweens.to(node, { alpha }, SLOT, null, null, 0, true));
  }
}
