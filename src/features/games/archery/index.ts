// The archery of both maps and of the small games, and the contests at cities.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { whenFetched } from '../../../framework/whenFetched';
import { PBarchery } from './PBarchery';

feature({ stores: [PBarchery] });

const openers = {
  SheJianShow: () => whenFetched(import('./SheJianSys'), ({ SheJianSys }) => SheJianSys.create()),
  /** With a city of the season's map, or without one for the world map. */
  ArcheryShow: (cityId?: number) =>
    cityId
      ? whenFetched(import('./Archery'), ({ Archery }) => Archery.create(cityId))
      : whenFetched(import('./ArcheryClassic'), ({ ArcheryClassic }) => ArcheryClassic.create()),
  BiWuLunDaoShow: (cityId?: number) =>
    whenFetched(import('./BiWuLunDao'), ({ BiWuLunDao }) => BiWuLunDao.create(cityId)),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends ArcheryOpeners {}
}
type ArcheryOpeners = typeof openers;
addOpeners(openers);
