import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import { SysId } from '../../defs/SysId';
import { PBroleSys } from '../../login/PBroleSys';
import { SaijiHelp } from '../../state/season/SaijiHelp';
import { PBpaimai } from '../../state/trade/PBpaimai';
import { OnLineHelp } from '../../state/welfare/OnLineHelp';
import type { MainTopActivityUI } from './MainTopActivity.ui';
import { ActivityText, type MainTopActivityInfo, roleOther, type TopActivity } from './MainTopActivityInfo';

/** Seconds of a unit, how many make the next larger one, and its word. */
const UNITS = [
  [86400, Number.POSITIVE_INFINITY, 'time_day'],
  [3600, 24, 'time_hour'],
  [60, 60, 'time_minute'],
  [1, 60, 'time_second'],
] as const;
/** So many Chinese characters can be read below an icon; digits and other letters are half as wide. */
const ROOM_BELOW_ICON = 4.5;
/** One Chinese character, or a whole word of another language. */
const UNIT = String.raw`\s*(?:\p{Script=Han}|(?:(?!\p{Script=Han})[\p{L}\p{M}])+)`;
const NOTHING_OF = new RegExp(String.raw`^0${UNIT}\s*(?=\d)`, 'u');
const TWO_UNITS = new RegExp(String.raw`^(\d+${UNIT})\s*\d+${UNIT}`, 'u');
const UNTIL_END = /后结束$/;
/** `paimaiStatus` while the auction runs. */
export const AUCTION_RUNS = -1;

const fits = (time: string): boolean =>
  (time.length + time.replaceAll(/[^\p{Script=Han}]/gu, '').length) / 2 <= ROOM_BELOW_ICON;

/** Of a time that is too long only the larger unit stays, and then only the time. */
export function belowIcon(time: string): string {
  if (fits(time)) return time;
  const short = time.replace(NOTHING_OF, '').replace(TWO_UNITS, '$1');
  return fits(short) ? short : short.replace(UNTIL_END, '');
}

/** Writes the time text below an icon; true when the entry has run out. */
export function updateTimeShow(entry: MainTopActivityInfo, layout: MainTopActivityUI): boolean {
  const { speActivity } = entry;
  if (speActivity?.isPreview) showPreView(layout);
  else if (speActivity?.onlineFlag) OnLineHelp.showOnLineView(layout);
  else if (speActivity?.theoneFlag) use('TheOneHelp')?.showMainIconText(layout);
  else {
    const text = stateText(speActivity?.showType) ?? systemText(entry.funcId) ?? countdown(entry.actInfo);
    if (text === null) return true;
    layout.lb_time.text = text;
  }
  return false;
}

/** How long until a time in server seconds, in its two largest units: "2时5分后". */
export function timeDesShow(time: number): string {
  const left = Math.max(0, time - ServerTime.GetServerTimeSec());
  const largest = UNITS.findIndex(([seconds]) => left >= seconds || seconds === 1);
  const parts = UNITS.slice(largest, largest + 2).map(([seconds, cycle, key], index) => {
    const count = Math.floor(left / seconds) % cycle;
    return count > 0 || index === 0 ? count + Lang.v('common', key) : '';
  });
  return parts.join('') + Lang.v('common', 'time_ho');
}

export function showPreView(layout: MainTopActivityUI): void {
  const preview = PBroleSys.sysPreview;
  if (!preview || preview.id <= 0) return;
  if (preview.status === 1) layout.lb_time.text = Lang.v('common', 'jingxingz');
  else if (preview.nextBeginTime > ServerTime.GetServerTimeSec()) layout.lb_time.text = opensIn(preview.nextBeginTime);
}

function opensIn(time: number): string {
  return GameUtil.format(Lang.v('common', 'xxshijhk'), timeDesShow(time));
}

function stateText(showType: ActivityText | undefined): string | undefined {
  switch (showType) {
    case ActivityText.encounters:
      return String(use('PBqiyu')?.getQiYuNum() ?? 0);
    case ActivityText.warOrder:
      return use('PBjianghu')?.getWarOrderIcon().str ?? '';
    case ActivityText.raid:
      return use('PBjianghu')?.getWarLaiXiIcon().str ?? '';
    case ActivityText.seasonOver:
      return Lang.v('saiji', 'saijiOver');
    case ActivityText.bigWar:
      return use('PBjianghubigwar')?.getIcon()?.str ?? '';
    case ActivityText.mapTask:
      return use('PBjianghuplustask')?.getIcon()?.str ?? '';
    default:
      return undefined;
  }
}

function systemText(sysId: number): string | undefined {
  if (sysId === SysId.PAI_MAI) {
    const start = PBpaimai.paimaiStatus;
    if (start === AUCTION_RUNS) return Lang.v('paimai', 'paimaizhong');
    return start > 0 ? opensIn(start) : '';
  }
  const isSeason = sysId === SysId.SAIJI_1 || sysId === SysId.SAIJI_2;
  const isOver = isSeason && SaijiHelp.getSaijiLeftTime() <= 0;
  return isOver ? Lang.v('saiji', 'saijiOver') : undefined;
}

/** The time left, "" without an end; null when it is over. */
function countdown({ id, endTime, params, zj }: TopActivity): string | null {
  if (endTime <= 0) return '';
  if (endTime <= ServerTime.GetServerTimeSec()) return null;
  const isTimed = params !== roleOther && zj <= 0;
  return isTimed && TableMng.v_n('activity', id, 'xssj') === 1 ? '' : ServerTime.distServerTimeStr(endTime);
}
