import type { Node } from '../../engine';
import { EffectMng } from './EffectMng';

const LIGHT = 4001062;

/** The effects behind the result of a war. */
export class WarOverEff {
  static addEff(id: number | string, parent: Node): void {
    for (const effect of [id, LIGHT]) EffectMng.addEffect(effect, parent, { loop: true });
  }
}
