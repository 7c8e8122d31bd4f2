// The hub: every arena and challenge in one list.
import { ProtoReg } from '../../core/ProtoReg';
import { addOpeners } from '../../core/registry/openers';
import { PBtiaozhan } from './PBtiaozhan';
import './TiaozhanHelp';
import { TiaozhanSys } from './TiaozhanSys';

ProtoReg.reg(PBtiaozhan);

const openers = { TiaozhanSysShow: TiaozhanSys.create };

declare module '../../core/registry/openers' {
  interface Openers extends TiaozhanOpeners {}
}
type TiaozhanOpeners = typeof openers;
addOpeners(openers);
