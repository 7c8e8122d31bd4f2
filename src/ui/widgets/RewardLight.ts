import { clock, type Node } from '../../engine';
import { EffectMng } from '../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../gfx/effect/EffectSprite';

const LOOP_EFFECT = 4000618;
const LIGHT_EFFECT = 4000619;
/** 20 frames of an effect file. */
const LIGHT_EVERY = (20 * 1000) / 12;

/** Shines round the plaque of a task whose reward waits, and runs a light over it again and again. */
export class RewardLight {
  private loop: EffectSprite | null = null;
  private light: EffectSprite | null = null;

  constructor(
    private readonly place: Node,
    private readonly at: { readonly x?: number; readonly y?: number } = {},
  ) {}

  show(isWaiting: boolean): void {
    if (isWaiting === (this.loop !== null)) return;
    if (!isWaiting) {
      this.dispose();
      return;
    }
    this.loop = EffectMng.addEffect(LOOP_EFFECT, this.place, { ...this.at, loop: true });
    this.run();
  }

  dispose(): void {
    clock.clear(this, this.run);
    EffectMng.removeEffect(this.loop);
    EffectMng.removeEffect(this.light);
    this.loop = this.light = null;
  }

  private run(): void {
    EffectMng.removeEffect(this.light);
    const again = () => clock.once(LIGHT_EVERY, this, this.run);
    this.light = EffectMng.addEffect(LIGHT_EFFECT, this.place, { ...this.at, complete: again });
  }
}
