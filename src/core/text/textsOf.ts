import type { Texts } from '../../defs/Texts';
import { GameUtil } from './GameUtil';
import { Lang } from './Lang';

/** The texts of one section, with values for "{0}", "{1}" …: `const text = textsOf('saiji'); text('lb_lv', 3)`. */
export function textsOf<Section extends keyof Texts>(section: Section) {
  return (key: Texts[Section], ...values: readonly unknown[]): string =>
    GameUtil.format(Lang.v<string, string>(section, key), ...values);
}
