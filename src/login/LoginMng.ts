import { DadianStep } from '../core/host/DadianStep';
import { callHost } from '../core/host/Host';
import './session/HostBridge';
import { BigImgPreload } from '../core/boot/loading/BigImgPreload';
import { LoadingBig } from '../core/boot/loading/LoadingBig';
import { SecondPart } from '../core/boot/SecondPart';
import { PBrole } from '../core/data/PBrole';
import { provide } from '../core/data/registry/helpers';
import { UIOpen } from '../core/data/registry/openers';
import { VexGlobal } from '../core/host/VexGlobal';
import { NetResend } from '../core/net/NetResend';
import { NetSocket } from '../core/net/NetSocket';
import { VexHttp } from '../core/net/VexHttp';
import { TimerMgr } from '../core/time/TimerMgr';
import { platform } from '../engine';
import { AccountHelp } from './AccountHelp';
import { Consent } from './Consent';
import { LoadingBar } from './LoadingBar';
import { SERVER_CLOSED, ServerHelp, type ServerRecord } from './ServerHelp';
import { TouchEffect } from './TouchEffect';

const RETRY_AFTER = 5000;
const TELL_TO_WAIT_AFTER = 3000;
/** An attempt without a result blocks the next one, and the screen, for no longer. */
const ATTEMPT_LASTS = 10_000;
const REPORT_CONNECTED = 1;
/** The login view and its pictures come first. */
const SCREENS_AFTER = 600;

interface Attempt {
  readonly address: string;
  readonly account: string;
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
    });
  }

  /** Ends every attempt that would go on by itself: the player chose anew, logged out or is in. */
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
    const onResult = (connected: number) => LoginMng.onResult(attempt, connected === 1);
    const { question } = LoginMng;
    // The server may speak first, and every message needs its store.
    SecondPart.load(() => {
      if (question === LoginMng.question) NetSocket.gInst().connect(attempt.address, LoginMng, onResult);
    });
    LoginMng.timer = TimerMgr.AddTimer(ATTEMPT_LASTS, 1, LoadingBar.instance, LoadingBar.instance.forceHide);
    LoginMng.tellToWait();
  }

  private static onResult(attempt: Attempt, connected: boolean): void {
    LoginMng.stopRetry();
    LoginMng.tellToWait();
    if (!connected) {
      LoginMng.timer = TimerMgr.AddTimer(RETRY_AFTER, 1, LoginMng, LoginMng.attempt, [attempt]);
      return;
    }
    VexGlobal.SendRoleInfo(REPORT_CONNECTED);
    // Left over from the last account, it would pass this login off as a reconnection.
    NetResend.autoConn = false;
    AccountHelp.login(AccountHelp.clsAccount);
  }
}

declare module '../core/data/registry/helpers' {
  interface Helpers {
    LoginMng: typeof LoginMng;
  }
}
provide('LoginMng', LoginMng);
