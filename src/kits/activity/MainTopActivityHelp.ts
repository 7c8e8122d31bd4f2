import { use } from '../../core/data/registry/helpers';
import { say } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { VexGlobal } from '../../core/host/VexGlobal';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import { SysId } from '../../defs/SysId';
import { RedTipMng } from '../../framework/RedTipMng';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { PBroleSys } from '../../login/PBroleSys';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';
import { getRealOpenId, MainTopActivityInfo, type TopActivity } from './MainTopActivityInfo';
import { getOtherData } from './ownActivities';
import { residentBtn } from './serverIcons';

/** Systems that live on recharging; builds without recharge leave them out. */
const RECHARGE_SYSTEMS: ReadonlySet<number> = new Set([
  105, 100, 98, 112, 114, 119, 122, 123, 124, 125, 10122, 10123, 10124, 10125, 10127, 10128, 10129, 10130, 10131, 10142,
  10153, 10154,
]);

/** Systems that their icon opens in a way of its own. */
const OPENED_BY_ICON: ReadonlySet<number> = new Set([SysId.JIE_YI, SysId.CHARGE]);

/** Systems whose icon is red for any of their children too. */
const RED_WITH_CHILDREN: ReadonlySet<number> = new Set([
  SysId.ACTIVITY_CCFL_SYS,
  SysId.CHARGE,
  SysId.ACTIVITY_TQ_SYS,
  SysId.ACTIVITY_SD_SYS,
  SysId.ACTIVITY_FULI,
]);

/** The rules of the activity bar: what it shows, in which order, and which icon is red. */
export class MainTopActivityHelp {
  /** Everything that is running or about to start. */
  static gather(): MainTopActivityInfo[] {
    const records: TopActivity[] = [
      ...MainTopActivityHelp.filterResidentBtnChild(ActivityHelp.getXianShiActList()),
      ...MainTopActivityHelp.filterResidentBtnChild(ActivityHelp.getDayActList()),
      ...getOtherData(),
    ];
    return MainTopActivityHelp.GetMTRBtnInfoData(records).sort((a, b) => a.sortIndex - b.sortIndex);
  }

  static filterResidentBtnChild(records: readonly TopActivity[]): TopActivity[] {
    const systems = SysOpenMng.gInst();
    return records.filter((record) => !residentBtn.includes(systems.getParentId(getRealOpenId(record))));
  }

  static GetMTRBtnInfoData(records: readonly TopActivity[]): MainTopActivityInfo[] {
    const systems = SysOpenMng.gInst();
    const entries = records
      .map((record) => new MainTopActivityInfo(record))
      .filter(({ speActivity, funcId }) =>
        speActivity?.isCheckLv ? systems.normalOpenCondLv(funcId, false) : systems.checkOpenSys(funcId, false),
      )
      .filter(({ funcId }) => OPENED_BY_ICON.has(funcId) || systems.hasOpener(funcId));
    return MainTopActivityHelp.tishenFilter(entries);
  }

  static tishenFilter(entries: readonly MainTopActivityInfo[]): MainTopActivityInfo[] {
    if (!VexGlobal.noChongzhi()) return [...entries];
    return entries.filter(({ funcId }) => {
      if (funcId === SysId.CHARGE && VexGlobal.iosNoChongzhi) return false;
      return !RECHARGE_SYSTEMS.has(funcId) && SysOpenMng.gInst().readTbValue(funcId, 'chongzlx') !== '1';
    });
  }

  static getRedStatus(sysId: number): boolean {
    if (RED_WITH_CHILDREN.has(sysId)) return RedTipMng.getRedStatusAndChild(sysId);
    switch (sysId) {
      case SysId.ACTIVITY_FENG_KUANG:
      case SysId.ACTIVITY_WEI_XIN:
        return use('YunyingRedHelp')?.getALLRedStatus(sysId) ?? false;
      case SysId.XIANSHI_LIBAO:
        return use('PBxianshilibao')?.getIconRed() ?? false;
      case SysId.JIE_YI:
        return true;
      case SysId.SAIJI_1:
      case SysId.SAIJI_2:
        return RedTipMng.getRedStatus1(SysOpenMng.gInst().getChildOpenId(sysId));
      default:
        return RedTipMng.getRedStatus1([
          sysId,
          ...PBroleSys.getDynIconChildIds(sysId),
          ...ActivityHelp.getXianShiChildren(sysId),
        ]);
    }
  }

  /** A tap on the icon of an announced system; true when there is nothing to open yet. */
  static clickPreView({ speActivity, funcId }: MainTopActivityInfo): boolean {
    if (!speActivity?.isPreview || funcId === SysId.FLY_RACE) return false;
    const preview = PBroleSys.sysPreview;
    if (!preview || preview.id <= 0) return true;
    const { status, nextBeginTime } = preview;
    const isWaiting = status === 0 && (nextBeginTime === 0 || nextBeginTime > ServerTime.GetServerTimeSec());
    if (isWaiting) say(Lang.v('common', 'huodwkq'));
    return isWaiting;
  }

  /** The picture under `res/icon/activity/` for a system, or "". */
  static iconOf(sysId: number): string {
    const icon = SysOpenMng.gInst().iconSysRT(sysId);
    return icon && sysId === SysId.WENJUAN_PINGTAI ? MainTopActivityHelp.getWenJuanIcon() : icon;
  }

  /** The questionnaire's picture changes with the days since the server opened: "5" = from day 5, "1_4" = day 1 to 4. */
  static getWenJuanIcon(): string {
    const rows = TableMng.getTB('channel')?.aIds ?? [];
    const today = ServerTime.getKaifuDay();
    const row = rows.find((id) => {
      const [from = 0, to = Number.POSITIVE_INFINITY] = TableMng.v_s('channel', id, 'day').split('_').map(Number);
      return from <= today && today <= to;
    });
    return TableMng.v_s('channel', row ?? rows.at(-1) ?? '', 'icon');
  }
}
