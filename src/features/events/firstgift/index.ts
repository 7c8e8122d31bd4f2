// Three bundles for the first days on the road.

import { addOpeners } from '../../../core/data/registry/openers';
import { ProtoReg } from '../../../core/net/ProtoReg';
import { FirstGift } from './FirstGift';
import { PBfirstGift } from './PBfirstGift';

declare module '../../../core/data/registry/openers' {
  interface Openers {
    /** Shows what is known; `FirstGiftAsk` asks the server first. */
    FirstGiftShow_SUI: () => void;
    FirstGiftAsk: () => void;
  }
}

ProtoReg.reg(PBfirstGift);
addOpeners({
  FirstGiftShow_SUI: FirstGift.create,
  FirstGiftAsk: () => PBfirstGift.reqFirstGift(),
});
