// Cultivation: the pet, and the window with alchemy and the practice room.
import { ProtoReg } from '../core/ProtoReg';
import { addOpeners } from '../core/registry/openers';
import { PBliandan } from './alchemy/PBliandan';
import './pet';
import { PBliangong } from './practice/PBliangong';
import { XiuLian } from './XiuLian';

ProtoReg.reg(PBliandan, PBliangong);

const openers = {
  /** The cultivation window at the page of a system. */
  XiuLianShow: XiuLian.create,
};

declare module '../core/registry/openers' {
  interface Openers extends CultivationOpeners {}
}
type CultivationOpeners = typeof openers;
addOpeners(openers);
