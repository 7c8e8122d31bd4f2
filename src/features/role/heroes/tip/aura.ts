import type { Node } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';

const AURAS: Readonly<Record<number, number>> = { 3: 4000523, 4: 4000552, 5: 4000240, 6: 4000241, 7: 4001098 };

/** The light around a hero by his quality. Common heroes have none. */
export function addAura(parent: Node, quality: number): void {
  const aura = AURAS[quality];
  if (aura) EffectMng.addEffect(aura, parent, { loop: true });
}
