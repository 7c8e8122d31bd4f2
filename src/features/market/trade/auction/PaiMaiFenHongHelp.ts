import { TableMng } from '../../../../core/data/TableMng';
import { ServerTime } from '../../../../core/time/ServerTime';

/** `duqulx` of a row that holds for a span of server days; others hold on a day of the week. */
const BY_SERVER_DAY = 1;

/** Knows which events bring the guild a dividend today: rows of table `pmfenhong`. */
export class PaiMaiFenHongHelp {
  /** The rows of each event, by its system: the one for the server's age, then the one for the weekday. */
  static getFHIds(): number[][] {
    const rows = TableMng.getTB('pmfenhong');
    const serverDay = ServerTime.getKaifuDay();
    const weekDay = ServerTime.getWeekDay(ServerTime.GetServerTime());
    const byAge = new Map<number, number>();
    const byWeekDay = new Map<number, number>();
    for (const row of rows.aIds) {
      const [first = 0, second = 0] = rows.v_s(row, 'kaifuts').split('_').map(Number);
      const sysId = rows.v_n(row, 'gnid');
      if (rows.v_n(row, 'duqulx') === BY_SERVER_DAY) {
        if (first <= serverDay && serverDay <= second) byAge.set(sysId, Number(row));
      } else if (serverDay >= first && weekDay === second) {
        byWeekDay.set(sysId, Number(row));
      }
    }
    const sysIds = [...new Set([...byAge.keys(), ...byWeekDay.keys()])].sort((a, b) => a - b);
    return sysIds.map((sysId) => [byAge.get(sysId), byWeekDay.get(sysId)].filter((row) => row !== undefined));
  }
}
