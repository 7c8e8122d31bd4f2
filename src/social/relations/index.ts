// The hero relations: gifts bring heroes closer, and their company teaches skills.
import { ProtoReg } from '../../core/ProtoReg';
import { addOpeners } from '../../core/registry/openers';
import { JiangHuGuanXi } from './JiangHuGuanXi';
import { JiangHuGuanXiGiftLvTip } from './JiangHuGuanXiGiftLvTip';
import { JiangHuGuanXiLvTip } from './JiangHuGuanXiLvTip';
import { JiangHuGuanXiSkillLvTip } from './JiangHuGuanXiSkillLvTip';
import { PBjianghuguanxi } from './PBjianghuguanxi';

ProtoReg.reg(PBjianghuguanxi);

const openers = {
  /** Asks for the relations; their answer opens the window. */
  JiangHuGuanXiAsk: () => PBjianghuguanxi.reqData(),
  JiangHuGuanXiShow: JiangHuGuanXi.create,
  JiangHuGuanXiLvTipShow: JiangHuGuanXiLvTip.create,
  JiangHuGuanXiSkillLvTipShow: JiangHuGuanXiSkillLvTip.create,
  JiangHuGuanXiGiftLvTipShow: JiangHuGuanXiGiftLvTip.create,
};

declare module '../../core/registry/openers' {
  interface Openers extends RelationOpeners {}
}
type RelationOpeners = typeof openers;
addOpeners(openers);
