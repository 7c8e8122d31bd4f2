import { PBrole } from '../core/data/PBrole';
import { provide } from '../core/data/registry/helpers';
import { DebugPanel } from '../core/host/DebugPanel';
import { VexGlobal } from '../core/host/VexGlobal';
import { VexHttp } from '../core/net/VexHttp';
import { LocalData } from './LocalData';

const LAST_SERVER = 'lastSid';

/** `status` of a server that nobody may enter. */
export const SERVER_CLOSED = 4;

/** A game server as the login server lists it. */
export interface ServerRecord {
  readonly id: string;
  readonly sid: string;
  readonly name: string;
  status: number;
  /** Address of the game server. */
  readonly ip: string;
  /** Channel id; "0" and "" mean none. */
  readonly pid: string;
  /** Level of the player's role there; 0 when there is none. */
  readonly lv: number;
  readonly istest: number;
}

/** Green for an open server. */
export function statusColor(server: ServerRecord | null): string {
  return server && server.status !== SERVER_CLOSED ? '#a5cfbc' : '#7f8889';
}

/** The servers to choose from, and the chosen one. */
export class ServerHelp {
  static list: readonly ServerRecord[] = [];
  private static clientIp = '';
  private static selected: ServerRecord | null = null;

  /** Asks the login server; `done` hears whether there are servers now, unless its caller is gone. */
  static ask(path: string, caller: object, done: (usable: boolean) => void): void {
    const onAnswer = (answer: unknown) => done(ServerHelp.setList(String(answer)));
    const onFailure = () => {
      DebugPanel.write(`no server list from ${VexGlobal.LOGIN_IP + path}`);
      done(false);
    };
    VexHttp.Inst().sendPost(path, { ...VexGlobal.getBaseReportInfo() }, caller, onAnswer, onFailure);
  }

  /** Takes an answer of the login server; false when it names no server. */
  static setList(answer: string): boolean {
    const { client_ip, list } = parseAnswer(answer);
    const servers = list.flatMap((record) => readServer(record) ?? []);
    if (servers.length === 0) return false;
    ServerHelp.clientIp = text(client_ip);
    ServerHelp.list = servers;
    const lastSid = LocalData.getItem(LAST_SERVER);
    ServerHelp.choose(servers.find(({ sid }) => sid === lastSid) ?? servers[0]!);
    return true;
  }

  static GetSelectServer(): ServerRecord | null {
    return ServerHelp.selected;
  }

  /** Chooses a server, also for the next start. */
  static selectServer(server: ServerRecord): void {
    ServerHelp.choose(server);
    LocalData.setItem(LAST_SERVER, server.sid);
  }

  /** The server that the host itself names, in place of a list. */
  static selectHostServer(): ServerRecord | null {
    const record = VexGlobal.NET_SERVER_JSON;
    const server = record && readServer(record);
    if (!server) return null;
    ServerHelp.clientIp = text(record.login_ip);
    ServerHelp.selectServer(server);
    return server;
  }

  /** The player's own network address, as the login server sees it. */
  static getClientIp(): string {
    return ServerHelp.clientIp;
  }

  /** No server knows a role of this player. */
  static isNewPlayer(): boolean {
    return ServerHelp.list.every(({ lv }) => lv === 0);
  }

  /** The full address; what follows a "(" is a remark. */
  static getUrl(address: string): string {
    const bare = address.split('(')[0]!.trim();
    if (/^wss?:\/\//.test(bare)) return bare;
    return `${VexGlobal.USE_HTTPS ? 'wss' : 'ws'}://${bare}`;
  }

  /** Tells the login server the role's name and level, for the server list. */
  static reportName(): void {
    if (!VexGlobal.LOGIN_IP) return;
    const role = { rid: PBrole.getRid(), name: PBrole.getName(), lv: PBrole.getLV() };
    VexHttp.Inst().sendPost(VexHttp.reportName, { ...VexGlobal.getBaseReportInfo(), ...role });
  }

  private static choose(server: ServerRecord): void {
    ServerHelp.selected = server;
    VexGlobal.PID = server.pid && server.pid !== '0' ? server.pid : VexGlobal.PIDCURR;
  }
}

type Values = Readonly<Record<string, unknown>>;

function text(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

function parseAnswer(answer: string): { client_ip: unknown; list: readonly unknown[] } {
  let parsed: Values | null = null;
  try {
    parsed = JSON.parse(answer) as Values | null;
  } catch {
    DebugPanel.write('the server list cannot be read');
  }
  const list = parsed?.list;
  return { client_ip: parsed?.client_ip, list: Array.isArray(list) ? list : [] };
}

function readServer(record: unknown): ServerRecord | null {
  const values = (record ?? {}) as Values;
  const sid = text(values.sid);
  const ip = text(values.ip);
  if (!sid || !ip) return null;
  return {
    id: text(values.id),
    sid,
    name: text(values.name),
    status: Number(values.status) || 0,
    ip,
    pid: text(values.pid),
    lv: Number(values.lv) || 0,
    istest: Number(values.istest) || 0,
  };
}

declare module '../core/data/registry/helpers' {
  interface Helpers {
    ServerHelp: typeof ServerHelp;
  }
}
provide('ServerHelp', ServerHelp);
