import { SysId } from '../../defs/SysId';
import { ConstHelp } from '../data/ConstHelp';
import { use } from '../data/registry/helpers';
import { GameUtil } from '../text/GameUtil';
import { Lang } from '../text/Lang';
import { ServerTime } from './ServerTime';

export enum SlotState {
  unbigin = 0,
  inprog = 1,
  end = 2,
}

export enum SlotLoopType {
  /** Every day. */
  day = 0,
  /** On the listed week days. */
  week = 1,
  /** On one week day, moved to its next occurrence. */
  duorenleit = 2,
}

/** Row of table `const` with the week day and the window of the weekly challenge. */
const WEEKLY_CHALLENGE = 1079;

/** One window of time in which a system is open. Week days run from 1 for Monday to 7 for Sunday. */
export class OpenTimeSlot {
  beginStr = '';
  endStr = '';
  beginTime = 0;
  endTime = 0;
  tsArrive = SlotState.unbigin;
  loopType = SlotLoopType.day;
  weeks: readonly number[] = [];
  nowweek = 0;
  /** `getSlot` shows the slot as the next day's. */
  isTomorrow = false;

  constructor(readonly para: unknown = null) {}

  /**
   * Appends the slots of a table text: windows such as "12:00_13:00", joined by ","; in front of them may stand the week
   * days and a "|".
   */
  static parseMoreSlot(text: string, list: OpenTimeSlot[], para: unknown, sysId = 0): void {
    if (sysId === SysId.PEAKARENA) {
      parsePeakArena(use('SysOpenMng')?.gInst().getOpenTime(sysId) ?? '', list, para);
      return;
    }
    const [windows = '', days] = text.split('|').reverse();
    const weeks = days === undefined ? [] : days.split(',').map(Number);
    for (const window of windows.split(',')) {
      const fields = window.split('_');
      const slot = new OpenTimeSlot(para);
      slot.weeks = weeks;
      const begin = sysId === SysId.FACTION_BOSS ? fields.at(-2) : fields[0];
      slot.parse(begin ?? '', fields.at(-1) ?? '', days === undefined ? SlotLoopType.day : SlotLoopType.week);
      list.push(slot);
    }
  }

  /** The slot to show: the running one, else the next of today, else the first as tomorrow's. */
  static getSlot(list: OpenTimeSlot[]): OpenTimeSlot | undefined {
    list.sort((a, b) => a.beginTime - b.beginTime);
    const slot =
      list.find(({ tsArrive }) => tsArrive === SlotState.inprog) ??
      list.find(({ tsArrive }) => tsArrive === SlotState.unbigin);
    const shown = slot ?? list[0];
    if (shown) shown.isTomorrow = !slot;
    return shown;
  }

  /** The weekly challenge: 0 and its end while it runs, else 1 and when it comes next. */
  static yongChg(): [state: 0 | 1, time: number] {
    const [day, window = ''] = ConstHelp.getConstString(WEEKLY_CHALLENGE).split(',');
    const [begin = '', end = ''] = window.split('_');
    const slot = new OpenTimeSlot();
    slot.weeks = [Number(day)];
    slot.parse(begin, end, SlotLoopType.week);
    if (slot.tsArrive === SlotState.inprog) return [0, slot.endTime];
    if (slot.tsArrive === SlotState.unbigin) return [1, slot.beginTime];
    const daysSince = (today() - Number(day) + 7) % 7;
    return [1, ServerTime.GetServerTimeZero() + (7 - daysSince) * ServerTime.getOneDayMs()];
  }

  static getDistServerTimeHMS(time: number): string {
    const left = ServerTime.changeTime(time) - ServerTime.GetServerTime();
    return ServerTime.toClockHMS(Math.max(left, 0) / 1000);
  }

  /** Sets the times, written "hour:minute", and whether the slot runs now. */
  parse(begin: string, end: string, loopType = SlotLoopType.day): void {
    this.beginStr = begin;
    this.endStr = end;
    this.loopType = loopType;
    const zero = ServerTime.GetServerTimeZero();
    this.beginTime = zero + ServerTime.getStrToMinute(begin);
    this.endTime = zero + ServerTime.getStrToMinute(end);
    this.tsArrive = this.stateNow();
    if (loopType === SlotLoopType.week && !this.weeks.includes(today())) this.tsArrive = SlotState.end;
    if (loopType === SlotLoopType.duorenleit) this.moveToWeekDay();
  }

  /** When a slot that doesn't run begins: "今天20:00", or with `kind` 1 "今天20:00开启". */
  getBeginShow(kind: 0 | 1 = 0): string {
    const suffix = kind === 1 ? '_open' : '';
    const text = Lang.v('common', this.beginDayKey() + suffix);
    return kind === 1 ? GameUtil.format(text, this.beginStr) : text + this.beginStr;
  }

  private beginDayKey(): string {
    const tomorrow = ServerTime.GetServerTimeZero() + ServerTime.getOneDayMs();
    if (this.loopType === SlotLoopType.duorenleit && this.beginTime >= tomorrow) return `zhou${this.nowweek}`;
    if (this.loopType === SlotLoopType.week && this.weeks.length > 0 && this.tsArrive !== SlotState.unbigin) {
      return `zhou${this.weeks.find((day) => day > today()) ?? this.weeks[0]}`;
    }
    return this.isTomorrow ? 'tomday' : 'tday';
  }

  private stateNow(): SlotState {
    const now = ServerTime.GetServerTime();
    if (now < this.beginTime) return SlotState.unbigin;
    return now < this.endTime ? SlotState.inprog : SlotState.end;
  }

  private moveToWeekDay(): void {
    let days = (this.nowweek - today() + 7) % 7;
    if (days === 0 && this.tsArrive === SlotState.end) days = 7;
    if (days === 0) return;
    this.tsArrive = SlotState.unbigin;
    this.beginTime += days * ServerTime.getOneDayMs();
    this.endTime += days * ServerTime.getOneDayMs();
  }
}

function today(): number {
  return ServerTime.getWeekDay(ServerTime.GetServerTime());
}

/** Ranges of week days, "|", and a window for each range: "1_3,4_7|12:00_13:00,20:00_21:00". */
function parsePeakArena(text: string, list: OpenTimeSlot[], para: unknown): void {
  const [ranges = [], windows = []] = text.split('|').map((part) => part.split(','));
  for (const [index, range] of ranges.entries()) {
    const [first = 0, last = first] = range.split('_').map(Number);
    const [begin = '', end = ''] = (windows[index] ?? '').split('_');
    for (let day = first; day <= last; day++) {
      const slot = new OpenTimeSlot(para);
      slot.nowweek = day;
      slot.parse(begin, end, SlotLoopType.duorenleit);
      list.push(slot);
    }
  }
}
