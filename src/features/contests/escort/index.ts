// The escort: carts on a road, guards who hold them, and others who rob them.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import './BiaoJuMainBtn';
import { BiaoJuSys } from './BiaoJuSys';
import { PBbiaoju } from './PBbiaoju';

feature({
  stores: [PBbiaoju],
  snapshot: ({ biaoJu }) => {
    if (biaoJu) PBbiaoju.NDGC_4415(biaoJu);
  },
});

const openers = { BiaoJuShow: BiaoJuSys.create };

declare module '../../../core/data/registry/openers' {
  interface Openers extends EscortOpeners {}
}
type EscortOpeners = typeof openers;
addOpeners(openers);
