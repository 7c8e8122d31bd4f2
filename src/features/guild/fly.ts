import { UIOpen } from '../../core/data/registry/openers';
import { Lang } from '../../core/text/Lang';
import type { Texts } from '../../defs/Texts';

/** Shows one of the guild's texts for a moment. */
export function fly(key: Texts['faction']): void {
  UIOpen.FlyWordShow?.(Lang.v('faction', key));
}
