/*
 * Keeps at most one effect in a layer: show and playOnce both clear the previous one before they
 * add theirs, and id remembers what is looping.
 */
import type { Callback, Node } from '../../../../../engine';
import { EffectMng } from '../../../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../../../gfx/effect/EffectSprite';

/** Shows one looping effect at a time. */
export class EffectSlot {
  private effect: EffectSprite | null = null;
  private id = 0;

  constructor(private readonly layer: Node) {}

  /** 0 shows nothing. */
  show(id: number): void {
    // Asking again for the running effect leaves it alone, so a redraw does not restart its loop.
    if (id === this.id) return;
    this.clear();
    this.id = id;
    if (id > 0) this.effect = EffectMng.addEffect(id, this.layer, { loop: true });
  }

  playOnce(id: number, complete: Callback): void {
    this.clear();
    this.effect = EffectMng.addEffect(id, this.layer, { complete });
  }

  clear(): void {
    EffectMng.removeEffect(this.effect);
    this.effect = null;
    this.id = 0;
  }

  set visible(shown: boolean) {
    this.layer.visible = shown;
  }
}
