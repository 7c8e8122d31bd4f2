// The way into the game: account and server, a new role, and the role's record that the server sends at the login.
import { LoadingBig } from '../core/boot/loading/LoadingBig';
import { PBrole } from '../core/data/PBrole';
import { addOpeners } from '../core/data/registry/openers';
import { feature } from '../framework/feature';
import { ReachTarget } from '../framework/ReachTarget';
import { RedTipMng } from '../framework/RedTipMng';
import { create } from '../proto';
import { FightNews } from './FightNews';
import { PBroleSys } from './PBroleSys';
import './RoleReportHelp';
import { CrtRole3 } from './CrtRole3';
import { CrtRoleNew } from './CrtRoleNew';
import { Login } from './Login';
import './LoginMng';
import { LoginPrivacy } from './LoginPrivacy';

feature({
  stores: [PBroleSys, FightNews],
  // A missing `redDot` is replaced by an empty message so that `addData` still runs, whereas
  // missing online rewards are skipped.
  snapshot({ redDot, newOpenIds, todayOpenIds, onlineRewardData, showQuestion }) {
    RedTipMng.addData(redDot ?? create('GC_1009'));
    RedTipMng.initEnterRedInfo(newOpenIds, todayOpenIds);
    if (onlineRewardData) PBroleSys.NDGC_1036(onlineRewardData);
    PBroleSys.showQuestion = showQuestion;
  },
  entered(isFresh) {
    ReachTarget.recallGifts();
    // The popups come from the role record and not from the snapshot, so the record must be filled
    // before this runs. A resumed session skips them but still recalls the gifts.
    const popups = PBrole.rBInfo?.popupWindows;
    if (popups && isFresh) PBroleSys.NDGC_1032(popups);
  },
  newDay: RedTipMng.newDay,
});

const openers = {
  LoginShow: Login.create,
  PrivacyShow: LoginPrivacy.create,
  CreateRoleShow: CrtRoleNew.create,
  CrtRole3Show: CrtRole3.create,
  /** The loading picture alone, while the client connects. */
  ShowLogo: (shown: boolean) => {
    // `false` does not close the loading picture; it resets the progress and turns back on the
    // status that showing the logo had switched off.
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
/**
 * An interface can extend a named type but not a bare `typeof`, hence this alias. A new entry in
 * `openers` thereby reaches the shared `Openers` type by itself.
 */
type LoginOpeners = typeof openers;
addOpeners(openers);
