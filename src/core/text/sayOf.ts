import type { Texts } from '../../defs/Texts';
import { say } from '../data/registry/prompts';
import { textsOf } from './textsOf';

/** Lets the texts of one section fly over the screen: `const fly = sayOf('chat'); fly('wait', 3)`. */
export function sayOf<Section extends keyof Texts>(section: Section) {
  const text = textsOf(section);
  return (key: Texts[Section], ...values: readonly unknown[]): void => say(text(key, ...values));
}
