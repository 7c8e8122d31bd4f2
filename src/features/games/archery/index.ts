// The archery of both maps and of the small games, and the contests at cities.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../ui/framework/feature';
import { Archery } from './Archery';
import { ArcheryClassic } from './ArcheryClassic';
import { BiWuLunDao } from './BiWuLunDao';
import { PBarchery } from './PBarchery';
import { SheJianSys } from './SheJianSys';

feature({ stores: [PBarchery] });

const openers = {
  SheJianShow: SheJianSys.create,
  /** With a city of the season's map, or without one for the world map. */
  ArcheryShow: (cityId?: number) => (cityId ? Archery.create(cityId) : ArcheryClassic.create()),
  BiWuLunDaoShow: (cityId?: number) => BiWuLunDao.create(cityId),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends ArcheryOpeners {}
}
type ArcheryOpeners = typeof openers;
addOpeners(openers);
