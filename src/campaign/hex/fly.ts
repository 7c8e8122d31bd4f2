import { Lang } from '../../core/Lang';
import { UIOpen } from '../../core/registry/openers';

/** A short word to the player. */
export function fly(key: string): void {
  UIOpen.FlyWordShow?.(Lang.v('zhanyi', key));
}
