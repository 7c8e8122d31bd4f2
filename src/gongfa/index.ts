// Martial-art manuals: wearing, raising, fusing and drawing them.
import { ProtoReg } from '../core/ProtoReg';
import { addOpeners } from '../core/registry/openers';
import { CangJingGe } from './draw/CangJingGe';
import { GeneralGongfaRH } from './fusion/GeneralGongfaRH';
import './manual/GeneralGongfa';
import './manual/GenGongfaTip';
import { PBgongfa } from './manual/PBgongfa';
import './preview/WuXueYuLanMng';

const openers = {
  /** The fusion of manuals. */
  GongFaRH: GeneralGongfaRH.create,
  /** The draw of manuals. */
  CangJingGeShow: CangJingGe.create,
};

declare module '../core/registry/openers' {
  interface Openers extends ManualOpeners {}
}
type ManualOpeners = typeof openers;
addOpeners(openers);
ProtoReg.reg(PBgongfa);
