import { provide } from '../../../../core/data/registry/helpers';
import { SysId } from '../../../../defs/SysId';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { PBpet } from '../../../../state/cultivation/PBpet';
import { getCurInfo, getJueXing, itemEnough } from './petGrowth';
import { skinRed } from './petSkins';
import { showRed } from './spirit/PetLingZhiHelp';

/** The red count of the pet; its skins count apart, in `actSkinStatus`. */
function petRed(): number {
  if (!PBpet.pet_unlock || !SysOpenMng.gInst().checkOpenSys(SysId.PET, false)) return 0;
  return Number(itemEnough() || (getJueXing() && showRed()));
}

/** What the rest of the client asks about the pet. */
export const PetHelp = Object.assign(skinRed, { getCurInfo, petRed });

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    PetHelp: typeof PetHelp;
  }
}
provide('PetHelp', PetHelp);
