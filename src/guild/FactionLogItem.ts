/*
 * Turns a raw log record into texts for display: date parts, a clock time and content with markup.
 * FactionLog sorts the records first, has them mapped here, and compares the date of neighbours to
 * place its day headings.
 */
import { GameUtil } from '../core/GameUtil';
import { HtmlColorHelp } from '../core/HtmlColorHelp';
import { ServerTime } from '../core/ServerTime';
import { TableMng } from '../core/TableMng';
import { escapeHtml } from '../engine';
import type { ArmyLog } from '../proto';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** One entry of the guild's log, as it is read. */
export class FactionLogItem {
  readonly year: number;
  readonly month: number;
  readonly day: number;
  /** Hours and minutes. */
  readonly timesec: string;
  /** The text with its markup. */
  readonly content: string;

  constructor({ confId, params, ts }: ArmyLog) {
    const time = new Date(ServerTime.changeTime(ts));
    this.year = time.getFullYear();
    // getMonth counts from 0, so March comes as 2 and is stored as 3.
    this.month = time.getMonth() + 1;
    this.day = time.getDate();
    this.timesec = `${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}`;
    // The values are escaped before they go into the template, so a "<" in one of them stays plain
    // text.
    const template = HtmlColorHelp.addStrokeCol(TableMng.v_s('jtrizhi', confId, 'wecd'));
    this.content = GameUtil.format2(template, params.map(escapeHtml));
  }

  static getInfoList(logs: readonly ArmyLog[]): FactionLogItem[] {
    return logs.map((log) => new FactionLogItem(log));
  }

  get date(): string {
    return `${this.year}-${this.month}-${this.day}`;
  }
}
