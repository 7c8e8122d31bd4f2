/*
 * Builds the sentence for one robbery of points from a server record, as markup. The timestamp
 * goes to the base class; names take the colour of the record's quality, and the points are in
 * ink.
 */
import { GameColor } from '../../core/GameColor';
import { GameUtil } from '../../core/GameUtil';
import { HtmlColorHelp } from '../../core/HtmlColorHelp';
import { HtmlText } from '../../core/HtmlText';
import { Lang } from '../../core/Lang';
import { escapeHtml } from '../../engine';
import type { BossRobRecord } from '../../proto';
import { LogTime } from '../LogTime';
import { INK } from './bossScore';

/** Who took points from whom. */
export class FactionBossLogItem extends LogTime {
  /** The text with its markup. */
  readonly content: string;

  constructor({ isRob, armyName, name, scoreDiff, quality, ts }: BossRobRecord) {
    super(ts);
    const color = GameColor.getColor(quality);
    // An empty guild name skips the format and later the font markup, so no tags are wrapped
    // around nothing.
    const guild = armyName && GameUtil.format(Lang.v('factionboss', 'lb_record_faction'), escapeHtml(armyName));
    // Names are escaped before the font markup wraps them; the other way round, the tags
    // themselves would become visible text.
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
