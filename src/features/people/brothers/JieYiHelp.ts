import { provide } from '../../../core/data/registry/helpers';
import { SysId } from '../../../defs/SysId';
import { PBroleSys } from '../../../login/PBroleSys';
import { fly } from './fly';
import { JieYiCreateRoom } from './JieYiCreateRoom';
import { JieYiHaveRela } from './JieYiHaveRela';
import { JieYiNorela } from './JieYiNorela';
import { JieYiProgress } from './JieYiProgress';
import { PBjieyi } from './PBjieyi';
import { showRankBg } from './PersonView';

const SWORN = 1;
const FORMING = 2;

/** The ways into the sworn brotherhood. */
export class JieYiHelp {
  static readonly showRankBg = showRankBg;

  /** Asks for the player's group; its answer opens the fitting screen. */
  static choiceOpenBeforeNet(): void {
    PBjieyi.enterJieyi();
  }

  /** The invitations that the player has got. */
  static jieYiYaoQing(): void {
    PBjieyi.askYaoQ();
  }

  /** Enters the ceremony that is going on. */
  static JieYiProgAsk(): void {
    if (PBroleSys.getDynIcon(SysId.JIE_YI)) PBjieyi.enterRunRoom();
    else fly('jieyiyijies');
  }

  static OpenJieYiProg(): void {
    JieYiProgress.create();
  }

  /** The screen for the state of the player's group. */
  static msg_GC_5395_back(): void {
    const { state, titleName } = PBjieyi.msg_GC_5395 ?? {};
    if (state === SWORN) JieYiHaveRela.create();
    else if (state === FORMING && titleName) JieYiCreateRoom.create();
    else if (state === FORMING) JieYiNorela.create();
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    JieYiHelp: typeof JieYiHelp;
  }
}
provide('JieYiHelp', JieYiHelp);
