import type { Node } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';

const FLAME = 4001315;

/** Lights as many flames of a row as a weapon has fusion levels; those that burn go on. */
export function showFlames(row: Node, reached: number): void {
  for (const [index, mark] of row.children.entries()) {
    const isLit = index < reached;
    if (isLit === mark.children.length > 0) continue;
    mark.destroyChildren();
    if (isLit) EffectMng.addEffect(FLAME, mark, { loop: true });
  }
}
