/*
 * Turns the records of robbed points into coloured lines for the log. getInfoList makes one item
 * per record and keeps their order; the constructor hands the time to LogTime and writes the text
 * once, since content is readonly.
 */
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlColorHelp } from '../../../core/text/HtmlColorHelp';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { escapeHtml } from '../../../engine';
import type { BossRobRecord } from '../../../proto';
import { LogTime } from '../LogTime';
import { INK } from './bossScore';

/** Who took points from whom. */
export class FactionBossLogItem extends LogTime {
  /** The text with its markup. */
  readonly content: string;

  constructor({ isRob, armyName, name, scoreDiff, quality, ts }: BossRobRecord) {
    super(ts);
    const color = GameColor.getColor(quality);
    // Without a guild this stays an empty text, and the same check below keeps it out of the font
    // markup, so no empty brackets appear. With the texts of the test, 甲 without a guild and 9
    // points give 抢甲的9.
    const guild = armyName && GameUtil.format(Lang.v('factionboss', 'lb_record_faction'), escapeHtml(armyName));
    const text = GameUtil.format(
      Lang.v('factionboss', isRob ? 'lb_record_0' : 'lb_record_1'),
      guild && HtmlText.font(guild, color),
      HtmlText.font(escapeHtml(name), color),
      HtmlText.font(scoreDiff, INK),
    );
    this.content = HtmlColorHelp.addStrokeCol(text);
  }

  static getInfoList(records: readonly BossRobRecord[]): FactionBossLogItem[] {
    return records.map((record) => new FactionBossLogItem(record));
  }
}
