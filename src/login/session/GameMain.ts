import { GameInit } from '../../core/boot/GameInit';
import { LoadingBig } from '../../core/boot/loading/LoadingBig';
import { PreLoadMng } from '../../core/boot/loading/PreLoadMng';
import { DevKeys } from '../../core/host/DevKeys';
import { FailureReport } from '../../core/host/FailureReport';
import { callHost, hostFlag } from '../../core/host/Host';
import { VexGlobal } from '../../core/host/VexGlobal';
import { LOGIN } from '../../core/net/commands';
import { Errand } from '../../core/net/Errand';
import { NetResend } from '../../core/net/NetResend';
import { HEARTBEAT, NetSocket } from '../../core/net/NetSocket';
import { ProtoReg } from '../../core/net/ProtoReg';
import { forgetSequels, runSequel } from '../../core/net/then';
import { Unanswered } from '../../core/net/Unanswered';
import { GameUtil } from '../../core/text/GameUtil';
import { ServerTime } from '../../core/time/ServerTime';
import { TimerMgr } from '../../core/time/TimerMgr';
import { clock } from '../../engine';
import { ClientRedMng } from '../../framework/ClientRedMng';
import { SceneMng } from '../../framework/SceneMng';
import { UILayerMng } from '../../framework/UILayerMng';
import { type CMsg, decode } from '../../proto';
import { NoticeMarquee } from '../../ui/prompts/NoticeMarquee';
import { LoginMng } from '../LoginMng';
import { LostTouch } from './LostTouch';
import { ReConnectMng } from './ReConnectMng';
import { Session } from './Session';
import { WaitingSign } from './WaitingSign';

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
    SceneMng.gInst().checkUIOP();
    clock.runAhead(() => this.handleMessages());
    NoticeMarquee.checkShow();
    ReConnectMng.gInst().check();
    WaitingSign.gInst().check();
    LostTouch.gInst().check();
    TimerMgr.gInst().CheckDelete();
  }

  /** Changes the account. */
  loginOut(): void {
    Session.loginOut();
  }

  /** Clears everything and stays on the loading screen: the host takes over. */
  LoginOutClearData(): void {
    Session.clear();
    LoadingBig.setPro(100);
    LoadingBig.setProStatus(false);
    LoadingBig.show();
    callHost('configLoginCancel');
  }

  /** The host starts the login again, perhaps for another account, and perhaps while the last one is still under way. */
  LoginOutEnterGame(): void {
    Session.clear();
    LoginMng.Start();
    LoadingBig.setProStatus(true);
    LoadingBig.hide();
  }

  private startWhenLoaded(): void {
    const preloader = PreLoadMng.instance;
    if (!preloader.loadEnd || hostFlag('loadFontWaitTOVA')) return;
    console.log('PreLoadMng.instance.loadEnd');
    preloader.setLogoSplashPro(99);
    TimerMgr.RemoveTimer(this.calltime);
    if (VexGlobal.LOGIN_RESET_LOAD_PRO) LoadingBig.resetNowPro();
    preloader.showLoading();
    LoginMng.Start();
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
      UILayerMng.gInst().update(envelope.cmd);
      SceneMng.gInst().netResponse(envelope.cmd);
      ClientRedMng.checkUpdateClientRed(envelope.cmd);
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
    if (cmd === LOGIN) forgetSequels();
    const take = () => {
      handler?.(message as never);
      runSequel(cmd, message);
    };
    if (handler) Errand.answer(cmd, () => clock.guard(take));
    else if (!this.withoutStore.has(cmd)) {
      this.withoutStore.add(cmd);
      console.log('no store takes command', cmd);
    }
    NetSocket.currProto = message;
    NetResend.ResetCheckCmd(cmd);
  }
}
