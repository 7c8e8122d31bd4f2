import { provide } from '../core/data/registry/helpers';
import { say } from '../core/data/registry/prompts';
import { VexGlobal } from '../core/host/VexGlobal';
import { NetSocket } from '../core/net/NetSocket';
import { Lang } from '../core/text/Lang';
import { platform } from '../engine';
import { LocalData } from './LocalData';
import { ServerHelp } from './ServerHelp';

const ACCOUNT = 'account';
const UNNAMED = 'unnamed';

/** The account of the player: who logs in, and the requests that log in and create a role. */
export class AccountHelp {
  /** The account of the current or last login, as it was asked for. */
  static clsAccount = '';
  /** The host wants the client to be loaded anew. */
  static needForceUpdate = false;
  /** What the server proposes for a new role. */
  static crtName = '';
  static crtSex = 1;
  /** The account as the last login sent it; a role is created under the very same. */
  private static sentAccount = '';

  /** The account name that the device remembers. */
  static getLcAccount(): string {
    return LocalData.getItem(ACCOUNT);
  }

  static saveLcAccount(name: string): void {
    LocalData.setItem(ACCOUNT, name);
  }

  /** Whether the player has come as far as naming his role, and no further. */
  static get isNaming(): boolean {
    return AccountHelp.clsAccount !== '' && LocalData.getItem(UNNAMED) === AccountHelp.clsAccount;
  }
  static set isNaming(names: boolean) {
    LocalData.setItem(UNNAMED, names ? AccountHelp.clsAccount : '');
  }

  static login(account: string): void {
    if (!account) {
      say(Lang.v('serverinfo', 'wuzhanghao'));
      return;
    }
    AccountHelp.clsAccount = account;
    AccountHelp.sentAccount = withTestServer(account);
    NetSocket.sendMsg(1001, {
      account: AccountHelp.sentAccount,
      timestamp: Math.ceil(platform.wallTime() / 1000),
      authkey: VexGlobal.LOGIN_KEY,
      pf: 1,
      pid: VexGlobal.PID,
      openid: VexGlobal.OPENID,
      dev: VexGlobal.GetDevForServer(),
      ip: ServerHelp.getClientIp(),
    });
  }

  static createRole(name: string, heroId: number): void {
    NetSocket.sendMsg(1004, {
      account: AccountHelp.sentAccount,
      roleName: name,
      pid: VexGlobal.PID,
      xiakeId: heroId,
      inviterAccount: VexGlobal.INVITER_ACCOUNT,
      inviteeUrl: VexGlobal.AVATAR,
      inviteeNick: VexGlobal.NICK,
    });
  }
}

/** Test servers tell their accounts apart by a server id in front. */
function withTestServer(account: string): string {
  const server = VexGlobal.IS_DEBUG_LOGIN ? VexGlobal.DEBUG_LOGIN_SRVID : '';
  return server ? `${server}-${account}` : account;
}

declare module '../core/data/registry/helpers' {
  interface Helpers {
    AccountHelp: typeof AccountHelp;
  }
}
provide('AccountHelp', AccountHelp);
