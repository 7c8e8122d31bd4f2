import { TableMng } from '../../core/data/TableMng';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlColorHelp } from '../../core/text/HtmlColorHelp';
import { escapeHtml } from '../../engine';
import type { ArmyLog } from '../../proto';
import { LogTime } from './LogTime';

/** One entry of the guild's log, as it is read. */
export class FactionLogItem extends LogTime {
  /** The text with its markup. */
  readonly content: string;

  constructor({ confId, params, ts }: ArmyLog) {
    super(ts);
    const template = HtmlColorHelp.addStrokeCol(TableMng.v_s('jtrizhi', confId, 'wecd'));
    this.content = GameUtil.format2(template, params.map(escapeHtml));
  }

  static getInfoList(logs: readonly ArmyLog[]): FactionLogItem[] {
    return logs.map((log) => new FactionLogItem(log));
  }
}
