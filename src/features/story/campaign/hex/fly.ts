import { UIOpen } from '../../../../core/data/registry/openers';
import { Lang } from '../../../../core/text/Lang';

/** A short word to the player. */
export function fly(key: string): void {
  UIOpen.FlyWordShow?.(Lang.v('zhanyi', key));
}
