import { UIOpen } from '../../../core/data/registry/openers';
import { Lang } from '../../../core/text/Lang';

/** Tells something in a line that floats away; no key tells nothing. */
export function fly(key: string | undefined): void {
  if (key) UIOpen.FlyWordShow?.(Lang.v('jieyi', key));
}
