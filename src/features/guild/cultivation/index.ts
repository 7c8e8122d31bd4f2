// What the members of a guild practise together, and its lunch.

import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { RedTipMng } from '../../../framework/RedTipMng';
import { FactionXiuLian } from './FactionXiuLian';
import { FactionXLHelp } from './FactionXLHelp';
import { PBfactionxl } from './PBfactionxl';

feature({
  stores: [PBfactionxl],
  dots: {
    [SysId.FACTION_XL]: {
      // Contribution comes and goes with much else.
      after: [1002, 3931, 3932],
      // Until the levels are there, the server's word holds.
      count: () =>
        PBfactionxl.isKnown ? Number(FactionXLHelp.checkAllRed()) : RedTipMng.redStatusCnt(SysId.FACTION_XL),
    },
  },
});

const openers = {
  /** Asks for the levels; the answer opens the window. */
  ArmyXiuLianShow: () => PBfactionxl.reqAsk(),
  AryXiuLianSUI: FactionXiuLian.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends CultivationOpeners {}
}
type CultivationOpeners = typeof openers;
addOpeners(openers);
