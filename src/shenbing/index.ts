// Divine weapons: what heroes wear, and how it is raised.
import { ProtoReg } from '../core/ProtoReg';
import { addOpeners } from '../core/registry/openers';
import { PBshenbing } from './PBshenbing';
import { ShenBingSys } from './ShenBingSys';
import { ShenBingTip } from './ShenBingTip';

ProtoReg.reg(PBshenbing);

const openers = {
  /** The divine weapons of a hero, with the heroes to choose from. */
  ShenBingSysShow: ShenBingSys.create,
  /** What a divine weapon is; `unitId` names one of the role's own. */
  ShenBingTipShow: (kind: number, unitId?: string) => ShenBingTip.create(kind, unitId),
};

declare module '../core/registry/openers' {
  interface Openers extends WeaponOpeners {}
}
type WeaponOpeners = typeof openers;
addOpeners(openers);
