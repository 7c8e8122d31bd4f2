// The collection: what the player has ever owned, and what it brings him.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { PBtujian } from '../../../state/heroes/PBtujian';
import { TujianSys } from './TujianSys';

feature({ stores: [PBtujian] });

const openers = {
  /** The collection at the tab of a system. */
  TujianShow: (tab?: number) => TujianSys.create(tab),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends CollectionOpeners {}
}
type CollectionOpeners = typeof openers;
addOpeners(openers);
