import { Lang } from '../../core/Lang';
import { UIOpen } from '../../core/registry/openers';

/** Tells something in a line that floats away; no key tells nothing. */
export function fly(key: string | undefined): void {
  if (key) UIOpen.FlyWordShow?.(Lang.v('jieyi', key));
}
