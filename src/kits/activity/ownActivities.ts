/*
 * Builds the entries of the activity bar anew on each call of getOtherData() and keeps nothing in
 * between. The client's own features come first, then the server's timed icons, the system that
 * opens next, and TheOne last. Each source gives an array that is empty when it has nothing to
 * show, so the parts can simply be spread together. Helpers fetched with use() may be absent and
 * then add nothing.
 */
import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { VexGlobal } from '../../core/host/VexGlobal';
import { ServerTime } from '../../core/time/ServerTime';
import { SysId } from '../../defs/SysId';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { PBroleSys } from '../../login/PBroleSys';
import { PBsaiji } from '../../state/season/PBsaiji';
import { SaijiHelp } from '../../state/season/SaijiHelp';
import { PBpaimai } from '../../state/trade/PBpaimai';
import { OnLineHelp } from '../../state/welfare/OnLineHelp';
import { ActivityText, roleOther, type SpeActivityInfo, type TopActivity } from './MainTopActivityInfo';
import { filterPlatform, filterSameParent, OVERSEAS_ICON } from './serverIcons';

const QUESTIONNAIRE = 93;

function entry(id: number, endTime = 0, speActivity?: SpeActivityInfo): TopActivity {
  return { id, startTime: 0, endTime, params: roleOther, zj: 0, speActivity };
}

function isOpen(id: number): boolean {
  return SysOpenMng.gInst().checkOpenSys(id, false);
}

/** The entries of the activity bar that aren't activities of the server: features that put themselves there. */
export function getOtherData(): TopActivity[] {
  // Kept in a variable because it is both output and filter: while SysId.CHARGE is open, a server
  // icon with that id is dropped and the own entry stays.
  const own = ownEntries();
  // A system that puts itself there needs no second icon for what the server lists below it.
  const listed = serverIcons().filter(({ id }) => !own.some((other) => other.id === id));
  return [
    ...own,
    ...listed,
    ...preview(),
    ...(use('TheOneHelp')?.isMainShowIcon() ? [entry(SysId.THEONE, 0, { theoneFlag: true })] : []),
  ];
}

/**
 * The order here is the order in the list. A negative PBpaimai.paimaiStatus is raised to 0, which
 * means no end time.
 */
function ownEntries(): TopActivity[] {
  return [
    ...encounters(),
    ...season(),
    ...(PBroleSys.showQuestion ? [entry(SysId.YOUJIANG_WENDA)] : []),
    ...(isOpen(SysId.CHARGE) ? [entry(SysId.CHARGE)] : []),
    ...jianghuWars(),
    ...(OnLineHelp.isMainShowIcon() ? [entry(SysId.ON_LINE_REWARD, 0, { onlineFlag: true })] : []),
    ...giftPack(),
    ...jianghuTasks(),
    ...(isOpen(SysId.PAI_MAI) ? [entry(SysId.PAI_MAI, Math.max(0, PBpaimai.paimaiStatus))] : []),
  ];
}

function encounters(): TopActivity[] {
  const count = use('PBqiyu')?.getQiYuNum() ?? 0;
  return count > 0 ? [entry(SysId.QIYU, 0, { showType: ActivityText.encounters })] : [];
}

function season(): TopActivity[] {
  const { seasonInfo, season } = PBsaiji;
  if (!seasonInfo || !SaijiHelp.isMainShowIcon()) return [];
  const showType = season.phase === 'over' ? ActivityText.seasonOver : ActivityText.season;
  // `season.left` counts from now, so it is added to the server time: at 1000 with 60 left, the
  // end is 1060.
  const endTime = ServerTime.GetServerTimeSec() + season.left;
  // entry() sets startTime to 0, so the real start has to come after the spread.
  return [{ ...entry(SaijiHelp.getFuncId(), endTime, { showType }), startTime: seasonInfo.startTime }];
}

function jianghuWars(): TopActivity[] {
  const jianghu = use('PBjianghu');
  const shown: TopActivity[] = [];
  if (jianghu?.getWarOrderIcon().status) {
    shown.push(entry(SysId.JIANGHU_ORDER, 0, { showType: ActivityText.warOrder, isCheckLv: true }));
  }
  if (jianghu?.getWarLaiXiIcon().status) {
    shown.push(entry(SysId.JIANGHU_LaiXi, 0, { showType: ActivityText.raid, isCheckLv: true }));
  }
  return shown;
}

const PAID_PACK = 2;

function giftPack(): TopActivity[] {
  const pack = use('PBxianshilibao')?.getIcon();
  if (!pack) return [];
  // What is paid waits without an end.
  return [entry(SysId.XIANSHI_LIBAO, pack.state === PAID_PACK ? 0 : pack.expire)];
}

function jianghuTasks(): TopActivity[] {
  const shown: TopActivity[] = [];
  if (use('PBjianghubigwar')?.getIcon()?.status) {
    shown.push(entry(SysId.JIANGHU_BIG_WAR, 0, { showType: ActivityText.bigWar, isCheckLv: true }));
  }
  if (use('PBjianghuplustask')?.getIcon()?.status) {
    shown.push(entry(SysId.JIANGHU_PLUS_TASK, 0, { showType: ActivityText.mapTask, isCheckLv: true }));
  }
  return shown;
}

/** The timed icons that the server lists for the role. */
function serverIcons(): TopActivity[] {
  const icons = PBroleSys.copyDynIconData(false);
  // Added before the filters, so the platform rules still decide on it: with TISHEN_RECHANGE_TAG
  // set it drops out again. If the server lists it too, filterSameParent() leaves one icon.
  if (VexGlobal.PLAT_FANTI) icons.push({ id: OVERSEAS_ICON, cnt: 1, leftTime: 0 });
  // Platform filtering comes first; otherwise a hidden child that ends soonest could take the
  // place of its visible siblings.
  return filterSameParent(filterPlatform(icons))
    .filter(({ id }) => id !== QUESTIONNAIRE || VexGlobal.SHOW_DIAOCHA_WENJUAN)
    .map(({ id, leftTime }) => entry(id, leftTime));
}

/** The system that opens next. */
function preview(): TopActivity[] {
  const next = PBroleSys.sysPreview;
  if (!next || next.id <= 0) return [];
  // The id is that of the system to be opened, looked up from the preview's row, and endTime holds
  // the moment it begins.
  return [entry(TableMng.v_n('yugao', next.id, 'openId'), next.nextBeginTime, { isPreview: true })];
}
