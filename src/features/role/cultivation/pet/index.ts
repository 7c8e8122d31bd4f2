// The pet that helps all heroes: its growth, its skills and its skins.

import { addOpeners, UIOpen } from '../../../../core/data/registry/openers';
import { ProtoReg } from '../../../../core/net/ProtoReg';
import { SysId } from '../../../../defs/GameEnum';
import { PBpet } from '../../../../state/cultivation/PBpet';
import { ClientRedMng } from '../../../../ui/framework/ClientRedMng';
import { PetHelp } from './PetHelp';
import './PetMain';
import { PetUnlock } from './PetUnlock';

ProtoReg.reg(PBpet);
ClientRedMng.register(SysId.PET, [4100, 4102, 4103, 4105, 4106], PetHelp.petRed);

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
