// The way into the game: account and server, a new role, and the role's record that the server sends at the login.
import { LoadingBig } from '../core/boot/loading/LoadingBig';
import { addOpeners } from '../core/data/registry/openers';
import { ProtoReg } from '../core/net/ProtoReg';
import { PBroleSys } from './PBroleSys';
import './RoleReportHelp';
import { CrtRole3 } from './CrtRole3';
import { CrtRoleNew } from './CrtRoleNew';
import { Login } from './Login';
import './LoginMng';
import { LoginPrivacy } from './LoginPrivacy';

ProtoReg.reg(PBroleSys);

const openers = {
  LoginShow: Login.create,
  PrivacyShow: LoginPrivacy.create,
  CreateRoleShow: CrtRoleNew.create,
  CrtRole3Show: CrtRole3.create,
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

declare module '../core/data/registry/openers' {
  interface Openers extends LoginOpeners {}
}
type LoginOpeners = typeof openers;
addOpeners(openers);
