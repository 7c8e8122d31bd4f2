// The pet that helps all heroes: its growth, its skills and its skins.

import { addOpeners, UIOpen } from '../../../../core/data/registry/openers';
import { SysId } from '../../../../defs/SysId';
import { feature } from '../../../../framework/feature';
import { decode, isSet } from '../../../../proto';
import { keeps } from '../../../../state/bag/keepers';
import { PBpet } from '../../../../state/cultivation/PBpet';
import { PetHelp } from './PetHelp';
import './PetMain';
import { PetUnlock } from './PetUnlock';

feature({
  stores: [PBpet],
  snapshot: (message) => {
    if (isSet(message, 'petData')) PBpet.UPDATE_4100(decode(4100, message.petData));
  },
  entered: () => PetHelp.checkActSkin(false),
  dots: { [SysId.PET]: { after: [1001, 1002, 1204, 4100, 4103, 4104, 4106, 4051, 4052], count: PetHelp.petRed } },
  under: { img_red_cultivate: () => PetHelp.petRed() > 0 || PetHelp.actSkinStatus },
});

keeps({ changed: PetHelp.checkRedBuy1204 });

const openers = {
  /** The pet's page of the cultivation hub. */
  PetShow: () => UIOpen.PeiyangPageShow?.(SysId.PET),
  /** Gives the player his pet. */
  PetUnlockShow: PetUnlock.create,
};

declare module '../../../../core/data/registry/openers' {
  interface Openers extends PetOpeners {}
}
type PetOpeners = typeof openers;
addOpeners(openers);
