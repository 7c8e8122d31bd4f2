// The tower: one floor after the other, each with a fight, and what gathers meanwhile.
import { ProtoReg } from '../../core/ProtoReg';
import { addOpeners } from '../../core/registry/openers';
import { PBwanansi } from './PBwanansi';
import { WanansiSys } from './WanansiSys';

ProtoReg.reg(PBwanansi);

const openers = { WanansiSysShow: WanansiSys.create };

declare module '../../core/registry/openers' {
  interface Openers extends TowerOpeners {}
}
type TowerOpeners = typeof openers;
addOpeners(openers);
