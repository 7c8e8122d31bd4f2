import { addOpeners } from '../../../core/data/registry/openers';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { feature } from '../../../ui/framework/feature';
import { whenFetched } from '../../../ui/framework/whenFetched';

feature({
  stores: [PBsaiji],
  snapshot: ({ seasonInfo }) => {
    if (seasonInfo) PBsaiji.seasonInfo = seasonInfo;
  },
});

const openers = {
  SaijiSysShow: () => whenFetched(import('./openHub'), ({ SaijiSys }) => SaijiSys.create()),
  SaijiSys2Show: () => whenFetched(import('./openHub'), ({ SaijiSys2 }) => SaijiSys2.create()),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends SeasonHubOpeners {}
}
type SeasonHubOpeners = typeof openers;
addOpeners(openers);
