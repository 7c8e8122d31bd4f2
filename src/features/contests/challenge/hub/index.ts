// The hub: every arena and challenge in one list.

import { addOpeners } from '../../../../core/data/registry/openers';
import { ProtoReg } from '../../../../core/net/ProtoReg';
import { PBtiaozhan } from './PBtiaozhan';
import '../../../../state/challenge/TiaozhanHelp';
import { TiaozhanSys } from './TiaozhanSys';

ProtoReg.reg(PBtiaozhan);

const openers = { TiaozhanSysShow: TiaozhanSys.create };

declare module '../../../../core/data/registry/openers' {
  interface Openers extends TiaozhanOpeners {}
}
type TiaozhanOpeners = typeof openers;
addOpeners(openers);
