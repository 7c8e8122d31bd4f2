import { UIOpen } from '../../core/data/registry/openers';
import { Lang } from '../../core/text/Lang';

/** Shows one of the guild's texts for a moment. */
export function fly(key: string): void {
  UIOpen.FlyWordShow?.(Lang.v('faction', key));
}
