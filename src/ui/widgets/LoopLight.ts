/*
 * Starts and stops one looping effect at a fixed place on its parent; the effect it holds is also
 * its on or off state.
 */
import type { Node } from '../../engine';
import { EffectMng } from '../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../gfx/effect/EffectSprite';

/** An effect that goes on as long as something holds. */
export class LoopLight {
  private shown: EffectSprite | null = null;

  constructor(
    private readonly effect: number,
    private readonly parent: Node,
    private readonly place: { readonly x: number; readonly y: number },
  ) {}

  show(on: boolean): void {
    // Asking for the present state changes nothing, so repeated calls don't start the effect over.
    if (on === (this.shown !== null)) return;
    EffectMng.removeEffect(this.shown);
    this.shown = on
      ? EffectMng.addEffect(this.effect, this.parent, { x: this.place.x, y: this.place.y, loop: true })
      : null;
  }
}
