/*
 * Connects the season hub to the rest of the program: it registers the store, takes the season out
 * of a snapshot and offers two openers. The windows are imported when an opener is first called.
 */
import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { whenFetched } from '../../../framework/whenFetched';
import { PBsaiji } from '../../../state/season/PBsaiji';

feature({
  stores: [PBsaiji],
  snapshot: ({ seasonInfo }) => {
    // A snapshot without season data leaves the known season as it is.
    if (seasonInfo) PBsaiji.seasonInfo = seasonInfo;
  },
});

const openers = {
  /** Things name the first season as their source for ever: the present one is meant. */
  SaijiSysShow: () =>
    whenFetched(import('./openHub'), ({ SaijiSys, SaijiSys2 }) => {
      // Season 2 gets its own hub; any other id falls back to the first one.
      const hub = PBsaiji.season.id === 2 ? SaijiSys2 : SaijiSys;
      hub.create();
    }),
  SaijiSys2Show: () => whenFetched(import('./openHub'), ({ SaijiSys2 }) => SaijiSys2.create()),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends SeasonHubOpeners {}
}
type SeasonHubOpeners = typeof openers;
addOpeners(openers);
