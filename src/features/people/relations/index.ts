// The hero relations: gifts bring heroes closer, and their company teaches skills.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { JiangHuGuanXi } from './JiangHuGuanXi';
import { JiangHuGuanXiGiftLvTip } from './JiangHuGuanXiGiftLvTip';
import { JiangHuGuanXiLvTip } from './JiangHuGuanXiLvTip';
import { JiangHuGuanXiSkillLvTip } from './JiangHuGuanXiSkillLvTip';
import { PBjianghuguanxi } from './PBjianghuguanxi';

feature({ stores: [PBjianghuguanxi] });

const openers = {
  /** Asks for the relations; their answer opens the window. */
  JiangHuGuanXiAsk: () => PBjianghuguanxi.reqData(),
  JiangHuGuanXiShow: JiangHuGuanXi.create,
  JiangHuGuanXiLvTipShow: JiangHuGuanXiLvTip.create,
  JiangHuGuanXiSkillLvTipShow: JiangHuGuanXiSkillLvTip.create,
  JiangHuGuanXiGiftLvTipShow: JiangHuGuanXiGiftLvTip.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends RelationOpeners {}
}
type RelationOpeners = typeof openers;
addOpeners(openers);
