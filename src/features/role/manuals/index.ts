// Martial-art manuals: wearing, raising, fusing and drawing them.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../ui/framework/feature';
import { CangJingGe } from './draw/CangJingGe';
import { GeneralGongfaRH } from './fusion/GeneralGongfaRH';
import './manual/GeneralGongfa';
import './manual/GenGongfaTip';
import { PBgongfa } from '../../../state/manuals/PBgongfa';

feature({
  stores: [PBgongfa],
  snapshot: ({ gongFaList }) => {
    if (gongFaList) PBgongfa.updateAll(gongFaList);
  },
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
