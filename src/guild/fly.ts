import { Lang } from '../core/Lang';
import { UIOpen } from '../core/registry/openers';

/** Shows one of the guild's texts for a moment. */
export function fly(key: string): void {
  UIOpen.FlyWordShow?.(Lang.v('faction', key));
}
