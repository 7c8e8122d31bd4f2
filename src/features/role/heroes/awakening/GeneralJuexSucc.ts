/*
 * Builds the announcement of a completed awakening and hands it to GeneralGetTip. Title and model
 * come from the form the hero has at that moment, so it must be called after his record is
 * updated.
 */
import { Lang } from '../../../../core/text/Lang';
import type { XiaKeInfo } from '../../../../proto';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { GeneralGetTip } from '../tip/GeneralGetTip';

const STYLE = { separator: ' ', nameColor: '' };

/** A hero steps out of the light in his higher form. */
export const GeneralJuexSucc = {
  // Leaving out closed, or passing undefined, gives a callback that does nothing.
  create(hero: XiaKeInfo, closed = (): void => {}): void {
    const form = XiakeHelp.juexFormOf(hero);
    GeneralGetTip.show(
      {
        kind: hero.sysId,
        model: form.model,
        quality: hero.quality,
        title: `${Lang.v('xiake', 'juexSucc')} · ${form.title}`,
        words: XiakeHelp.jichuDesList1(hero, STYLE)
          .map((row) => row.replaceAll('@', ''))
          .join('　'),
      },
      closed,
    );
  },
};
