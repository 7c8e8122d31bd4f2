import { PBrole } from '../../core/data/PBrole';
import { EventMng } from '../../core/data/registry/EventMng';
import { UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { VexGlobal } from '../../core/host/VexGlobal';
import { NetResend } from '../../core/net/NetResend';
import { CnnStatus, NetSocket } from '../../core/net/NetSocket';
import { Unanswered } from '../../core/net/Unanswered';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { TimerMgr } from '../../core/time/TimerMgr';
import { SceneLoadType, SceneType } from '../../defs/GameEnum';
import { clock, platform } from '../../engine';
import { SceneMng } from '../../framework/SceneMng';
import { UILayerMng } from '../../framework/UILayerMng';
import { Confirm } from '../../ui/prompts/Confirm';
import { AccountHelp } from '../AccountHelp';
import { LoadingBar } from '../LoadingBar';
import { PBroleSys } from '../PBroleSys';
import { Session } from './Session';

const HEARTBEAT_AFTER = 10_000;
/** A phone that wakes up has been silent for long, and its connection may still be good: the server gets time to answer. */
const ANSWER_WITHIN = 3000;
/** Silence after which a connection counts as lost; an app notices it sooner. A slow line still answers a heartbeat. */
const LOST_AFTER = { app: 25_000, page: 75_000 };
/** Silence after which the player hears that the line is being checked: until it counts as lost, touches do nothing. */
const TOLD_AFTER = 15_000;
/** A server that takes the connection, but doesn't answer the login. */
const NO_LOGIN_AFTER = 10_000;
const DECIDE_AFTER_DROP = 1000;
const UNCONNECTED_LIMIT = 3000;
const NEXT_ATTEMPT_AFTER = 2000;
/** A bad line may leave an attempt without any result for minutes. */
const ATTEMPT_LASTS = 10_000;
const ATTEMPT_TOLD_AFTER = 3000;
const RETRY_WINDOW = 300_000;
const MOST_ATTEMPTS = 5;
/** Nobody gets far on a line that breaks so soon after it was made: a server may close each login. */
const SHORT_LINE = 20_000;
/** After so many in a row the next one only comes after a pause; in the end the player is asked. */
const MOST_SHORT_LINES = { atOnce: 3, silently: 9 };

/** Keeps the connection alive: probes it, drops a silent one, and connects again by itself or asks the player. */
export class ReConnectMng {
  private static inst: ReConnectMng | null = null;

  /** A heartbeat waits for its answer. */
  private sendhart = false;
  private heartbeatAt = 0;
  private isTold = false;
  /** When the connection was first seen missing; 0 while it isn't. */
  private unconnectt = 0;
  /** A reconnection runs. */
  private iscallbysta0 = false;
  /** A silent connection was dropped; the decision follows. */
  private callbreake = false;
  private attemptedAt = Number.NEGATIVE_INFINITY;
  /** How many lines in a row broke soon after they had been made. */
  private shortLines = 0;
  private readonly net = NetSocket.gInst();

  constructor() {
    EventMng.instance.on(EventMng.SessionCleared, this, this.stop);
  }

  static gInst(): ReConnectMng {
    ReConnectMng.inst ??= new ReConnectMng();
    return ReConnectMng.inst;
  }

  /** Called by every tick, after its messages. */
  check(): void {
    if (this.net.cnnStatus === CnnStatus.none) {
      this.checkUnconnected();
      return;
    }
    this.unconnectt = 0;
    this.iscallbysta0 = false;
    // What has arrived comes first: it may hold the heartbeat's answer, or the reason for a close.
    if (this.net.arrProto.length > 0) return;
    if (this.net.cnnStatus === CnnStatus.closed) this.decide();
    else this.checkSilence();
  }

  /** After a log-out nothing may bring the old connection back. */
  stop(): void {
    this.callbreake = false;
    clock.clear(this, this.connectLater);
    clock.clear(this, tellOfLine);
    clock.clear(this, this.giveUp);
    clock.clear(this, this.checkLogin);
    if (this.net.cnnStatus === CnnStatus.closed) this.net.ResetCnnStatus();
    NetResend.autoConn = false;
    NetResend.forget();
  }

  private checkUnconnected(): void {
    this.sendhart = false;
    if (this.iscallbysta0 || NetResend.autoConn || !isPlaying()) return;
    const now = platform.now();
    if (this.unconnectt === 0) this.unconnectt = now;
    if (now - this.unconnectt <= UNCONNECTED_LIMIT) return;
    this.iscallbysta0 = true;
    this.decide();
  }

  private checkSilence(): void {
    if (!GameUtil.checkNetStatus || this.callbreake) return;
    const now = platform.now();
    const silence = now - this.net.lastProRec;
    if (silence <= HEARTBEAT_AFTER) {
      this.sendhart = false;
      this.isTold = false;
    } else if (!this.sendhart) {
      Unanswered.beat();
      this.sendhart = true;
      this.heartbeatAt = now;
    } else if (now - this.heartbeatAt <= ANSWER_WITHIN) {
      return;
    } else if (silence > (VexGlobal.IS_APP ? LOST_AFTER.app : LOST_AFTER.page)) {
      this.dropSilent();
    } else if (silence > TOLD_AFTER && !this.isTold) {
      this.isTold = true;
      tellOfLine();
    }
  }

  private dropSilent(): void {
    if (!PBrole.rBInfo) {
      console.log('还没登录成功，就不主动断了');
      this.net.heardServer();
      return;
    }
    console.log('前端主动断网');
    this.callbreake = true;
    this.net.cleanSocket();
    TimerMgr.AddTimer(DECIDE_AFTER_DROP, 1, this, this.decideAfterDrop);
  }

  private decideAfterDrop(): void {
    if (this.callbreake) this.decide();
  }

  /** Connects again without a word while that is sensible; otherwise asks the player. */
  private decide(): void {
    this.sendhart = false;
    this.callbreake = false;
    this.net.ResetCnnStatus();
    NetResend.autoConn_Count++;
    const isShort = platform.now() - this.attemptedAt < SHORT_LINE;
    this.shortLines = isShort ? this.shortLines + 1 : 0;
    const isServerStopped = Confirm.istipserverstop;
    const isHopeless = this.shortLines >= MOST_SHORT_LINES.silently;
    NetResend.autoConn = !isServerStopped && !isHopeless && mayConnectSilently();
    if (isServerStopped) return;
    if (!NetResend.autoConn) this.askPlayer();
    else if (NetResend.autoConn_Count <= 1 && this.shortLines < MOST_SHORT_LINES.atOnce) this.connectSilently();
    else {
      // Each login that holds for a moment sets the count back, so nobody would hear of it.
      if (this.shortLines % MOST_SHORT_LINES.atOnce === 0 && this.shortLines > 0) tellOfLine();
      clock.once(NEXT_ATTEMPT_AFTER, this, this.connectLater);
    }
  }

  private connectLater(): void {
    const isWanted = this.net.cnnStatus !== CnnStatus.open && isAnythingOpen() && !isLoginOnTop();
    // An abandoned attempt must not make the next login look like a reconnection.
    if (isWanted) this.connectSilently();
    else NetResend.autoConn = false;
  }

  private connectSilently(): void {
    this.attemptedAt = platform.now();
    this.connect(this.onSilentResult);
  }

  private connect(onResult: (connected: number) => void): void {
    this.iscallbysta0 = true;
    const end = (connected: number): void => {
      clock.clear(this, tellOfLine);
      clock.clear(this, this.giveUp);
      this.iscallbysta0 = false;
      onResult.call(this, connected);
    };
    this.net.connectByStoreIp(this, end);
    clock.once(ATTEMPT_TOLD_AFTER, this, tellOfLine);
    clock.once(ATTEMPT_LASTS, this, this.giveUp, [end]);
  }

  private giveUp(end: (connected: number) => void): void {
    this.net.cleanSocket();
    end(0);
  }

  private onSilentResult(connected: number): void {
    if (connected) this.logInAgain();
    else this.net.cnnStatus = CnnStatus.closed;
  }

  private logInAgain(): void {
    AccountHelp.login(AccountHelp.clsAccount);
    clock.once(NO_LOGIN_AFTER, this, this.checkLogin);
  }

  /** The answer of a login sets the count back. */
  private checkLogin(): void {
    if (NetResend.autoConn_Count === 0 || this.net.cnnStatus !== CnnStatus.open) return;
    console.log('重连后没有登录回应，重新连接');
    this.net.breakOff();
  }

  private askPlayer(): void {
    LoadingBar.instance.forceHide();
    if (isLoginOnTop()) {
      PBrole.loginSuc = false;
      return;
    }
    SceneMng.gInst().activityScene?.ShowByUIChange();
    UIOpen.ReConnectShow?.(this, this.onAnswer);
  }

  private onAnswer(retry: number): void {
    if (AccountHelp.needForceUpdate) {
      VexGlobal.forceRefIndex();
      return;
    }
    Session.clrBefShowComfire();
    const now = platform.now();
    const shownFor = now - Confirm.tipBreakTime;
    if (!retry || shownFor > RETRY_WINDOW) {
      Session.clearData();
      Session.loginOut();
    } else if (SceneMng.gInst().loadType === SceneLoadType.loading_) {
      Session.loginOut();
    } else {
      this.connect(this.onRetryResult);
    }
  }

  private onRetryResult(connected: number): void {
    Session.clearData();
    if (connected) {
      console.log('断线重连成功！！');
      this.logInAgain();
      LoadingBar.instance.forceHide();
      return;
    }
    console.log('断线重连失败！！');
    say(Lang.v('serverinfo', 'ljfwqsb'));
    if (!isLoginOnTop()) this.retryFailed();
  }

  private retryFailed(): void {
    if (this.net.reconcount < MOST_ATTEMPTS) {
      this.net.cnnStatus = CnnStatus.closed;
      return;
    }
    this.net.reconcount = 0;
    LoadingBar.instance.forceHide();
    Session.loginOut();
  }
}

function tellOfLine(): void {
  say(Lang.v('serverinfo', 'linecheck'));
}

function mayConnectSilently(): boolean {
  return (
    !PBroleSys.errorMsg &&
    !PBroleSys.loginOtherTips &&
    !platform.isHidden() &&
    NetResend.autoConn_Count <= NetResend.autoConn_Max &&
    NetResend.newGuideCmdStt !== 2
  );
}

/** A scene outside of battles runs, and no prompt about the connection is up. */
function isPlaying(): boolean {
  const scene = SceneMng.gInst().activityScene;
  if (!scene || scene.sceneType === SceneType.Battle) return false;
  return !Confirm.isCallCon && !AccountHelp.needForceUpdate;
}

function isAnythingOpen(): boolean {
  return UILayerMng.gInst().getLayerCount() > 0 || SceneMng.gInst().activityScene !== null;
}

function isLoginOnTop(): boolean {
  const views = UILayerMng.gInst();
  const top = views.gCLayer();
  return Boolean(top) && top === views.getLayerByName('Login');
}
