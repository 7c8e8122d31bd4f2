/*
 * Builds flat records about the current role, its server and a purchase, for the host to read.
 * Nothing is kept here: each call reads the role store, the selected server, the host globals and
 * the server clock afresh, so a record is a snapshot of that moment. Purchase records find the
 * recharge id in `chongzhi` and follow its `eduid` into `chongzhiedu` for the amounts. The fuller
 * purchase record starts from the plain one and then adds fields or replaces them.
 */
import { PBrole, ROLE_HEROES } from '../core/data/PBrole';
import { TableMng } from '../core/data/TableMng';
import { VexGlobal } from '../core/host/VexGlobal';
import { ServerTime } from '../core/time/ServerTime';
import type { GC_1001 } from '../proto';
import { ServerHelp } from './ServerHelp';

/** A record for the host, under the host's own names. */
export type HostReport = Record<string, string | number>;

/**
 * Gives an empty string while no role is loaded; a hero id other than `ROLE_HEROES.man` counts as
 * 'w'.
 */
function sexOf(role: GC_1001 | null): string {
  if (!role) return '';
  return role.xiakeId === ROLE_HEROES.man ? 'm' : 'w';
}

function price(rechargeId: number): number {
  return TableMng.v_n('chongzhiedu', TableMng.v_n('chongzhi', rechargeId, 'eduid'), 'meijin');
}

/** What the host hears of the role, for its statistics and payments. */
export class RoleReportHelp {
  static GetRoleInfo(): GC_1001 | null {
    return PBrole.rBInfo;
  }

  static ReportInfo(): HostReport {
    const role = PBrole.rBInfo;
    const server = ServerHelp.GetSelectServer();
    // `serverid` is the role's own `svrIndex` here, whereas `ChargeInfoToPF` takes it from the
    // selected server's `sid`, which is a string.
    return {
      roleid: PBrole.getRid(),
      rolename: PBrole.getName(),
      serverid: role?.svrIndex ?? 0,
      servername: server?.name ?? '',
      id: server?.id ?? '',
      rolelv: PBrole.getLV(),
      createroletime: role?.createRoleTime ?? 0,
      roleviplevel: PBrole.getVipLv(),
      timestamp: ServerTime.GetServerTimeSec(),
      rolebalance: PBrole.getYB(),
      armyname: PBrole.getSect(),
      power: PBrole.getPower(),
      sex: sexOf(role),
    };
  }

  static ChargeInfo(rechargeId: number): HostReport {
    const role = PBrole.rBInfo;
    const report: HostReport = {
      openid: VexGlobal.OPENID,
      pid: VexGlobal.PIDCURR,
      sid: role?.svrIndex ?? 0,
      rid: PBrole.getRid(),
      createroletime: role?.createRoleTime ?? 0,
      money: TableMng.v_n('chongzhiedu', TableMng.v_n('chongzhi', rechargeId, 'eduid'), 'chongzhied'),
      gold: TableMng.v_n('chongzhi', rechargeId, 'yuanbao'),
      productid: rechargeId,
      dev: VexGlobal.DEV,
      system: VexGlobal.GetDevForServer(),
      t: ServerTime.GetServerTimeSec(),
    };
    // Elsewhere the key `fee` is absent from this record, not 0.
    if (VexGlobal.PLAT_FANTI || VexGlobal.PLAT_YUENAN) report.fee = price(rechargeId);
    return report;
  }

  static ChargeInfoToPF(rechargeId: number): HostReport {
    const server = ServerHelp.GetSelectServer();
    // The spread must stay first, because later keys win: `fee` is set here on every platform,
    // whatever `ChargeInfo` did.
    return {
      ...RoleReportHelp.ChargeInfo(rechargeId),
      timestamp: ServerTime.GetServerTimeSec(),
      rolelv: PBrole.getLV(),
      viplv: PBrole.getVipLv(),
      rolename: PBrole.getName(),
      serverid: server?.sid ?? '',
      servername: server?.name ?? '',
      id: server?.id ?? '',
      desc: TableMng.v_s('chongzhi', rechargeId, 'desc'),
      productname: TableMng.v_s('chongzhi', rechargeId, 'name'),
      eduid: TableMng.v_n('chongzhi', rechargeId, 'eduid'),
      fee: price(rechargeId),
    };
  }
}
