import { type CMsg, decode } from '../../proto';
import { use } from '../data/registry/helpers';
import { DevKeys } from '../host/DevKeys';
import { FailureReport } from '../host/FailureReport';
import { callHost, hostFlag } from '../host/Host';
import { StageLayers } from '../host/StageLayers';
import { VexGlobal } from '../host/VexGlobal';
import { NetResend } from '../net/NetResend';
import { HEARTBEAT, NetSocket } from '../net/NetSocket';
import { ProtoReg } from '../net/ProtoReg';
import { ReConnectMng } from '../net/ReConnectMng';
import { Unanswered } from '../net/Unanswered';
import { GameUtil } from '../text/GameUtil';
import { ServerTime } from '../time/ServerTime';
import { TimerMgr } from '../time/TimerMgr';
import { GameInit } from './GameInit';
import { LoadingBig } from './loading/LoadingBig';
import { PreLoadMng } from './loading/PreLoadMng';

/** The heartbeat and two pushes that come too often to be logged. */
const FREQUENT = new Set([HEARTBEAT, 5061, 1455]);

/** The spine of the running client: the start, the tick that leads every message to its store and views, the log-out. */
export class GameMain {
  private static inst: GameMain | null = null;

  /** The tick does nothing any more; the resource test sets it. */
  stopAll = false;
  private initEnd = false;
  private callStart = false;
  private iscallStar = false;
  private calltime = 0;
  /** Commands that no store takes; each is logged once. */
  private readonly withoutStore = new Set<number>();

  static gInst(): GameMain {
    GameMain.inst ??= new GameMain();
    return GameMain.inst;
  }

  gameInit(): void {
    GameInit.InitAll();
    this.initEnd = true;
    FailureReport.install();
    DevKeys.listen();
  }

  gameStart(): void {
    this.callStart = true;
    PreLoadMng.instance.initGameFirstRes();
    this.preLoadEndAndStart();
  }

  /** Waits for the first resources; the login flow starts when they are there. */
  preLoadEndAndStart(): void {
    if (this.iscallStar || !this.callStart || !this.initEnd) return;
    this.iscallStar = true;
    this.calltime = TimerMgr.AddTimer(1, -1, this, this.startWhenLoaded);
  }

  /** The tick: called every 16 ms for the rest of the run. */
  onUpdate(): void {
    if (this.stopAll) return;
    use('SceneMng')?.gInst().checkUIOP();
    this.handleMessages();
    use('NoticeMarquee')?.checkShow();
    ReConnectMng.gInst().check();
    TimerMgr.gInst().CheckDelete();
  }

  /** Changes the account. */
  loginOut(): void {
    console.log('切换账号');
    this.clear();
    LoadingBig.setProStatus(true);
    LoadingBig.show();
    use('LoginMng')?.EnterGame();
  }

  /** Clears everything and stays on the loading screen: the host takes over. */
  LoginOutClearData(): void {
    this.clear();
    LoadingBig.setPro(100);
    LoadingBig.setProStatus(false);
    LoadingBig.show();
    callHost('configLoginCancel');
  }

  /** The host starts the login again. */
  LoginOutEnterGame(): void {
    use('LoginMng')?.Start();
    LoadingBig.setProStatus(true);
    LoadingBig.hide();
  }

  /** Closes every view and scene, on a fresh login. */
  ClearScene(): void {
    this.clearPrompts();
    this.clearViews();
    use('SceneMng')?.gInst().Clear();
  }

  private startWhenLoaded(): void {
    const preloader = PreLoadMng.instance;
    if (!preloader.loadEnd || hostFlag('loadFontWaitTOVA')) return;
    console.log('PreLoadMng.instance.loadEnd');
    preloader.setLogoSplashPro(99);
    TimerMgr.RemoveTimer(this.calltime);
    if (VexGlobal.LOGIN_RESET_LOAD_PRO) LoadingBig.resetNowPro();
    preloader.showLoading();
    use('LoginMng')?.Start();
  }

  /** One message, or all of them when many wait. Stores change first, then views hear of it, then scenes. */
  private handleMessages(): void {
    const net = NetSocket.gInst();
    let drain: boolean;
    do {
      const envelope = net.getMsg();
      drain = net.forceFlush;
      if (!envelope) return;
      this.parseMsg(envelope);
      use('UILayerMng')?.gInst().update(envelope.cmd);
      use('SceneMng')?.gInst().netResponse(envelope.cmd);
      use('ClientRedMng')?.checkUpdateClientRed(envelope.cmd);
    } while (drain);
  }

  private parseMsg({ cmd, data, time }: CMsg): void {
    ServerTime.SetServerTime(Number(time));
    const logged = !VexGlobal.UNPRINT_HART_PRO || !FREQUENT.has(cmd);
    if (logged) console.log('parseMsg cmd==>', cmd);
    const message = decode(cmd, data);
    if (logged && GameUtil.printProto) console.log(`${GameUtil.printObj(`GC_${cmd}:{`, message, 1)}\n}`);
    // A store may ask again at once.
    Unanswered.end(cmd, message);
    const handler = ProtoReg.funcpb.get(cmd);
    if (handler) handler(message as never);
    else if (!this.withoutStore.has(cmd)) {
      this.withoutStore.add(cmd);
      console.log('no store takes command', cmd);
    }
    NetSocket.currProto = message;
    NetResend.ResetCheckCmd(cmd);
  }

  /** Nothing of the last account may reach the next one. */
  private clear(): void {
    NetSocket.gInst().cleanSocket();
    this.clearPrompts();
    use('SceneMng')?.gInst().Clear();
    this.clearViews();
    ProtoReg.clearAll();
    ReConnectMng.gInst().stop();
  }

  /** What stands outside the views goes unanswered: questions, notices, pop-ups that wait, the guide. */
  private clearPrompts(): void {
    ReConnectMng.gInst().clrBefShowComfire();
    ReConnectMng.gInst().clearData();
    use('NoticeMarquee')?.clearAll();
    StageLayers.comfireLayer.destroyChildren();
  }

  private clearViews(): void {
    const views = use('UILayerMng');
    if (!views) return;
    views.gInst().removeAll();
    views.uiCountCg = 0;
  }
}
