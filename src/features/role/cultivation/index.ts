// Cultivation: the pet, and the window with alchemy and the practice room.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { PBliandan } from './alchemy/PBliandan';
import './pet';
import { PBliangong } from './practice/PBliangong';
import { XiuLian } from './XiuLian';

feature({ stores: [PBliandan, PBliangong] });

const openers = {
  /** The cultivation window at the page of a system. */
  XiuLianShow: XiuLian.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends CultivationOpeners {}
}
type CultivationOpeners = typeof openers;
addOpeners(openers);
