import { TableMng } from '../../../core/data/TableMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { ServerTime } from '../../../core/time/ServerTime';

const DATED = 2;
const REVIEW_MAP = '2100001';
const MINUTES_OF_DAY = 24 * 60;
const SERVER_ZONE = 8 * 60 * 60 * 1000;

/** A moment of table `mainscene_control`: a date, or a time of every day. */
interface MainMapControlTime {
  readonly isDated: boolean;
  /** Milliseconds for a date, else minutes of the day. */
  readonly at: number;
}

interface MainMapControlVo {
  readonly mapid: string;
  readonly prior: number;
  readonly opentime: MainMapControlTime;
  readonly endtime: MainMapControlTime;
}

function parseTime(text: string): MainMapControlTime {
  const [kind = 0, ...fields] = text.split('_').map(Number);
  if (kind !== DATED) return { isDated: false, at: (fields[0] ?? 0) * 60 + (fields[1] ?? 0) };
  const [year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0] = fields;
  return { isDated: true, at: Date.UTC(year, month - 1, day, hour, minute, second) - SERVER_ZONE };
}

function minuteOfDay(now: number): number {
  return Math.floor((now - ServerTime.GetTimeZero(now)) / 60_000);
}

/** Chooses the city's picture by date and time of day. */
export class MainMapChangeMng {
  private readonly rows: readonly MainMapControlVo[] = TableMng.getTB('mainscene_control').aIds.map((id) => ({
    mapid: id,
    prior: TableMng.v_n('mainscene_control', id, 'priority'),
    opentime: parseTime(TableMng.v_s('mainscene_control', id, 'open_time')),
    endtime: parseTime(TableMng.v_s('mainscene_control', id, 'end_time')),
  }));

  /** The map for this moment; without a fitting row the one that is shown, and at the start the first. */
  choose(now: number, shown: string): string {
    if (VexGlobal.shangshiCgUI()) return REVIEW_MAP;
    const fitting = this.rows.filter((row) => this.isOpen(row, now));
    const best = fitting.reduce<MainMapControlVo | null>((a, b) => (a && a.prior >= b.prior ? a : b), null);
    return best?.mapid ?? (shown || (this.rows[0]?.mapid ?? ''));
  }

  private isOpen({ opentime, endtime }: MainMapControlVo, now: number): boolean {
    if (opentime.isDated) return opentime.at <= now && now <= endtime.at;
    const minute = minuteOfDay(now);
    // An end in the first hour means the end of the day.
    const endsAtMidnight = endtime.at < 60 && opentime.at >= 60;
    return opentime.at <= minute && minute <= endtime.at + (endsAtMidnight ? MINUTES_OF_DAY : 0);
  }
}
