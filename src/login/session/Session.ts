import { LoadingBig } from '../../core/boot/loading/LoadingBig';
import { PBrole } from '../../core/data/PBrole';
import { EventMng } from '../../core/data/registry/EventMng';
import { use } from '../../core/data/registry/helpers';
import { StageLayers } from '../../core/host/StageLayers';
import { VideoMng } from '../../core/host/video/VideoMng';
import { NetSocket } from '../../core/net/NetSocket';
import { ProtoReg } from '../../core/net/ProtoReg';
import { ReachTarget } from '../../framework/ReachTarget';
import { RedTipMng } from '../../framework/RedTipMng';
import { SceneMng } from '../../framework/SceneMng';
import { TipsRootHelp } from '../../framework/TipsRootHelp';
import { UILayerMng } from '../../framework/UILayerMng';
import { UICountChange } from '../../framework/UIType';
import { MainFuncTrainGuide } from '../../state/newbie/MainFuncTrainGuide';
import { NoticeMarquee } from '../../ui/prompts/NoticeMarquee';
import { PopAniQueueMng } from '../../ui/prompts/PopAniQueueMng';
import { LoginMng } from '../LoginMng';

/** The end of what an account has begun: at a log-out, and in part when its line has broken. */
export const Session = {
  /** Changes the account. */
  loginOut(): void {
    console.log('切换账号');
    Session.clear();
    LoadingBig.setProStatus(true);
    LoadingBig.show();
    LoginMng.EnterGame();
  },

  /** Nothing of the last account may reach the next one. */
  clear(): void {
    LoginMng.stopRetry();
    NetSocket.gInst().cleanSocket();
    clearPrompts();
    SceneMng.gInst().Clear();
    clearViews();
    ProtoReg.clearAll();
    EventMng.instance.event(EventMng.SessionCleared);
  },

  /** Closes every view and scene, on a fresh login. */
  ClearScene(): void {
    clearPrompts();
    clearViews();
    SceneMng.gInst().Clear();
  },

  /** Before the player goes on: the guide, pop-ups and videos of the broken session end. */
  clrBefShowComfire(): void {
    PBrole.isCreateRole = true;
    use('NewbieMng')?.gInst().netBreak();
    PopAniQueueMng.getInstance().clearAll();
    VideoMng.gInst().removePlay();
  },

  /** Forgets what waited to be shown. */
  clearData(): void {
    use('PlotSaveMng')?.gInst().clear();
    ReachTarget.clear();
    TipsRootHelp.destroyChildren();
    RedTipMng.clearData();
    MainFuncTrainGuide.gInst().finishGuide();
  },
};

/** What stands outside the views goes unanswered: questions, notices, pop-ups that wait, the guide. */
function clearPrompts(): void {
  Session.clrBefShowComfire();
  Session.clearData();
  NoticeMarquee.clearAll();
  StageLayers.comfireLayer.destroyChildren();
}

function clearViews(): void {
  UILayerMng.gInst().removeAll();
  UILayerMng.uiCountCg = UICountChange.none;
}
