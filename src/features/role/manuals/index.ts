// Martial-art manuals: wearing, raising, fusing and drawing them.

import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { CangJingGe } from './draw/CangJingGe';
import { CangJingGeHelp } from './draw/CangJingGeHelp';
import { GeneralGongfaRH } from './fusion/GeneralGongfaRH';
import './manual/GeneralGongfa';
import './manual/GenGongfaTip';
import { PBgongfa } from '../../../state/manuals/PBgongfa';

/** There is a free draw every day. */
function askDraws(): void {
  if (SysOpenMng.gInst().checkOpenSys(SysId.CANGJINGGE, false)) PBxiake.reqChouNum();
}

feature({
  stores: [PBgongfa],
  snapshot: ({ gongFaList }) => {
    if (gongFaList) PBgongfa.updateAll(gongFaList);
  },
  entered: askDraws,
  newDay: askDraws,
  dots: { [SysId.CANGJINGGE]: { after: [1165, 1166], count: () => Number(CangJingGeHelp.getGoodRed()) } },
});

const openers = {
  /** The fusion of manuals. */
  GongFaRH: GeneralGongfaRH.create,
  /** The draw of manuals. */
  CangJingGeShow: CangJingGe.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends ManualOpeners {}
}
type ManualOpeners = typeof openers;
addOpeners(openers);
