import { say } from '../../core/data/registry/prompts';
import { Lang } from '../../core/text/Lang';
import type { Texts } from '../../defs/Texts';

/** Shows one of the guild's texts for a moment. */
export function fly(key: Texts['faction']): void {
  say(Lang.v('faction', key));
}
