// The player's account and role: login, role creation, the role's data and rules.

import { LoadingBig } from '../core/loading/LoadingBig';
import { ProtoReg } from '../core/ProtoReg';
import { addOpeners } from '../core/registry/openers';
import { SysId } from '../defs/GameEnum';
import './BuyResHelp';
import { PlayerInfoPop } from './card/PlayerInfoPop';
import { CrtRole3 } from './login/CrtRole3';
import { CrtRoleNew } from './login/CrtRoleNew';
import { Login } from './login/Login';
import './login/LoginMng';
import { PeiyangView } from './fame/PeiyangView';
import { LoginPrivacy } from './login/LoginPrivacy';
import './MingwangHelp';
import { PBmingwang } from './PBmingwang';
import { PBroleSys } from './PBroleSys';
import { PBvip } from './PBvip';
import './wuxue/PBwuxue';
import './RoleReportHelp';
import { EditorHead } from './role/EditorHead';
import { RoleInfo } from './role/RoleInfo';
import { RoleStrongSys } from './strong/RoleStrongSys';
import './VipHelp';
import './wuxue/WuxueHelp';
import { Vip } from './vip/Vip';

ProtoReg.reg(PBroleSys, PBmingwang, PBvip);

const openers = {
  LoginShow: Login.create,
  PrivacyShow: LoginPrivacy.create,
  CreateRoleShow: CrtRoleNew.create,
  CrtRole3Show: CrtRole3.create,
  RoleInfoShow: RoleInfo.create,
  /** Heads, frames, titles and honour badges; the tab is named by its system. */
  EditorHeadShow: EditorHead.create,
  VipShow: Vip.create,
  /** The role's own hero, at a page: 0 attributes, 1 meridian, 2 realm. */
  RoleStrongSysShow: RoleStrongSys.create,
  /** The cultivation hub at the page of a system. */
  PeiyangPageShow: PeiyangView.create,
  MingWangShow: () => PeiyangView.create(SysId.MINGWANG),
  /** The card of the player whom `PBroleSys` has asked for. */
  PlayerInfoPopShow: PlayerInfoPop.create,
  /** The loading picture alone, while the client connects. */
  ShowLogo: (shown: boolean) => {
    if (!shown) {
      LoadingBig.resetProShow();
      LoadingBig.setProStatus(true);
      return;
    }
    LoadingBig.show();
    LoadingBig.setProStatus(false);
  },
};

declare module '../core/registry/openers' {
  interface Openers extends PlayerOpeners {}
}
type PlayerOpeners = typeof openers;
addOpeners(openers);
