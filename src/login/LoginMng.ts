import { BigImgPreload } from '../core/boot/loading/BigImgPreload';
import { LoadingBig } from '../core/boot/loading/LoadingBig';
import { SecondPart } from '../core/boot/SecondPart';
import { PBrole } from '../core/data/PBrole';
import { UIOpen } from '../core/data/registry/openers';
import { say } from '../core/data/registry/prompts';
import { DadianStep } from '../core/host/DadianStep';
import { DebugPanel } from '../core/host/DebugPanel';
import { callHost } from '../core/host/Host';
import { SoundMng } from '../core/host/SoundMng';
import { VexGlobal } from '../core/host/VexGlobal';
import { NetResend } from '../core/net/NetResend';
import { NetSocket } from '../core/net/NetSocket';
import { VexHttp } from '../core/net/VexHttp';
import { Lang } from '../core/text/Lang';
import { TimerMgr } from '../core/time/TimerMgr';
import { type Method, platform } from '../engine';
import { AccountHelp } from './AccountHelp';
import { Consent } from './Consent';
import { LoadingBar } from './LoadingBar';
import { SERVER_CLOSED, ServerHelp, type ServerRecord } from './ServerHelp';
import { TouchEffect } from './TouchEffect';

const RETRY_AFTER = 5000;
const TELL_TO_WAIT_AFTER = 3000;
/** An attempt without a result blocks the next one, and the screen, for no longer; nor does one without a login. */
const ATTEMPT_LASTS = 10_000;
/** After a stop all players come at once. Who asked anew too soon would never hear the answer. */
const LONGEST_LOGIN = 30_000;
const REPORT_CONNECTED = 1;
/** The login view and its pictures come first. */
const SCREENS_AFTER = 600;

interface Attempt {
  readonly address: string;
  readonly account: string;
  /** How long the server may take to answer the login. */
  readonly patience: number;
}

/** Leads from the loading screen to an open connection to the game server. */
export class LoginMng {
  /** The player may be led into the game past the login view: once for each start. */
  private static direct = false;
  private static lastAttempt = Number.NEGATIVE_INFINITY;
  private static timer = 0;
  private static waitTimer = 0;
  /** Grows with every new start, so that nothing goes on that belongs to an older one. */
  private static question = 0;

  static Start(): void {
    if (VexGlobal.FORCE_UPDATE) {
      LoginMng.demandUpdate();
      return;
    }
    // After a log-out the channel may still be the last server's.
    VexGlobal.PID ||= '0';
    if (ServerHelp.GetSelectServer()?.pid !== VexGlobal.PID) VexGlobal.PIDCURR = VexGlobal.PID;
    LoginMng.direct = true;
    SoundMng.initDictSpe();
    TimerMgr.AddTimer(SCREENS_AFTER, 1, SecondPart, () => SecondPart.load());
    Consent.restore();
    if (VexGlobal.REQUEST_SL_BY_BG && VexGlobal.LOGIN_IP) LoginMng.askServers();
    else LoginMng.EnterGame();
  }

  /** The login itself: straight into the game when nothing is left to choose, else by the login view. */
  static EnterGame(): void {
    LoginMng.stopRetry();
    TouchEffect.start();
    BigImgPreload.gInst().loadTxt();
    DadianStep.init();
    PBrole.haiwaiDadian.clear();
    VexGlobal.ENTER_LOGINUI = true;
    // Who could not load the client anew plays on with this one, and with a watched connection.
    AccountHelp.needForceUpdate = false;
    const server = LoginMng.directServer();
    LoginMng.direct = false;
    if (server) LoginMng.connect(server);
    else UIOpen.LoginShow?.();
  }

  /** Connects to a server of the list, or to a typed address with a typed account, and logs in. */
  static connect(target: ServerRecord | string, account?: string): void {
    const now = platform.now();
    if (NetSocket.gInst().isConnectServer && now - LoginMng.lastAttempt < ATTEMPT_LASTS) return;
    LoginMng.lastAttempt = now;
    if (typeof target !== 'string') ServerHelp.selectServer(target);
    LoginMng.attempt({
      address: ServerHelp.getUrl(typeof target === 'string' ? target : target.ip),
      account: account ?? VexGlobal.getLoginId(),
      patience: ATTEMPT_LASTS,
    });
  }

  /** Ends every attempt that would go on by itself: the player chose anew, logged out, was refused or is in. */
  static stopRetry(): void {
    TimerMgr.RemoveTimer(LoginMng.timer);
    LoginMng.question++;
    LoginMng.stopWaiting();
    LoadingBar.instance.forceHide();
  }

  private static directServer(): ServerRecord | null {
    if (VexGlobal.NET_CHANNEL) return ServerHelp.selectHostServer();
    const server = ServerHelp.GetSelectServer();
    const wanted = VexGlobal.REQUEST_SL_BY_BG || (VexGlobal.NEWPLAYER_CREATE_PAGE && ServerHelp.isNewPlayer());
    if (!LoginMng.direct || !wanted || !server || server.status === SERVER_CLOSED) return null;
    return Consent.isMissing() || !VexGlobal.getLoginId() ? null : server;
  }

  private static demandUpdate(): void {
    UIOpen.ConfirmYes?.(VexGlobal.FORCE_UPDATE_STRING, LoginMng, () => {
      callHost('windowOpenUrl');
      LoginMng.demandUpdate();
    });
  }

  // ---- server list ----

  private static askServers(): void {
    const question = ++LoginMng.question;
    ServerHelp.ask(VexHttp.askLoginServer, LoginMng, (usable) => {
      if (question !== LoginMng.question) return;
      if (usable) LoginMng.EnterGame();
      else LoginMng.askLater();
    });
    LoginMng.tellToWait();
  }

  private static askLater(): void {
    LoginMng.timer = TimerMgr.AddTimer(RETRY_AFTER, 1, LoginMng, LoginMng.askServers);
  }

  private static tellToWait(): void {
    LoginMng.waitTimer ||= TimerMgr.AddTimer(TELL_TO_WAIT_AFTER, 1, LoginMng, () => {
      LoadingBig.showConnectTxt = true;
    });
  }

  private static stopWaiting(): void {
    TimerMgr.RemoveTimer(LoginMng.waitTimer);
    LoginMng.waitTimer = 0;
    LoadingBig.showConnectTxt = false;
  }

  // ---- connection ----

  private static attempt(attempt: Attempt): void {
    LoginMng.stopRetry();
    AccountHelp.clsAccount = attempt.account;
    LoadingBar.instance.show();
    LoginMng.tellToWait();
    LoginMng.limit(ATTEMPT_LASTS, LoadingBar.instance, LoadingBar.instance.forceHide);
    const { question } = LoginMng;
    // The server may speak first, and every message needs its store.
    SecondPart.load(() => {
      if (question === LoginMng.question) LoginMng.reach(attempt);
    });
  }

  private static reach(attempt: Attempt): void {
    const onResult = (connected: number) => (connected === 1 ? LoginMng.logIn(attempt) : LoginMng.failed(attempt));
    LoginMng.limit(ATTEMPT_LASTS, LoginMng, LoginMng.failed, attempt);
    NetSocket.gInst().connect(attempt.address, LoginMng, onResult);
  }

  /** What follows when the present step takes too long. */
  private static limit(ms: number, caller: object, method: Method, ...args: readonly unknown[]): void {
    TimerMgr.RemoveTimer(LoginMng.timer);
    LoginMng.timer = TimerMgr.AddTimer(ms, 1, caller, method, args);
  }

  private static logIn(attempt: Attempt): void {
    LoginMng.stopRetry();
    LoginMng.tellToWait();
    VexGlobal.SendRoleInfo(REPORT_CONNECTED);
    // Left over from the last account, it would pass this login off as a reconnection.
    NetResend.autoConn = false;
    LoadingBar.instance.show();
    const next = { ...attempt, patience: Math.min(attempt.patience + ATTEMPT_LASTS, LONGEST_LOGIN) };
    LoginMng.limit(attempt.patience, LoginMng, LoginMng.failed, next);
    AccountHelp.login(AccountHelp.clsAccount);
  }

  /** The server is down, ends connections at once, or never speaks. */
  private static failed(attempt: Attempt): void {
    LoginMng.stopRetry();
    NetSocket.gInst().cleanSocket();
    NetSocket.gInst().ResetCnnStatus();
    DebugPanel.write(`no login at ${attempt.address}`);
    say(Lang.v('serverinfo', 'ljfwqsb'));
    LoginMng.tellToWait();
    LoginMng.timer = TimerMgr.AddTimer(RETRY_AFTER, 1, LoginMng, LoginMng.attempt, [attempt]);
  }
}
