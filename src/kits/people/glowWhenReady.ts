import type { Node } from '../../engine';
import { EffectMng } from '../../gfx/effect/EffectMng';

const READY = 4000275;

/** A ring of light where a reward waits. The place holds nothing else. */
export function glowWhenReady(place: Node, isReady: boolean): void {
  if (isReady === place.numChildren > 0) return;
  place.destroyChildren();
  if (isReady) EffectMng.addEffect(READY, place, { loop: true });
}
