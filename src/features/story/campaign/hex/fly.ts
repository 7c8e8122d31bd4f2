import { say } from '../../../../core/data/registry/prompts';
import { Lang } from '../../../../core/text/Lang';

/** A short word to the player. */
export function fly(key: string): void {
  say(Lang.v('zhanyi', key));
}
