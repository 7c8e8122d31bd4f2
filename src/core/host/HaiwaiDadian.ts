/*
 * Passes numbered milestones to the analytics of the host page. An event comes from the server
 * through `sendDataBySrv`, or from game code through the `ft_evt` and `yn_evt` functions, which do
 * nothing unless the switch of their build is on. Both paths first mark the id in the set
 * `PBrole.haiwaiDadian`, then look up its names in the table of the build and call the host for
 * each service that has one. Events raised by the client also go to the server, unless their entry
 * says false.
 */
import { PBrole } from '../data/PBrole';
import { TableMng } from '../data/TableMng';
import { requestEach } from '../net/request';
import { GameUtil } from '../text/GameUtil';
import { callHost } from './Host';
import { VexGlobal } from './VexGlobal';

/** The analytics services, in the order of their type numbers. */
const SERVICES = ['adjust', 'facebook', 'firebase'] as const;

/** Milestones that the overseas builds report to the host's analytics, each once for a role. */
export class HaiwaiDadian {
  // Traditional build
  static readonly ft_evt1 = traditional(1);
  static readonly ft_evt2 = traditional(2);
  static readonly ft_evt3 = traditional(3);
  static readonly ft_evt4 = traditional(4);
  static readonly ft_evt5 = traditional(5);
  static readonly ft_evt6 = traditional(6);
  static readonly ft_evt7 = traditional(7);
  static readonly ft_evt8 = traditional(8);
  static readonly ft_evt25 = traditional(25);
  static readonly ft_evt27 = traditional(27);
  static readonly ft_evt28 = traditional(28);
  /**
   * With false the host hears of the event but the server doesn't.
   */
  static readonly ft_evt29 = traditional(29, false);
  static readonly ft_evt30 = traditional(30, false);
  static readonly ft_evt31 = traditional(31, false);
  // Vietnamese build
  static readonly yn_evt1 = vietnamese(1);
  static readonly yn_evt2 = vietnamese(2);
  static readonly yn_evt3 = vietnamese(3);
  static readonly yn_evt4 = vietnamese(4);
  static readonly yn_evt5 = vietnamese(5);
  static readonly yn_evt6 = vietnamese(6);
  static readonly yn_evt7 = vietnamese(7);
  static readonly yn_evt8 = vietnamese(8, false);
  static readonly yn_evt9 = vietnamese(9, false);
  static readonly yn_evt10 = vietnamese(10, false);
  static readonly yn_evt11 = vietnamese(11);
  static readonly yn_evt25 = vietnamese(25);
  static readonly yn_evt29 = vietnamese(29);
  static readonly yn_evt30 = vietnamese(30);

  /** The server asks for an event, so it need not hear of it again. */
  static sendDataBySrv(id: number): void {
    if (!VexGlobal.PLAT_FANTI && !VexGlobal.PLAT_YUENAN) return;
    if (!markHandled(id)) return;
    console.log('服务端返回海外要打点上报id=》', id);
    sendToHost(id);
  }

  static clientSend(id: number, tellServer = true): void {
    if (!markHandled(id)) return;
    console.log('客户端主动海外要打点上报id=》', id);
    sendToHost(id);
    if (tellServer) requestEach(1044, { id });
  }

  static clientSend_FT(id: number, tellServer = true): void {
    if (VexGlobal.PLAT_FANTI) HaiwaiDadian.clientSend(id, tellServer);
  }

  static clientSend_YN(id: number, tellServer = true): void {
    if (VexGlobal.PLAT_YUENAN) HaiwaiDadian.clientSend(id, tellServer);
  }
}

/**
 * Without a second argument `tellServer` is undefined, and the default of `clientSend_FT` makes it
 * true. The class is looked up only when the event fires, because it isn't ready yet while its own
 * fields are being set.
 */
function traditional(id: number, tellServer?: boolean): () => void {
  return () => HaiwaiDadian.clientSend_FT(id, tellServer);
}

function vietnamese(id: number, tellServer?: boolean): () => void {
  return () => HaiwaiDadian.clientSend_YN(id, tellServer);
}

/** False for an event that this role has reported before. */
function markHandled(id: number): boolean {
  // Without the set nothing is sent and nothing remembered, so a later call can still succeed.
  const handled = PBrole.haiwaiDadian;
  if (!handled || handled.has(id)) return false;
  handled.add(id);
  return true;
}

function sendToHost(id: number): void {
  const table = VexGlobal.PLAT_YUENAN ? 'dadian_yuenan' : 'dadian_fanti';
  // The type is taken before the filter, so it stays the place in `SERVICES`: names for adjust and
  // firebase alone give the types 0 and 2.
  const events = SERVICES.map((service, type) => ({ type, name: TableMng.v_s(table, id, service) })).filter(
    ({ name }) => name !== '',
  );
  for (const event of events) callHost('sendFBGameEvent', JSON.stringify(event));
  // The id stays marked all the same, and `clientSend` still tells the server.
  if (events.length === 0) return;
  const eventName = TableMng.v_s(table, id, 'evtname');
  console.log(GameUtil.format('海外打点id={0},事件名字={1},描述={2}', id, eventName, TableMng.v_s(table, id, 'desc')));
}
