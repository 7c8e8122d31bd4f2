// The player's account and role: login, role creation, the role's data and rules.

import { LoadingBig } from '../core/loading/LoadingBig';
import { ProtoReg } from '../core/ProtoReg';
import { addOpeners } from '../core/registry/openers';
import './BuyResHelp';
import { CrtRole3 } from './CrtRole3';
import { CrtRoleNew } from './CrtRoleNew';
import { Login } from './Login';
import './LoginMng';
import { LoginPrivacy } from './LoginPrivacy';
import './MingwangHelp';
import { PBmingwang } from './PBmingwang';
import { PBroleSys } from './PBroleSys';
import { PBvip } from './PBvip';
import './PBwuxue';
import './RoleReportHelp';
import { EditorHead } from './role/EditorHead';
import { RoleInfo } from './role/RoleInfo';
import './VipHelp';
import './WuxueHelp';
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
