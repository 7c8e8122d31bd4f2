import { Sprite } from '../../engine';
import { EffectMng } from '../effect/EffectMng';
import type { EffectSprite } from '../effect/EffectSprite';
import type { AstarItem } from './AstarItem';

/** An item of a map that is one looping effect, such as a piece of mist. */
export class JiangHuGridEffect extends Sprite {
  /** Its `id` is the city that the item belongs to. */
  item: AstarItem | null = null;
  private effect: EffectSprite | null = null;
  private effectId = 0;

  init(item: AstarItem): void {
    this.item = item;
    this.showGridEffect(item.effId);
  }

  /** Replaces the effect; the present one goes on when it is asked for again. */
  showGridEffect(id: number): void {
    if (id <= 0 || id === this.effectId) return;
    EffectMng.removeEffect(this.effect);
    this.effectId = id;
    this.effect = EffectMng.addEffect(id, this, { loop: true });
  }

  dispose(): void {
    EffectMng.removeEffect(this.effect);
    this.effect = null;
    this.effectId = 0;
  }
}
