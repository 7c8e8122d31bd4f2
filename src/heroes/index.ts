// The role's heroes and the formation.
import { ProtoReg } from '../core/ProtoReg';
import { addOpeners } from '../core/registry/openers';
import { SysId } from '../defs/GameEnum';
import { ClientRedMng } from '../ui/framework/ClientRedMng';
import { GeneralSys } from './GeneralSys';
import { GenStrongSys } from './GenStrongSys';
import { PBxiake } from './PBxiake';
import './RoleMeridianPage';
import { XiakeHelp } from './XiakeHelp';
import { ZhengSys } from './ZhengSys';

const openers = {
  /** One hero, the first one unless told otherwise, at a page. */
  GenStrongSysShow: GenStrongSys.create,
  /** All heroes. */
  GeneralSysShow: GeneralSys.create,
  /** The formation. */
  zhengShow: ZhengSys.create,
};

declare module '../core/registry/openers' {
  interface Openers extends HeroOpeners {}
}
type HeroOpeners = typeof openers;
addOpeners(openers);
ProtoReg.reg(PBxiake);

const CHANGE_HEROES = [1001, 1002, 1155, 1204, 1602, 1603, 3833, 3834, 3835, 3863, 3864];
ClientRedMng.register(SysId.XIAKE, CHANGE_HEROES, XiakeHelp.getXiakeRedNum);
