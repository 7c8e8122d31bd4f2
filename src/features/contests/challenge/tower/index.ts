// The tower: one floor after the other, each with a fight, and what gathers meanwhile.

import { addOpeners } from '../../../../core/data/registry/openers';
import { feature } from '../../../../framework/feature';
import { PBwanansi } from '../../../../state/challenge/PBwanansi';
import { WanansiSys } from './WanansiSys';

feature({ stores: [PBwanansi] });

const openers = { WanansiSysShow: WanansiSys.create };

declare module '../../../../core/data/registry/openers' {
  interface Openers extends TowerOpeners {}
}
type TowerOpeners = typeof openers;
addOpeners(openers);
