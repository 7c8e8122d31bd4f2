/*
 * Reads from the configuration tables whether a game system is open, words the reason if it isn't,
 * and calls its opener if it is. Ids from 10000 up live in `openchild`, lower ones in `open`, and
 * a child borrows its opener and icons from its parent. Level, server day and special condition
 * are tested in that order, and the first failure ends the check. Weekday and time windows are a
 * separate question that `OpenSys` doesn't ask, so callers who care must ask it themselves.
 */
import { ConstHelp } from '../core/data/ConstHelp';
import { PBrole } from '../core/data/PBrole';
import { EventMng } from '../core/data/registry/EventMng';
import { provide } from '../core/data/registry/helpers';
import { findOpener, UIOpen } from '../core/data/registry/openers';
import { say } from '../core/data/registry/prompts';
import { TableMng } from '../core/data/TableMng';
import { GameUtil } from '../core/text/GameUtil';
import { Lang } from '../core/text/Lang';
import { sayOf } from '../core/text/sayOf';
import { ServerTime } from '../core/time/ServerTime';
import { SysId } from '../defs/SysId';
import type { FieldOf } from '../defs/Tables';

type OpenColumn = FieldOf<'open' | 'openchild'>;

const CHILD_IDS_FROM = 10000;
const PEAK_ARENA_TIMES = 462;

const fly = sayOf('common');

/** Decides whether a game system is open for the player, says why not, and opens it. */
export class SysOpenMng {
  private static inst: SysOpenMng | null = null;

  readonly childMix = CHILD_IDS_FROM;

  static gInst(): SysOpenMng {
    SysOpenMng.inst ??= new SysOpenMng();
    return SysOpenMng.inst;
  }

  OpenSys(id: number, argument?: unknown): void {
    const isChild = id >= this.childMix;
    const name = this.ownOrParent(id, 'func');
    // Tested before the opener is looked up, so a closed system tells its rule and not that the
    // opener is lacking.
    if (!this.checkOpenSys(id)) return;
    const opener = findOpener(name);
    if (!opener) {
      console.log('UIOpen还没函数: ', id, '==>', name);
      say(Lang.v('common', 'xitwkf'));
      return;
    }
    console.log('将要打开系统==》', name, '=>', id);
    // Several children can share the parent's opener, so a child passes its own id to be told
    // apart; the caller's argument is dropped then.
    opener(isChild ? id : argument);
    EventMng.instance.event(EventMng.SystemEntered, id);
  }

  /** Whether there is anything to open; otherwise a touch only tells that the place is closed. */
  hasOpener(id: number): boolean {
    return findOpener(this.ownOrParent(id, 'func')) !== undefined;
  }

  /** Open by level, server day and special condition; with `tip` the player sees the first rule that fails. */
  checkOpenSys(id: number, tip = true): boolean {
    return this.normalOpenCond(id, tip) && this.speOpenCond(id, tip);
  }

  /**
   * Level first, then day, with at most one tip. A system due on day 7 has 2 days missing on
   * server day 5.
   */
  normalOpenCond(id: number, tip = true): boolean {
    if (!this.normalOpenCondLv(id, tip)) return false;
    const missing = this.missingDays(id);
    if (missing > 0 && tip) fly('dayOpen', missing);
    return missing <= 0;
  }

  normalOpenCondLv(id: number, tip = true): boolean {
    const level = this.readNumber(id, 'lv');
    // A level of 0 means no limit.
    const isOpen = level === 0 || PBrole.getLV() >= level;
    if (!isOpen && tip) fly('openlv', level);
    return isOpen;
  }

  speOpenCond(id: number, tip = true): boolean {
    const condition = this.readTbValue(id, 'testj');
    // An empty condition is met, and so is one for which no `OpenSpeCond` is registered or which
    // it answers with nothing.
    return !condition || (UIOpen.OpenSpeCond?.(condition, tip) ?? true);
  }

  /** Why the system is closed, or "". */
  getOpenDes(id: number): string {
    // Same order as `checkOpenSys` but without tips, so the text matches the rule that a touch
    // would report.
    if (!this.normalOpenCondLv(id, false)) {
      return GameUtil.format(Lang.v('common', 'openlv'), this.readNumber(id, 'lv'));
    }
    const missing = this.missingDays(id);
    if (missing > 0) return GameUtil.format(Lang.v('common', 'dayOpen'), missing);
    const condition = this.readTbValue(id, 'testj');
    return condition ? (UIOpen.OpenSpeGetWord?.(condition) ?? '') : '';
  }

  /** Whether the weekday and time windows of the system admit now. */
  getSysOpenWeekTimeStatus(id: number, tip = false): boolean {
    // Written as weekdays, a bar, then periods: `6,7|20:00_21:00`. Without a bar the whole text is
    // periods, and with nothing before the bar each weekday will do.
    const windows = this.getOpenTime(id);
    const parts = windows.split('|');
    const periods = parts.at(-1) ?? '';
    if (parts.length > 1 && parts[0]) {
      const [isToday, names] = this.getOpenWeekDayStatus(parts[0].split(',').map(Number));
      if (!isToday && tip) fly('time_week', names);
      // On a wrong weekday the hours are not looked at, so the player gets one tip only.
      if (!isToday) return false;
    }
    if (!periods) return true;
    const [isNow, text] = this.getOpenTimeStatus(periods);
    if (!isNow && tip) fly('time_period', text);
    return isNow;
  }

  getOpenWeekDayStatus(days: readonly number[]): [isToday: boolean, names: string] {
    const names = days.map((day) => Lang.v('common', `zhou${day}`)).join('、');
    return [days.includes(ServerTime.getWeekDay(ServerTime.GetServerTime())), names];
  }

  getOpenTimeStatus(periods: string): [isNow: boolean, text: string, index: number] {
    // A text of one character or none sets no limit. The index is -1 here although the time fits,
    // so callers must go by `isNow`.
    if (periods.length <= 1) return [true, '', -1];
    // The first period that fits gives the index, also if several overlap.
    const index = periods.split(',').findIndex((period) => {
      const [start = '', end = ''] = period.split('_');
      return ServerTime.getInTimeStatus(start, end);
    });
    // The text lists all periods, not just the one that fits: `20:00_21:00` becomes `20:00-21:00`.
    return [index >= 0, periods.replaceAll('_', '-'), index];
  }

  getOpenTime(id: number): string {
    // This one system takes its periods from a constant instead of its table row.
    return id === SysId.PEAKARENA ? ConstHelp.getConstString(PEAK_ARENA_TIMES) : this.readTbValue(id, 'time');
  }

  /** The role's level with which the system opens. */
  openLevel(id: number): number {
    return Number(this.readTbValue(id, 'lv'));
  }

  readTbValue(id: number, column: OpenColumn): string {
    return TableMng.v_s(this.getTbName(id), id, column);
  }

  getTbName(id: number): 'open' | 'openchild' {
    return id >= this.childMix ? 'openchild' : 'open';
  }

  /** The systems below this one: children, systems that name it as parent, and shop tabs that share its red dot. */
  getChildOpenId(id: number): number[] {
    // Top-level rows may carry 0 as `parentId`, so an id of 0 would otherwise gather them as
    // children.
    if (!id) return [];
    const parent = String(id);
    // Ids are compared as whole texts: `5,9` contains 5, but `15` doesn't. A system found in more
    // than one way is listed more than once.
    return [
      ...this.rowsWhere('openchild', 'parent', (value) => value === parent),
      ...this.rowsWhere('open', 'parentId', (value) => value === parent),
      ...this.rowsWhere('shopbiaoq', 'systemRed', (value) => value.split(',').includes(parent)).map((row) =>
        TableMng.v_n('shopbiaoq', row, 'gnkf'),
      ),
    ];
  }

  /**
   * A system that is no child counts as its own parent, unlike in `getParentTbParent`, which reads
   * `parentId` and gives 0 for children.
   */
  getParentId(id: number): number {
    return id >= this.childMix ? this.readNumber(id, 'parent') : id;
  }

  getParentTbParent(id: number): number {
    return id < this.childMix ? this.readNumber(id, 'parentId') : 0;
  }

  iconDynLB(id: number): string {
    return this.ownOrParent(id, 'zjmdynicon');
  }

  iconSysRT(id: number): string {
    return this.ownOrParent(id, 'zjmacticon');
  }

  getSysSort(id: number): number {
    return this.readNumber(id, 'sort');
  }

  private readNumber(id: number, column: OpenColumn): number {
    return TableMng.v_n(this.getTbName(id), id, column);
  }

  private missingDays(id: number): number {
    // Day 0 means no limit, and a day already past gives 0 rather than a negative number.
    const day = this.readNumber(id, 'openServerDay');
    return day === 0 ? 0 : Math.max(0, day - ServerTime.getKaifuDay());
  }

  /** What a child doesn't say itself, such as its opener or icon, its parent says. */
  private ownOrParent(id: number, column: FieldOf<'open'>): string {
    // Goes up one step only, from a child to its row in `open`; an empty cell there stays empty.
    return (
      this.readTbValue(id, column) || (id >= this.childMix ? TableMng.v_s('open', this.getParentId(id), column) : '')
    );
  }

  private rowsWhere(table: string, column: string, matches: (value: string) => boolean): number[] {
    // A table that isn't there gives an empty list.
    const rows = TableMng.getTB(table)?.aIds ?? [];
    return rows.filter((id) => matches(TableMng.v_s(table, id, column))).map(Number);
  }
}

declare module '../core/data/registry/helpers' {
  interface Helpers {
    SysOpenMng: typeof SysOpenMng;
  }
}
provide('SysOpenMng', SysOpenMng);
