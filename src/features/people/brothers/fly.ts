import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';

/** Tells something in a line that floats away; no key tells nothing. */
export function fly(key: string | undefined): void {
  if (key) say(Lang.v('jieyi', key));
}
